namespace Tolvane.QV.Battle;

/// <summary>Shows what lies in a crate. The player takes the first prizes, or all of them for a video, later for gems.</summary>
public sealed class AirdropClaimControl : BasePopup
{
    const int VideosADay = 7, GemPrice = 50;

    readonly Row current = new() { Gap = Style.Gap };
    readonly Grid extra = new() { Columns = 4, Gap = Style.Gap };
    readonly Button btnClaim = new("claim") { Height = 128, Width = 240 };
    readonly VideoButton btnAds = new("airdrop_more") { Kind = ButtonKind.Primary, Height = 128, Grow = 1 };
    readonly PriceButton btnClaimCash = new("airdrop_take_all", new Price(Signs.Gems, Numbers.Of(GemPrice))) { Kind = ButtonKind.Primary, Grow = 1 };
    AirdropData? _airdropData;

    public AirdropClaimControl() => (btnClaim.Clicked, btnAds.Watched, btnClaimCash.Clicked) = (ClaimAction, ClaimExtraAction, ClaimExtraCashAction);

    public override bool HoldsTime => true;
    public override void OnBack() => ClaimAction();
    protected override Widget Build() => new PopupFrame("airdrop_title")
    {
        Body = new Column { Gap = 36, Across = null, Children = [current, new Well { Children = [extra] }] },
        Buttons = [btnClaim, btnAds, btnClaimCash],
    };

    public void ShowAirDrop()
    {
        _airdropData = AirDropManager.GetNewAirDropData();
        Fill(current, _airdropData.listCurItemModel, 196);
        Fill(extra, _airdropData.listExtraItemModel, 168);
        btnAds.Active = PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward <= VideosADay;
        btnClaimCash.Active = !btnAds.Active;
    }
    static void Fill(Widget place, List<BonusItems> prizes, float size)
    {
        place.DestroyChildrenNow();
        foreach (var prize in BonusItemUI.Cells(prizes.Select(Reward.Of), size, named: true)) place.Add(prize);
    }

    public void ClaimAction() => Claim(withExtra: false);
    public void ClaimExtraAction() => Claim(withExtra: true);
    public void ClaimExtraCashAction()
    {
        if (_airdropData is null) return;
        if (Player.diamond < GemPrice) { MainController.GetInstance().ShowAlertAutoHide("", "alert_no_cash_buy"); return; }
        Player.DecreaseDiamond(GemPrice, CurrencySpendSource.AirdropClaimExtra);
        Claim(withExtra: true);
    }

    /// <summary>A crate is emptied once, however often the buttons are pressed while the popup closes.</summary>
    void Claim(bool withExtra)
    {
        if (_airdropData is not { } crate) return;
        _airdropData = null;
        Reward.Give(crate.listCurItemModel.Select(Reward.Of), CurrencySource.Airdrop);
        if (withExtra) Reward.Give(crate.listExtraItemModel.Select(Reward.Of), CurrencySource.AirdropADS);
        SoundManager.PlaySound("Collect reward");
        Close();
    }
}
