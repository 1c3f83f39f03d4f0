namespace Tolvane.QV.Progression;

/// <summary>How strong somebody is, in one number.</summary>
public static class CombatPower
{
    public static long Calculate(CharacterModel hero) => Calculate(Loadout.FromHero(hero));

    /// <summary>What he would be with this item in its place. The order stays: another one rounds otherwise, and what he wears would seem better than itself.</summary>
    public static long CalculateWith(CharacterModel hero, ItemModel item)
    {
        var now = Loadout.FromHero(hero);
        return Calculate(
            now with
            {
                Items =
                [
                    .. now
                        .Items.Where(worn => worn.itemType != item.itemType)
                        .Append(item)
                        .OrderBy(static part => part.itemType),
                ],
            }
        );
    }

    /// <summary>What he would be if he laid it down.</summary>
    public static long CalculateWithout(CharacterModel hero, ItemModel item)
    {
        var now = Loadout.FromHero(hero);
        return Calculate(now with { Items = [.. now.Items.Where(worn => worn != item)] });
    }

    static long Calculate(Loadout fighter)
    {
        var data = new HeroData();
        data.SetLoadout(fighter);
        var toughness = Math.Max(data.GetHeroBlood() * (data.GetHeroArmor() * 0.05f + 1), 1);
        var critical = data.GetHeroCritRate() / 100 * data.GetHeroCrit() / 100 + 1;
        var gun = data.GetWeaponModel();
        var isAlly = fighter.Hero.isSupport;
        var targets = (isAlly ? gun?.UsualPierced : gun?.TypicalTargets) ?? 1;
        var shots = data.GetHeroAtkRate() * data.FiringShare * critical * targets;
        // Allies' skills add about half a hit a second, too little to count.
        var skills = isAlly ? 0 : ItemModel.UsualSkills;
        return (long)(data.GetHeroDamage() * (shots + skills) * toughness);
    }

    /// <summary>The hero in the middle of the castle and the allies around him.</summary>
    public static long CastleTotal =>
        (Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? Calculate(hero) : 0)
        + AllyLineUp.Deployed.Values.Sum(Calculate);
}
