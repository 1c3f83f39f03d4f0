namespace Tolvane.QV.Rewards;

public static class RewardScreens
{
    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsStarReward>(PopupStarRewardNew.Template);
        PopupTemplates.Register<PopupSystemsHomeShop>(TabCaseUI.Template);
        PopupTemplates.Register<PopupSystemsClaimItems>(ClaimBonusItemUI.Template);
    }
}
