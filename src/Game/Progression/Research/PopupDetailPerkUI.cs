namespace Tolvane.QV.Progression;

/// <summary>
/// The popup with the bonus of a perk now and at its next level. The player can upgrade the perk here, also with VIP
/// tokens, or exchange it.
/// </summary>
public sealed class PopupDetailPerkUI : BasePopup
{
    readonly SkillCell imgSkill = new("", 200);
    readonly Label lblDes = new("", Style.Large) { Align = 0 };
    readonly Label lblDesUpgrade = new("research_per_level", Style.Soft with { Color = Palette.Good }) { Align = 0 };
    readonly PriceButton btnUpgrade = new("upgrade") { Kind = ButtonKind.Primary, Grow = 1 };
    readonly PriceButton btnVipToken = new(
        "upgrade",
        new Price(Icons.Ticket, Numbers.Format(GameConstant.vipTokenUpgradePerk))
    )
    {
        Width = 270,
    };
    readonly MoneyButton btnReroll = new(GameConstant.reRollCash, textKey: "research_change") { Width = 250 };
    readonly Label lblChange = new("", Style.Small) { Grow = 1, Align = 0 };
    readonly GroupBox change;
    readonly PopupFrame frame;
    ReSearchSkillModel _reSearchSkill = null!;

    public PopupDetailPerkUI()
    {
        change = new() { Children = [new Row { Gap = 24, Children = [lblChange, btnReroll] }] };
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 32,
                        Children =
                        [
                            imgSkill,
                            new Column
                            {
                                Grow = 1,
                                Gap = 10,
                                CrossAlign = null,
                                Children = [lblDes, lblDesUpgrade],
                            },
                        ],
                    },
                    change,
                ],
            },
            Buttons = [btnVipToken, btnUpgrade],
        };
        btnUpgrade.Clicked = btnUpgrade.HoldAction = () => ShowResult(PerkUpgrade.LevelUp(_reSearchSkill));
        btnUpgrade.GetPriceAndBalance = () => (PerkUpgrade.GetLevelPrice(_reSearchSkill), Player.reSearchPoint);
        btnVipToken.Clicked = () => ShowResult(PerkUpgrade.LevelUpWithVipToken(_reSearchSkill));
        btnReroll.Clicked = ChangePerk;
    }

    protected override Widget Build() => frame;

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    public void SetReSearchSkill(ReSearchSkillModel perk)
    {
        _reSearchSkill = perk;
        Reload();
    }

    void Reload()
    {
        var perk = _reSearchSkill;
        frame.Ribbon.TitleLabel.Text = perk.name;
        imgSkill.Icon = perk.Picture;
        imgSkill.Level = perk.Level;
        lblDes.Text = $"{Texts.Localize(perk.description)}  <color=purple>{perk.BonusText}</color>";
        lblDesUpgrade.Values = ["+" + perk.FormatBonus(perk.percentUpUpgrade)];
        lblDesUpgrade.Active = !perk.IsMaxLevel;
        PerkPrices.ShowLevelPrice(btnUpgrade, perk);
        btnVipToken.Active = !perk.IsMaxLevel;
        btnVipToken.IsAffordable = Player.goldenStar >= GameConstant.vipTokenUpgradePerk;
        change.Active = !PerkUpgrade.HasLearnedAll;
        ShowChangePrice();
    }

    /// <summary>Shows the price of a change, or that the player has already paid for a draw.</summary>
    void ShowChangePrice()
    {
        var price = PopupChangePerkUI.GetPrice(_reSearchSkill);
        btnReroll.SetPrice(price);
        if (price == 0)
        {
            lblChange.SetText("research_change_paid");
            btnReroll.Prices = [];
            btnReroll.BadgeText = "!";
        }
        else
        {
            lblChange.SetText("research_change_hint", price);
            btnReroll.BadgeText = "";
        }
    }

    void ShowResult(UpgradeRefusal refusal)
    {
        if (refusal != UpgradeRefusal.None)
        {
            HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        imgSkill.Punch(0.12f, 0.3f).InRealTime();
    }

    public void ChangePerk() =>
        PurchaseConfirmation.AskToBuy("research_change", PopupChangePerkUI.GetPrice(_reSearchSkill), ShowChange);

    void ShowChange()
    {
        Close();
        PopupManager.Open<PopupChangePerkUI>().SetReSearchSkill(_reSearchSkill);
    }
}
