namespace Game;

/// <summary>Dresses the Guardian. He has only his own clothes yet.</summary>
public sealed class CharacterSkinManager : Service<CharacterSkinManager>
{
    public Animator? CurrentAnimator => null;
    public Material? DitherMaterial => null;
    public event Action<CharacterSkinDef>? OnSkinChanged { add { } remove { } }
}
