namespace Tests;

/// <summary>One or two cubes, far from any cage.</summary>
public class BlockerMotionTests : BlockerPlay
{
    public BlockerMotionTests()
    {
        Balance.blockerTrapReleaseDistance = 1;
        player.Position = new(30, 1, 0);
    }

    static void HoldGravity(int stacks)
    {
        var perks = World.Find<PerkManager>() ?? World.Add(new PerkManager());
        while (perks.GetStacks(PerkType.GravityStone) < stacks) perks.AcquirePerk(PerkType.GravityStone);
    }

    /// <summary>The King stood still for three seconds, and then leapt aside by three metres in a single frame.</summary>
    [Theory]
    [InlineData("Blocker", EDGE)]
    [InlineData("BlockerKing", 6)]
    public void Its_life_begins_where_it_lands(string kind, float edge)
    {
        var cube = Send(18, 0, kind, edge);
        cube.BeginPortalArrival(new(20.8f, cube.RestHeight, 2.5f), 0.3f);
        while (cube.IsPortalArriving) Step();
        var landing = cube.Position;
        Step();
        Assert.Equal(0, Vector3.Distance(landing, cube.Position), 0.05f);
    }

    [Fact]
    public void It_comes_square_by_square_and_rests_on_each()
    {
        var cube = Send(0.7f, 0.9f);
        Step();
        Assert.Equal(new(0, EDGE / 2, 1.7f), cube.Position);
        HashSet<float> rests = [];
        for (int i = 0; i < 600; i++)
        {
            Step();
            if (cube.IsSettling) rests.Add(MathF.Round(cube.Position.X / EDGE, 3));
        }
        Assert.True(rests.Count > 5);
        Assert.All(rests, square => Assert.Equal(MathF.Round(square), square));
    }

    [Fact]
    public void Developers_see_how_it_turns()
    {
        Balance.debugBlockerFaceColours = true;
        var cube = Send(5, 0);
        Step();
        var body = cube.Object["Visual"];
        Assert.False(body.Get<MeshRenderer>()!.Enabled);
        Assert.Equal(6, body["DebugFaces"].GetAll<MeshRenderer>().Count);
        Assert.Equal(new(0, 0, 0.49f), body["Side2"].LocalPosition);

        Balance.debugBlockerFaceColours = false;
        cube.ReinitFromPool(new(5, 0, 0), EDGE);
        Step();
        Assert.Equal((true, false), (body.Get<MeshRenderer>()!.Enabled, body["DebugFaces"].Active));
    }

    [Fact]
    public void Two_never_share_a_square()
    {
        BlockerAI[] cubes = [.. Enumerable.Range(0, 8).Select(i => Send(i % 3 * 2, i / 3 * 2 - 2))];
        Step(seconds: 1);
        for (int i = 0; i < 900; i++)
        {
            Step();
            var resting = Array.FindAll(cubes, cube => cube.IsSettling);
            if (i > 300)
                Assert.All(resting, cube => Assert.DoesNotContain(resting, other => other != cube && Lattice.Apart(cube.Position, other.Position) < EDGE / 2));
        }
    }

    [Fact]
    public void A_Guardian_below_it_is_hurt_and_one_who_touches_it_is_not()
    {
        Balance.blockerLandingRadiusFraction = 0.55f;
        player.Position = new(0, 1, 0);
        var cube = Send(3 * EDGE, 0);
        StepUntil(() => cube.Position.X < 1.9f && cube.IsSettling);
        Assert.Empty(hurts);
        StepUntil(() => cube.Position.X < 0.1f && cube.IsSettling);
        Assert.Equal(cube.touchDamage, Assert.Single(hurts));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Only_much_gravity_tips_it_over(int stacks, bool isTipped)
    {
        HoldGravity(stacks);
        var cube = Send(0, 0);
        cube.Stun(0.01f);
        Step();
        var from = cube.Position;
        for (int i = 0; i < 5; i++) cube.TryPush(new(0, 0, 0.2f));
        Step(seconds: 0.45f);
        Assert.Equal(isTipped, cube.Position.Z > from.Z + 1);
    }

    /// <summary>Else he would drive it before him for ever.</summary>
    [Fact]
    public void A_Guardian_who_can_push_it_over_can_beat_it()
    {
        HoldGravity(5);
        var cube = Send(0, 3);
        StepUntil(() => !cube.IsAlive() || Time.Frame % 30 == 0 && Strike());

        bool Strike()
        {
            cube.TakeDamage(10, HitEffectType.Basic);
            cube.TryPush(new(0, 0, 1));
            return false;
        }
    }

    [Fact]
    public void Thrown_onto_another_it_hurts_both()
    {
        HoldGravity(5);
        var (cube, other) = (Send(0, 0), Send(0, EDGE));
        Step();
        cube.TryPush(new(0, 0, 2));
        other.Stun(2);
        Step(seconds: 0.6f);
        float crush = Balance.blockerCrushDamageMult * cube.attackDamage;
        Assert.Equal([crush, crush], new[] { cube, other }.Select(it => it.maxHealth - it.currentHealth));
    }

    [Fact]
    public void It_bursts_and_its_neighbours_flinch()
    {
        var (cube, near, far) = (Send(0, 0), Send(0, 2 * EDGE), Send(0, 9 * EDGE));
        Step();
        cube.SetStatus(EnemyStatus.Normal);
        cube.TakeDamage(1e6f, HitEffectType.Basic);
        Assert.Equal((FaceMood.Hurt, FaceMood.Calm), (near.Mood, far.Mood));
        Assert.Equal(5, Count<BlockerRubblePiece>());
        Step(seconds: 3);
        Assert.Equal((true, 0), (cube.IsDestroyed, Count<BlockerRubblePiece>()));
    }
}
