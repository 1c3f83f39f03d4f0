namespace Tolvane.QV.Rewards;

/// <summary>The design of a daily quest.</summary>
/// <param name="Id">The ID under which the player's progress is saved. A new quest needs a new ID.</param>
/// <param name="TextKey">The localisation key of the text, with a placeholder for the goal.</param>
/// <param name="Points">The points that the player gets for the quest.</param>
public sealed record DailyQuestDesign(
    int Id,
    DailyQuestType Type,
    DayCounter Counter,
    string TextKey,
    int Goal,
    int Points
)
{
    /// <summary>
    /// All daily quests. The last chest needs the points of all six, so a quest that the player can't do yet has a
    /// substitute.
    /// </summary>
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

    /// <summary>
    /// The quest that replaces this one while <c>RequiredFeature</c> is locked. Null if there is no substitute.
    /// </summary>
    public (Feature RequiredFeature, DailyQuestDesign Quest)? Substitute { get; init; }
}
