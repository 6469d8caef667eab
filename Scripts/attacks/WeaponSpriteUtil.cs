namespace Game;

/// <summary>The pictures of the weapons that fly.</summary>
public static class WeaponSpriteUtil
{
    public static Sprite? LoadEdgeKeyedSprite(string resourcePath) => Resources.Load<Sprite>(resourcePath);
}
