namespace Tolvane.QV.Battle;

/// <summary>
/// The cell of a hero in the upgrade drawer of a running battle, with the button of the hero's trainer.
/// </summary>
public sealed class HeroIngameCellUI : HeroUpgradeWidget
{
    readonly HeroUICell imgHero = new(100, showsName: false);

    /// <summary>The label above the damage. It is hidden if there is a trainer, whose button needs the space.</summary>
    readonly Label caption = new("hero_dps_short", Style.Soft with { Size = 28 }) { Align = 0 };
    readonly Label lblCP = new("", Style.Body with { Size = 36 })
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly TrainerButton autoUpgrade;

    /// <param name="slot">The index of the hero's slot in the squad.</param>
    public HeroIngameCellUI(int slot)
    {
        autoUpgrade = new(slot);
        Active = false;
        Width = UpgradeCell.CellWidth;
        btnUpgrade.Height = 98;
        Add(
            new Column
            {
                Gap = 4,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            imgHero,
                            new Column
                            {
                                Grow = 1,
                                CrossAlign = null,
                                Children = [caption, autoUpgrade, lblCP],
                            },
                        ],
                    },
                    btnUpgrade,
                ],
            }
        );
    }

    public override void SetHero(CharacterModel hero, MainHeroIngame slot)
    {
        imgHero.SetHeroData(hero);
        base.SetHero(hero, slot);
    }

    public override void ReloadHeroData()
    {
        imgHero.ReloadData();
        base.ReloadHeroData();
    }

    private protected override void ShowDamagePerSecond(MainHeroIngameController fighter)
    {
        autoUpgrade.Reload();
        caption.Active = !autoUpgrade.Active;
        lblCP.Text = MPHelper.FormatGameMoney(GetDamagePerSecond(fighter.heroData, fighter));
    }
}
