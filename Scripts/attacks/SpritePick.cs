namespace Game;

/// <summary>The picture for one direction of a punch.</summary>
/// <param name="postFlipDefaultAngle">where it points by itself on the screen, in degrees, once it is flipped or not</param>
public readonly record struct SpritePick(Sprite? sprite, float postFlipDefaultAngle, bool flipX);
