namespace Tolvane.QV.Rewards;

/// <summary>The golden wheel. A turn is bought, and kept until it is taken.</summary>
public sealed class LuckyspinGoldController : BasePopup
{
    const float Disc = 792;
    const float ButtonTall = 144;

    readonly WheelDisc disc = new(
        "wheel/golden-wheel",
        GoldenWheel.Prizes.Select(static prize => (prize.Picture, true, prize.Words)),
        Disc
    );
    readonly PrimaryButton btnSpin = new("spin")
    {
        Height = ButtonTall,
        Width = 480,
        Active = false,
    };
    readonly Button? btnBuy = MainController.SellPack?.Invoke(GoldenWheel.Pack, "wheel_buy");
    IDisposable? secret;

    protected override Widget Build()
    {
        btnSpin.Clicked = Spin;
        var row = new Row { Children = [btnSpin] };
        if (btnBuy is not null)
        {
            btnBuy.Height = ButtonTall;
            btnBuy.Width = 480;
            row.Add(btnBuy);
        }
        return new PopupFrame("wheel_golden", Close)
        {
            Body = new Column
            {
                Gap = 20,
                Across = null,
                Children =
                [
                    disc,
                    new Label("wheel_golden_hint", Style.Body),
                    new Widget { Height = ButtonTall, Children = [row] },
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadUI;
        Until(() => PlayerEvents.Instance.MoneyChanged -= ReloadUI);
        ReloadUI();
    }

    protected override void OnDisable() => secret?.Dispose();

    void ReloadUI()
    {
        btnSpin.Active = GoldenWheel.Turns > 0 || disc.Turning;
        btnSpin.Interactable = !disc.Turning;
        btnBuy?.Active = !btnSpin.Active;
        btnSpin.News = GoldenWheel.Turns > 1 ? Numbers.Of(GoldenWheel.Turns) : "";
    }

    void Spin()
    {
        if (GoldenWheel.Turns < 1 || disc.Turning)
            return;
        secret = PlayerEvents.Instance.HoldMoney();
        var turn = GoldenWheel.Spin();
        Busy = true;
        disc.TurnTo(turn.Prize, () => Stopped(turn.Given));
        ReloadUI();
    }

    void Stopped(IReadOnlyList<RewardView> given)
    {
        Busy = false;
        secret?.Dispose();
        ReloadUI();
        MainController.GetInstance().ShowPopupRewards(given, "wheel_golden");
    }
}
