namespace Tolvane.QV.Progression;

/// <summary>The heroes that the player sends into battle. Their slots in the castle are numbered from 0.</summary>
public static class Squad
{
    public const int SlotCount = 4;

    static CastleManager Castles => CastleManager.GetInstance();
    static CastleDBModel Castle => Castles.curCastleDBModel;

    static int GetHeroId(int slotIndex) =>
        slotIndex switch
        {
            0 => Castle.mainHero1,
            1 => Castle.mainHero2,
            2 => Castle.mainHero3,
            _ => Castle.mainHero4,
        };

    /// <summary>
    /// Puts a hero into a slot of the squad (0 to 3) and saves the squad. If <paramref name="heroId"/> is 0, the slot
    /// becomes empty.
    /// </summary>
    public static void SetHero(int slotIndex, int heroId)
    {
        switch (slotIndex)
        {
            case 0:
                Castle.mainHero1 = heroId;
                break;
            case 1:
                Castle.mainHero2 = heroId;
                break;
            case 2:
                Castle.mainHero3 = heroId;
                break;
            default:
                Castle.mainHero4 = heroId;
                break;
        }
        Castles.UpdateCastle(Castle);
    }

    /// <summary>Returns the hero in a slot of the squad (0 to 3), or null if the slot is empty.</summary>
    public static CharacterModel? FindHero(int slotIndex) => Owned.GetMainHeroWithId(GetHeroId(slotIndex));

    /// <summary>The heroes in the squad, in the order of their slots.</summary>
    public static IEnumerable<CharacterModel> Members =>
        Enumerable.Range(0, SlotCount).Select(FindHero).OfType<CharacterModel>();

    /// <summary>The total health of the heroes in the squad. The castle has the same health in battle.</summary>
    public static double TotalHealth =>
        Members.Sum(static hero =>
        {
            var data = new HeroData();
            data.SetHeroModel(hero);
            return data.GetHeroBlood();
        });

    /// <summary>Whether the squad has an empty slot and the player has a hero that could fill it.</summary>
    public static bool CanAddHero =>
        Members.Count()
        < Math.Min(
            OwnedHeroes.Count(),
            Enumerable
                .Range(0, SlotCount)
                .Count(static slot => slot == 0 || Features.IsUnlocked(Feature.SecondPlace + slot - 1))
        );

    /// <summary>
    /// Adds another hero if there is only one in the squad. Call it for players who skip the tutorial about the squad.
    /// </summary>
    public static void AddSecondHero()
    {
        if (CanAddHero && Members.ToArray() is [var member])
            SetHero(FindHero(0) is null ? 0 : 1, OwnedHeroes.First(hero => hero.charID != member.charID).charID);
    }

    /// <summary>Returns whether the hero is in the squad, or the player could add the hero to an empty slot.</summary>
    public static bool CanFight(CharacterModel hero) => IsOwned(hero) && (Members.Contains(hero) || CanAddHero);

    /// <summary>
    /// Returns whether the squad has enough heroes for a battle. If not, shows a message. If <paramref name="battle"/>
    /// is null, one hero is enough.
    /// </summary>
    public static bool CheckHeroCount(ChosenBattle? battle)
    {
        var minHeroes = battle?.MinHeroes ?? 1;
        if (Members.Count() >= minHeroes)
            return true;
        MainController.GetInstance().ShowAlert("", Texts.Localize("alert_hero_play", minHeroes));
        return false;
    }

    /// <summary>All heroes that the player has, sorted by ID.</summary>
    public static IEnumerable<CharacterModel> OwnedHeroes =>
        Owned.listMainCharacter.listCharacters.OrderBy(static hero => hero.charID);

    /// <summary>
    /// Returns a short text with the first zone in which chests can contain a hero that the player doesn't have yet.
    /// Empty if they already can.
    /// </summary>
    public static string GetChestZoneText(CharacterModel hero)
    {
        var zone = RemoteSettingSaveGame.GetInstance().listHeroUnlock.GetValueOrDefault(hero.charID);
        return Player.zoneID < zone ? Texts.Localize("boxes_later", zone) : "";
    }

    /// <summary>Returns whether the player has this hero or ally.</summary>
    public static bool IsOwned(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.ContainsKey(hero.index)
            : Owned.listMainHeroesDB.ContainsKey(hero.charID);

    /// <summary>
    /// Returns how many campaign stars the player needs to unlock a slot of the squad (0 to 3). Returns 0 for the first
    /// slot, which is always unlocked.
    /// </summary>
    public static int GetStarsToUnlock(int slotIndex) =>
        slotIndex == 0 ? 0 : Features.Get(Feature.SecondPlace + slotIndex - 1).RequiredStars;
}
