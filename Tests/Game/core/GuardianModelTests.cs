namespace Tests;

public class GuardianModelTests : Play
{
    [Theory]
    [InlineData(0)]
    [InlineData(1e-44f)]            // of a run that faded away
    [InlineData(0.001f)]
    public void A_Guardian_who_is_pushed_while_he_stands_keeps_his_shape(float speed)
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

    /// <summary>Of the lower foot, which carries him.</summary>
    [Theory]
    [InlineData(0.2f, 1)]
    [InlineData(0.4f, 2)]
    [InlineData(0.6f, 4)]
    [InlineData(0.8f, 6)]
    [InlineData(1, 9)]
    public void The_foot_on_the_ground_does_not_slide(float pose, float speed)
    {
        var guardian = World.Add(GuardianModel.Make());
        var animator = guardian.Get<Animator>()!;
        animator.Speed = pose;
        int[] feet = [animator.Skeleton.Find("skeleton_foot_ball.L"), animator.Skeleton.Find("skeleton_foot_ball.R")];
        var slides = new List<float>();
        var before = new Vector3[2];
        for (int i = 0; i < 240; i++)
        {
            guardian.Position += Vector3.UnitZ * speed / 60;
            Step();
            var now = Array.ConvertAll(feet, foot => guardian.ToWorld(animator.Joints[foot].Translation));
            int low = now[0].Y < now[1].Y ? 0 : 1;
            if (i > 60) slides.Add(MathF.Abs(now[low].Z - before[low].Z) * 60);
            before = now;
        }
        slides.Sort();
        Assert.True(slides[slides.Count / 2] < speed * 0.3f, $"slides at {slides[slides.Count / 2]} m/s");
    }
}
