namespace Tolvane.QV.Heroes;

/// <summary>Level and strength of the taps, and the button that raises them.</summary>
public sealed class TouchSkillPanel : Widget
{
    readonly Label lblLevel = new("", Style.Large) { Align = 0 };
    readonly Label lblDamage = new("", Style.Soft) { Align = 0 };
    readonly PriceButton lblPriceUpgrade = new("upgrade") { Width = 280 };

    public TouchSkillPanel()
    {
        Add(
            new Well
            {
                Children =
                [
                    new Row
                    {
                        Gap = Style.Gap,
                        Children =
                        [
                            new Image(Sign.Round("game:finger-print", Palette.Violet), 120),
                            new Column
                            {
                                Grow = 1,
                                Across = null,
                                Children = [lblLevel, lblDamage],
                            },
                            lblPriceUpgrade,
                        ],
                    },
                ],
            }
        );
        lblPriceUpgrade.Clicked = Raise;
        lblPriceUpgrade.Holding = () =>
        {
            if (TouchSkillUIControl.instance is { } skill && skill.Held >= skill.Price)
                Raise();
        };
        lblPriceUpgrade.Cost = static () =>
            TouchSkillUIControl.instance is { } skill ? (skill.Price, skill.Held) : default;
    }

    protected override void OnActivated(bool active)
    {
        base.OnActivated(active);
        if (active)
            Refresh();
    }

    void Raise()
    {
        TouchSkillUIControl.instance?.UpdateAction();
        Refresh();
    }

    void Refresh()
    {
        if (TouchSkillUIControl.instance is not { } skill)
            return;
        lblLevel.Text = $"{Texts.Of("battle_tab_taps")}  {Texts.Of("hero_level", skill.Level)}";
        lblDamage.Text = $"{Texts.Of("hero_dps_short")} {MPHelper.FormatGameMoney(skill.DamagePerSecond)}";
        lblPriceUpgrade.Prices =
        [
            new(GamePrefabsManager.GetInstance().GetMoneySprite(skill.Currency), MPHelper.FormatGameMoney(skill.Price)),
        ];
    }
}
