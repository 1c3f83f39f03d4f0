namespace Tolvane.QV.Progression;

/// <summary>What heroes and allies wear, and how items pass from one to another.</summary>
public static partial class HeroEquipment
{
    public static ItemModel? FindEquipped(CharacterModel hero, ItemType slot) =>
        FindRow(hero) is { } row ? Owned.GetItemModelWithCounter(row.GetEquippedId(slot))?._itemModel : null;

    internal static IHeroRow? FindRow(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.GetValueOrDefault(hero.index)
            : Owned.listMainHeroesDB.GetValueOrDefault(hero.charID);

    /// <summary>Puts an item on a hero. Whoever wore it gets another for it.</summary>
    public static void Equip(CharacterModel hero, ItemModel item)
    {
        if (item.itemType > ItemType.Artifact || FindRow(hero) is not { } row)
            return;
        var old = FindEquipped(hero, item.itemType);
        if (old == item)
            return;
        var next = FindSwapItem(hero, item);
        var loser = RemoveFromWearer(item);
        row.EquipItem(item, old);
        if (next is not null)
            loser?.EquipItem(next, null);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>What the item's wearer gets when this hero takes it: his old one or, when he can't carry that, the best free one.</summary>
    public static ItemModel? FindSwapItem(CharacterModel hero, ItemModel item) =>
        FindWearer(item) is not { } loser ? null
        : FindEquipped(hero, item.itemType) is { } old && Fits(old, loser) ? old
        : FindBest(loser, GetFreeItems(loser, item.itemType));

    /// <summary>No hero gives his weapon away when nothing is left that he can carry.</summary>
    public static bool CanEquip(CharacterModel hero, ItemModel item) =>
        item.itemType != ItemType.Weapon
        || FindWearer(item) is not { isSupport: false }
        || FindSwapItem(hero, item) is not null;

    /// <summary>Leaves the item's place empty and returns the row of who wore it.</summary>
    internal static IHeroRow? RemoveFromWearer(ItemModel item)
    {
        var wearer = Owned.FindWearerRow(item);
        wearer?.EquipItem(null, item);
        return wearer;
    }

    /// <summary>The hero or ally who carries it.</summary>
    public static CharacterModel? FindWearer(ItemModel item) => Owned.FindWearerRow(item)?.Hero;

    /// <summary>Heroes, and allies in the castle, who could carry it; first who has the weakest in its place.</summary>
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

    /// <summary>No hero fights without a weapon; anything else can be put back into the bag.</summary>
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

    /// <summary>The strongest free item that fits the hero and beats the one in the slot.</summary>
    public static ItemModel? FindStrongerItem(CharacterModel hero, ItemType slot) =>
        FindStrongestItem(hero, slot) is { } best && best != FindEquipped(hero, slot) ? best : null;

    /// <summary>Of the one in the slot and the free ones, as they are today.</summary>
    internal static ItemModel? FindStrongestItem(CharacterModel hero, ItemType slot, ItemModel? except = null) =>
        FindBest(
            hero,
            GetFreeItems(hero, slot).Prepend(FindEquipped(hero, slot)).OfType<ItemModel>().Where(item => item != except)
        );

    /// <summary>With which of them he is strongest; of equal ones the first.</summary>
    static ItemModel? FindBest(CharacterModel hero, IEnumerable<ItemModel> items) =>
        items.MaxBy(item => CombatPower.CalculateWith(hero, item));

    /// <summary>One of each kind: a bag is full of copies, and each try costs time.</summary>
    internal static IEnumerable<ItemModel> GetFreeItems(CharacterModel hero, ItemType slot) =>
        Owned
            .GetItemsOfType(slot)
            .listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Fits(item, hero))
            .DistinctBy(static item => (item.itemID, item.level, item.evolutionLevel));

    /// <summary>An item's most important values, and who can carry it.</summary>
    public static string Summarize(ItemModel item) => $"{ItemStats.Summarize(item)}\n{DescribeWearers(item)}";

    /// <summary>Says who of the player's heroes can carry an item, or whose kind it is made for.</summary>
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

    /// <summary>Somebody on the player's side could carry it.</summary>
    public static bool IsUsable(ItemModel item) =>
        Squad.Heroes.Concat(Owned.listSupportCharacter.listCharacters).Any(hero => Fits(item, hero));

    public static bool Fits(ItemModel item, CharacterModel hero) =>
        item.characterType == CharacterType.All || item.characterType == hero.characterTypes;
}
