namespace Tolvane.QV.Service;

/// <summary>What heroes with all that they wear, and their side's perks, are worth in the arena.</summary>
sealed class TeamStrength(Catalogue design)
{
    /// <summary>Shots a second, before perks, and with a gun like most.</summary>
    const double MaxShotsPerSecond = 12,
        TypicalRate = 3;

    /// <summary>Teams with the same product win against each other equally often.</summary>
    public double GetPower(Team team) => GetTotals(team) is var (damage, blood) ? damage * blood : 0;

    /// <summary>Damage a second and hit points of all fighters. Armour makes those last longer.</summary>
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
            double rate = body.Rate(level);
            double faster = 0;
            double life = body.Blood(level);
            double longer = 0;
            double armour = body.Armour(level);
            double thicker = 0;
            foreach (var item in team.GetWornItems(hero).Prepend(weapon))
            {
                var kind = design.Items[item.itemID];
                var more = item.level - 1;
                hits +=
                    kind.evolutionList[item.evolutionLevel - 1].Damage(item.level)
                    * GetPerkFactor(team, kind.weaponType);
                harder += kind.inreaseDamage + kind.lvUpInCreaseDamage * more;
                rate += Math.Min(kind.evolutionList[item.evolutionLevel - 1].Rate(item.level), kind.maxAtkRate);
                faster += kind.atkRateBulfPecent + kind.lvUpAtkRateBulfPecent * more;
                life += kind.bloodBulf + kind.lvUpBloodBulf * more;
                longer += kind.bloodBulfPecent + kind.lvUpBloodBulfPecent * more;
                armour += kind.armorBulf + kind.lvUpArmorBulf * more;
                thicker += kind.armorBulfPecent + kind.lvUpArmorBulfPecent * more;
            }
            damage +=
                body.Damage(level)
                * GetPerkFactor(team, "BaseDamage")
                * (1 + hits / 100)
                * (1 + harder / 100)
                * Math.Min(rate * (1 + faster / 100), MaxShotsPerSecond)
                * GetPerkFactor(team, "AttackSpeed")
                / TypicalRate;
            blood += life * (1 + longer / 100) / GetArmourFactor(armour * (1 + thicker / 100));
        }
        return (damage, blood);
    }

    /// <summary>The part of a blow that gets through armour, which counts twice.</summary>
    static double GetArmourFactor(double armour) => Math.Pow(1 - 0.03 * armour / (1 + 0.04 * armour), 2);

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
