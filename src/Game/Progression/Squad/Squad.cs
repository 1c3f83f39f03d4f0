namespace Tolvane.QV.Progression;

/// <summary>The heroes that the player sends into battle. Their slots in the castle are numbered from 0.</summary>
public static class Squad
{
    public const int SlotCount = 4;

    static CastleManager Castles => CastleManager.GetInstance();
    static CastleDBModel Castle => Castles.curCastleDBModel;

    static int GetHeroId(int slot) =>
        slot switch
        {
            0 => Castle.mainHero1,
            1 => Castle.mainHero2,
            2 => Castle.mainHero3,
            _ => Castle.mainHero4,
        };

    /// <summary>Puts a hero into a slot and saves the castle. An ID of 0 empties the slot.</summary>
    public static void SetHero(int slot, int heroID)
    {
        switch (slot)
        {
            case 0:
                Castle.mainHero1 = heroID;
                break;
            case 1:
                Castle.mainHero2 = heroID;
                break;
            case 2:
                Castle.mainHero3 = heroID;
                break;
            default:
                Castle.mainHero4 = heroID;
                break;
        }
        Castles.UpdateCastle(Castle);
    }

    /// <summary>
    /// Returns the hero in a slot, or null if the slot is empty or the player no longer has the hero.
    /// </summary>
    public static CharacterModel? FindHero(int slot) => Owned.GetMainHeroWithId(GetHeroId(slot));

    /// <summary>The heroes in the squad, in the order of their slots.</summary>
    public static IEnumerable<CharacterModel> Deployed =>
        Enumerable.Range(0, SlotCount).Select(FindHero).OfType<CharacterModel>();

    /// <summary>The total health of the squad. It is also the health of the castle.</summary>
    public static double TotalHealth =>
        Deployed.Sum(static hero =>
        {
            var data = new HeroData();
            data.SetHeroModel(hero);
            return data.GetHeroBlood();
        });

    /// <summary>Whether there is a free slot and a hero that could fill it.</summary>
    public static bool CanAddHero =>
        Deployed.Count()
        < Math.Min(
            Heroes.Count(),
            Enumerable
                .Range(0, SlotCount)
                .Count(static slot => slot == 0 || Features.IsUnlocked(Feature.SecondPlace + slot - 1))
        );

    /// <summary>Returns whether the hero is in the squad or could be added to it.</summary>
    public static bool CanFight(CharacterModel hero) => IsOwned(hero) && (Deployed.Contains(hero) || CanAddHero);

    /// <summary>Returns whether the squad has enough heroes for a battle. If not, shows a message.</summary>
    public static bool EnsureEnoughHeroes(ChosenBattle? battle)
    {
        var minHeroes = battle?.MinHeroes ?? 1;
        if (Deployed.Count() >= minHeroes)
            return true;
        MainController.GetInstance().ShowAlert("", Texts.Localize("alert_hero_play", minHeroes));
        return false;
    }

    /// <summary>All heroes that the player has, sorted by ID.</summary>
    public static IEnumerable<CharacterModel> Heroes =>
        Owned.listMainCharacter.listCharacters.OrderBy(static hero => hero.charID);

    /// <summary>Returns whether the player has a hero or an ally.</summary>
    public static bool IsOwned(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.ContainsKey(hero.index)
            : Owned.listMainHeroesDB.ContainsKey(hero.charID);

    /// <summary>Returns the number of stars that unlocks a slot.</summary>
    public static int GetStarsToUnlock(int slot) =>
        slot == 0 ? 0 : Features.Get(Feature.SecondPlace + slot - 1).RequiredStars;
}
