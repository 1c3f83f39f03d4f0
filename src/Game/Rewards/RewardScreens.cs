namespace Tolvane.QV.Rewards;

public static class RewardScreens
{
    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsStarReward>(PopupStarRewardNew.Template);
        PopupTemplates.Register<PopupSystemsHomeShop>(TabCaseUI.Template);
        PopupTemplates.Register<PopupSystemsClaimItems>(ClaimBonusItemUI.Template);
        PopupTemplates.Register<PopupSystemsClaimListItem2>(ClaimListItemUI.Template);
        PopupTemplates.Register<PopupSystemsClaimListItem3>(ClaimListItemUI.Template);
    }
}
