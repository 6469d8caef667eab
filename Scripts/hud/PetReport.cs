using static Game.ResultsStyle;

namespace Game;

/// <summary>What the pet has learned on the way.</summary>
sealed class PetReport(StoryPace pace) : Component
{
    readonly Text body = new Text("PetBody", Area.Full, "", Body(16, Color.White));

    public Element Build() => MakeSection(this, "PetSection", Area.Full, "PET EXP", "pet", new(0.85, 1, 0.5), body);

    public void Clear() => Element.Active = false;

    public Routine Reveal(Area place, RunEndResult result)
    {
        Element.Area = place;
        body.Value = result.petEquipped ? Tell(result) : "<color=#A8A8B4><i>No pet equipped</i></color>";
        yield return pace.Bring(Element);
        if (result.petEquipped) yield return pace.Take(0.55f);
    }

    static string Tell(RunEndResult result)
    {
        int needed = PetSystem.Instance?.GetXPRequiredForNextLevel() ?? 1;
        string pet = PetSystem.PetDisplayName(PetSystem.EquippedPetType);
        int before = result.petPreRunLevel, level = result.petPostRunLevel;
        return $"{pet}  <color=#D6FFC2>Lv {level}</color>     XP gained:  <b>+{result.petXPGained}</b>\n"
            + (before < level ? $"<color=#4CFF6E>LEVELED UP!  Lv {before} → Lv {level}</color>     " : "")
            + (needed < int.MaxValue ? $"Progress:  {result.petPostRunXP} / {needed}" : "");
    }
}
