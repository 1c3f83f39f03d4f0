namespace Tolvane.QV.Progression;

/// <summary>Which allies stand in the player's castle, by place from 1: left and right in turn, from the heroes outwards. Higher castles have more places.</summary>
public static class AllyLineUp
{
    public const int SlotCount = 4;

    static CastleManager Castles => CastleManager.GetInstance();
    static CastleDBModel Castle => Castles.curCastleDBModel;

    public static bool IsUnlocked(int place) => place <= CastleUpgrade.CurrentLevel.slot;

    /// <summary>The castle level that opens the place.</summary>
    public static int GetUnlockLevel(int place) =>
        CastleUpgrade.Castle.listLevelUp.Find(row => row.slot >= place)?.level ?? 0;

    /// <summary>Who stands there; nobody who is no longer the player's.</summary>
    public static CharacterModel? FindAlly(int place) =>
        Get(place) is > 0 and var ally && IsUnlocked(place) ? Owned.GetAlliesHeroWithID(ally) : null;

    /// <summary>Where an ally stands, or 0.</summary>
    public static int FindSlot(CharacterModel ally) =>
        Array.Find([1, 2, 3, 4], place => FindAlly(place)?.index == ally.index);

    public static Dictionary<int, CharacterModel> Deployed =>
        Enumerable
            .Range(1, SlotCount)
            .Where(static place => FindAlly(place) is not null)
            .ToDictionary(static place => place, static place => FindAlly(place)!);

    /// <summary>The first open place where nobody stands, or 0.</summary>
    public static int FirstFreeSlot =>
        Array.Find([1, 2, 3, 4], static place => IsUnlocked(place) && FindAlly(place) is null);

    /// <summary>Somebody sits idle though there is room for him.</summary>
    public static bool CanAddAlly =>
        FirstFreeSlot > 0 && Owned.listSupportCharacter.listCharacters.Exists(static ally => FindSlot(ally) == 0);

    /// <summary>All of the player's allies: those in the castle first, then the rarer ones.</summary>
    public static List<CharacterModel> Roster =>
        [
            .. Owned
                .listSupportCharacter.listCharacters.OrderByDescending(static ally => FindSlot(ally) > 0)
                .ThenByDescending(static ally => ally.gameItemType),
        ];

    /// <summary>Puts an ally there in place of whoever stood there, or nobody, and saves it at once.</summary>
    public static void Set(int place, CharacterModel? ally)
    {
        if (!IsUnlocked(place))
            return;
        if (ally is not null && FindSlot(ally) is > 0 and var before)
            Put(before, 0);
        Put(place, ally?.index ?? 0);
        Castles.UpdateCastle(Castle);
        PlayerEvents.Instance.RaiseAlliesChanged();
    }

    static int Get(int place) =>
        place switch
        {
            1 => Castle.leftHero1,
            2 => Castle.rightHero1,
            3 => Castle.leftHero2,
            _ => Castle.rightHero2,
        };

    static void Put(int place, int ally)
    {
        switch (place)
        {
            case 1:
                Castle.leftHero1 = ally;
                break;
            case 2:
                Castle.rightHero1 = ally;
                break;
            case 3:
                Castle.leftHero2 = ally;
                break;
            default:
                Castle.rightHero2 = ally;
                break;
        }
    }
}
