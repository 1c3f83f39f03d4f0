namespace Tolvane.QV.Rewards;

/// <param name="Id">Under it the save keeps how far the player is: a new quest gets a new one.</param>
/// <param name="TextKey">A term with a place for the number that is asked for.</param>
public sealed record DailyQuestDesign(
    int Id,
    DailyQuestType Type,
    DayCounter Counter,
    string TextKey,
    int Goal,
    int Points
)
{
    /// <summary>The points add up to the last chest, so each quest that can't be done yet has another in its place.</summary>
    public static readonly IReadOnlyList<DailyQuestDesign> All =
    [
        new(1, DailyQuestType.Login, DayCounter.Logins, "daily_quest_1", 1, 10),
        new(2, DailyQuestType.UpgradeHero, DayCounter.HeroLevels, "daily_quest_2", 10, 15),
        new(3, DailyQuestType.KillDevuri, DayCounter.Kills, "daily_quest_3", 1000, 20),
        new(4, DailyQuestType.KillBoss, DayCounter.Bosses, "daily_quest_4", 20, 15)
        {
            Substitute = (
                Feature.BossEvent,
                new(7, DailyQuestType.KillBoss, DayCounter.Bosses, "daily_quest_4", DayCounter.FewBosses, 15)
            ),
        },
        new(5, DailyQuestType.CompleteStage, DayCounter.Stages, "daily_quest_5", 5, 20),
        new(6, DailyQuestType.IdleKM, DayCounter.Kilometres, "daily_quest_6", 20, 20)
        {
            Substitute = (
                Feature.Endless,
                new(8, DailyQuestType.UpgradeItem, DayCounter.GearLevels, "daily_quest_items", 3, 20)
            ),
        },
    ];

    /// <summary>What is asked for until a feature opens.</summary>
    public (Feature Opens, DailyQuestDesign Instead)? Substitute { get; init; }
}
