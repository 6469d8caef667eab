using static Game.UITheme;

namespace Game;

/// <summary>Something for sale in the Store. A click anywhere on it buys.</summary>
sealed class StoreCard(string title, string tagline, string description, string price, Sprite sign, Color tint,
    string badge, Color badgeColor, Action onPurchase) : Component
{
    const int SIGN_ROOM = 56;
    const float PALE = 0.5f;

    readonly Button button = new(onPurchase) { Reacts = false };
    Text cost, corner;
    Element currency, buy;

    /// <param name="picture">stands on the right half</param>
    public Element Build(Area area, Element? picture = null)
    {
        double right = picture == null ? 0.94 : 0.5;
        float size = picture == null ? 1 : 1.4f;                // there is room
        var card = MakeCard($"Card_{title}", area, BgCard, content:
        [
            this, button, new UIButtonSound(),
            new Text("CardTitle", Row(36, 50), SpaceLetters(title, 3),
                Style.CardTitle with { Color = AccentPrimary, Size = (int)(34 * size), SmallestSize = 20 }),
            new Text("Tagline", Row(88, 30), tagline.ToUpperInvariant(),
                Style.Meta with { Size = (int)(20 * size), Align = Align.MiddleLeft, Color = TextSecondary, SmallestSize = 16 }),
            new Text("CardBody", Row(136, 120), description, Style.Body with { Size = (int)(24 * size), Color = TextPrimary }),
            currency = Decoration("PriceIcon", new Area(0.06, 0, 0.06, 0).Offset(0, 42, 44, 86), sign, tint),
            cost = new Text("CardPrice", new Area(0.06, 0, right, 0).Offset(SIGN_ROOM, 30, 0, 98), price, Style.CardPrice with { Color = tint, Size = 36 }),
            buy = StorePage.MakeIconButton("BuyBtn", new Area(right, 0, right, 0).Offset(-250, 30, 0, 98), "BUY", tint),
            Decoration("Badge", Area.Pinned(1, 1, 130, 36, -14, -14), GetRoundedRect(10), badgeColor),
        ]);
        corner = card["Badge"].Add(new Text("Label", Area.Full, badge, Style.Meta with { Size = 20, Color = TextOnGold }));
        if (picture != null) card["Body"].Add(picture);
        card["Badge"].BringToFront();
        AttachHoverLift(card["Body"], BgCardHover, 1.02f);
        return card;

        Area Row(int top, int height) => new Area(0.06, 1, right, 1).Offset(0, -(top + height) * size, 0, -top * size);
    }

    /// <param name="isTooDear">the purse is too light for it, as far as is known</param>
    public void Show(bool isOwned, bool isTooDear)
    {
        button.Interactable = currency.Active = buy.Active = !isOwned;
        (cost.Value, cost.Color, corner.Value) = isOwned ? ("✓ OWNED", AccentEmerald, "✓ OWNED") : (price, isTooDear ? AccentRose : tint, badge);
        buy.Alpha = isTooDear ? PALE : 1;
        cost.Area = cost.Area with { MinOffset = new(isOwned ? 0 : SIGN_ROOM, cost.Area.MinOffset.Y) };
    }
}
