namespace Tests;

/// <summary>What the strip shows of the Guardian's attacks and perks.</summary>
public class AttackSlotStripTests : Play
{
    readonly AttackSlotManager slots = new();

    public AttackSlotStripTests()
    {
        World.Add(new SceneObject("Player", new PlayerController3D(), slots));
        World.Add(new Canvas("UICanvas", 200, new AttackSlotUI()));
        Step();
    }

    static SceneObject Attack(int slot) => World.Root["AtkRow"][$"S{slot}"];
    static SceneObject Perk(int slot) => World.Root["PerkRow"][$"S{slot}"];
    static string Level(SceneObject box) => box["Lv"].Get<Text>()!.Value;
    static bool Shines(SceneObject box) => box["MaxShine"].Active && box["MaxSparkle"].Active;
    static int Shown(string row) => World.Root[row].GetAll<Image>().Count(box => box.Name[0] == 'S' && box.Parent == World.Root[row] && box.Active);

    [Fact]
    public void Attacks_and_perks_stand_in_their_slots_with_their_levels()
    {
        Assert.Equal((3, 2), (Shown("AtkRow"), Shown("PerkRow")));
        slots.ApplyChoice(new() { attackType = AttackType.Fire });
        for (int i = 0; i < 4; i++) slots.ApplyChoice(new() { isPerk = true, perkType = PerkType.StunStone });
        Assert.Equal(["1", "1", "", "4", ""], [Level(Attack(0)), Level(Attack(1)), Level(Attack(2)), Level(Perk(0)), Level(Perk(1))]);
        slots.ClearForNewRun();
        Assert.Equal(["1", "", ""], [Level(Attack(0)), Level(Attack(1)), Level(Perk(0))]);
    }

    [Fact]
    public void What_can_grow_no_further_shines_until_it_is_swapped_away()
    {
        for (int level = 1; level < BaseAttack.MAX_LEVEL; level++)
        {
            Assert.Equal(($"{level}", false), (Level(Attack(0)), Shines(Attack(0))));
            slots.ApplyChoice(new() { choiceType = LevelUpChoiceType.LevelUpExisting, slotIndex = 0 });
        }
        Assert.Equal(("MAX", true), (Level(Attack(0)), Shines(Attack(0))));
        slots.ApplyChoice(new() { choiceType = LevelUpChoiceType.SwapWeapon, attackType = AttackType.Lance });
        Assert.Equal(("1", false), (Level(Attack(0)), Shines(Attack(0))));
    }
}
