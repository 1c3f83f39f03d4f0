namespace Tolvane.QV.Rewards;

public sealed partial class TreaSureModel
{
    const int MaxRedraws = 10;
    const int FirstGatedWeapon = 12;

    /// <summary>The chances of the tiers in percent.</summary>
    /// <param name="TakenFromNormal">
    /// The part of the normal tier's chance that the better tiers have taken over.
    /// </param>
    readonly record struct Chances(float Normal, float Medium, float Hard, float SuperHard, float TakenFromNormal);

    /// <summary>
    /// The saved row with the numbers of openings of this box, in total and since the last prize of each tier.
    /// </summary>
    public LootBoxDBModel _lootBoxDBModel => LootBoxManager.GetInstance().GetOpeningCounts(id);

    /// <summary>
    /// Chooses a random prize of the box and counts the opening. Returns null if the box has no prizes in the chosen
    /// tier.
    /// </summary>
    public TreasureItemModel? GetItemLootBox() =>
        GetItemTreasure(
            GetRandomItem() switch
            {
                1 => listItemsNormal,
                2 => listItemsMedium,
                3 => listItemsHard,
                _ => listItemsSuperHard,
            },
            0
        );

    /// <summary>
    /// Chooses a random tier and counts the opening of the box. Returns a number from 1 for the normal tier to 4 for
    /// the best.
    /// </summary>
    public int GetRandomItem()
    {
        var tier = DrawTier(GetChances());
        var row = _lootBoxDBModel;
        row.numbOpen++;
        row.numbMediumOpen = tier == 2 ? 0 : row.numbMediumOpen + 1;
        row.numbHardOpen = tier == 3 ? 0 : row.numbHardOpen + 1;
        row.numbSuperHardOpen = tier == 4 ? 0 : row.numbSuperHardOpen + 1;
        LootBoxManager.GetInstance().SaveLootBoxDbModel(row);
        return tier;
    }

    /// <summary>Returns the current chance, in percent, that the box gives a prize of the given tier.</summary>
    public float GetPercent(ListItemOnCaseUI.CaseRare caseRare)
    {
        var chances = GetChances();
        return caseRare switch
        {
            ListItemOnCaseUI.CaseRare.Normal => chances.Normal,
            ListItemOnCaseUI.CaseRare.Medium => chances.Medium,
            ListItemOnCaseUI.CaseRare.Hard => chances.Hard,
            ListItemOnCaseUI.CaseRare.SuperHard => chances.SuperHard,
            _ => 0,
        };
    }

    /// <summary>
    /// Returns a random prize from <paramref name="listItem"/>, or null if the list is empty. If possible, avoids
    /// heroes and weapons that are still locked. <paramref name="numbRaidTicket"/> is not used.
    /// </summary>
    public TreasureItemModel? GetItemTreasure(List<TreasureItemModel> listItem, int numbRaidTicket)
    {
        if (listItem.Count == 0)
            return null;
        if (HasOnlyStartingWeapon && listItem.FindAll(IsUsableWeapon) is { Count: > 0 } guns)
            listItem = guns;
        var prize = Pick();
        if (!CheckItemHero(prize))
            Redraw(CheckItemHero);
        else if (!CheckItemWeapon(prize))
            Redraw(CheckItemWeapon);
        return prize;

        TreasureItemModel Pick() => listItem[GameRandom.Range(0, 100) % listItem.Count];
        void Redraw(Predicate<TreasureItemModel> isAllowed)
        {
            for (var draw = 0; draw < MaxRedraws && !isAllowed(prize); draw++)
                prize = Pick();
        }
    }

    /// <summary>
    /// Whether the starting weapon is the player's only weapon that a hero can use. If so, boxes prefer prizes that are
    /// usable weapons.
    /// </summary>
    static bool HasOnlyStartingWeapon =>
        Owned.listItemWeapontModel.listItemModel.Where(HeroEquipment.IsUsable).Take(2).ToArray() is [var gun]
        && gun.itemID == Game.gameConfig.firstWeapon;

    static bool IsUsableWeapon(TreasureItemModel prize) =>
        prize.items.bonusItemTypes == BonusItems.BonusItemType.ItemWeapon
        && IsAvailable(prize)
        && Game.GetItemWithId(prize.items.itemID) is { } gun
        && HeroEquipment.IsUsable(gun);

    /// <summary>Returns whether a box may give the prize. False if it is a hero that is still locked.</summary>
    public bool CheckItemHero(TreasureItemModel heroItem) =>
        heroItem.items.bonusItemTypes != BonusItems.BonusItemType.MainHero || IsAvailable(heroItem);

    /// <summary>Returns whether a box may give the prize. False if it is a weapon that is still locked.</summary>
    public bool CheckItemWeapon(TreasureItemModel weaponItem) =>
        weaponItem.items.bonusItemTypes != BonusItems.BonusItemType.ItemWeapon || IsAvailable(weaponItem);

    internal static bool IsAvailable(TreasureItemModel prize) => Player.zoneID >= GetUnlockZone(prize);

    /// <summary>
    /// Returns the number of the campaign zone that the player must reach to unlock a prize. 0 if the prize is never
    /// locked or the player already has it.
    /// </summary>
    internal static int GetUnlockZone(TreasureItemModel prize) =>
        prize.items switch
        {
            { bonusItemTypes: BonusItems.BonusItemType.MainHero, itemID: var hero }
                when Owned.GetMainHeroWithId(hero) is null => RemoteSettingSaveGame
                .GetInstance()
                .listHeroUnlock.GetValueOrDefault(hero),
            { bonusItemTypes: BonusItems.BonusItemType.ItemWeapon, itemID: >= FirstGatedWeapon and var gun }
                when Owned.GetItemModelWithID(gun) is null => RemoteSettingSaveGame
                .GetInstance()
                .listWeaponUnlock.GetValueOrDefault(gun),
            _ => 0,
        };

    int DrawTier(Chances chances)
    {
        if (GameRandom.Range(0f, 1f) <= (normalRare - chances.TakenFromNormal) / 100)
            return 1;
        if (GameRandom.Range(0f, 1f) <= chances.Medium / (chances.Medium + chances.Hard + chances.SuperHard))
            return 2;
        return GameRandom.Range(0f, 1f) <= chances.Hard / (chances.Hard + chances.SuperHard) ? 3 : 4;
    }

    Chances GetChances()
    {
        var row = _lootBoxDBModel;
        var hardGrowth = increaseHardRare * row.numbHardOpen;
        var superHardGrowth = increasesuperHardRate * row.numbSuperHardOpen;
        var normal = normalRare - superHardGrowth - hardGrowth;
        var medium = mediumRare;
        var hard = hardRare;
        var mediumGrowth = increaseMediumRare * row.numbMediumOpen;
        if (normal < 0)
        {
            // The better tiers have used up the chance of the normal one, so they now reduce the chance of the medium
            // one.
            medium = mediumRare + normal;
            mediumGrowth = 0;
            if (medium < 0)
            {
                hard = hardRare + medium;
                medium = 0;
            }
        }
        mediumGrowth = Math.Min(mediumGrowth, maxMediumRare - medium);
        hardGrowth = Math.Min(hardGrowth, MaxHardRare - hard);
        superHardGrowth = Math.Min(superHardGrowth, MaxsuperHardRate - superHardRate);
        var takenFromNormal = mediumGrowth + hardGrowth + superHardGrowth;
        return new(
            (normal < 0 ? 0 : normalRare) - takenFromNormal,
            medium + mediumGrowth,
            hard + hardGrowth,
            superHardRate + superHardGrowth,
            takenFromNormal
        );
    }
}
