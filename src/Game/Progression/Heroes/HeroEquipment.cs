namespace Tolvane.QV.Progression;

/// <summary>
/// The equipment of heroes and allies. Equips items, finds better ones and moves items between wearers.
/// </summary>
public static partial class HeroEquipment
{
    /// <summary>Returns the item in a hero's slot, or null if the slot is empty.</summary>
    public static ItemModel? FindEquipped(CharacterModel hero, ItemType slot) =>
        FindRow(hero) is { } row ? Owned.GetItemModelWithCounter(row.GetEquippedId(slot))?._itemModel : null;

    /// <summary>Returns the saved row of a hero or an ally, or null if the player doesn't have the fighter.</summary>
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
    /// Returns the item that the current wearer gets if <paramref name="hero"/> takes this one. That is the hero's old
    /// item or, if it doesn't fit, the best free one. Returns null if there is no wearer or no item that fits.
    /// </summary>
    public static ItemModel? FindSwapItem(CharacterModel hero, ItemModel item) =>
        FindWearer(item) is not { } wearer ? null
        : FindEquipped(hero, item.itemType) is { } oldItem && Fits(oldItem, wearer) ? oldItem
        : FindBest(wearer, GetFreeItems(wearer, item.itemType));

    /// <summary>
    /// Returns whether the hero can take the item. Another hero's weapon can be taken only if there is a replacement.
    /// </summary>
    public static bool CanEquip(CharacterModel hero, ItemModel item) =>
        item.itemType != ItemType.Weapon
        || FindWearer(item) is not { isSupport: false }
        || FindSwapItem(hero, item) is not null;

    /// <summary>Unequips an item. Returns the saved row of its wearer, or null if it was free.</summary>
    internal static IHeroRow? RemoveFromWearer(ItemModel item)
    {
        var wearer = Owned.FindWearerRow(item);
        wearer?.EquipItem(null, item);
        return wearer;
    }

    /// <summary>Returns the hero or the ally that wears the item, or null if it is free.</summary>
    public static CharacterModel? FindWearer(ItemModel item) => Owned.FindWearerRow(item)?.Hero;

    /// <summary>
    /// Returns the heroes, and the allies in the castle, that could take the item. They are sorted by the power of the
    /// item in that slot, weakest first.
    /// </summary>
    public static List<CharacterModel> GetPossibleWearers(ItemModel item)
    {
        var wearer = FindWearer(item);
        return
        [
            .. Squad
                .Heroes.Concat(AllyLineUp.Deployed.Values)
                .Where(hero => hero != wearer && Fits(item, hero) && CanEquip(hero, item))
                .OrderBy(hero => FindEquipped(hero, item.itemType)?.GetItemCP() ?? -1),
        ];
    }

    /// <summary>
    /// Returns whether an item can be unequipped without a replacement. Heroes must keep their weapon, but allies can
    /// do without one.
    /// </summary>
    public static bool CanUnequip(ItemModel item) =>
        item.itemType is ItemType.Armor or ItemType.Artifact
        || item.itemType == ItemType.Weapon && FindWearer(item) is { isSupport: true };

    public static void Unequip(ItemModel item)
    {
        if (!CanUnequip(item))
            return;
        RemoveFromWearer(item);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>
    /// Returns the strongest free item for the slot, or null if the equipped one is at least as strong.
    /// </summary>
    public static ItemModel? FindStrongerItem(CharacterModel hero, ItemType slot) =>
        FindStrongestItem(hero, slot) is { } best && best != FindEquipped(hero, slot) ? best : null;

    /// <summary>
    /// Returns the strongest item for the slot, among the equipped one and the free ones. Returns null if no item fits.
    /// </summary>
    /// <param name="except">An item to leave out, or null.</param>
    internal static ItemModel? FindStrongestItem(CharacterModel hero, ItemType slot, ItemModel? except = null) =>
        FindBest(
            hero,
            GetFreeItems(hero, slot).Prepend(FindEquipped(hero, slot)).OfType<ItemModel>().Where(item => item != except)
        );

    /// <summary>
    /// Returns the item with which the hero has the most combat power, or null if there are no items. Among equal
    /// items, the first is returned.
    /// </summary>
    static ItemModel? FindBest(CharacterModel hero, IEnumerable<ItemModel> items) =>
        items.MaxBy(item => CombatPower.CalculateWith(hero, item));

    /// <summary>
    /// Returns the free items that the hero can wear. Identical items are returned only once, because comparing each
    /// copy takes time.
    /// </summary>
    internal static IEnumerable<ItemModel> GetFreeItems(CharacterModel hero, ItemType slot) =>
        Owned
            .GetItemsOfType(slot)
            .listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Fits(item, hero))
            .DistinctBy(static item => (item.itemID, item.level, item.evolutionLevel));

    /// <summary>Returns a text with the most important stats of an item and the heroes that can wear it.</summary>
    public static string Summarize(ItemModel item) => $"{ItemStats.Summarize(item)}\n{DescribeWearers(item)}";

    /// <summary>
    /// Returns a text that names the player's heroes that can wear an item. If there are no such heroes, it names the
    /// class that the item is made for.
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
        return names.Length > 0
            ? Texts.Localize("item_for", string.Join(Texts.Localize("item_and"), names))
            : Texts.Localize("item_for_kind", Texts.Localize(item.characterType.ToString()));
    }

    /// <summary>Returns whether any hero or ally of the player could wear the item.</summary>
    public static bool IsUsable(ItemModel item) =>
        Squad.Heroes.Concat(Owned.listSupportCharacter.listCharacters).Any(hero => Fits(item, hero));

    /// <summary>Returns whether the item is made for the class of the hero.</summary>
    public static bool Fits(ItemModel item, CharacterModel hero) =>
        item.characterType == CharacterType.All || item.characterType == hero.characterTypes;
}
