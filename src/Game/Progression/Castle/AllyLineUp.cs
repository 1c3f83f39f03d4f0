namespace Tolvane.QV.Progression;

/// <summary>
/// The allies in the player's castle. Their slots are numbered from 1, alternate between left and right, and start next
/// to the heroes. Higher castle levels unlock more slots.
/// </summary>
public static class AllyLineUp
{
    public const int SlotCount = 4;

    static CastleManager Castles => CastleManager.GetInstance();
    static CastleDBModel Castle => Castles.curCastleDBModel;

    public static bool IsUnlocked(int slot) => slot <= CastleUpgrade.CurrentLevel.slot;

    /// <summary>Returns the castle level that unlocks a slot, or 0 if no level does.</summary>
    public static int GetUnlockLevel(int slot) =>
        CastleUpgrade.Castle.listLevelUp.Find(row => row.slot >= slot)?.level ?? 0;

    /// <summary>
    /// Returns the ally in a slot. Returns null if the slot is empty or locked, or if the player no longer has the
    /// ally.
    /// </summary>
    public static CharacterModel? FindAlly(int slot) =>
        GetAllyId(slot) is > 0 and var ally && IsUnlocked(slot) ? Owned.GetAlliesHeroWithID(ally) : null;

    /// <summary>Returns the number of the slot that contains the ally, or 0 if the ally isn't in the castle.</summary>
    public static int FindSlot(CharacterModel ally) =>
        Array.Find([1, 2, 3, 4], slot => FindAlly(slot)?.index == ally.index);

    /// <summary>The allies in the castle, by slot number.</summary>
    public static Dictionary<int, CharacterModel> Deployed =>
        Enumerable
            .Range(1, SlotCount)
            .Where(static slot => FindAlly(slot) is not null)
            .ToDictionary(static slot => slot, static slot => FindAlly(slot)!);

    /// <summary>The number of the first unlocked slot without an ally, or 0.</summary>
    public static int FirstFreeSlot =>
        Array.Find([1, 2, 3, 4], static slot => IsUnlocked(slot) && FindAlly(slot) is null);

    /// <summary>Whether there is a free slot and an ally that could fill it.</summary>
    public static bool CanAddAlly =>
        FirstFreeSlot > 0 && Owned.listSupportCharacter.listCharacters.Exists(static ally => FindSlot(ally) == 0);

    /// <summary>The player's allies. Those in the castle are first, and each group is sorted by rarity.</summary>
    public static List<CharacterModel> Roster =>
        [
            .. Owned
                .listSupportCharacter.listCharacters.OrderByDescending(static ally => FindSlot(ally) > 0)
                .ThenByDescending(static ally => ally.gameItemType),
        ];

    /// <summary>
    /// Puts an ally into a slot, or empties the slot if <paramref name="ally"/> is null, and saves the castle. Does
    /// nothing if the slot is locked.
    /// </summary>
    public static void SetAlly(int slot, CharacterModel? ally)
    {
        if (!IsUnlocked(slot))
            return;
        if (ally is not null && FindSlot(ally) is > 0 and var oldSlot)
            SetAllyId(oldSlot, 0);
        SetAllyId(slot, ally?.index ?? 0);
        Castles.UpdateCastle(Castle);
        PlayerEvents.Instance.RaiseAlliesChanged();
    }

    static int GetAllyId(int slot) =>
        slot switch
        {
            1 => Castle.leftHero1,
            2 => Castle.rightHero1,
            3 => Castle.leftHero2,
            _ => Castle.rightHero2,
        };

    static void SetAllyId(int slot, int allyIndex)
    {
        switch (slot)
        {
            case 1:
                Castle.leftHero1 = allyIndex;
                break;
            case 2:
                Castle.rightHero1 = allyIndex;
                break;
            case 3:
                Castle.leftHero2 = allyIndex;
                break;
            default:
                Castle.rightHero2 = allyIndex;
                break;
        }
    }
}
