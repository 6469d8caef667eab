namespace Tests;

public class ParticleTests : Play
{
    static readonly Material spark = new(Surface.Glow) { Blend = Blend.Add };

    static ParticleSystem Burst(int count, float lifetime = 1) =>
        new(spark) { Bursts = [(0, count)], Lifetime = lifetime, Duration = 0.5f, StartSpeed = 2 };

    static Frame Draw()
    {
        var frame = new Frame();
        (Camera.Main ?? World.Add(new Camera())).Fill(frame);
        return frame;
    }

    [Fact]
    public void A_burst_is_there_at_once_flies_and_ends()
    {
        var system = World.Add(Burst(12));
        Assert.Equal(12, system.Particles.Length);
        Step(seconds: 0.5f);
        foreach (ref var particle in system.Particles) Assert.Equal(1, particle.Position.Length(), 0.01f);
        Assert.False(system.IsPlaying);
        Step(seconds: 0.6f);
        Assert.True(system.Particles.IsEmpty);
        Assert.Empty(Draw().Batches);
    }

    [Theory]
    [InlineData(false, 20 + 3, 20 + 3)]
    [InlineData(true, 2 * 23, 4 * 23)]          // every half second a new round
    public void Rate_and_late_bursts_come_in_every_round(bool loops, int afterOneSecond, int afterTwo)
    {
        var system = World.Add(new ParticleSystem(spark) { Rate = 40, Bursts = [(0.25f, 3)], Duration = 0.5f, Loops = loops, Lifetime = 9 });
        Step(seconds: 1.001f);
        Assert.InRange(system.Particles.Length, afterOneSecond - 1, afterOneSecond + 1);
        Step(seconds: 1);
        Assert.InRange(system.Particles.Length, afterTwo - 1, afterTwo + 1);
    }

    [Fact]
    public void Nothing_goes_beyond_the_most()
    {
        var system = World.Add(new ParticleSystem(spark) { Rate = 500, Most = 10, Emits = false, Lifetime = 9 });
        Step(seconds: 0.2f);
        Assert.True(system.Particles.IsEmpty);
        system.Emit(1);
        Assert.Equal(1, system.Particles.Length);
        system.Emits = true;
        Step(seconds: 0.2f);
        Assert.Equal(10, system.Particles.Length);
    }

    [Fact]
    public void Code_that_walks_the_live_ones_rewrites_them()
    {
        var system = World.Add(Burst(8, lifetime: 3));
        foreach (ref var particle in system.Particles)
        {
            (particle.Position, particle.Velocity) = (new(0, 2, 0), default);
            (particle.Size, particle.Color) = (0.5f, new(1, 0, 0));
        }
        system.Particles[3].Remaining = 0.01f;
        Step();
        Assert.Equal(7, system.Particles.Length);
        foreach (ref readonly var drawn in Draw().Batches.Single().Instances)
        {
            Assert.Equal(new(0, 2, 0), drawn.Position);
            Assert.Equal(0.5f, drawn.Size, 0.001f);
            Assert.Equal(new(1, 0, 0), drawn.Color);
        }
    }

    [Theory]
    [InlineData(true, 13)]
    [InlineData(false, 10)]
    public void Local_ones_go_with_their_object_others_stay(bool isLocal, float x)
    {
        var system = Burst(1);
        (system.IsLocal, system.StartSpeed) = (isLocal, 0);
        var obj = World.Add(new SceneObject("Effect", system) { Position = new(10, 0, 0) });
        obj.Position = new(13, 0, 0);
        Assert.Equal(x, Draw().Batches.Single().Instances[0].Position.X);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_effect_of_twice_the_size_is_twice_as_large_in_all(bool isLocal)
    {
        var system = Burst(1, lifetime: 2);
        (system.IsLocal, system.Gravity, system.Form) = (isLocal, 0.5f, new(EmitterForm.Edge, Radius: 0));
        World.Add(new SceneObject("Effect", system) { LocalScale = new(2) });
        Step(seconds: 1);
        var drawn = Draw().Batches.Single().Instances[0];
        Assert.Equal(2, drawn.Size, 0.001f);
        Assert.Equal(2 * (2 - 9.81f * 0.5f / 2), drawn.Position.Y, 0.15f);
    }

    [Fact]
    public void Only_real_time_goes_on_in_a_pause()
    {
        var (game, menu) = (World.Add(Burst(5)), World.Add(Burst(5)));
        menu.UsesRealTime = true;
        Time.Scale = 0;
        Step(seconds: 1.1f);
        Assert.Equal((5, 0), (game.Particles.Length, menu.Particles.Length));
    }

    [Fact]
    public void A_pooled_effect_starts_afresh()
    {
        var system = World.Add(Burst(6));
        Step(seconds: 0.3f);
        system.Object.Active = false;
        Assert.True(system.Particles.IsEmpty);
        system.Object.Active = true;
        Assert.Equal(6, system.Particles.Length);
        Assert.True(system.IsPlaying);
    }

    [Fact]
    public void Flat_ones_lie_in_their_plane_and_point_where_they_fly()
    {
        var system = new ParticleSystem(spark)
        {
            Bursts = [(0, 4)], Form = new(EmitterForm.Circle, Radius: 1, Thickness: 0, IsEven: true),
            StartSpeed = 3, StartSize = 1, Stretch = 0.5f, IsFlat = true,
        };
        World.Add(new SceneObject("Ring", system) { LocalRotation = Maths.Euler(90, 0, 0) });
        foreach (ref readonly var drawn in Draw().Batches.Single().Instances)
        {
            var top = Vector3.TransformNormal(Vector3.UnitY, drawn.World);
            Assert.Equal(0, drawn.Position.Y, 0.001f);
            Assert.Equal(1 + 3 * 0.5f, top.Length(), 0.001f);
            Assert.Equal(1, Vector3.Dot(Vector3.Normalize(top), Vector3.Normalize(drawn.Position)), 0.001f);
        }
    }

    [Fact]
    public void A_circle_that_faces_the_viewer_is_one_in_the_picture()
    {
        World.Add(new SceneObject("Camera", new Camera()) { Position = new(0, 15, -10), LocalRotation = Maths.Euler(56, 0, 0) });
        var system = World.Add(new ParticleSystem(spark)
        {
            Bursts = [(0, 6)], Form = new(EmitterForm.Circle, Radius: 2, Thickness: 0, IsEven: true), FacesViewer = true,
        });
        foreach (ref readonly var drawn in Draw().Batches.Single().Instances)
        {
            Assert.Equal(2, drawn.Position.Length(), 0.001f);
            Assert.Equal(0, Vector3.Dot(drawn.Position, Camera.Main!.Object.Forward), 0.001f);
        }
    }

    [Fact]
    public void Forty_emitters_are_one_batch_and_allocate_nothing()
    {
        for (int i = 0; i < 40; i++)
            World.Add(new ParticleSystem(spark)
            {
                Rate = 60, Loops = true, Lifetime = 0.5f, ColorOverLife = new((0, Color.White), (1, Color.Clear)), SizeOverLife = static part => 1 - part,
            });
        Step(seconds: 2);
        var frame = Draw();
        Assert.Equal(0, GarbageOf(() =>
        {
            Step();
            Camera.Main!.Fill(frame);
        }));
        Assert.InRange(frame.Batches.Single().Count, 1000, 1240);
    }
}
