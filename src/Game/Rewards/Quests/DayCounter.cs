namespace Tolvane.QV.Rewards;

/// <summary>Something that quests of the day, events and festivals count alike.</summary>
/// <param name="Picture">Says at a glance what is to be done.</param>
/// <param name="Value">How much of it was done today. Without it whoever asks counts by himself.</param>
/// <param name="Where">Where it is done; without one in a battle.</param>
public sealed record DayCounter(Func<Widget> Picture, Func<int>? Value = null, Feature? Where = null)
{
    static GameStatsDBModel Today => PlayerManager.GetInstance().gameStatsDBModel;

    public static readonly DayCounter Logins = new(static () => GoalRow.Icon("noto:spiral-calendar")),
        Playtime = new(static () => GoalRow.Icon(Signs.Time), static () => MainController.GetInstance().timeOnline),
        Kills = new(static () => GoalRow.Figure("enemies/01-shambler"), static () => Today.todayenemyKill),
        Bosses =
            new(static () => GoalRow.Figure("bosses/22-stone-golem"), static () => Today.todayBossKill)
            {
                MeetsBoss = true,
            },
        Stages = new(static () => GoalRow.Icon(Signs.Attempt), static () => Today.todayLevelPass),
        Finales =
            new(static () => GoalRow.Icon("noto:castle"), static () => Today.todayLevelHardPass) { MeetsBoss = true },
        Kilometres = new(static () => GoalRow.Icon(Signs.Distance), static () => Today.todayIdleKm, Feature.Endless),
        HeroLevels =
            new(
                static () => GoalRow.Figure(Game.GetMainHero()?.spritePath ?? "heroes/01-punker"),
                Where: Feature.Heroes
            )
            {
                Left = static () => LevelsLeft.Heroes,
            },
        GearLevels =
            new(static () => GoalRow.Icon("noto:hammer-and-wrench"), Where: Feature.Heroes)
            {
                Left = static () => LevelsLeft.Gear,
            };

    /// <summary>Bosses come in numbers only to who can join their siege; others are asked for so few.</summary>
    public const int FewBosses = 3;
    public static bool ManyBosses => Opens.IsOpen(Feature.BossEvent);

    /// <summary>Not every stage has one.</summary>
    bool MeetsBoss { get; init; }

    /// <summary>How much more of it can be done.</summary>
    public Func<int> Left { get; private init; } = static () => int.MaxValue;

    /// <summary>Leads the player to where it is done.</summary>
    public void Go()
    {
        if (MeetsBoss)
            MainController.LeadToBoss();
        else
            MainController.LeadTo(Where);
    }
}
