using static Game.MenuKit;

namespace Game;

/// <summary>
/// Asks the server at the start which versions it still speaks with, and stops one that is too old before it connects a wallet.
/// Offline it can go on.
/// </summary>
public sealed class ClientVersionGate : Component
{
    const int CanvasSortOrder = 32500;
    const float CALM_SECONDS = 0.8f;            // the first frames have enough to do

    static Ref<ClientVersionGate> refusal;      // the one whose screen shows, or waits for the end of a run

    string downloadPage = "", packageAddress = "";
    Text body;

    /// <summary>UPDATE REQUIRED is on the screen.</summary>
    public static bool IsModalShown => refusal.Now?.GetInChildren<Canvas>() != null;

    /// <summary>At the start of the program.</summary>
    public static void Boot()
    {
        if (Balance.debugShowResultsOnBoot) return;
        var gate = Make();
        gate.Run(gate.Check());
    }

    /// <summary>The server has refused this version.</summary>
    public static void TriggerForceUpdate(string? minVersion, string? downloadUrl)
    {
        if (refusal.Now != null) return;
        string page = string.IsNullOrEmpty(downloadUrl) ? Settings.Instance.DOWNLOAD_PAGE_URL : downloadUrl;
        Make().Refuse(string.IsNullOrEmpty(minVersion) ? "latest" : minVersion, page);
    }

    static ClientVersionGate Make()
    {
        var gate = new ClientVersionGate();
        World.Add(new SceneObject("ClientVersionGate", gate) { SurvivesLoading = true });
        return gate;
    }

    Routine Check()
    {
        yield return RealSeconds(CALM_SECONDS);
        var answer = SupabaseClient.GetGameConfigAsync();
        yield return answer;
        if (answer.Result is { } config)
        {
            RemoteStrings.Populate(config);
            Balance.ApplyServerCombatBalance(config);
            packageAddress = config.GetValueOrDefault("client_apk_url", "");
            string minVersion = config.GetValueOrDefault("min_client_version", "").TrimStart('v', 'V');
            if (CompareVersions(App.Version, minVersion) < 0 && refusal.Now == null)
            {
                Refuse(minVersion, config.GetValueOrDefault("client_download_url", Settings.Instance.HOME_PAGE_URL));
                yield break;
            }
        }
        Object.Destroy();
    }

    void Refuse(string minVersion, string page)
    {
        (refusal, downloadPage) = (this, page);
        Run(ShowAfterRun(minVersion));
    }

    /// <summary>A fight would go on behind the screen.</summary>
    Routine ShowAfterRun(string minVersion)
    {
        while (World.Find<TitleScreen>() == null && MainMenuUI.Instance?.IsShowing() == false) yield return null;
        Object.Add(new Canvas("UpdateRequiredCanvas", CanvasSortOrder, MakeScreen(minVersion)) { HeightWeight = 0.5f });
    }

    Element MakeScreen(string minVersion) => new Image("Dim", Area.Full, new(0, 0, 0, 0.92), new Modal(),
        MakeNightCard("Panel", (0.22, 0.32, 0.78, 0.68), new(0.08, 0.06, 0.12), new(1, 0.55, 0.35, 0.85),
            new Text("Title", (0.05, 0.76, 0.95, 0.94), "UPDATE REQUIRED", 42, new(1, 0.6, 0.4)) { Font = UITheme.GetDisplayFont() },
            body = new Text("Body", (0.08, 0.4, 0.92, 0.76), $"""
                Your version <b>{App.Version}</b> is out of date.
                Update to <b>{minVersion}</b> or newer to connect your wallet.
                You can keep playing offline without wallet features.
                """, 24, new(0.9, 0.9, 0.95)),
            MakeNightButton("UpdateBtn", (0.22, 0.2, 0.78, 0.38), "UPDATE NOW", new(0.25, 0.55, 0.3), new(0.45, 0.8, 0.5), OnUpdatePressed, 26, isMain: true),
            MakeNightButton("OfflineBtn", (0.3, 0.05, 0.7, 0.17), "Continue Offline", new(0.3, 0.3, 0.36), new(0.5, 0.5, 0.58), DismissAndPlayOffline, 20)));

    void OnUpdatePressed()
    {
        if (AppUpdater.CanUpdateInApp(packageAddress) || WebAddress.Open(downloadPage)) return;
        body.Value = "No page can be opened from here. Get the new version where you got this one, or keep playing offline.";
    }

    void DismissAndPlayOffline()
    {
        WalletManager.Instance?.EnterLocalMode();
        Object.Destroy();
    }

    // ---- versions ----

    /// <summary>Part by part, each a number with letters behind it: 1.9 &lt; 1.10 &lt; 1.10b. What is missing is 0; what is not told is never older.</summary>
    /// <returns>below 0 when the first is older</returns>
    public static int CompareVersions(string app, string min)
    {
        if (string.IsNullOrWhiteSpace(app) || string.IsNullOrWhiteSpace(min)) return 0;
        string[] ours = app.Trim().Split('.'), theirs = min.Trim().Split('.');
        for (int i = 0; i < Math.Max(ours.Length, theirs.Length); i++)
        {
            var (number, letters) = SplitNumLetter(ours.ElementAtOrDefault(i) ?? "0");
            var (otherNumber, otherLetters) = SplitNumLetter(theirs.ElementAtOrDefault(i) ?? "0");
            int order = number != otherNumber ? number.CompareTo(otherNumber) : string.CompareOrdinal(letters, otherLetters);
            if (order != 0) return order;
        }
        return 0;
    }

    static (int Number, string Letters) SplitNumLetter(string part)
    {
        string letters = part.TrimStart([.. "0123456789"]);
        return (int.TryParse(part[..^letters.Length], out int number) ? number : 0, letters);
    }
}
