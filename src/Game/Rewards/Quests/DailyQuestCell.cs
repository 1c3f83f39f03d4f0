namespace Tolvane.QV.Rewards;

/// <summary>One of the six quests of the day with its points.</summary>
public sealed class DailyQuestCell : Widget
{
    readonly Action<DailyQuestModel> claimed;
    readonly GoalRow row;

    public DailyQuestCell(DailyQuestModel quest, Action<DailyQuestModel> claimed)
    {
        (Quest, this.claimed) = (quest, claimed);
        row = new(PictureOf(quest.questType), quest.Words, (Signs.QuestPoints, Numbers.Of(quest.activePoint)), quest.requestValue) { Claim = Claim, Go = Go };
        Add(row);
        SetQuestData();
    }

    public DailyQuestModel Quest { get; }

    static Widget PictureOf(DailyQuestType type) => type switch
    {
        DailyQuestType.UpgradeHero => GoalRow.Figure(Game.GetMainHero()?.spritePath ?? "heroes/01-punker"),
        DailyQuestType.KillDevuri => GoalRow.Figure("enemies/01-shambler"),
        DailyQuestType.KillBoss => GoalRow.Figure("bosses/22-stone-golem"),
        DailyQuestType.UpgradeItem => GoalRow.Icon("noto:hammer-and-wrench"),
        DailyQuestType.CompleteStage => GoalRow.Icon("noto:crossed-swords"),
        DailyQuestType.IdleKM => GoalRow.Icon(Signs.Distance),
        _ => GoalRow.Icon("noto:tear-off-calendar"),
    };

    void SetQuestData() => row.Show(Quest.questStatus == DailyQuestStatus.Doing ? Quest.currentValue : Quest.requestValue, Quest.requestValue, Quest.questStatus == DailyQuestStatus.Claimed);

    void Claim()
    {
        if (!DailyQuestManager.GetInstance().Claim(Quest)) return;
        SetQuestData();
        claimed(Quest);
    }

    void Go()
    {
        PopupManager.Top?.Close();
        MainController.LeadTo(Quest.Where);
    }
}
