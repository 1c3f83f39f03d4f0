namespace Tolvane.QV.Pvp;

/// <summary>Who goes into a fight from which cell, and the pets that help them.</summary>
public sealed record PvpTeam(IReadOnlyList<(int Cell, Loadout Loadout)> Fighters, IReadOnlyList<PVPItemDBModel> Pets)
{
    /// <summary>How many hits a team stands from one like itself, about.</summary>
    const double Hits = 300;
    /// <summary>For a team without hit points.</summary>
    const float UsualFactor = 2000;

    public double Damage { get; } = Sum(Fighters, Pets, static hero => hero.GetHeroDamage());
    public double Blood { get; } = Sum(Fighters, Pets, static hero => hero.GetHeroBlood());

    /// <summary>The blows it stands, which are more than its life where it wears armour.</summary>
    double Toughness => Sum(Fighters, Pets, static hero => hero.GetHeroBlood() / HeroPvpInGameControl.Armour(hero.GetHeroArmor()));

    /// <summary>What all damage is divided by, so that fights of the strong last as long as those of beginners.</summary>
    public float DmgFactor => Blood > 0 && Damage > 0 ? (float)(Damage * Hits / Toughness) : UsualFactor;

    static double Sum(IReadOnlyList<(int Cell, Loadout Loadout)> fighters, IReadOnlyList<PVPItemDBModel> pets, Func<HeroData, double> value) =>
        fighters.Sum(fighter => value(Data(fighter.Loadout, pets)));

    /// <summary>A fighter's values with what the pets add.</summary>
    internal static HeroData Data(Loadout loadout, IReadOnlyList<PVPItemDBModel> pets)
    {
        var data = new HeroData();
        data.Take(loadout);
        foreach (var pet in pets) PvpPets.Help(data, pet);
        return data;
    }
}
