namespace Tolvane.QV.Pvp;

/// <summary>A team of heroes with their cells and equipment, and the pets that support them.</summary>
public sealed record PvpTeam(IReadOnlyList<(int Cell, Loadout Loadout)> Fighters, IReadOnlyList<PVPItemDBModel> Pets)
{
    /// <summary>The approximate number of hits that a team withstands from an equally strong team.</summary>
    const double HitsToDefeat = 300;

    /// <summary>The damage divisor of a team without damage or hit points.</summary>
    const float DefaultDmgFactor = 2000;

    /// <summary>The fire rate of a typical hero, in shots per second.</summary>
    const float TypicalFireRate = 3;

    /// <summary>The total damage of one shot from each hero, including the bonuses from pets.</summary>
    public double Damage => Sum(Fighters, Pets, static hero => hero.GetHeroDamage());

    /// <summary>The total hit points of the heroes, including the bonuses from pets.</summary>
    public double HitPoints => Sum(Fighters, Pets, static hero => hero.GetHeroBlood());

    /// <summary>
    /// The average armour of the team's heroes, including the bonuses from pets, or 0 if the team is empty.
    /// </summary>
    public int Armour =>
        Fighters.Count == 0
            ? 0
            : (int)Math.Round(Sum(Fighters, Pets, static hero => hero.GetHeroArmor()) / Fighters.Count);

    /// <summary>
    /// The damage and the hit points by which the server finds an opponent of equal strength. Bonuses from pets are
    /// left out, so that pets remain an advantage.
    /// </summary>
    public (double Damage, double Blood) MatchmakingStrength =>
        (
            // Heroes who shoot faster than usual count for more.
            Sum(Fighters, [], static hero => hero.GetHeroDamage() * hero.GetHeroAtkRate() / TypicalFireRate),
            Sum(Fighters, [], static hero => hero.GetHeroBlood())
        );

    /// <summary>
    /// The number by which all damage in a fight is divided. It grows with the ratio of the team's damage to its hit
    /// points, so that fights between strong teams last as long as those between beginners.
    /// </summary>
    public float DamageDivisor =>
        HitPoints > 0 && Damage > 0 ? (float)(Damage * HitsToDefeat / HitPoints) : DefaultDmgFactor;

    static double Sum(
        IReadOnlyList<(int Cell, Loadout Loadout)> fighters,
        IReadOnlyList<PVPItemDBModel> pets,
        Func<HeroData, double> value
    ) => fighters.Sum(fighter => value(CreateHeroData(fighter.Loadout, pets)));

    /// <summary>
    /// Returns the combat values of a hero with the equipment in <paramref name="loadout"/> and the bonuses from
    /// <paramref name="pets"/>.
    /// </summary>
    internal static HeroData CreateHeroData(Loadout loadout, IReadOnlyList<PVPItemDBModel> pets)
    {
        var data = new HeroData();
        data.SetLoadout(loadout);
        foreach (var pet in pets)
            PvpPets.ApplyBonus(data, pet);
        return data;
    }
}
