namespace Tolvane.QV.Progression;

/// <summary>
/// The equipment of heroes and allies. Equips items, finds better ones and moves items between wearers.
/// </summary>
public static partial class HeroEquipment
{
    /// <summary>The maximum number of heroes that a description of an item lists by name.</summary>
    const int MaxNamedWearers = 2;

    /// <summary>
    /// Returns the item of the given type that the hero or ally has equipped, or null if the slot is empty.
    /// </summary>
    public static ItemModel? FindEquipped(CharacterModel hero, ItemType itemType) =>
        FindRow(hero) is { } row ? Owned.GetItemModelWithCounter(row.GetEquippedId(itemType))?._itemModel : null;

    /// <summary>
    /// Returns the database row of a hero or an ally, or null if the player doesn't have this hero or ally.
    /// </summary>
    internal static IHeroRow? FindRow(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.GetValueOrDefault(hero.index)
            : Owned.listMainHeroesDB.GetValueOrDefault(hero.charID);

    /// <summary>
    /// Equips an item on a hero. If another hero wore it, that hero gets the item from <see cref="FindSwapItem"/>.
    /// </summary>
    public static void Equip(CharacterModel hero, ItemModel item)
    {
        if (item.itemType > ItemType.Artifact || FindRow(hero) is not { } row)
            return;
        var oldItem = FindEquipped(hero, item.itemType);
        if (oldItem == item)
            return;
        var swapItem = FindSwapItem(hero, item);
        var oldWearer = RemoveFromWearer(item);
        row.EquipItem(item, oldItem);
        if (swapItem is not null)
            oldWearer?.EquipItem(swapItem, null);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>
    /// Equips the strongest guns on those heroes in the squad who have no gun or still the one that every player starts
    /// with. Guns that the player has chosen stay equipped.
    /// </summary>
    public static void ReplaceFirstGun()
    {
        foreach (var hero in Squad.Members)
            if (
                FindEquipped(hero, ItemType.Weapon) is var gun
                && (gun is null || gun.itemID == Game.gameConfig.firstWeapon)
                && FindStrongerItem(hero, ItemType.Weapon) is { } strongerGun
            )
                Equip(hero, strongerGun);
    }

    /// <summary>
    /// Returns the item that the current wearer of <paramref name="item"/> gets in exchange if <paramref name="hero"/>
    /// takes it. Returns null if the item is unequipped, or if no other item fits.
    /// </summary>
    public static ItemModel? FindSwapItem(CharacterModel hero, ItemModel item) =>
        FindWearer(item) is not { } wearer ? null
        : FindEquipped(hero, item.itemType) is { } oldItem && Fits(oldItem, wearer) ? oldItem
        : FindBest(wearer, GetUnequippedItems(wearer, item.itemType));

    /// <summary>
    /// Returns whether the item can be given to the hero without leaving another hero without a weapon. Doesn't check
    /// whether the item <see cref="Fits"/> the hero.
    /// </summary>
    public static bool CanEquip(CharacterModel hero, ItemModel item) =>
        item.itemType != ItemType.Weapon
        || FindWearer(item) is not { isSupport: false }
        || FindSwapItem(hero, item) is not null;

    /// <summary>
    /// Unequips an item and saves the change. Returns the database row of the hero or ally that wore it, or null if the
    /// item wasn't equipped.
    /// </summary>
    internal static IHeroRow? RemoveFromWearer(ItemModel item)
    {
        var wearer = Owned.FindWearerRow(item);
        wearer?.EquipItem(null, item);
        return wearer;
    }

    /// <summary>Returns the hero or ally that wears the item, or null if the item is unequipped.</summary>
    public static CharacterModel? FindWearer(ItemModel item) => Owned.FindWearerRow(item)?.Hero;

    /// <summary>
    /// Returns the player's heroes, and the allies in the castle, that could take the item. The one with the weakest
    /// current item of this type is first.
    /// </summary>
    public static List<CharacterModel> GetPossibleWearers(ItemModel item)
    {
        var wearer = FindWearer(item);
        return
        [
            .. Squad
                .OwnedHeroes.Concat(AllyLineUp.AlliesBySlot.Values)
                .Where(hero => hero != wearer && Fits(item, hero) && CanEquip(hero, item))
                .OrderBy(hero => FindEquipped(hero, item.itemType)?.GetItemCP() ?? -1),
        ];
    }

    /// <summary>
    /// Returns whether an equipped item can be removed without a replacement. Heroes must keep their weapon, but allies
    /// can do without one.
    /// </summary>
    public static bool CanUnequip(ItemModel item) =>
        item.itemType is ItemType.Armor or ItemType.Artifact
        || (item.itemType == ItemType.Weapon && FindWearer(item) is { isSupport: true });

    public static void Unequip(ItemModel item)
    {
        if (!CanUnequip(item))
            return;
        RemoveFromWearer(item);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>
    /// Returns the strongest unequipped item of a type that the hero can wear, or null if none is stronger than the
    /// equipped one.
    /// </summary>
    public static ItemModel? FindStrongerItem(CharacterModel hero, ItemType itemType) =>
        FindStrongestItem(hero, itemType) is { } best && best != FindEquipped(hero, itemType) ? best : null;

    /// <summary>Returns whether the player has a better item for any equipment slot of the hero.</summary>
    public static bool HasStrongerItem(CharacterModel hero) =>
        Array.Exists(slots, slot => FindStrongerItem(hero, slot) is not null);

    /// <summary>
    /// Returns the strongest item of a type for the hero, or null if there is none. Considers the equipped item and all
    /// unequipped items, except for <paramref name="excludedItem"/>.
    /// </summary>
    internal static ItemModel? FindStrongestItem(
        CharacterModel hero,
        ItemType itemType,
        ItemModel? excludedItem = null
    ) =>
        FindBest(
            hero,
            GetUnequippedItems(hero, itemType)
                .Prepend(FindEquipped(hero, itemType))
                .OfType<ItemModel>()
                .Where(item => item != excludedItem)
        );

    /// <summary>
    /// Returns the item that gives the hero the most combat power, or null if the list is empty. If several are equally
    /// good, returns the first.
    /// </summary>
    static ItemModel? FindBest(CharacterModel hero, IEnumerable<ItemModel> items) =>
        items.MaxBy(item => CombatPower.CalculateWith(hero, item));

    /// <summary>
    /// Returns the unequipped items of a type that the hero can wear. Of several identical items, only one is returned.
    /// </summary>
    internal static IEnumerable<ItemModel> GetUnequippedItems(CharacterModel hero, ItemType itemType) =>
        Owned
            .GetItemsOfType(itemType)
            .listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Fits(item, hero))
            .DistinctBy(static item => (item.itemID, item.level, item.evolutionLevel));

    /// <summary>
    /// Returns localised text with the three most important stats of an item and the heroes that can wear it.
    /// </summary>
    public static string Summarize(ItemModel item) => $"{ItemStats.Summarize(item)}\n{DescribeWearers(item)}";

    /// <summary>
    /// Returns a localised message that names the player's heroes that can wear an item, or says that all heroes can.
    /// If the player has no such hero, or too many to list, it names the class of heroes instead.
    /// </summary>
    public static string DescribeWearers(ItemModel item)
    {
        if (item.characterType == CharacterType.All)
            return Texts.Localize("item_for_all");
        string[] names =
        [
            .. Owned
                .listMainHeroesDB.Keys.Select(Owned.GetMainHeroWithId)
                .OfType<CharacterModel>()
                .Where(hero => Fits(item, hero))
                .Select(static hero => Texts.Localize(hero.name)),
        ];
        return names.Length is > 0 and <= MaxNamedWearers
            ? Texts.Localize("item_for", string.Join(Texts.Localize("item_and"), names))
            : Texts.Localize("item_for_kind", Texts.Localize(item.characterType.ToString()));
    }

    /// <summary>Returns whether the player has a hero or an ally that could wear the item.</summary>
    public static bool IsUsable(ItemModel item) =>
        Squad.OwnedHeroes.Concat(Owned.listSupportCharacter.listCharacters).Any(hero => Fits(item, hero));

    /// <summary>Returns whether the hero belongs to a class that can wear the item.</summary>
    public static bool Fits(ItemModel item, CharacterModel hero) =>
        item.characterType == CharacterType.All || item.characterType == hero.characterTypes;
}
