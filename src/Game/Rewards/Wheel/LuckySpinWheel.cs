namespace Tolvane.QV.Rewards;

/// <summary>The popup of the lucky wheel. One spin a day is free, and more are available for videos.</summary>
public sealed class LuckySpinWheel : BasePopup
{
    const float WheelSize = 792;
    const float ButtonHeight = 144;

    readonly LuckyWheel wheel = new();
    readonly WheelDisc disc;
    readonly Label lblFree = new("wheel_free_today", Style.Body);
    readonly CountDown lblTime = new("wheel_next_free", Style.Large);
    readonly PrimaryButton btnFreeSpin = new("wheel_free") { Height = ButtonHeight, Width = 480 };
    readonly VideoButton btnSpin = new(AdsSource.Lucky_Spin, "wheel_video") { Height = ButtonHeight, Width = 480 };
    readonly Button btnGoldSpin = new("wheel_golden", "wheel/golden-wheel")
    {
        Grow = 1,
        Clicked = static () => MainController.GetInstance().ShowPopupLuckySpinGold(),
    };
    IDisposable? moneyHold;

    public LuckySpinWheel()
    {
        disc = new("wheel/lucky-wheel-12", wheel.Prizes.Select(DescribePrize), WheelSize);
        btnFreeSpin.Clicked = SpinFreeAction;
        btnSpin.Watched = SpinWheel;
        lblTime.Ended = ReloadUI;
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Gifts, Feature.Wheel, static () => MainController.GetInstance().ShowPopupLuckySpin())
            {
                GetClaimableCount = static () => LuckyWheel.FreeSpins + GoldenWheel.SpinsLeft,
                GetStatusText = static () =>
                    LuckyWheel.FreeSpins == 0 && GoldenWheel.SpinsLeft > 0
                        ? Texts.Localize("pack_golden_spin")
                        : Texts.Localize("wheel_free_today", LuckyWheel.FreeSpins),
            }
        );

    static (Icon, bool, string) DescribePrize(Reward prize)
    {
        var view = prize.View!;
        return (
            view.Icon,
            view.IsGun || view.FigureKey is not null,
            view.IsGun ? "wheel_weapon"
            // A hero that the player already has is only worth a card, so show the number of cards.
            : view.Amount.Length > 0 ? view.Amount
            : view.FigureKey is not null ? "wheel_hero"
            : view.Name
        );
    }

    protected override Widget Build() =>
        new PopupFrame("wheel_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    disc,
                    lblFree,
                    new Widget
                    {
                        Height = ButtonHeight,
                        Children = [new Row { Children = [btnFreeSpin, btnSpin, lblTime] }],
                    },
                ],
            },
            Buttons = MainController.CreatePackButton is null ? [] : [btnGoldSpin],
        };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadUI;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadUI);
    }

    protected override void OnEnable() => ReloadUI();

    protected override void OnDisable() => moneyHold?.Dispose();

    void ReloadUI()
    {
        var freeSpins = LuckyWheel.FreeSpins;
        var waitSeconds = LuckyWheel.SecondsUntilNextSpin;
        lblFree.Values = [freeSpins];
        btnFreeSpin.Active = freeSpins > 0;
        btnSpin.Active = freeSpins == 0 && waitSeconds == 0;
        lblTime.Active = freeSpins == 0 && waitSeconds > 0;
        if (lblTime.Active)
            lblTime.SecondsLeft = waitSeconds;
        // The payment for a golden spin may take a while, and the player may have left the golden wheel by then.
        btnGoldSpin.BadgeText = GoldenWheel.SpinsLeft > 0 ? Numbers.Format(GoldenWheel.SpinsLeft) : "";
        btnFreeSpin.IsInteractable = btnSpin.IsInteractable = btnGoldSpin.IsInteractable = !disc.IsSpinning;
    }

    void SpinFreeAction()
    {
        if (!disc.IsSpinning && LuckyWheel.UseFreeSpin())
            SpinWheel();
    }

    void SpinWheel()
    {
        // Keep the old balance on the screen until the wheel has stopped.
        moneyHold = PlayerEvents.Instance.DeferMoneyChanged();
        var (prize, rewards) = wheel.Spin();
        IsBusy = true;
        disc.SpinTo(prize, () => OnStopped(rewards));
        ReloadUI();
    }

    void OnStopped(IReadOnlyList<RewardView> rewards)
    {
        IsBusy = false;
        moneyHold?.Dispose();
        ReloadUI();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}
