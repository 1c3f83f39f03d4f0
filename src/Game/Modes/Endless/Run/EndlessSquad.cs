using System.Globalization;

namespace Tolvane.QV.Modes;

/// <summary>Heroes as they fight on the endless road, where they have levels of their own.</summary>
public static class EndlessSquad
{
    const char Separator = '#';

    public static int GetLevel(CharacterModel hero) =>
        Math.Max(1, Owned.listMainHeroesDB.GetValueOrDefault(hero.charID)?.enlessLevel ?? 1);

    /// <param name="leaps">Whether they grow in leaps.</param>
    public static Loadout CreateLoadout(CharacterModel hero, bool leaps)
    {
        var walker = hero.Copy();
        walker.level = GetLevel(hero);
        return Progression.Loadout.CreateForBattle(walker) with { GrowsInLeaps = leaps };
    }

    /// <summary>They go on walking while the player is away.</summary>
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

    /// <summary>What those who walk alone deal in a second, and what they can stand.</summary>
    public static (double Damage, double Blood) Strength
    {
        get
        {
            var damage = 0.0;
            var blood = 0.0;
            foreach (var hero in SavedHeroes)
            {
                var data = new HeroData();
                data.SetLoadout(CreateLoadout(hero, leaps: true));
                damage = damage + data.GetHeroDamageEndless() * data.GetHeroAtkRate() * data.FiringShare;
                blood = blood + data.GetHeroEndlessBlood();
            }
            return (damage, blood);
        }
    }
}
