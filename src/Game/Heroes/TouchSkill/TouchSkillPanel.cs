namespace Tolvane.QV.Heroes;

/// <summary>The panel with the level and the damage of the touch skill, and the button to upgrade it.</summary>
public sealed class TouchSkillPanel : Widget
{
    readonly Label lblLevel = new("", Style.Large) { Align = 0 };
    readonly Label lblDamage = new("", Style.Soft) { Align = 0 };
    readonly PriceButton lblPriceUpgrade = new("upgrade") { Width = 280 };

    public TouchSkillPanel()
    {
        Add(
            new GroupBox
            {
                Children =
                [
                    new Row
                    {
                        Gap = Style.DefaultGap,
                        Children =
                        [
                            new Image(Icon.OnPlate("game:finger-print", Palette.Violet), 120),
                            new Column
                            {
                                Grow = 1,
                                CrossAlign = null,
                                Children = [lblLevel, lblDamage],
                            },
                            lblPriceUpgrade,
                        ],
                    },
                ],
            }
        );
        lblPriceUpgrade.Clicked = LevelUp;
        lblPriceUpgrade.HoldAction = () =>
        {
            if (TouchSkillUIControl.instance is { } skill && skill.Balance >= skill.Price)
                LevelUp();
        };
        lblPriceUpgrade.GetPriceAndBalance = static () =>
            TouchSkillUIControl.instance is { } skill ? (skill.Price, skill.Balance) : default;
        Components = [new BalanceWatcher(this)];
    }

    /// <summary>
    /// Updates whether the player can pay for the next level. Called in every frame, because the player earns coins all
    /// the time.
    /// </summary>
    sealed class BalanceWatcher(TouchSkillPanel panel) : Component
    {
        protected override void OnFrame() =>
            panel.lblPriceUpgrade.IsAffordable =
                TouchSkillUIControl.instance is not { } skill || skill.Balance >= skill.Price;
    }

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (active)
            Refresh();
    }

    void LevelUp()
    {
        TouchSkillUIControl.instance?.UpdateAction();
        Refresh();
    }

    void Refresh()
    {
        if (TouchSkillUIControl.instance is not { } skill)
            return;
        lblLevel.Text = $"{Texts.Localize("battle_tab_taps")}  {Texts.Localize("hero_level", skill.Level)}";
        lblDamage.Text = $"{Texts.Localize("hero_dps_short")} {MPHelper.FormatGameMoney(skill.DamagePerSecond)}";
        lblPriceUpgrade.Prices =
        [
            new(GamePrefabsManager.GetInstance().GetMoneySprite(skill.Currency), MPHelper.FormatGameMoney(skill.Price)),
        ];
    }
}
