namespace Tolvane.QV.Rewards;

/// <summary>Gives the contents of packs, lists of gifts and star rewards, and shows them.</summary>
public sealed class ClaimBonusItemUI : Component
{
    const double Seconds = 1, UnitSeconds = 0.5;
    readonly ClaimStage stage;

    public ClaimBonusItemUI() => stage = new(() => Get<BasePopup>()!.Hide());

    public static Widget Template()
    {
        var claim = new ClaimBonusItemUI();
        return PopupTemplates.Screen(claim.stage, claim, new PopupController());
    }

    /// <summary>Who sold the pack has credited its money already, but for the scrap.</summary>
    public void SetListBonusItem(InAppModel pack, CurrencySource source)
    {
        Player.IncreaseScrap(pack.scrap, source);
        foreach (var item in pack.listBonusItems) RewardCredit.Give(item, source);
        if (pack.iapType == IAPType.Hero) RewardCredit.ArmHero(pack.listBonusItems);
        Show([.. Money(pack), .. pack.listBonusItems.Select(RewardView.Of).OfType<RewardView>()], UnitSeconds);
    }

    static IEnumerable<RewardView> Money(InAppModel pack)
    {
        if (pack.coins > 0) yield return RewardView.Coins(pack.coins);
        if (pack.gem > 0) yield return RewardView.Gems(pack.gem);
        if (pack.reSearchPoint > 0) yield return RewardView.Research(pack.reSearchPoint);
        if (pack.scrap > 0) yield return RewardView.Scrap(pack.scrap);
        if (pack.goldenStarBalm > 0) yield return RewardView.Tickets(pack.goldenStarBalm);
    }

    public void SetListBonusItem(IReadOnlyList<BonusItems> listBonusItem, CurrencySource source, string? chest = null)
    {
        foreach (var item in listBonusItem) RewardCredit.Give(item, source);
        Show([.. listBonusItem.Select(RewardView.Of).OfType<RewardView>()], Seconds, chest);
    }

    public void ShowClaimStarRewardLevel(StarRewardModel tier, CurrencySource source)
    {
        foreach (var bundle in tier.listbonusItem) RewardCredit.Give(bundle, source);
        Show([.. tier.listbonusItem.Select(RewardView.Of).OfType<RewardView>()], Seconds);
    }

    public void ShowClaimReSearchSkill(ReSearchSkillModel skill) => Show([RewardView.Perk(skill)], Seconds);

    void Show(IReadOnlyList<RewardView> rewards, double each, string? chest = null)
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        Run(stage.Play(rewards, each, chest));
    }
}
