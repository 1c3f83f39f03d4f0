namespace Tolvane.QV.Progression;

/// <summary>How strong somebody is, in one number.</summary>
public static class CombatPower
{
    public static long Of(CharacterModel hero) => Of(Loadout.Of(hero));
    /// <summary>The same with whatever he might wear.</summary>
    public static long Of(Loadout fighter)
    {
        var data = new HeroData();
        data.Take(fighter);
        var toughness = Math.Max(data.GetHeroBlood() * (data.GetHeroArmor() * 0.05f + 1), 1);
        var critical = data.GetHeroCritRate() / 100 * data.GetHeroCrit() / 100 + 1;
        return (long)(data.GetHeroDPS() * critical * toughness * (data.GetWeaponModel()?.UsualTargets ?? 1));
    }

    /// <summary>The hero in the middle of the castle and the allies around him.</summary>
    public static long OfCastle => (Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? Of(hero) : 0) + AllyLineUp.Standing.Values.Sum(Of);
}
