namespace Tolvane.QV.Rewards;

/// <summary>
/// A number that is counted from 0 each day, such as the defeated enemies. Daily quests, events and festivals share
/// these counters.
/// </summary>
/// <param name="CreatePicture">Returns a picture that illustrates the task.</param>
/// <param name="GetValue">Returns today's count. Null if each quest has to count for itself.</param>
/// <param name="Location">The feature in which the task can be done, or null for battles.</param>
public sealed record DayCounter(Func<Widget> CreatePicture, Func<int>? GetValue = null, Feature? Location = null)
{
    static GameStatsDBModel Today => PlayerManager.GetInstance().gameStatsDBModel;

    public static readonly DayCounter Logins = new(static () => TaskRow.CreateIcon("noto:spiral-calendar")),
        Playtime =
            new(static () => TaskRow.CreateIcon(Icons.Time), static () => MainController.GetInstance().timeOnline),
        Kills = new(static () => TaskRow.CreateFigure("enemies/01-shambler"), static () => Today.todayenemyKill),
        Bosses =
            new(static () => TaskRow.CreateFigure("bosses/22-stone-golem"), static () => Today.todayBossKill)
            {
                NeedsBoss = true,
            },
        Stages = new(static () => TaskRow.CreateIcon(Icons.Attempt), static () => Today.todayLevelPass),
        HardStages =
            new(static () => TaskRow.CreateIcon("noto:castle"), static () => Today.todayLevelHardPass)
            {
                NeedsBoss = true,
            },
        Kilometres =
            new(static () => TaskRow.CreateIcon(Icons.Distance), static () => Today.todayIdleKm, Feature.Endless),
        HeroLevels =
            new(
                static () => TaskRow.CreateFigure(Game.GetMainHero()?.spritePath ?? "heroes/01-punker"),
                Location: Feature.Heroes
            )
            {
                GetRemainingCount = static () => LevelsLeft.Heroes,
            },
        GearLevels =
            new(static () => TaskRow.CreateIcon("noto:hammer-and-wrench"), Location: Feature.Heroes)
            {
                GetRemainingCount = static () => LevelsLeft.Gear,
            };

    /// <summary>
    /// The target for players who can't join the boss event yet. Without the event, they meet few bosses.
    /// </summary>
    public const int FewBosses = 3;

    /// <summary>Whether the player can take part in the boss event, in which many bosses appear.</summary>
    public static bool CanJoinBossEvent => Features.IsUnlocked(Feature.BossEvent);

    /// <summary>Whether the counter can only increase in stages that have a boss.</summary>
    bool NeedsBoss { get; init; }

    /// <summary>
    /// A function that returns how much further the player can increase the counter. Returns
    /// <see cref="int.MaxValue" /> if there is no limit.
    /// </summary>
    public Func<int> GetRemainingCount { get; private init; } = static () => int.MaxValue;

    /// <summary>Opens the screen on which the player can increase the counter.</summary>
    public void OpenTaskScreen()
    {
        if (NeedsBoss)
            MainController.OpenBossStage();
        else
            MainController.OpenFeature(Location);
    }
}
