using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Rewards;

/// <summary>What a kind of step asks the player to do.</summary>
/// <param name="TextKey">A term with a place for how far he is: {0}.</param>
/// <param name="RequiredFeature">Until this opens he can't do it.</param>
/// <param name="Location">Where it is done; without it in the next battle.</param>
public sealed record QuestGoal(string TextKey, Feature? RequiredFeature = null, Feature? Location = null)
{
    /// <summary>How often it can still be done.</summary>
    public Func<int> Left { get; init; } = static () => int.MaxValue;

    /// <summary>The way there, for what is only a part of a place.</summary>
    public Action? OpenPage { get; init; }

    public static QuestGoal From(QuestTypeModel step) =>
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
                    Left = static () => LevelsLeft.Allies,
                },
                UpgradeQuestTarget.Items => new("quest_step_train_items", Feature.Heroes)
                {
                    Left = static () => LevelsLeft.Gear,
                },
                UpgradeQuestTarget.Castle => new("quest_step_castle", Feature.Upgrade),
                UpgradeQuestTarget.Skill => new("quest_step_skills", Feature.Heroes)
                {
                    Left = static () => LevelsLeft.Skills,
                },
                _ => new("quest_step_train_heroes", Feature.Heroes) { Left = static () => LevelsLeft.Heroes },
            },
            QuestType.Evovle => new("quest_step_evolve", Feature.Heroes),
            QuestType.Chest => new("quest_step_chests", Feature.Shop),
            QuestType.LuckySpin => new("quest_step_wheel", Feature.Wheel),
            QuestType.Using => new(
                step.TargetID == (int)UsingQuestTarget.Gem ? "quest_step_use_gems" : "quest_step_use_coins",
                Feature.Shop
            ),
            QuestType.Shop => step.RequestValue2 == (int)ShopQuestAction.Sell
                ? new("quest_step_sell", Feature.Workshop) { OpenPage = MainController.ShowBag }
                : new("quest_step_buy", Feature.Shop),
            _ => new("quest_step_all_daily"),
        };

    /// <summary>Nobody is asked for what he can't do yet.</summary>
    public bool IsOpen =>
        RequiredFeature is not { } feature || Features.IsUnlocked(feature) && IsReachable(Location ?? feature);

    /// <summary>It is open and has a screen.</summary>
    public static bool IsReachable(Feature feature) => HomeEntries.Find(feature) is { IsOpen: true };

    /// <summary>Leads the player there.</summary>
    public void OpenLocation()
    {
        if (OpenPage is null)
            MainController.LeadTo(Location ?? RequiredFeature);
        else
            OpenPage();
    }
}
