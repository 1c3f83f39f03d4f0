namespace Tolvane.QV.Modes;

/// <summary>
/// The popup with the tokens that the squad has earned while the player was away. Closing it also claims the tokens.
/// </summary>
public sealed class OfflineTokenPopup : BasePopup
{
    const int Pack = 2000;

    readonly Label lblOfflineTime = new("endless_away_time", Style.Soft);
    readonly Label lblOfflineKM = new("endless_away_km", Style.Large);
    readonly Label lblOfflineToken = new("", Style.Number) { Literal = true };
    readonly VideoButton btnX2OfflineToken = new(AdsSource.Offline_Token, Texts.Localize("away_times", 2))
    {
        Height = 128,
        Grow = 1,
    };
    readonly PackButton btnX20_OfflineToken;
    readonly Button btnVip = new(Texts.Localize("away_times", 20), "noto:crown") { Height = 128, Grow = 1 };
    EndlessOfflineProgress? away;

    public OfflineTokenPopup()
    {
        btnX20_OfflineToken = new(Pack, "×20  {0}", () => away!.PackOrder) { Height = 128, Grow = 1 };
        btnX2OfflineToken.Watched = () =>
        {
            EndlessOfflineProgress.DoubleTokens();
            Reload();
        };
        btnVip.Clicked = () =>
        {
            EndlessOfflineProgress.MakeTwentyfold();
            Reload();
        };
    }

    public override void OnBack() => ClaimTokenAction();

    protected override Widget Build() =>
        new PopupFrame("away_title")
        {
            Components = [new PurchaseWatcher(_ => Reload())],
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    lblOfflineTime,
                    lblOfflineKM,
                    new Row { Gap = 16, Children = [new Image(Icons.EndlessToken, 110), lblOfflineToken] },
                    new Row { Gap = 24, Children = [btnX2OfflineToken, btnX20_OfflineToken, btnVip] },
                ],
            },
            Buttons = [new PrimaryButton("claim") { Grow = 1, Clicked = ClaimTokenAction }],
        };

    /// <summary>Shows the progress for the player to claim.</summary>
    internal void Show(EndlessOfflineProgress away)
    {
        this.away = away;
        Reload();
    }

    void Reload()
    {
        if (away is null)
            return;
        lblOfflineTime.Values = [MPHelper.FormatDuration((int)away.Minutes * 60)];
        lblOfflineKM.Values = [away.Kilometres];
        lblOfflineKM.Active = away.Kilometres > 0;
        lblOfflineToken.Text = MPHelper.FormatGameMoney(away.Tokens);
        btnX2OfflineToken.Interactable = !EndlessOfflineProgress.IsDoubled;
        btnX20_OfflineToken.Active = !Player.IsVip;
        btnVip.Active = Player.IsVip;
        btnX20_OfflineToken.Interactable = btnVip.Interactable = !EndlessOfflineProgress.IsTwentyfold;
    }

    /// <summary>Gives the player the tokens and closes the popup. Further calls have no effect.</summary>
    public void ClaimTokenAction()
    {
        if (IsClosing || away is null)
            return;
        away.Claim();
        SoundManager.PlaySound(SoundManager.CollectReward);
        Close();
    }
}
