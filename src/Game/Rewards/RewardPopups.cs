using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The popups of rewards. All but the first give what they show, whole and saved before anything is seen.</summary>
public static class RewardPopups
{
    public static void Register() =>
        MainController.ShowPopupClaimListPerk = static perks =>
            MainController.GetInstance().ShowPopupRewards([.. perks.Select(RewardView.Perk)]);

    extension(MainController main)
    {
        /// <summary>Shows what <see cref="Reward.Give"/> gave; nothing when it was nothing. Mere money flies to the purse by itself.</summary>
        /// <param name="chest">The picture of the box that it comes out of.</param>
        public void ShowPopupRewards(IReadOnlyList<RewardView> given, string title = "", string? chest = null)
        {
            if (given.Count == 0)
                return;
            if (title == "" && chest is null && given.All(static one => one.CurrencyAmount > 0))
                PopupAddMoneyUI.SetAddMoney(given);
            else
                PopupManager.Open<ClaimBonusItemUI>().Show(given, title, chest);
        }

        public void ShowPopupClaimItem(IReadOnlyList<BonusItems> rewards, CurrencySource source) =>
            Reward.GiveAndShow(rewards.Select(Reward.From), source);

        public void ShowPopupClaimItemNEW(IReadOnlyList<LevelBonusItemModel> bundles, CurrencySource source) =>
            Reward.GiveAndShow(bundles.Select(Reward.From), source);

        public void ShowPopupClaimItemPVP(
            IReadOnlyList<LevelBonusItemModel> bundles,
            CurrencySource source,
            string title
        ) => Reward.GiveAndShow(bundles.Select(Reward.From), source, title);

        public void ShowPopupClaimStarReward(StarRewardModel tier, CurrencySource source) =>
            Reward.GiveAndShow(StarRewardManager.GetGifts(tier), source);

        public void ShowPopupDailyQuest() => PopupManager.Open<QuestPanel>().OpenAtReady();

        public void ShowPopupLuckySpin() => PopupManager.Open<LuckySpinWheel>();

        public void ShowPopupLuckySpinGold() => PopupManager.Open<LuckyspinGoldController>();

        public void ShowPopupCityTax() => PopupManager.Open<CityTaxUIControl>();

        public void ShowPopupTotalTax() => PopupManager.Open<TotalTaxUI>();

        public void ShowPopupFreeStuff(Kind wanted = Kind.Coins) =>
            PopupManager.Open<FreeStuffControl>().Choose(wanted);

        public void ShowPopupStarReward() => PopupManager.Open<PopupStarRewardNew>();
    }
}
