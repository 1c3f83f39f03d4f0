namespace Tolvane.QV.Rewards;

/// <summary>The lucky wheel: one free turn a day, more for videos. What it brings is the player's as soon as it begins to turn.</summary>
public sealed class LuckySpinWheel : BasePopup
{
    const float Disc = 792;
    const float ButtonTall = 144;

    readonly LuckyWheel wheel = new();
    readonly WheelDisc disc;
    readonly Label lblFree = new("wheel_free_today", Style.Body);
    readonly CountDown lblTime = new("wheel_next_free", Style.Large);
    readonly PrimaryButton btnFreeSpin = new("wheel_free") { Height = ButtonTall, Width = 480 };
    readonly VideoButton btnSpin = new(AdsSource.Lucky_Spin, "wheel_video") { Height = ButtonTall, Width = 480 };
    IDisposable? secret;

    public LuckySpinWheel()
    {
        disc = new("wheel/lucky-wheel-12", wheel.Prizes.Select(Look), Disc);
        btnFreeSpin.Clicked = SpinFreeAction;
        btnSpin.Watched = Turn;
        lblTime.Ended = ReloadUI;
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.Wheel, static () => MainController.GetInstance().ShowPopupLuckySpin())
            {
                Ready = static () => LuckyWheel.FreeSpins,
                State = static () => Texts.Of("wheel_free_today", LuckyWheel.FreeSpins),
            }
        );

    static (Sign, bool, string) Look(Reward prize)
    {
        var view = prize.View!;
        return (
            view.Picture,
            view.IsGun || view.Figure is not null,
            prize.Kind == BonusItems.BonusItemType.Coins ? "wheel_prize"
            : view.IsGun ? "wheel_weapon"
            : view.Figure is not null ? "wheel_hero"
            : view.Sum > 0 ? view.Amount
            : view.Name
        );
    }

    protected override Widget Build() =>
        new PopupFrame("wheel_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                Across = null,
                Children =
                [
                    disc,
                    lblFree,
                    new Widget
                    {
                        Height = ButtonTall,
                        Children = [new Row { Children = [btnFreeSpin, btnSpin, lblTime] }],
                    },
                ],
            },
            Buttons = MainController.SellPack is null
                ? []
                :
                [
                    new Button("wheel_golden", "wheel/golden-wheel")
                    {
                        Grow = 1,
                        Clicked = static () => MainController.GetInstance().ShowPopupLuckySpinGold(),
                    },
                ],
        };

    protected override void OnEnable() => ReloadUI();

    protected override void OnDisable() => secret?.Dispose();

    void ReloadUI()
    {
        var free = LuckyWheel.FreeSpins;
        var wait = LuckyWheel.Wait;
        lblFree.Values = [free];
        btnFreeSpin.Active = free > 0;
        btnSpin.Active = free == 0 && wait == 0;
        lblTime.Active = free == 0 && wait > 0;
        if (lblTime.Active)
            lblTime.Left = wait;
        btnFreeSpin.Interactable = !disc.Turning;
        btnSpin.Interactable = !disc.Turning;
    }

    void SpinFreeAction()
    {
        if (!disc.Turning && LuckyWheel.TakeFreeSpin())
            Turn();
    }

    void Turn()
    {
        // The purse keeps the secret until the wheel stands still.
        secret = PlayerEvents.Instance.HoldMoney();
        var (prize, given) = wheel.Spin();
        Busy = true;
        disc.TurnTo(prize, () => Stopped(given));
        ReloadUI();
    }

    void Stopped(IReadOnlyList<RewardView> given)
    {
        Busy = false;
        secret?.Dispose();
        ReloadUI();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}
