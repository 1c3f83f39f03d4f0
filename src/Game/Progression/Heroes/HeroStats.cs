namespace Tolvane.QV.Progression;

/// <summary>The panel with the battle stats of a hero and the gains of the next level.</summary>
sealed class HeroStats : Widget
{
    /// <summary>The minimum gain that is shown.</summary>
    const double MinGain = 0.005;

    readonly StatRow lblBlood = new("noto:red-heart", "blood");
    readonly StatRow lblArmor = new("noto:shield", "armor");
    readonly StatRow lblDamage = new("noto:collision", "damage");
    readonly StatRow lblFireRate = new(Icons.FireRate, "fire_rate");
    readonly StatRow lblCritRate = new("noto:bullseye", "hero_crit_rate");
    readonly StatRow lblCrit = new("noto:dagger", "hero_crit_damage");
    readonly StatRow lblSlow = new("noto:snowflake", "slow");
    readonly StatRow lblStun = new("noto:dizzy", "stun");

    public HeroStats() =>
        Add(
            new GroupBox
            {
                Padding = new(24, 18),
                Children =
                [
                    new Grid
                    {
                        Columns = 2,
                        Gap = 44,
                        RowGap = 14,
                        StretchesCells = true,
                        Children = [lblBlood, lblArmor, lblDamage, lblFireRate, lblCritRate, lblCrit, lblSlow, lblStun],
                    },
                ],
            }
        );

    /// <summary>
    /// Shows the stats of a hero. If <paramref name="showsGains"/> is true, also shows what the next level adds.
    /// </summary>
    public void Show(HeroData hero, bool showsGains)
    {
        var next = showsGains ? hero.WithExtraLevels(extraLevels: 1) : null;
        lblSlow.Active = false;
        lblStun.Active = false;
        ShowStat(lblBlood, MPHelper.FormatGameMoney(hero.GetHeroBlood()), next?.GetHeroBlood() - hero.GetHeroBlood());
        ShowStat(lblArmor, MPHelper.FormatNumber(hero.GetHeroArmor()), next?.GetHeroArmor() - hero.GetHeroArmor());
        ShowStat(
            lblDamage,
            MPHelper.FormatGameMoney(hero.GetHeroDamage()),
            next?.GetHeroDamage() - hero.GetHeroDamage()
        );
        ShowStat(
            lblFireRate,
            MPHelper.FormatShort(hero.GetHeroAtkRate()),
            next?.GetHeroAtkRate() - hero.GetHeroAtkRate()
        );
        ShowStat(
            lblCritRate,
            MPHelper.FormatPercent(hero.GetHeroCritRate()),
            next?.GetHeroCritRate() - hero.GetHeroCritRate(),
            "%"
        );
        ShowStat(lblCrit, MPHelper.FormatPercent(hero.GetHeroCrit()), next?.GetHeroCrit() - hero.GetHeroCrit(), "%");
    }

    /// <summary>
    /// Shows the stats of an ally, with slow and stun effects instead of health and armour. If
    /// <paramref name="showsGains"/> is true, also shows what the next level adds.
    /// </summary>
    public void ShowAlly(HeroData ally, bool showsGains)
    {
        Show(ally, showsGains);
        var next = showsGains ? ally.WithExtraLevels(extraLevels: 1) : null;
        var slow = ally.GetHeroslow();
        var stun = ally.GetHeroStun();
        lblSlow.Active = slow > 0;
        lblStun.Active = stun > 0;
        lblCrit.Active = slow + stun <= 0;
        lblBlood.Active = false;
        lblArmor.Active = false;
        ShowStat(lblSlow, MPHelper.FormatPercent(slow), next?.GetHeroslow() - slow, "%");
        ShowStat(lblStun, MPHelper.FormatShort(stun) + Texts.Localize("skill_seconds"), next?.GetHeroStun() - stun);
    }

    static void ShowStat(StatRow row, string value, double? gain, string unit = "")
    {
        row.Value = value;
        row.Gain = gain >= MinGain ? "+" + MPHelper.FormatValue(gain.Value, unit) : "";
    }

    /// <summary>
    /// Plays a short animation on each stat that grows with the hero's level. Call it after a level-up.
    /// </summary>
    public void AnimateGains()
    {
        foreach (var row in this.FindAll<StatRow>())
            if (row.Gain != "")
                row.AnimateGain();
    }
}
