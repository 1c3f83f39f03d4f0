namespace Tolvane.QV.Progression;

/// <summary>Calculates combat power, a single number for the strength of a hero, an ally or the whole castle.</summary>
public static class CombatPower
{
    public static long Calculate(CharacterModel hero) => Calculate(Loadout.FromHero(hero));

    /// <summary>
    /// Returns the combat power that the hero would have with the given item instead of the equipped item of the same
    /// type.
    /// </summary>
    public static long CalculateWith(CharacterModel hero, ItemModel item)
    {
        var loadout = Loadout.FromHero(hero);
        // Keep the items sorted by type. Another order changes the rounding, so an equipped item would seem better than
        // itself.
        return Calculate(
            loadout with
            {
                Items =
                [
                    .. loadout
                        .Items.Where(equipped => equipped.itemType != item.itemType)
                        .Append(item)
                        .OrderBy(static equipped => equipped.itemType),
                ],
            }
        );
    }

    /// <summary>Returns the combat power that the hero would have after unequipping the given item.</summary>
    public static long CalculateWithout(CharacterModel hero, ItemModel item)
    {
        var loadout = Loadout.FromHero(hero);
        return Calculate(loadout with { Items = [.. loadout.Items.Where(equipped => equipped != item)] });
    }

    static long Calculate(Loadout fighter)
    {
        var data = new HeroData();
        data.SetLoadout(fighter);
        var toughness = Math.Max(data.GetHeroBlood() * (data.GetHeroArmor() * 0.05f + 1), 1);
        var critical = data.GetHeroCritRate() / 100 * data.GetHeroCrit() / 100 + 1;
        var gun = data.GetWeaponModel();
        var isAlly = fighter.Hero.isSupport;
        // Allies and archers have their own shots, which don't explode.
        var targets = (isAlly || fighter.Hero.ShootsArrows ? gun?.TypicalPiercedCount : gun?.TypicalTargetCount) ?? 1;
        var shots = data.GetHeroAtkRate() * data.FiringFraction * critical * targets;
        // Allies' skills add about half a hit a second, too little to count.
        var skills = isAlly ? 0 : ItemModel.TypicalSkillShots;
        return (long)(data.GetHeroDamage() * (shots + skills) * toughness);
    }

    /// <summary>The total combat power of the main hero and of all allies in the castle.</summary>
    public static long CastleTotal =>
        (Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? Calculate(hero) : 0)
        + AllyLineUp.AlliesBySlot.Values.Sum(Calculate);
}
