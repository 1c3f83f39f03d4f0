namespace Tolvane.QV.Progression;

/// <summary>How strong somebody is, in one number.</summary>
public static class CombatPower
{
    public static long Of(CharacterModel hero) => Of(Loadout.Of(hero));

    /// <summary>What he would be with this item in its place. The order stays: another one rounds otherwise, and what he wears would seem better than itself.</summary>
    public static long With(CharacterModel hero, ItemModel item)
    {
        var now = Loadout.Of(hero);
        return Of(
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
    public static long Without(CharacterModel hero, ItemModel item)
    {
        var now = Loadout.Of(hero);
        return Of(now with { Items = [.. now.Items.Where(worn => worn != item)] });
    }

    static long Of(Loadout fighter)
    {
        var data = new HeroData();
        data.Take(fighter);
        var toughness = Math.Max(data.GetHeroBlood() * (data.GetHeroArmor() * 0.05f + 1), 1);
        var critical = data.GetHeroCritRate() / 100 * data.GetHeroCrit() / 100 + 1;
        var gun = data.GetWeaponModel();
        var isAlly = fighter.Hero.isSupport;
        var targets = (isAlly ? gun?.UsualPierced : gun?.UsualTargets) ?? 1;
        var shots = data.GetHeroAtkRate() * data.Firing * critical * targets;
        // Allies' skills add about half a hit a second, too little to count.
        var skills = isAlly ? 0 : ItemModel.UsualSkills;
        return (long)(data.GetHeroDamage() * (shots + skills) * toughness);
    }

    /// <summary>The hero in the middle of the castle and the allies around him.</summary>
    public static long OfCastle =>
        (Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? Of(hero) : 0) + AllyLineUp.Standing.Values.Sum(Of);
}
