namespace Tolvane.QV.Progression;

/// <summary>Who goes into battle: hero ids in the four places of the player's castle, 0 where nobody stands.</summary>
public static class Squad
{
    public const int SlotCount = 4;

    static CastleManager Castles => CastleManager.GetInstance();
    static CastleDBModel Castle => Castles.curCastleDBModel;

    static int Get(int place) =>
        place switch
        {
            0 => Castle.mainHero1,
            1 => Castle.mainHero2,
            2 => Castle.mainHero3,
            _ => Castle.mainHero4,
        };

    /// <summary>Changes a place and saves it at once.</summary>
    public static void Set(int place, int heroID)
    {
        switch (place)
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

    /// <summary>The hero there; none also when the player no longer owns him.</summary>
    public static CharacterModel? FindHero(int place) => Owned.GetMainHeroWithId(Get(place));

    public static IEnumerable<CharacterModel> Deployed =>
        Enumerable.Range(0, SlotCount).Select(FindHero).OfType<CharacterModel>();

    /// <summary>The life of all who stand there, which is the castle's.</summary>
    public static double TotalHealth =>
        Deployed.Sum(static hero =>
        {
            var data = new HeroData();
            data.SetHeroModel(hero);
            return data.GetHeroBlood();
        });

    /// <summary>Somebody stays at home although a place on the wall is free.</summary>
    public static bool CanAddHero =>
        Deployed.Count()
        < Math.Min(
            Heroes.Count(),
            Enumerable
                .Range(0, SlotCount)
                .Count(static place => place == 0 || Features.IsUnlocked(Feature.SecondPlace + place - 1))
        );

    /// <summary>He goes into battle, or there is room for him.</summary>
    public static bool CanFight(CharacterModel hero) => IsOwned(hero) && (Deployed.Contains(hero) || CanAddHero);

    /// <summary>Whether enough heroes stand there for a battle; says so when not.</summary>
    public static bool EnsureEnoughHeroes(ChosenBattle? battle)
    {
        var least = battle?.MinHeroes ?? 1;
        if (Deployed.Count() >= least)
            return true;
        MainController.GetInstance().ShowAlert("", Texts.Localize("alert_hero_play", least));
        return false;
    }

    /// <summary>All owned heroes by id.</summary>
    public static IEnumerable<CharacterModel> Heroes =>
        Owned.listMainCharacter.listCharacters.OrderBy(static hero => hero.charID);

    /// <summary>Whether a hero or ally is the player's.</summary>
    public static bool IsOwned(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.ContainsKey(hero.index)
            : Owned.listMainHeroesDB.ContainsKey(hero.charID);

    /// <summary>Stars that open the place.</summary>
    public static int GetStarsToUnlock(int place) =>
        place == 0 ? 0 : Features.Get(Feature.SecondPlace + place - 1).RequiredStars;
}
