using System.Globalization;
using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Data;

// Counts the player's actions for quest steps. Each count has a total and a value for the current day.
public sealed partial class PlayerManager
{
    /// <summary>The second key of counts that need only one key.</summary>
    const int NoSecondKey = -1;

    static string TodayText => GameDay.Today.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>Adds kills to the counts for quests.</summary>
    /// <param name="data">The number of kills by enemy ID.</param>
    public void SaveKillQuestData(Dictionary<int, int> data)
    {
        foreach (var (enemy, kills) in data)
            AddToCount(QuestType.Kill, enemy, kills);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Kill);
    }

    /// <summary>Adds a win on a stage to the counts for quests.</summary>
    public void SaveCompleteStage(int stageId) => CountAndNotify(QuestType.CompleteStage, stageId, 1, 0);

    /// <summary>Adds spent coins or gems to the counts for quests.</summary>
    public void SaveCurrentUsingQuest(UsingQuestTarget target, CurrencyDestination destination, int value) =>
        CountAndNotify(QuestType.Using, (int)target, value, (int)destination);

    /// <summary>Adds upgrades to the counts for quests.</summary>
    public void SaveCurrentUpgradeQuest(UpgradeQuestTarget target, int times) =>
        CountAndNotify(QuestType.Upgrade, (int)target, times);

    /// <summary>Adds evolutions to the counts for quests.</summary>
    public void SaveCurrentEvovleQuest(DevEvolveQuestTarget target, int times) =>
        CountAndNotify(QuestType.Evovle, (int)target, times);

    /// <summary>Adds opened boxes to the counts for quests.</summary>
    public void SaveCurrentChestQuest(int targetId, int times) => CountAndNotify(QuestType.Chest, targetId, times);

    /// <summary>Adds spins of the lucky wheel to the counts for quests.</summary>
    public void SaveCurrentLuckySpinQuest(int targetId, int times) =>
        CountAndNotify(QuestType.LuckySpin, targetId, times);

    /// <summary>Adds a purchase or a sale to the counts for quests.</summary>
    /// <param name="target">The currency.</param>
    /// <param name="value1">The amount that was paid or received.</param>
    /// <param name="itemCount">The number of items that were bought or sold.</param>
    public void SaveCurrentShopQuest(ShopQuestTarget target, ShopQuestAction action, int value1, int itemCount)
    {
        AddToCount(QuestType.Shop, (int)target, value1, (int)action);
        CountAndNotify(QuestType.Shop, (int)ShopQuestTarget.Something, itemCount, (int)action);
    }

    /// <summary>
    /// Returns the number of kills of an enemy, or of all enemies if <paramref name="targetID"/> is 0.
    /// </summary>
    /// <param name="type">The kind of quest, which decides between the total and today's count.</param>
    public int GetCurrentKillQuest(QuestSequenceType type, int targetID) =>
        GetCount(type, QuestType.Kill, quest => targetID <= 0 || quest.TargetID == targetID);

    /// <summary>Returns the amount of coins or gems that the player has spent.</summary>
    public int GetCurrentUsingQuest(QuestSequenceType type, UsingQuestTarget target) =>
        GetCount(type, QuestType.Using, (int)target);

    /// <summary>Returns the number of upgrades of a kind.</summary>
    public int GetCurrentUpgradeQuest(QuestSequenceType type, UpgradeQuestTarget target) =>
        GetCount(type, QuestType.Upgrade, (int)target);

    /// <summary>Returns the number of evolutions of a kind.</summary>
    public int GetCurrentEvovleQuest(QuestSequenceType type, DevEvolveQuestTarget target) =>
        GetCount(type, QuestType.Evovle, (int)target);

    /// <summary>
    /// Returns the number of opened boxes of a kind, or of all boxes if <paramref name="targetId"/> is negative.
    /// </summary>
    public int GetCurrentChestQuest(QuestSequenceType type, int targetId) =>
        GetCount(type, QuestType.Chest, quest => targetId < 0 || quest.TargetID == targetId);

    /// <summary>Returns the number of spins of the lucky wheel.</summary>
    public int GetCurrentLuckySpinQuest(QuestSequenceType type, int targetId) =>
        GetCount(type, QuestType.LuckySpin, targetId);

    /// <summary>
    /// Returns the amount of a currency that the player has paid or received in purchases or sales. For
    /// <see cref="ShopQuestTarget.Something"/>, returns the number of items instead.
    /// </summary>
    public int GetCurrentShopQuest(QuestSequenceType type, ShopQuestTarget target, ShopQuestAction action) =>
        GetCount(type, QuestType.Shop, quest => quest.TargetID == (int)target && quest.Value2 == (int)action);

    /// <summary>
    /// Returns how often the player has won a stage, or the number of stages won in the current zone.
    /// </summary>
    /// <param name="moreTimes">Whether to return the wins on <paramref name="stageId"/>.</param>
    public int GetCurrentCompleteStage(int stageId, bool moreTimes) =>
        moreTimes ? GetCount(QuestSequenceType.Complete, QuestType.CompleteStage, stageId) : playerdata?.stageID ?? 0;

    /// <summary>Returns the number of heroes, allies or stars that the player has.</summary>
    public int GetCurrentGatherQuest(GatherQuestTarget target) =>
        target switch
        {
            GatherQuestTarget.Heroes => Owned.listMainCharacter.listCharacters.Count,
            GatherQuestTarget.Allies => Owned.listSupportCharacter.listCharacters.Count,
            GatherQuestTarget.Stars => GameStageManager.GetInstance().GetTotalStar(),
            _ => 0,
        };

    /// <summary>Returns the number of heroes or allies with at least the given evolution level.</summary>
    public int GetCurrentDevelopmentQuest(DevEvolveQuestTarget target, int rank) =>
        (
            target == DevEvolveQuestTarget.Heroes ? Owned.listMainCharacter : Owned.listSupportCharacter
        ).listCharacters.Count(hero => hero.evolutionLevel >= rank);

    void CountAndNotify(QuestType step, int target, int amount, int secondKey = NoSecondKey)
    {
        AddToCount(step, target, amount, secondKey);
        PlayerEvents.Instance.RaiseQuestProgressed(step);
    }

    void AddToCount(QuestType step, int target, int amount, int secondKey = NoSecondKey)
    {
        var quest = _questData.Find(quest =>
            quest.Type == step.ToString() && quest.TargetID == target && quest.Value2 == secondKey
        );
        if (quest == null)
            _questData.Add(
                quest = new()
                {
                    Type = step.ToString(),
                    TargetID = target,
                    Value2 = secondKey,
                }
            );
        if (quest.DailyDate != TodayText)
            quest.ResetDaily(TodayText);
        quest.Value1 = PlayerDataModel.ClampCount((long)quest.Value1 + amount);
        quest.DailyCurrentValue = PlayerDataModel.ClampCount((long)quest.DailyCurrentValue + amount);
        SaveRow(quest);
    }

    int GetCount(QuestSequenceType sequence, QuestType step, int target) =>
        GetCount(sequence, step, quest => quest.TargetID == target);

    int GetCount(QuestSequenceType sequence, QuestType step, Func<PlayerQuestData, bool> matches) =>
        _questData
            .Where(quest => quest.Type == step.ToString() && matches(quest))
            .Sum(quest =>
                sequence == QuestSequenceType.Complete ? quest.Value1
                : quest.DailyDate == TodayText ? quest.DailyCurrentValue
                : 0
            );
}
