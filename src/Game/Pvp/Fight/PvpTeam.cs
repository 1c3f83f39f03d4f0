namespace Tolvane.QV.Pvp;

/// <summary>Who goes into a fight from which cell, and the pets that help them.</summary>
public sealed record PvpTeam(IReadOnlyList<(int Cell, Loadout Loadout)> Fighters, IReadOnlyList<PVPItemDBModel> Pets)
{
    /// <summary>How many hits a team stands from one like itself, about.</summary>
    const double Hits = 300;

    /// <summary>For a team without hit points.</summary>
    const float DefaultFactor = 2000;

    /// <summary>Shots a second of a hero with a gun like most.</summary>
    const float TypicalFireRate = 3;

    public double Damage => Sum(Fighters, Pets, static hero => hero.GetHeroDamage());
    public double Blood => Sum(Fighters, Pets, static hero => hero.GetHeroBlood());

    /// <summary>What its heroes have on average, with the pets' help.</summary>
    public int Armour =>
        Fighters.Count == 0
            ? 0
            : (int)Math.Round(Sum(Fighters, Pets, static hero => hero.GetHeroArmor()) / Fighters.Count);

    /// <summary>Damage and life for which the server looks for an equal: without the pets, or the rival would grow with them. It knows only what a shot does, so that of quick guns counts for more.</summary>
    public (double Damage, double Blood) MatchmakingStrength =>
        (
            Sum(Fighters, [], static hero => hero.GetHeroDamage() * hero.GetHeroAtkRate() / TypicalFireRate),
            Sum(Fighters, [], static hero => hero.GetHeroBlood())
        );

    /// <summary>What all damage is divided by, so that fights of the strong last as long as those of beginners.</summary>
    public float DmgFactor => Blood > 0 && Damage > 0 ? (float)(Damage * Hits / Blood) : DefaultFactor;

    static double Sum(
        IReadOnlyList<(int Cell, Loadout Loadout)> fighters,
        IReadOnlyList<PVPItemDBModel> pets,
        Func<HeroData, double> value
    ) => fighters.Sum(fighter => value(CreateHeroData(fighter.Loadout, pets)));

    /// <summary>A fighter's values with what the pets add.</summary>
    internal static HeroData CreateHeroData(Loadout loadout, IReadOnlyList<PVPItemDBModel> pets)
    {
        var data = new HeroData();
        data.SetLoadout(loadout);
        foreach (var pet in pets)
            PvpPets.ApplyBonus(data, pet);
        return data;
    }
}
