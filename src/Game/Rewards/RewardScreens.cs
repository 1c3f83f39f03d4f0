namespace Tolvane.QV.Rewards;

public static class RewardScreens
{
    const int FreeForCoins = 5, FreeForGems = 1;

    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsStarReward>(PopupStarRewardNew.Template);
        PopupTemplates.Register<PopupSystemsHomeShop>(TabCaseUI.Template);
        PopupTemplates.Register<PopupSystemsClaimItems>(ClaimBonusItemUI.Template);
        NewDay.Do("free chests", static () => (Player.coinLootBox, Player.gemLootBox) = (FreeForCoins, FreeForGems));
        NewDay.Do("quests", static () =>
        {
            Player.DailyQuest = "";
            DailyQuestManager.GetInstance().CheckDailyQuest();
            PlayerManager.GetInstance().ResetDailyQuest();
        });
    }
}
