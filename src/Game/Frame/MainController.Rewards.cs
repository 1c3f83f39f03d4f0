namespace Tolvane.QV.Frame;

// All of them credit what they show, at once and whole: closing the popup early loses nothing.
public sealed partial class MainController
{
    public void ShowPopupClaimItem(InAppModel pack, CurrencySource source) => Open<PopupSystemsClaimItems>().Node.Need<ClaimBonusItemUI>().SetListBonusItem(pack, source);
    /// <param name="chest">The picture of the box that they come out of.</param>
    public void ShowPopupClaimItem(IReadOnlyList<BonusItems> rewards, CurrencySource source, string? chest = null) => Open<PopupSystemsClaimItems>().Node.Need<ClaimBonusItemUI>().SetListBonusItem(rewards, source, chest);
    public void ShowPopupStarReward() => Open<PopupSystemsStarReward>();
    public void ShowPopupClaimStarReward(StarRewardModel tier, CurrencySource source) => Open<PopupSystemsClaimItems>().Node.Need<ClaimBonusItemUI>().ShowClaimStarRewardLevel(tier, source);
    /// <summary>Only shows the perk, which the player has already.</summary>
    public void ShowPopupClaimResearchSkill(ReSearchSkillModel skill) => Open<PopupSystemsClaimItems>().Node.Need<ClaimBonusItemUI>().ShowClaimReSearchSkill(skill);
    public void ShowPopupClaimItemNEW(IReadOnlyList<LevelBonusItemModel> bundles, CurrencySource source, string? chest = null) => Open<PopupSystemsClaimListItem2>().Node.Need<ClaimListItemUI>().SetListBonusItem(bundles, source, "", chest);
    public void ShowPopupClaimItemPVP(IReadOnlyList<LevelBonusItemModel> bundles, CurrencySource source, string title) => Open<PopupSystemsClaimListItem3>().Node.Need<ClaimListItemUI>().SetListBonusItem(bundles, source, title);
}
