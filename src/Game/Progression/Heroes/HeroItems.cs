namespace Tolvane.QV.Progression;

/// <summary>What heroes and allies wear, and how items pass from one to another.</summary>
public static partial class HeroItems
{
    public static ItemModel? Worn(CharacterModel hero, ItemType slot) =>
        Row(hero) is { } row ? Owned.GetItemModelWithCounter(row.Worn(slot))?._itemModel : null;

    internal static IHeroRow? Row(CharacterModel hero) =>
        hero.isSupport
            ? Owned.listAllyHeroesDB.GetValueOrDefault(hero.index)
            : Owned.listMainHeroesDB.GetValueOrDefault(hero.charID);

    /// <summary>Puts an item on a hero. Whoever wore it gets another for it.</summary>
    public static void Wear(CharacterModel hero, ItemModel item)
    {
        if (item.itemType > ItemType.Artifact || Row(hero) is not { } row)
            return;
        var old = Worn(hero, item.itemType);
        if (old == item)
            return;
        var next = InExchange(hero, item);
        var loser = TakeOff(item);
        row.EquipItem(item, old);
        if (next is not null)
            loser?.EquipItem(next, null);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>What the item's wearer gets when this hero takes it: his old one or, when he can't carry that, the best free one.</summary>
    public static ItemModel? InExchange(CharacterModel hero, ItemModel item) =>
        Wearer(item) is not { } loser ? null
        : Worn(hero, item.itemType) is { } old && Fits(old, loser) ? old
        : Best(loser, Free(loser, item.itemType));

    /// <summary>No hero gives his weapon away when nothing is left that he can carry.</summary>
    public static bool CanTake(CharacterModel hero, ItemModel item) =>
        item.itemType != ItemType.Weapon
        || Wearer(item) is not { isSupport: false }
        || InExchange(hero, item) is not null;

    /// <summary>Leaves the item's place empty and returns the row of who wore it.</summary>
    internal static IHeroRow? TakeOff(ItemModel item)
    {
        var wearer = Owned.WearerOf(item);
        wearer?.EquipItem(null, item);
        return wearer;
    }

    /// <summary>The hero or ally who carries it.</summary>
    public static CharacterModel? Wearer(ItemModel item) => Owned.WearerOf(item)?.Hero;

    /// <summary>Heroes, and allies in the castle, who could carry it; first who has the weakest in its place.</summary>
    public static List<CharacterModel> Takers(ItemModel item)
    {
        var wearer = Wearer(item);
        return
        [
            .. Squad
                .Heroes.Concat(AllyLineUp.Standing.Values)
                .Where(hero => hero != wearer && Fits(item, hero) && CanTake(hero, item))
                .OrderBy(hero => Worn(hero, item.itemType)?.GetItemCP() ?? -1),
        ];
    }

    /// <summary>No hero fights without a weapon; anything else can be put back into the bag.</summary>
    public static bool CanLayDown(ItemModel item) =>
        item.itemType is ItemType.Armor or ItemType.Artifact
        || item.itemType == ItemType.Weapon && Wearer(item) is { isSupport: true };

    public static void LayDown(ItemModel item)
    {
        if (!CanLayDown(item))
            return;
        TakeOff(item);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>The strongest free item that fits the hero and beats the one in the slot.</summary>
    public static ItemModel? Better(CharacterModel hero, ItemType slot) =>
        Strongest(hero, slot) is { } best && best != Worn(hero, slot) ? best : null;

    /// <summary>Of the one in the slot and the free ones, as they are today.</summary>
    internal static ItemModel? Strongest(CharacterModel hero, ItemType slot, ItemModel? except = null) =>
        Best(hero, Free(hero, slot).Prepend(Worn(hero, slot)).OfType<ItemModel>().Where(item => item != except));

    /// <summary>With which of them he is strongest; of equal ones the first.</summary>
    static ItemModel? Best(CharacterModel hero, IEnumerable<ItemModel> items) =>
        items.MaxBy(item => CombatPower.With(hero, item));

    /// <summary>One of each kind: a bag is full of copies, and each try costs time.</summary>
    internal static IEnumerable<ItemModel> Free(CharacterModel hero, ItemType slot) =>
        Owned
            .TypeList(slot)
            .listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Fits(item, hero))
            .DistinctBy(static item => (item.itemID, item.level, item.evolutionLevel));

    /// <summary>An item's most important values, and who can carry it.</summary>
    public static string Summary(ItemModel item) => $"{ItemSheet.Summary(item)}\n{Carriers(item)}";

    /// <summary>Says who of the player's heroes can carry an item, or whose kind it is made for.</summary>
    public static string Carriers(ItemModel item)
    {
        if (item.characterType == CharacterType.All)
            return Texts.Of("item_for_all");
        string[] names =
        [
            .. Owned
                .listMainHeroesDB.Keys.Select(Owned.GetMainHeroWithId)
                .OfType<CharacterModel>()
                .Where(hero => Fits(item, hero))
                .Select(static hero => Texts.Of(hero.name)),
        ];
        return names.Length > 0
            ? Texts.Of("item_for", string.Join(Texts.Of("item_and"), names))
            : Texts.Of("item_for_kind", Texts.Of(item.characterType.ToString()));
    }

    /// <summary>Somebody on the player's side could carry it.</summary>
    public static bool IsOfUse(ItemModel item) =>
        Squad.Heroes.Concat(Owned.listSupportCharacter.listCharacters).Any(hero => Fits(item, hero));

    public static bool Fits(ItemModel item, CharacterModel hero) =>
        item.characterType == CharacterType.All || item.characterType == hero.characterTypes;
}
