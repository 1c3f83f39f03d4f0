using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// Methods that open the popups of rewards. Those with names like <c>ShowPopupClaim…</c> also give the rewards, before
/// they are shown.
/// </summary>
public static class RewardPopups
{
    public static void Register() =>
        MainController.ShowPopupClaimListPerk = static perks =>
            MainController.GetInstance().ShowPopupRewards([.. perks.Select(RewardView.CreateForPerk)]);

    extension(MainController main)
    {
        /// <summary>
        /// Shows rewards that the player has already received. Currencies without a title or a box are shown in a short
        /// message instead of a popup.
        /// </summary>
        /// <param name="title">The localisation key of the title, or an empty string for the default title.</param>
        /// <param name="boxPicture">The picture of a box that is opened first, or null.</param>
        public void ShowPopupRewards(IReadOnlyList<RewardView> rewards, string title = "", string? boxPicture = null)
        {
            if (rewards.Count == 0)
                return;
            if (title == "" && boxPicture is null && rewards.All(static reward => reward.CurrencyAmount > 0))
                PopupAddMoneyUI.SetAddMoney(rewards);
            else
                PopupManager.Open<ClaimBonusItemUI>().Show(rewards, title, boxPicture);
        }

        /// <summary>Gives rewards to the player and shows them.</summary>
        public void ShowPopupClaimItem(IReadOnlyList<BonusItems> rewards, CurrencySource source) =>
            Reward.GiveAndShow(rewards.Select(Reward.From), source);

        /// <summary>Gives rewards to the player and shows them.</summary>
        public void ShowPopupClaimItemNEW(IReadOnlyList<LevelBonusItemModel> bundles, CurrencySource source) =>
            Reward.GiveAndShow(bundles.Select(Reward.From), source);

        /// <summary>Gives rewards to the player and shows them with a title.</summary>
        public void ShowPopupClaimItemPVP(
            IReadOnlyList<LevelBonusItemModel> bundles,
            CurrencySource source,
            string title
        ) => Reward.GiveAndShow(bundles.Select(Reward.From), source, title);

        /// <summary>
        /// Gives the player the rewards for reaching a certain number of stars, and shows them. Doesn't mark them as
        /// claimed.
        /// </summary>
        public void ShowPopupClaimStarReward(StarRewardModel tier, CurrencySource source) =>
            Reward.GiveAndShow(StarRewardManager.GetGifts(tier), source);

        public void ShowPopupDailyQuest() => PopupManager.Open<QuestPanel>().SelectClaimablePage();

        public void ShowPopupLuckySpin() => PopupManager.Open<LuckySpinWheel>();

        public void ShowPopupLuckySpinGold() => PopupManager.Open<LuckyspinGoldController>();

        public void ShowPopupCityTax() => PopupManager.Open<CityTaxUIControl>();

        public void ShowPopupTotalTax() => PopupManager.Open<TotalTaxUI>();

        public void ShowPopupFreeStuff(Kind currency = Kind.Coins) =>
            PopupManager.Open<FreeStuffControl>().SelectCurrency(currency);

        public void ShowPopupStarReward() => PopupManager.Open<PopupStarRewardNew>();
    }
}
