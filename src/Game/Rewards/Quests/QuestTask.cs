using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Rewards;

/// <summary>The task of a quest step, with the feature that it needs.</summary>
/// <param name="TextKey">The localisation key of the text, with the placeholder {0} for the progress.</param>
/// <param name="RequiredFeature">The feature that must be unlocked for the task, or null.</param>
/// <param name="Location">
/// The feature in which the task can be done. If null, it is <paramref name="RequiredFeature"/>, or else a battle.
/// </param>
public sealed record QuestTask(string TextKey, Feature? RequiredFeature = null, Feature? Location = null)
{
    /// <summary>
    /// A function that returns how many more times the player can do the task. Returns <see cref="int.MaxValue"/> if
    /// there is no limit.
    /// </summary>
    public Func<int> GetRemainingCount { get; init; } = static () => int.MaxValue;

    /// <summary>
    /// The action that opens a special page for the task, such as the bag. Null if the task is done on the main screen
    /// of a feature or in a battle.
    /// </summary>
    public Action? OpenPage { get; init; }

    /// <summary>Returns the task of a quest step, with its text and the feature that it needs.</summary>
    public static QuestTask From(QuestTypeModel step) =>
        step.questType switch
        {
            QuestType.CompleteStage => new(step.RequestValue1 > 1 ? "quest_step_stage_times" : "quest_step_stage"),
            QuestType.Kill => new("quest_step_kill"),
            QuestType.Gather => (GatherQuestTarget)step.TargetID switch
            {
                GatherQuestTarget.Heroes => new("quest_step_heroes", Feature.SecondHero, Feature.Heroes),
                GatherQuestTarget.Allies => new("quest_step_allies", Feature.Upgrade),
                _ => new("quest_step_stars"),
            },
            QuestType.Developement => step.TargetID == (int)DevEvolveQuestTarget.Heroes
                ? new("quest_step_hero_stars", Feature.Heroes)
                : new("quest_step_ally_stars", Feature.Upgrade),
            QuestType.Upgrade => (UpgradeQuestTarget)step.TargetID switch
            {
                UpgradeQuestTarget.Allies => new("quest_step_train_allies", Feature.Upgrade)
                {
                    GetRemainingCount = static () => LevelsLeft.Allies,
                },
                UpgradeQuestTarget.Items => new("quest_step_train_items", Feature.Heroes)
                {
                    GetRemainingCount = static () => LevelsLeft.Gear,
                },
                UpgradeQuestTarget.Castle => new("quest_step_castle", Feature.Upgrade),
                UpgradeQuestTarget.Skill => new("quest_step_skills", Feature.Heroes)
                {
                    GetRemainingCount = static () => LevelsLeft.Skills,
                },
                _ => new("quest_step_train_heroes", Feature.Heroes)
                {
                    GetRemainingCount = static () => LevelsLeft.Heroes,
                },
            },
            QuestType.Evovle => new("quest_step_evolve", Feature.Heroes),
            QuestType.Chest => new("quest_step_chests", Feature.Shop),
            QuestType.LuckySpin => new("quest_step_wheel", Feature.Wheel),
            QuestType.Using => new(
                step.TargetID == (int)UsingQuestTarget.Gem ? "quest_step_use_gems" : "quest_step_use_coins",
                Feature.Shop
            ),
            QuestType.Shop => step.RequestValue2 == (int)ShopQuestAction.Sell
                ? new("quest_step_sell", Feature.Workshop) { OpenPage = MainController.ShowInventory }
                : new("quest_step_buy", Feature.Shop),
            _ => new("quest_step_all_daily"),
        };

    /// <summary>
    /// Whether the player can do the task now. False while the task needs a feature that is still locked.
    /// </summary>
    public bool IsAvailable =>
        RequiredFeature is not { } feature || (Features.IsUnlocked(feature) && CanOpenFeature(Location ?? feature));

    /// <summary>Returns whether a feature is unlocked and the player can open it from the home screen.</summary>
    public static bool CanOpenFeature(Feature feature) => HomeEntries.Find(feature) is { IsAvailable: true };

    /// <summary>Opens the screen on which the player can do the task.</summary>
    public void OpenTaskScreen()
    {
        if (OpenPage is null)
            MainController.OpenFeature(Location ?? RequiredFeature);
        else
            OpenPage();
    }
}
