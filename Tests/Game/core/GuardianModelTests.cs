namespace Tests;

public class GuardianModelTests : Play
{
    [Theory]
    [InlineData(0)]
    [InlineData(1e-44f)]            // of a run that faded away
    [InlineData(0.001f)]
    public void Who_is_pushed_while_he_stands_keeps_his_shape(float speed)
    {
        var guardian = World.Add(GuardianModel.Make());
        var animator = guardian.Get<Animator>()!;
        animator.Speed = speed;
        for (int i = 0; i < 5; i++)
        {
            guardian.Position += Vector3.UnitX;
            Step();
        }
        foreach (var joint in animator.Joints) Assert.InRange(joint.Translation.Length(), 0, 3);
    }
}
