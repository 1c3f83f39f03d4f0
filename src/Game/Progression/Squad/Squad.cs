namespace Tolvane.QV.Progression;

/// <summary>Who goes into battle: hero ids in the four places of the player's castle, 0 where nobody stands.</summary>
public static class Squad
{
    public const int Places = 4;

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
    public static CharacterModel? HeroAt(int place) => Owned.GetMainHeroWithId(Get(place));

    public static IEnumerable<CharacterModel> Standing =>
        Enumerable.Range(0, Places).Select(HeroAt).OfType<CharacterModel>();

    /// <summary>The life of all who stand there, which is the castle's.</summary>
    public static double Life =>
        Standing.Sum(static hero =>
        {
            var data = new HeroData();
            data.SetHeroModel(hero);
            return data.GetHeroBlood();
        });

    /// <summary>Somebody stays at home although a place on the wall is free.</summary>
    public static bool CouldBeFuller =>
        Standing.Count()
        < Math.Min(
            Heroes.Count(),
            Enumerable
                .Range(0, Places)
                .Count(static place => place == 0 || Opens.IsOpen(Feature.SecondPlace + place - 1))
        );

    /// <summary>He goes into battle, or there is room for him.</summary>
    public static bool CouldFight(CharacterModel hero) => Has(hero) && (Standing.Contains(hero) || CouldBeFuller);

    /// <summary>Whether enough heroes stand there for a battle; says so when not.</summary>
    public static bool IsReady(ChosenBattle? battle)
    {
        var least = battle?.LeastHeroes ?? 1;
        if (Standing.Count() >= least)
            return true;
        MainController.GetInstance().ShowAlert("", Texts.Of("alert_hero_play", least));
        return false;
    }

    /// <summary>All owned heroes by id.</summary>
    public static IEnumerable<CharacterModel> Heroes =>
        Owned.listMainCharacter.listCharacters.OrderBy(static hero => hero.charID);

    /// <summary>Whether a hero or ally is the player's.</summary>
    public static bool Has(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.ContainsKey(hero.index)
            : Owned.listMainHeroesDB.ContainsKey(hero.charID);

    /// <summary>Stars that open the place.</summary>
    public static int StarsFor(int place) => place == 0 ? 0 : Opens.Of(Feature.SecondPlace + place - 1).Stars;
}
