namespace Tolvane.QV.Rewards;

/// <summary>Something that quests of the day, events and festivals count alike.</summary>
/// <param name="CreatePicture">Says at a glance what is to be done.</param>
/// <param name="GetValue">How much of it was done today. Without it whoever asks counts by himself.</param>
/// <param name="Location">Where it is done; without one in a battle.</param>
public sealed record DayCounter(Func<Widget> CreatePicture, Func<int>? GetValue = null, Feature? Location = null)
{
    static GameStatsDBModel Today => PlayerManager.GetInstance().gameStatsDBModel;

    public static readonly DayCounter Logins = new(static () => GoalRow.CreateIcon("noto:spiral-calendar")),
        Playtime =
            new(static () => GoalRow.CreateIcon(Icons.Time), static () => MainController.GetInstance().timeOnline),
        Kills = new(static () => GoalRow.CreateFigure("enemies/01-shambler"), static () => Today.todayenemyKill),
        Bosses =
            new(static () => GoalRow.CreateFigure("bosses/22-stone-golem"), static () => Today.todayBossKill)
            {
                NeedsBoss = true,
            },
        Stages = new(static () => GoalRow.CreateIcon(Icons.Attempt), static () => Today.todayLevelPass),
        Finales =
            new(static () => GoalRow.CreateIcon("noto:castle"), static () => Today.todayLevelHardPass)
            {
                NeedsBoss = true,
            },
        Kilometres =
            new(static () => GoalRow.CreateIcon(Icons.Distance), static () => Today.todayIdleKm, Feature.Endless),
        HeroLevels =
            new(
                static () => GoalRow.CreateFigure(Game.GetMainHero()?.spritePath ?? "heroes/01-punker"),
                Location: Feature.Heroes
            )
            {
                Left = static () => LevelsLeft.Heroes,
            },
        GearLevels =
            new(static () => GoalRow.CreateIcon("noto:hammer-and-wrench"), Location: Feature.Heroes)
            {
                Left = static () => LevelsLeft.Gear,
            };

    /// <summary>Bosses come in numbers only to who can join their siege; others are asked for so few.</summary>
    public const int FewBosses = 3;
    public static bool HasManyBosses => Features.IsUnlocked(Feature.BossEvent);

    /// <summary>Not every stage has one.</summary>
    bool NeedsBoss { get; init; }

    /// <summary>How much more of it can be done.</summary>
    public Func<int> Left { get; private init; } = static () => int.MaxValue;

    /// <summary>Leads the player to where it is done.</summary>
    public void OpenLocation()
    {
        if (NeedsBoss)
            MainController.LeadToBoss();
        else
            MainController.LeadTo(Location);
    }
}
