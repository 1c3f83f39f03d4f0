namespace Tolvane.QV.Modes;

/// <summary>The way to the boss event, and what it adds to home screen and shop.</summary>
public static class BossEventDoor
{
    /// <summary>From this zone on the server is asked for the round.</summary>
    const int AskedFromZone = 6;
    const string Guest = "bosses/20-butcher-king";

    static BossEventServerControl Round => BossEventServerControl.GetInstance();

    public static void Register()
    {
        BattleMode.Register(BossEventMode.EventScene, static () => new BossEventMode(1));
        PopupOutTicketUI.Tickets.Register();
        HomeEntries.Register(
            new(HomePlace.Challenges, Feature.BossEvent, Open)
            {
                State = State,
                Clock = Clock,
                Scene = static () => BossHunterDoor.View(Guest),
            }
        );
        Greetings.ComeBack<BossEventMode>(Open);
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene && Player.zoneID >= AskedFromZone)
                Round.ReloadDataFromServer();
        };
    }

    static void Open() => PopupManager.Open<BossTabUI>();

    static string State()
    {
        var points = Texts.Of("boss_siege_some_points", MPHelper.FormatGameMoney(BossPointDBAssetData.GetBossPoint()));
        return Round.bossEventServerModel is { rank: > 0 and var rank } ? $"#{rank}  {points}" : points;
    }

    static string Clock()
    {
        if (Round.bossEventServerModel is null)
            return "";
        var (phase, left) = Round.Now;
        return phase == BossEventPhase.Over
            ? Texts.Of("event_end")
            : Texts.Of(phase == BossEventPhase.Running ? "end_in" : "start_on", MPHelper.TimeLeft((int)left));
    }
}
