namespace Tolvane.QV.Rewards;

/// <summary>Gives a list of bundles and shows them.</summary>
public sealed class ClaimListItemUI : Component
{
    const double Seconds = 0.5;
    readonly ClaimStage stage;

    public ClaimListItemUI() => stage = new(() => Get<BasePopup>()!.Hide());

    public static Widget Template()
    {
        var claim = new ClaimListItemUI();
        return PopupTemplates.Screen(claim.stage, claim, new PopupController());
    }

    public void SetListBonusItem(IReadOnlyList<LevelBonusItemModel> listBonusItem, CurrencySource source, string title, string? chest = null)
    {
        stage.Title = title;
        foreach (var bundle in listBonusItem) RewardCredit.Give(bundle, source);
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        Run(stage.Play([.. listBonusItem.Select(RewardView.Of).OfType<RewardView>()], Seconds, chest));
    }
}
