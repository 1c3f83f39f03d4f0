namespace Tolvane.QV.Progression;

/// <summary>
/// The popup with the stats of a cannon and the gains of its next level. The player can unlock or upgrade the cannon
/// here, also with VIP tokens.
/// </summary>
public sealed class CannonDetailUI : BasePopup
{
    readonly CannonCell picture = new(220);
    readonly Label lblDes = new("", Style.Body) { Align = 0, Width = 540 };
    readonly Column stats = new() { Gap = 8, CrossAlign = null };
    readonly PriceButton btnUpgrade = new("upgrade") { Grow = 1 };
    readonly PriceButton btnVipToken = new("upgrade") { Width = 270 };
    readonly Label lblLock = new("", Style.Soft) { Grow = 1 };
    readonly PopupFrame frame;
    CannonModel cannon = null!;

    public CannonDetailUI()
    {
        btnUpgrade.Clicked = () => CannonPurchase.UnlockOrUpgrade(cannon, ShowResult);
        btnVipToken.Clicked = () => ShowResult(CannonPurchase.UnlockOrUpgradeWithVipTokens(cannon));
        btnUpgrade.GetPriceAndBalance = () => (CannonUpgrade.GetLevelPrice(cannon), Player.reSearchPoint);
        Widget[] endlessHint = RemoteSettingSaveGame.GetInstance().hideCannonEndless
            ? [new Label("cannon_stays_home", Style.Soft)]
            : [];
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = 28,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 28,
                        MainAlign = 0,
                        Children = [picture, lblDes],
                    },
                    stats,
                    .. endlessHint,
                ],
            },
            Buttons = [lblLock, btnVipToken, btnUpgrade],
        };
    }

    protected override Widget Build() => frame;

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    public void SetCannonData(CannonModel newCannon)
    {
        cannon = newCannon;
        Reload();
    }

    void Reload()
    {
        frame.Ribbon.TitleLabel.Text = cannon.name;
        picture.Show(cannon);
        picture.Level = cannon.isUnlock ? cannon.level : 0;
        lblDes.Text = Texts.Localize(cannon.des, $"<color=purple>{cannon.FormattedDamage}</color>");
        stats.DestroyChildrenNow();
        foreach (var (icon, name, value, gain) in cannon.Stats)
            stats.Add(new StatRow(icon, name, value, cannon.isUnlock && gain.Length > 0 ? "+" + gain : ""));
        btnUpgrade.Active = btnVipToken.Active = !picture.IsLocked;
        lblLock.Active = picture.IsLocked;
        lblLock.Text = CannonPurchase.GetLockText(cannon) ?? "";
        CannonPurchase.ShowPrice(btnUpgrade, cannon);
        btnUpgrade.Kind = ButtonKind.Primary;
        // Holding the button must not unlock a cannon by accident.
        btnUpgrade.HoldAction = cannon.isUnlock ? () => ShowResult(CannonUpgrade.LevelUp(cannon)) : null;
        var tickets = cannon.isUnlock ? GameConstant.vipTokenUpgradeCannon : GameConstant.vipTokenUnlockCannon;
        btnVipToken.Text = btnUpgrade.Text;
        btnVipToken.Prices = [new(Icons.Ticket, Numbers.Format(tickets))];
        btnVipToken.IsAffordable = Player.goldenStar >= tickets;
    }

    void ShowResult(UpgradeRefusal refusal)
    {
        if (refusal != UpgradeRefusal.None)
        {
            CannonPurchase.ShowRefusal(refusal);
            return;
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        picture.Punch(0.12f, 0.3f).InRealTime();
    }
}
