namespace Tolvane.QV.Service;

/// <summary>The calculation of a team's strength in the arena, including its items and perks.</summary>
sealed class TeamStrength(Catalogue design)
{
    /// <summary>
    /// The highest possible attack rate without perks, and the attack rate of a typical gun, both in shots per second.
    /// </summary>
    const double MaxShotsPerSecond = 12,
        TypicalShotsPerSecond = 3;

    /// <summary>
    /// Returns the combat power of a team. Two teams with the same combat power win equally often against each other.
    /// </summary>
    public double GetPower(Team team) => GetTotals(team) is var (damage, blood) ? damage * blood : 0;

    /// <summary>
    /// Returns the damage per second and the hit points of a team. Armour is included in the hit points.
    /// </summary>
    public (double Damage, double Blood) GetTotals(Team team)
    {
        double damage = 0;
        double blood = 0;
        foreach (var (hero, weapon) in team.listHeroModel.Zip(team.listItemModel))
        {
            var body = design.Heroes[hero.heroId].evolutionList[hero.evolutionLevel - 1];
            var level = hero.level;
            double hits = 0;
            double harder = 0;
            double rate = body.GetAttackRate(level);
            double faster = 0;
            double life = body.GetHitPoints(level);
            double longer = 0;
            double armour = body.GetArmour(level);
            double thicker = 0;
            foreach (var item in team.GetWornItems(hero).Prepend(weapon))
            {
                var kind = design.Items[item.itemID];
                var more = item.level - 1;
                hits +=
                    kind.evolutionList[item.evolutionLevel - 1].GetDamage(item.level)
                    * GetPerkFactor(team, kind.weaponType);
                harder += kind.inreaseDamage + kind.lvUpInCreaseDamage * more;
                rate += Math.Min(
                    kind.evolutionList[item.evolutionLevel - 1].GetAttackRate(item.level),
                    kind.maxAtkRate
                );
                faster += kind.atkRateBulfPecent + kind.lvUpAtkRateBulfPecent * more;
                life += kind.bloodBulf + kind.lvUpBloodBulf * more;
                longer += kind.bloodBulfPecent + kind.lvUpBloodBulfPecent * more;
                armour += kind.armorBulf + kind.lvUpArmorBulf * more;
                thicker += kind.armorBulfPecent + kind.lvUpArmorBulfPecent * more;
            }
            damage +=
                body.GetDamage(level)
                * GetPerkFactor(team, "BaseDamage")
                * (1 + hits / 100)
                * (1 + harder / 100)
                * Math.Min(rate * (1 + faster / 100), MaxShotsPerSecond)
                * GetPerkFactor(team, "AttackSpeed")
                / TypicalShotsPerSecond;
            blood += life * (1 + longer / 100) / GetArmourFactor(armour * (1 + thicker / 100));
        }
        return (damage, blood);
    }

    /// <summary>Returns the fraction of the damage that armour lets through.</summary>
    static double GetArmourFactor(double armour) => Math.Pow(1 - 0.03 * armour / (1 + 0.04 * armour), 2);

    /// <summary>Returns the factor by which a perk increases a value, or 1 if the team doesn't have the perk.</summary>
    double GetPerkFactor(Team team, string? kind)
    {
        foreach (var owned in team.listResearchModel)
            if (
                design.Perks[owned.itemID] is var perk
                && perk.skillType.Equals(kind, StringComparison.OrdinalIgnoreCase)
            )
                return 1 + (perk.percentUp + perk.percentUpUpgrade * (owned.level - 1)) / 100;
        return 1;
    }
}
