namespace Engine;

/// <summary>Something that the player can do, whichever key or stick he does it with.</summary>
public sealed class InputAction(params Binding[] bindings)
{
    /// <summary>In this frame.</summary>
    public bool IsPressed
    {
        get
        {
            foreach (var binding in bindings)
                if (Input.IsPressed(binding.Key)) return true;
            return false;
        }
    }

    /// <summary>As <see cref="IsPressed"/>, but a later question in this frame finds it no more.</summary>
    public bool TakePress()
    {
        bool isTaken = false;
        foreach (var binding in bindings) isTaken |= Input.TakePress(binding.Key);
        return isTaken;
    }

    public bool IsHeld
    {
        get
        {
            foreach (var binding in bindings)
                if (Input.IsHeld(binding.Key)) return true;
            return false;
        }
    }

    /// <summary>The farthest that any of its bindings points, up to length 1.</summary>
    public Vector2 Direction
    {
        get
        {
            Vector2 farthest = default;
            foreach (var binding in bindings)
            {
                var way = binding.Direction;
                if (way.LengthSquared() > farthest.LengthSquared()) farthest = way;
            }
            return farthest;
        }
    }
}
