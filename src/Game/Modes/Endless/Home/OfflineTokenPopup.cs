namespace Tolvane.QV.Modes;

/// <summary>
/// The popup with the tokens that the squad has earned while the player was away. Closing it also claims the tokens.
/// </summary>
public sealed class OfflineTokenPopup : BasePopup
{
    const int PackId = 2000;

    readonly Label lblOfflineTime = new("endless_away_time", Style.Soft);
    readonly Label lblOfflineKM = new("endless_away_km", Style.Large);
    readonly Label lblOfflineToken = new("", Style.Number) { IsLiteral = true };
    readonly VideoButton btnX2OfflineToken = new(AdsSource.Offline_Token, Texts.Localize("away_times", 2))
    {
        Height = 128,
        Grow = 1,
    };
    readonly PackButton btnX20_OfflineToken;
    readonly Button btnVip = new(Texts.Localize("away_times", 20), "noto:crown") { Height = 128, Grow = 1 };
    EndlessOfflineProgress? progress;

    public OfflineTokenPopup()
    {
        btnX20_OfflineToken = new(PackId, "×20  {0}", () => progress!.PackOrderText) { Height = 128, Grow = 1 };
        btnX2OfflineToken.Watched = () =>
        {
            EndlessOfflineProgress.DoubleTokens();
            Reload();
        };
        btnVip.Clicked = () =>
        {
            EndlessOfflineProgress.MultiplyTokensBy20();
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
                    new CountDown("endless_round_reset", Style.Soft) { SecondsLeft = EndlessRound.SecondsLeft },
                ],
            },
            Buttons = [new PrimaryButton("claim") { Grow = 1, Clicked = ClaimTokenAction }],
        };

    /// <summary>Shows the tokens and kilometres that the squad has earned while the player was away.</summary>
    internal void Show(EndlessOfflineProgress progress)
    {
        this.progress = progress;
        Reload();
    }

    void Reload()
    {
        if (progress is null)
            return;
        lblOfflineTime.Values = [MPHelper.FormatDuration((int)progress.MinutesAway * 60)];
        lblOfflineKM.Values = [progress.CompletedKilometres];
        lblOfflineKM.Active = progress.CompletedKilometres > 0;
        lblOfflineToken.Text = MPHelper.FormatGameMoney(progress.Tokens);
        btnX2OfflineToken.IsInteractable = !EndlessOfflineProgress.AreTokensDoubled;
        btnX20_OfflineToken.Active = !Player.IsVip;
        btnVip.Active = Player.IsVip;
        btnX20_OfflineToken.IsInteractable = btnVip.IsInteractable = !EndlessOfflineProgress.AreTokensMultipliedBy20;
    }

    /// <summary>Gives the player the tokens and closes the popup. Further calls have no effect.</summary>
    public void ClaimTokenAction()
    {
        if (IsClosing || progress is null)
            return;
        progress.Claim();
        SoundManager.PlaySound(SoundManager.CollectReward);
        Close();
    }
}
