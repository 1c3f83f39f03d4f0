namespace Tolvane.QV.DevTools;

/// <summary>What waits for the player every day.</summary>
sealed class DailySamples : ISamples
{
    static MainController Main => MainController.GetInstance();

    public void Add()
    {
        Home("quests", static () => { SomeQuests(); Main.ShowPopupQuests(); });
        Home("errands", static () => { SomeQuests(); Quests(1); });
        Home("story", static () => { SomeQuests(); Quests(2); });
        Home("chest", static () => DoubleClaimUI.Offer("quest_chest", [DailyChests.All[0].Gift], static _ => []));
    }

    static void Home(string name, Action open) => Gallery.Add("daily/" + name, () => HomeSamples.Home(open), 2.5f);

    static void Quests(int page)
    {
        Main.ShowPopupQuests();
        Stage.FindAll<Choice>().Last().Chosen = page;
    }

    static void SomeQuests()
    {
        var (today, quests) = (PlayerManager.GetInstance().gameStatsDBModel, DailyQuestManager.GetInstance());
        (today.todayenemyKill, today.todayBossKill, today.todayLevelPass) = (640, 7, 5);
        quests.CopyCounters();
        quests.Claim(quests.listDailyQuestModels[0]);
        quests.Claim(quests.listDailyQuestModels[4]);
        DailyChests.Claim(0, 1);
        quests.CheckQuest(DailyQuestType.UpgradeHero, 10);
        var store = PlayerManager.GetInstance();
        store.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Heroes, 5);
        store.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Items, 2);
        store.AddDailyQuestClaimList(102, 1);
        store.AddDailyQuestClaimList(102, 2);
        store.AddQuestClaimList(1, 1);
    }
}
