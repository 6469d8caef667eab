namespace Engine;

/// <summary>A motion that goes on and on: standing, walking, running.</summary>
/// <param name="Speed">the animator's speed at which it shows alone</param>
/// <param name="Ground">how far it carries the model in a second; 0 when it stands</param>
/// <param name="Step">the part of the clip at which the left foot is under the body, so that two gaits blend in step</param>
public readonly record struct Gait(float Speed, Clip Clip, float Ground = 0, float Step = 0);
