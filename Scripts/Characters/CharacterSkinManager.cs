namespace Game;

/// <summary>Dresses the Guardian: his visible body is the skin that he wears.</summary>
public sealed class CharacterSkinManager : Service<CharacterSkinManager>
{
    public const string DefaultSkinId = "rido";
    public const string AnchorName = "CharacterVisualAnchor";

    readonly Saved<string> equipped = new("zarnferrun_equipped_skin");
    Ref<SceneObject> currentInstance;

    /// <summary>The new body stands already. Code that kept a part of the old one looks it up again.</summary>
    public event Action<CharacterSkinDef>? OnSkinChanged;

    public CharacterSkinDef? CurrentSkin { get; private set; }
    public Animator? CurrentAnimator => currentInstance.Now?.GetInChildren<Animator>();

    public static CharacterSkinDef? LoadSkin(string? id) => Array.Find(CharacterSkinDef.All, skin => skin.id == id);
    public static IReadOnlyList<CharacterSkinDef> LoadAllSkins() => CharacterSkinDef.All;

    protected override void OnCreate() => PutOn(LoadSkin(DefaultSkinId));

    public bool EquipSkinById(string? id)
    {
        var skin = LoadSkin(id);
        EquipSkin(skin);
        return skin != null;
    }

    /// <summary>The player's own choice, which his account keeps.</summary>
    public void EquipSkin(CharacterSkinDef? skin)
    {
        PutOn(skin);
        if (skin != null && WalletManager.IsSignedIn) SupabaseClient.EquipSkinAsync(skin.id).GoOn();
    }

    /// <summary>One that this version of the game does not know is replaced by the first.</summary>
    public void SetEquippedSkinFromServer(string? skinId)
    {
        if (string.IsNullOrEmpty(skinId)) return;
        var skin = LoadSkin(skinId) ?? LoadSkin(DefaultSkinId);
        if (skin != CurrentSkin) PutOn(skin);
    }

    void PutOn(CharacterSkinDef? skin)
    {
        if (skin == null || PlayerLocator.Get() is not { } player) return;
        var anchor = player.Find(AnchorName) ?? player.Add(new SceneObject(AnchorName));
        currentInstance.Now?.Destroy();
        var body = skin.modelTemplate.Copy(skin.displayName);
        body.LocalPosition = -Vector3.UnitY;            // the Guardian's middle is a metre up
        body.Add(new BodyWeight());
        (currentInstance, CurrentSkin, equipped.Value) = (anchor.Add(body), skin, skin.id);
        OnSkinChanged.Raise(skin);
    }
}
