using System.Globalization;

namespace Tolvane.QV.Modes;

/// <summary>The heroes of the endless run, with their separate levels.</summary>
public static class EndlessSquad
{
    const char Separator = '#';

    /// <summary>Returns the level of a hero in endless battles.</summary>
    public static int GetLevel(CharacterModel hero) =>
        Math.Max(1, Owned.listMainHeroesDB.GetValueOrDefault(hero.charID)?.enlessLevel ?? 1);

    /// <summary>
    /// Returns a copy of <paramref name="hero"/> with its equipment and with the level that it has in the endless mode.
    /// <paramref name="hasLevelBonus"/> is the value of <see cref="EndlessRoad.HasHeroLevelBonus"/>.
    /// </summary>
    public static Loadout CreateLoadout(CharacterModel hero, bool hasLevelBonus)
    {
        var copy = hero.Copy();
        copy.level = GetLevel(hero);
        return Progression.Loadout.CreateForBattle(copy) with { UsesEndlessGrowth = hasLevelBonus };
    }

    /// <summary>
    /// Saves <paramref name="heroes"/> as the squad that continues to fight in the endless mode while the player is
    /// away. Replaces the previous squad.
    /// </summary>
    public static void SaveSquad(IEnumerable<CharacterModel> heroes) =>
        EndlessSquadDBModel.SetEndlessSquad(string.Join(Separator, heroes.Select(static hero => hero.charID)));

    static IEnumerable<CharacterModel> SavedHeroes =>
        EndlessSquadDBModel
            .GetEndlessSquad()
            .Split(Separator)
            .Select(static id =>
                int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? Owned.GetMainHeroWithId(number) : null
            )
            .OfType<CharacterModel>();

    /// <summary>
    /// The total damage per second and the total health of the heroes that fight in the endless mode while the player
    /// is away.
    /// </summary>
    public static (double Damage, double Blood) SquadStrength
    {
        get
        {
            var damage = 0.0;
            var blood = 0.0;
            foreach (var hero in SavedHeroes)
            {
                var data = new HeroData();
                data.SetLoadout(CreateLoadout(hero, hasLevelBonus: true));
                damage = damage + data.GetHeroDamageEndless() * data.GetHeroAtkRate() * data.FiringFraction;
                blood += data.GetHeroEndlessBlood();
            }
            return (damage, blood);
        }
    }
}
