using static Game.MenuKit;

namespace Game;

/// <summary>One kind of thing in the storage, as long as there is any.</summary>
sealed class StorageCell(Belonging thing, Action<Belonging> onClick) : Component
{
    static readonly Color quest = new(0.647, 0.941, 0.776, 0.9), questInk = new(0.118, 0.478, 0.227), bag = new(0.55, 0.4, 0.2, 0.9);

    readonly ItemPicture picture = new();
    readonly ChosenMark mark = new();
    Text count;

    public Belonging Thing => thing;

    public Image Build()
    {
        string name = thing.IsSample ? $"QCell_{thing.Sample}" : $"Cell_{thing.Item}";
        var badge = MakeBadge((0.58, 0.04, 0.95, 0.28), "", 12);
        count = badge.GetInChildren<Text>()!;
        var cell = MakeSlot(name, Area.Full, InvSlotFill, 15, this, mark, new Button(() => onClick(thing)), new UIButtonSound(),
            picture.Build("Icon", (0.08, 0.1, 0.92, 0.94)), badge);
        if (thing.IsSample) cell.Add(MakeTag("QUEST", quest, questInk));
        if (thing.IsBag) cell.Add(MakeTag("BAG", bag, Color.White));
        if (!thing.IsSample) TutorialAnchors.Register(TutorialAnchors.EquipKey($"{thing.Item}"), cell);
        return cell;
    }

    static Image MakeTag(string label, Color color, Color ink) =>
        MakeRoundedPanel("Tag", (0.04, 0.76, 0.56, 0.96), color, 5, new Text("TagTxt", Area.Full, label, Style.Plain(8, Align.Center, ink, bold: true)));

    public void Show(int owned, bool isChosen)
    {
        picture.Show(thing);
        (count.Value, mark.IsOn) = ($"{owned:N0}", isChosen);
    }
}
