namespace Engine;

public partial class ParticleSystem
{
    /// <summary>The plane in which a picture of size 1 lies.</summary>
    readonly record struct Plane(Vector3 Right, Vector3 Up, Vector3 Ahead)
    {
        public Matrix4x4 At(Vector3 place) =>
            new(Right.X, Right.Y, Right.Z, 0, Up.X, Up.Y, Up.Z, 0, Ahead.X, Ahead.Y, Ahead.Z, 0, place.X, place.Y, place.Z, 1);

        /// <summary>How far a way leads along it.</summary>
        public Vector2 Along(Vector3 way) => new(Vector3.Dot(way, Right) / Right.LengthSquared(), Vector3.Dot(way, Up) / Up.LengthSquared());

        public Plane Turned(float sin, float cos, float width, float height) =>
            new((Right * cos + Up * sin) * width, (Up * cos - Right * sin) * height, Ahead * width);
    }

    protected internal override void Draw(Frame frame)
    {
        if (alive == 0) return;
        var plane = PlaneFor(frame.View);
        if (plane.Right == default || plane.Up == default) return;          // nothing is left of its object
        var place = !IsLocal ? Matrix4x4.Identity : FacesViewer ? plane.At(Object.Position) : Object.Matrix;
        var shift = (frame.View.Position - Object.Position).Direction() * Nearer;
        var (tint, shine) = (Own.Color ?? Material.Color, Own.Emission ?? Material.Emission);
        var batch = frame.BatchOf(Mesh, Material);
        foreach (ref var particle in Particles)
        {
            float part = 1 - particle.Remaining / particle.Lifetime;
            var color = ColorOverLife is { } colors ? particle.Color * colors.At(part) : particle.Color;
            var picture = Lay(plane, particle, Vector3.TransformNormal(particle.Velocity, place), SizeOverLife?.Invoke(part) ?? 1);
            batch.Put(new(picture.At(Vector3.Transform(particle.Position, place) + shift), color * tint)
            {
                Emission = shine, Dissolve = Own.Dissolve, Phase = WearOverLife?.Invoke(part) ?? 0,
                Cell = PlaysCells ? Cells.First + Math.Min((int)(part * Cells.Count), Cells.Count - 1) : particle.Cell,
            });
        }
    }

    Plane PlaneFor(View view)
    {
        if (!IsFlat)
        {
            float scale = IsLocal ? Object.Scale.Y : 1;
            return new(view.Right * scale, view.Up * scale, view.Forward * scale);
        }
        if (!IsLocal) return new(Object.Right, Object.Up, Object.Forward);
        var m = Object.Matrix;
        return new(new(m.M11, m.M12, m.M13), new(m.M21, m.M22, m.M23), new(m.M31, m.M32, m.M33));
    }

    Plane Lay(Plane plane, in Particle particle, Vector3 way, float growth)
    {
        float size = particle.Size * growth;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Rotation));
        if (Stretch == 0) return plane.Turned(sin, cos, size, size);
        var flown = plane.Along(way);
        float speed = flown.Length();
        if (speed > 0) (sin, cos) = (-flown.X / speed, flown.Y / speed);
        return plane.Turned(sin, cos, size, size + speed * Stretch * growth);
    }
}
