namespace Tolvane.QV.Progression;

/// <summary>What main heroes wear, and how items pass from one to another.</summary>
public static class HeroItems
{
    public static ItemModel? Worn(CharacterModel hero, ItemType slot) =>
        Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row) ? Owned.GetItemModelWithCounter(Slot(row, slot))?._itemModel : null;

    static int Slot(MainHeroesDBModel row, ItemType slot) => slot switch { ItemType.Weapon => row.itemWeapon, ItemType.Armor => row.itemArmor, ItemType.Artifact => row.itemArtifact, _ => 0 };

    /// <summary>Puts an item on a hero. Whoever wore it until now gets the old one in exchange.</summary>
    public static void Wear(CharacterModel hero, ItemModel item)
    {
        if (item.itemType > ItemType.Artifact || !Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row)) return;
        var old = Worn(hero, item.itemType);
        if (old == item) return;
        var other = Owned.listMainHeroesDB.Values.FirstOrDefault(other => Slot(other, item.itemType) == item.counterID);
        var ally = Owned.listAllyHeroesDB.Values.FirstOrDefault(ally => item.counterID == ally.itemWeapon || item.counterID == ally.itemArmor || item.counterID == ally.itemArtifact);
        other?.EquipItem(old, item);
        ally?.EquipItem(old, item);
        if (old != null) Mark(old, other?.charID ?? ally?.charID ?? 0);
        row.EquipItem(item, old);
        Mark(item, hero.charID);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>Notes on the item who wears it; 0 is nobody.</summary>
    internal static void Mark(ItemModel item, int hero)
    {
        (item.heroQuipID, item.equip) = (hero, hero > 0 ? 1 : 0);
        if (!Owned.listAllItemsDB.TryGetValue(item.counterID, out var row)) return;
        row.equip = item.equip;
        PlayerManager.GetInstance().SaveItems(row);
    }

    /// <summary>The strongest free item that fits the hero and beats the one in the slot.</summary>
    public static ItemModel? Better(CharacterModel hero, ItemType slot)
    {
        var now = Worn(hero, slot)?.GetItemCP() ?? -1;
        return Owned.TypeList(slot).listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Fits(item, hero) && item.GetItemCP() > now).MaxBy(static item => item.itemCP);
    }
    internal static bool Fits(ItemModel item, CharacterModel hero) => item.characterType == CharacterType.All || item.characterType == hero.characterTypes;
}
