namespace Tolvane.QV.Rewards;

/// <summary>The popup of the golden wheel, with a button that buys a spin or uses it.</summary>
public sealed class LuckyspinGoldController : BasePopup
{
    const float WheelSize = 792;
    const float ButtonHeight = 144;

    readonly WheelDisc disc = new(
        "wheel/golden-wheel",
        GoldenWheel.Prizes.Select(static prize => (prize.Picture, true, prize.Text)),
        WheelSize
    );
    readonly Row nextPrize = new() { Gap = 16 };
    readonly PrimaryButton btnSpin = new("spin")
    {
        Height = ButtonHeight,
        Width = 480,
        Active = false,
    };
    readonly Button? btnBuy = MainController.CreatePackButton?.Invoke(GoldenWheel.PackId, "wheel_buy");
    IDisposable? moneyHold;

    protected override Widget Build()
    {
        btnSpin.Clicked = Spin;
        var row = new Row { Children = [btnSpin] };
        if (btnBuy is not null)
        {
            btnBuy.Height = ButtonHeight;
            btnBuy.Width = 480;
            row.Add(btnBuy);
        }
        return new PopupFrame("wheel_golden", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    disc,
                    nextPrize,
                    new Label("wheel_golden_hint", Style.Body),
                    new Widget { Height = ButtonHeight, Children = [row] },
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadUI;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadUI);
        ReloadUI();
    }

    protected override void OnDisable() => moneyHold?.Dispose();

    void ReloadUI()
    {
        btnSpin.Active = GoldenWheel.SpinsLeft > 0 || disc.IsSpinning;
        btnSpin.IsInteractable = !disc.IsSpinning;
        btnBuy?.Active = !btnSpin.Active;
        btnSpin.BadgeText = GoldenWheel.SpinsLeft > 1 ? Numbers.Format(GoldenWheel.SpinsLeft) : "";
        if (!disc.IsSpinning)
            ShowNextPrize();
    }

    void ShowNextPrize()
    {
        var (picture, text) = GoldenWheel.NextPrize;
        nextPrize.DestroyChildrenNow();
        nextPrize.Add(new Label("wheel_golden_next", Style.Large));
        nextPrize.Add(new Image(picture, 64) { BlocksTouches = false });
        nextPrize.Add(new Label(text, Style.Large));
    }

    void Spin()
    {
        if (GoldenWheel.SpinsLeft < 1 || disc.IsSpinning)
            return;
        moneyHold = PlayerEvents.Instance.DeferMoneyChanged();
        var result = GoldenWheel.Spin();
        IsBusy = true;
        disc.SpinTo(result.PrizeIndex, () => OnStopped(result.Rewards));
        ReloadUI();
    }

    void OnStopped(IReadOnlyList<RewardView> rewards)
    {
        IsBusy = false;
        moneyHold?.Dispose();
        ReloadUI();
        MainController.GetInstance().ShowPopupRewards(rewards, "wheel_golden");
    }
}
