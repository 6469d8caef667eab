using static Game.MenuKit;

namespace Game;

/// <summary>While the menu is open, what the server knows counts: it is asked when the menu opens, and every half minute from then on.</summary>
public sealed class GuildSync : Component
{
    const float SYNC_POLL_INTERVAL = 30, NEWS_SECONDS = 0.9f;
    const float PATIENCE_SECONDS = 5;               // from then on the player goes his way, and the answer may come later
    const string SYNCING = "SYNCING WITH GUILD…";

    Element overlay;
    Text label;

    static int Cores => MetaProgression.Instance?.permanentCores ?? 0;

    protected override void OnCreate() => Object.Add(overlay = new Image("GuildSyncOverlay", Area.Full, new(0.06, 0.10, 0.20, 0.42), new Modal { Buttons = [] },
        MakeCard("SyncCard", (0.30, 0.43, 0.70, 0.57), InvGlass, 20, new Outline(InvViolet with { A = 0.8f }, 2, -2),
            label = new Text("SyncLabel", (0.06, 0, 0.94, 1), SYNCING, Style.Plain(26, Align.Center, InvInk, bold: true)))) { Active = false });

    protected override void OnEnable() => Run(Poll());

    Routine Poll()
    {
        yield return After(Sync(isShown: true));
        while (true)
        {
            yield return RealSeconds(SYNC_POLL_INTERVAL);
            yield return After(Sync(isShown: false));
        }
    }

    /// <summary>The player sees only what he asked for by opening the menu, and when he has less than he believed.</summary>
    Routine Sync(bool isShown)
    {
        if (!WalletManager.IsSignedIn || GameManager.Instance is not { } game) yield break;
        int coresBefore = Cores;
        (label.Value, overlay.Active) = (SYNCING, isShown);
        try
        {
            var answer = game.RefreshProgressionFromServerAsync();
            for (float waited = 0; !answer.IsCompleted; waited += Time.RealDelta)
            {
                if (waited >= PATIENCE_SECONDS) overlay.Active = false;
                coresBefore = Cores;                // the player may shop meanwhile
                yield return null;
            }
            if (answer.Result is not { } progression) yield break;
            MainMenuUI.Instance?.Repaint();
            if (progression.total_mc_balance >= coresBefore) yield break;
            (label.Value, overlay.Active) = ("GUILD RECONCILED", true);
            yield return RealSeconds(NEWS_SECONDS);
        }
        finally { overlay.Active = false; }
    }
}
