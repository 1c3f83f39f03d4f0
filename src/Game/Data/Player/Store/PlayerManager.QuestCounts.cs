using System.Globalization;
using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Data;

/// <summary>Counts what quest steps ask for, in all and today, and answers how far they are.</summary>
public sealed partial class PlayerManager
{
    const int NoSecondKey = -1;

    static string TodayText => GameDay.Today.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);

    public void SaveKillQuestData(Dictionary<int, int> data)
    {
        foreach (var (enemy, kills) in data)
            Count(QuestType.Kill, enemy, kills);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Kill);
    }

    public void SaveCompleteStage(int stageId) => CountAndNotify(QuestType.CompleteStage, stageId, 1, 0);

    public void SaveCurrentUsingQuest(UsingQuestTarget target, CurrencyDestination destination, int value) =>
        CountAndNotify(QuestType.Using, (int)target, value, (int)destination);

    public void SaveCurrentUpgradeQuest(UpgradeQuestTarget target, int times) =>
        CountAndNotify(QuestType.Upgrade, (int)target, times);

    public void SaveCurrentEvovleQuest(DevEvolveQuestTarget target, int times) =>
        CountAndNotify(QuestType.Evovle, (int)target, times);

    public void SaveCurrentChestQuest(int targetId, int times) => CountAndNotify(QuestType.Chest, targetId, times);

    public void SaveCurrentLuckySpinQuest(int targetId, int times) =>
        CountAndNotify(QuestType.LuckySpin, targetId, times);

    /// <param name="value1">How much money went over the counter.</param>
    public void SaveCurrentShopQuest(ShopQuestTarget target, ShopQuestAction action, int value1, int things)
    {
        Count(QuestType.Shop, (int)target, value1, (int)action);
        CountAndNotify(QuestType.Shop, (int)ShopQuestTarget.Something, things, (int)action);
    }

    /// <summary>Kills of this enemy; 0 asks for all enemies.</summary>
    public int GetCurrentKillQuest(QuestSequenceType type, int targetID) =>
        GetCount(type, QuestType.Kill, quest => targetID <= 0 || quest.TargetID == targetID);

    public int GetCurrentUsingQuest(QuestSequenceType type, UsingQuestTarget target) =>
        GetCount(type, QuestType.Using, (int)target);

    public int GetCurrentUpgradeQuest(QuestSequenceType type, UpgradeQuestTarget target) =>
        GetCount(type, QuestType.Upgrade, (int)target);

    public int GetCurrentEvovleQuest(QuestSequenceType type, DevEvolveQuestTarget target) =>
        GetCount(type, QuestType.Evovle, (int)target);

    /// <summary>Boxes of this kind; -1 asks for all.</summary>
    public int GetCurrentChestQuest(QuestSequenceType type, int targetId) =>
        GetCount(type, QuestType.Chest, quest => targetId < 0 || quest.TargetID == targetId);

    public int GetCurrentLuckySpinQuest(QuestSequenceType type, int targetId) =>
        GetCount(type, QuestType.LuckySpin, targetId);

    public int GetCurrentShopQuest(QuestSequenceType type, ShopQuestTarget target, ShopQuestAction action) =>
        GetCount(type, QuestType.Shop, quest => quest.TargetID == (int)target && quest.Value2 == (int)action);

    public int GetCurrentCompleteStage(int stageId, bool moreTimes) =>
        moreTimes ? GetCount(QuestSequenceType.Complete, QuestType.CompleteStage, stageId) : playerdata?.stageID ?? 0;

    public int GetCurrentGatherQuest(GatherQuestTarget target) =>
        target switch
        {
            GatherQuestTarget.Heroes => Owned.listMainCharacter.listCharacters.Count,
            GatherQuestTarget.Allies => Owned.listSupportCharacter.listCharacters.Count,
            GatherQuestTarget.Stars => GameStageManager.GetInstance().GetTotalStar(),
            _ => 0,
        };

    public int GetCurrentDevelopmentQuest(DevEvolveQuestTarget target, int rank) =>
        (
            target == DevEvolveQuestTarget.Heroes ? Owned.listMainCharacter : Owned.listSupportCharacter
        ).listCharacters.Count(hero => hero.evolutionLevel >= rank);

    void CountAndNotify(QuestType step, int target, int amount, int second = NoSecondKey)
    {
        Count(step, target, amount, second);
        PlayerEvents.Instance.RaiseQuestProgressed(step);
    }

    void Count(QuestType step, int target, int amount, int second = NoSecondKey)
    {
        var quest = _questData.Find(quest =>
            quest.Type == step.ToString() && quest.TargetID == target && quest.Value2 == second
        );
        if (quest == null)
            _questData.Add(
                quest = new()
                {
                    Type = step.ToString(),
                    TargetID = target,
                    Value2 = second,
                }
            );
        if (quest.DailyDate != TodayText)
            quest.ResetDaily(TodayText);
        quest.Value1 = PlayerDataModel.ClampCount((long)quest.Value1 + amount);
        quest.DailyCurrentValue = PlayerDataModel.ClampCount((long)quest.DailyCurrentValue + amount);
        SaveRow(quest);
    }

    int GetCount(QuestSequenceType list, QuestType step, int target) =>
        GetCount(list, step, quest => quest.TargetID == target);

    int GetCount(QuestSequenceType list, QuestType step, Func<PlayerQuestData, bool> asked) =>
        _questData
            .Where(quest => quest.Type == step.ToString() && asked(quest))
            .Sum(quest =>
                list == QuestSequenceType.Complete ? quest.Value1
                : quest.DailyDate == TodayText ? quest.DailyCurrentValue
                : 0
            );
}
