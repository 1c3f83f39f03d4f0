namespace Tolvane.QV.Modes;

/// <summary>Adds the boss event to the home screen.</summary>
public static class BossEventHomeEntry
{
    /// <summary>
    /// The campaign zone that the player must reach before the home screen requests the current round from the server.
    /// </summary>
    const int FirstZone = 6;
    const string BossFigure = "bosses/20-butcher-king";

    static BossEventServerControl Round => BossEventServerControl.GetInstance();

    /// <summary>
    /// Registers the scene and the tickets of the boss event, and the entry on the home screen that opens it.
    /// </summary>
    public static void Register()
    {
        BattleMode.Register(BossEventMode.EventScene, static () => new BossEventMode(1));
        PopupOutTicketUI.Tickets.RegisterPack();
        HomeEntries.Register(
            new(HomeSection.Challenges, Feature.BossEvent, Open)
            {
                GetStatusText = GetStatusText,
                GetTimeText = GetTimeText,
                CreateScene = CreateScene,
            }
        );
        HomePrompts.RegisterAfterBattle<BossEventMode>(Open);
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene && Player.zoneID >= FirstZone)
                Round.ReloadDataFromServer();
        };
    }

    static void Open() => PopupManager.Open<BossTabUI>();

    static string GetStatusText()
    {
        var points = Texts.Localize(
            "boss_siege_some_points",
            MPHelper.FormatGameMoney(BossPointDBAssetData.GetBossPoint())
        );
        return Round.bossEventServerModel is { rank: > 0 and var rank } ? $"#{rank}  {points}" : points;
    }

    static string GetTimeText()
    {
        if (!Round.IsRoundKnown)
            return "";
        var (phase, secondsLeft) = Round.CurrentPhase;
        return phase == BossEventPhase.Over
            ? Texts.Localize("event_end")
            : Texts.Localize(
                phase == BossEventPhase.Running ? "end_in" : "start_on",
                MPHelper.FormatTimeLeft((int)secondsLeft)
            );
    }

    /// <summary>
    /// Creates the picture for the card of the boss event. Also requests the current round if the last known one is over,
    /// because the next may have begun since the home screen was opened.
    /// </summary>
    static SceneStrip CreateScene()
    {
        if (Round.CurrentPhase.Phase == BossEventPhase.Over)
            Round.ReloadDataFromServer();
        return BossHunterHomeEntry.CreateScene(BossFigure);
    }
}
