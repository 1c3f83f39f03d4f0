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

    public static bool IsUnlocked(int slotNumber) => slotNumber <= CastleUpgrade.CurrentLevel.slot;

    /// <summary>
    /// Returns the castle level that unlocks a slot for allies (1 to 4), or 0 if no level unlocks it.
    /// </summary>
    public static int GetUnlockLevel(int slotNumber) =>
        CastleUpgrade.Castle.listLevelUp.Find(row => row.slot >= slotNumber)?.level ?? 0;

    /// <summary>Returns the ally in a slot of the castle (1 to 4), or null if the slot is empty or locked.</summary>
    public static CharacterModel? FindAlly(int slotNumber) =>
        GetAllyId(slotNumber) is > 0 and var ally && IsUnlocked(slotNumber) ? Owned.GetAlliesHeroWithID(ally) : null;

    /// <summary>
    /// Returns the number of the castle slot that contains the ally (1 to 4), or 0 if the ally isn't in the castle.
    /// </summary>
    public static int FindSlot(CharacterModel ally) =>
        Array.Find([1, 2, 3, 4], slot => FindAlly(slot)?.index == ally.index);

    /// <summary>The allies in the castle, by slot number (1 to 4).</summary>
    public static Dictionary<int, CharacterModel> AlliesBySlot =>
        Enumerable
            .Range(1, SlotCount)
            .Where(static slot => FindAlly(slot) is not null)
            .ToDictionary(static slot => slot, static slot => FindAlly(slot)!);

    /// <summary>
    /// The number of the first unlocked castle slot without an ally (1 to 4), or 0 if there is no such slot.
    /// </summary>
    public static int FirstEmptySlot =>
        Array.Find([1, 2, 3, 4], static slot => IsUnlocked(slot) && FindAlly(slot) is null);

    /// <summary>Whether the castle has an empty slot and the player has an ally that could fill it.</summary>
    public static bool CanAddAlly =>
        FirstEmptySlot > 0 && Owned.listSupportCharacter.listCharacters.Exists(static ally => FindSlot(ally) == 0);

    /// <summary>All allies that the player has, sorted by rarity. Those in the castle are first.</summary>
    public static List<CharacterModel> OwnedAllies =>
        [
            .. Owned
                .listSupportCharacter.listCharacters.OrderByDescending(static ally => FindSlot(ally) > 0)
                .ThenByDescending(static ally => ally.gameItemType),
        ];

    /// <summary>
    /// Puts an ally into a slot of the castle (1 to 4) and saves the change. If <paramref name="ally"/> is null,
    /// empties the slot. An ally that is already in another slot moves to the new one. Does nothing if the slot is
    /// locked.
    /// </summary>
    public static void SetAlly(int slotNumber, CharacterModel? ally)
    {
        if (!IsUnlocked(slotNumber))
            return;
        if (ally is not null && FindSlot(ally) is > 0 and var oldSlot)
            SetAllyId(oldSlot, 0);
        SetAllyId(slotNumber, ally?.index ?? 0);
        Castles.UpdateCastle(Castle);
        PlayerEvents.Instance.RaiseAlliesChanged();
    }

    static int GetAllyId(int slotNumber) =>
        slotNumber switch
        {
            1 => Castle.leftHero1,
            2 => Castle.rightHero1,
            3 => Castle.leftHero2,
            _ => Castle.rightHero2,
        };

    static void SetAllyId(int slotNumber, int allyIndex)
    {
        switch (slotNumber)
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
