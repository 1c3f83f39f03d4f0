using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Rewards;

/// <summary>The goals, the progress and the rewards of quest steps.</summary>
public static class QuestSteps
{
    const int WheelCoins = 10_000;
    const double MinWheelWins = 0.5;
    const double MinWins = 0.25;

    static PlayerManager Store => PlayerManager.GetInstance();

    extension(QuestTypeModel step)
    {
        /// <summary>
        /// The number that the player must reach to finish the quest step. If the step asks for a certain stage, it is
        /// the number of that stage.
        /// </summary>
        public int Goal =>
            step is { questType: QuestType.CompleteStage, RequestValue1: <= 1 } ? step.TargetID : step.RequestValue1;

        /// <summary>
        /// Returns the number that the player has reached in the quest step so far. The step is finished when this
        /// number reaches <c>Goal</c>. For daily quests, only today's progress counts.
        /// </summary>
        public int GetProgressCount(QuestSequenceType sequenceType) =>
            step.questType switch
            {
                QuestType.Kill => Store.GetCurrentKillQuest(sequenceType, step.TargetID),
                QuestType.CompleteStage => step.RequestValue1 > 1
                    ? Store.GetCurrentCompleteStage(step.TargetID, true)
                    : Player.StagesWon,
                QuestType.Gather => Store.GetCurrentGatherQuest((GatherQuestTarget)step.TargetID),
                QuestType.Using => Store.GetCurrentUsingQuest(sequenceType, (UsingQuestTarget)step.TargetID),
                QuestType.Developement => Store.GetCurrentDevelopmentQuest(
                    (DevEvolveQuestTarget)step.TargetID,
                    step.RequestValue2
                ),
                QuestType.Upgrade => Store.GetCurrentUpgradeQuest(sequenceType, (UpgradeQuestTarget)step.TargetID),
                QuestType.Evovle => Store.GetCurrentEvovleQuest(sequenceType, (DevEvolveQuestTarget)step.TargetID),
                QuestType.Chest => Store.GetCurrentChestQuest(sequenceType, step.TargetID),
                QuestType.Shop => Store.GetCurrentShopQuest(
                    sequenceType,
                    (ShopQuestTarget)step.TargetID,
                    (ShopQuestAction)step.RequestValue2
                ),
                QuestType.LuckySpin => Store.GetCurrentLuckySpinQuest(sequenceType, step.TargetID),
                _ => 0,
            };

        /// <summary>The rewards of the quest step, with amounts that suit the player's progress.</summary>
        public IEnumerable<Reward> Rewards =>
            step
                .RewardItems.Select(Reward.From)
                .Select(reward =>
                    step.questType == QuestType.LuckySpin && reward.Kind == BonusItems.BonusItemType.Coins
                        ? new Reward(reward.Kind, (double)Player.zoneID * WheelCoins).WorthAtLeast(MinWheelWins)
                        : reward.WorthAtLeast(MinWins)
                );
    }
}
