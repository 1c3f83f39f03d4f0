namespace Tolvane.QV.Service;

/// <summary>The calculation of a team's strength in the arena, including its items and perks.</summary>
sealed class TeamStrength(Catalogue catalogue)
{
    /// <summary>
    /// The highest possible attack rate without perks, and the attack rate of a typical gun, both in shots per second.
    /// </summary>
    const double MaxShotsPerSecond = 12,
        TypicalShotsPerSecond = 3;

    /// <summary>
    /// Returns the combat power of a team, which is its damage per second multiplied by its hit points. Two teams with
    /// the same combat power win equally often against each other.
    /// </summary>
    public double GetPower(Team team)
    {
        var (damage, blood) = GetTotals(team);
        return damage * blood;
    }

    /// <summary>
    /// Returns the total damage per second and the total hit points of a team. Armour counts as additional hit points.
    /// </summary>
    public (double Damage, double Blood) GetTotals(Team team)
    {
        double damage = 0;
        double blood = 0;
        foreach (var (hero, weapon) in team.listHeroModel.Zip(team.listItemModel))
        {
            var heroValues = catalogue.Heroes[hero.heroId].evolutionList[hero.evolutionLevel - 1];
            var level = hero.level;
            double weaponDamagePercent = 0;
            double damagePercent = 0;
            double attackRate = heroValues.GetAttackRate(level);
            double attackRatePercent = 0;
            double hitPoints = heroValues.GetHitPoints(level);
            double hitPointsPercent = 0;
            double armour = heroValues.GetArmour(level);
            double armourPercent = 0;
            foreach (var item in team.GetWornItems(hero).Prepend(weapon))
            {
                var itemDesign = catalogue.Items[item.itemID];
                var additionalLevels = item.level - 1;
                weaponDamagePercent +=
                    itemDesign.evolutionList[item.evolutionLevel - 1].GetDamage(item.level)
                    * GetPerkFactor(team, itemDesign.weaponType);
                damagePercent += itemDesign.inreaseDamage + itemDesign.lvUpInCreaseDamage * additionalLevels;
                attackRate += Math.Min(
                    itemDesign.evolutionList[item.evolutionLevel - 1].GetAttackRate(item.level),
                    itemDesign.maxAtkRate
                );
                attackRatePercent += itemDesign.atkRateBulfPecent + itemDesign.lvUpAtkRateBulfPecent * additionalLevels;
                hitPoints += itemDesign.bloodBulf + itemDesign.lvUpBloodBulf * additionalLevels;
                hitPointsPercent += itemDesign.bloodBulfPecent + itemDesign.lvUpBloodBulfPecent * additionalLevels;
                armour += itemDesign.armorBulf + itemDesign.lvUpArmorBulf * additionalLevels;
                armourPercent += itemDesign.armorBulfPecent + itemDesign.lvUpArmorBulfPecent * additionalLevels;
            }
            damage +=
                heroValues.GetDamage(level)
                * GetPerkFactor(team, "BaseDamage")
                * (1 + weaponDamagePercent / 100)
                * (1 + damagePercent / 100)
                * Math.Min(attackRate * (1 + attackRatePercent / 100), MaxShotsPerSecond)
                * GetPerkFactor(team, "AttackSpeed")
                / TypicalShotsPerSecond;
            blood += hitPoints * (1 + hitPointsPercent / 100) / GetArmourFactor(armour * (1 + armourPercent / 100));
        }
        return (damage, blood);
    }

    /// <summary>Returns the fraction of the damage that a fighter with the given armour still takes.</summary>
    static double GetArmourFactor(double armour) => Math.Pow(1 - 0.03 * armour / (1 + 0.04 * armour), 2);

    /// <summary>
    /// Returns the factor by which the team's perks increase a value, such as "AttackSpeed". Returns 1 if the team has
    /// no such perk.
    /// </summary>
    double GetPerkFactor(Team team, string? valueName)
    {
        foreach (var ownedPerk in team.listResearchModel)
        {
            var perk = catalogue.Perks[ownedPerk.itemID];
            if (perk.skillType.Equals(valueName, StringComparison.OrdinalIgnoreCase))
                return 1 + (perk.percentUp + perk.percentUpUpgrade * (ownedPerk.level - 1)) / 100;
        }
        return 1;
    }
}
