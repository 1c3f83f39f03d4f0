namespace Tolvane.QV.Items;

/// <summary>
/// Evolves items by using up copies of them. An evolution is displayed as stars and raises the maximum level.
/// </summary>
public static class ItemFusion
{
    /// <summary>
    /// Returns how many base copies must be fused to get an item with the given evolution. A base copy has evolution 1.
    /// </summary>
    public static int GetBaseCopyCount(int evolution) => (int)Math.Pow(3, evolution - 1);

    /// <summary>
    /// Returns the player's other copies of an item that can be used up to evolve it, best ones first. Excludes
    /// equipped copies and copies with a higher evolution.
    /// </summary>
    public static List<ItemModel> GetUsableCopies(ItemModel item) =>
        [
            .. Owned
                .GetItemsOfType(item.itemType)
                .listItemModel.Where(copy =>
                    copy != item
                    && copy.itemID == item.itemID
                    && copy.numb > 0
                    && copy.evolutionLevel <= item.evolutionLevel
                    && !copy.IsEquipped
                )
                .OrderByDescending(static copy => copy.evolutionLevel)
                .ThenByDescending(static copy => copy.level),
        ];

    /// <summary>Returns whether the player has enough copies of an item for its next evolution.</summary>
    public static bool CanEvolve(ItemModel item) => new FusionPlan(item).Goals is [{ CanFuse: true }, ..];

    /// <summary>
    /// Returns whether the game should suggest a fusion for an item. It must be equipped in the squad. Better equipment
    /// comes first, because the fusion could use up a copy that another hero should take.
    /// </summary>
    public static bool ShouldEvolve(ItemModel item) =>
        item.IsEquipped
        && HeroEquipment.FindWearer(item) is { } wearer
        && Squad.Members.Contains(wearer)
        && CanEvolve(item)
        && !Squad.Members.Any(hero => HeroEquipment.SuggestItem(hero, item.itemType) is not null);

    /// <summary>
    /// Returns whether an item can be added to a fusion. All selected items must be copies with the same evolution, and
    /// only the first may be equipped. Empty slots in <paramref name="selectedItems"/> are null.
    /// </summary>
    public static bool CanAdd(ItemModel?[] selectedItems, ItemModel item)
    {
        if (Array.Find(selectedItems, static slot => slot != null) is not { } selected)
            return true;
        return selectedItems.Contains(null)
            && !selectedItems.Contains(item)
            && item.itemID == selected.itemID
            && item.evolutionLevel == selected.evolutionLevel
            && !item.IsMaxEvolution
            && (selectedItems[0] == null || !item.IsEquipped);
    }

    /// <summary>
    /// Returns the item as it would be after a fusion that uses up the given copies to reach the given evolution. The
    /// original item doesn't change.
    /// </summary>
    public static ItemModel PreviewEvolution(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = item.Copy();
        evolved.level = copies.Append(item).Max(static copy => copy.level);
        evolved.evolutionLevel = Math.Min(evolution, item.evolutionList.Count);
        return evolved;
    }

    /// <summary>
    /// Raises an item to the given evolution, removes the given copies from the player's items, and saves the change.
    /// The item gets the highest level of all items involved.
    /// </summary>
    public static void Evolve(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = PreviewEvolution(item, evolution, copies);
        item.spared = copies.Append(item).MaxBy(static copy => copy.level)!.spared;
        item.level = evolved.level;
        item.evolutionLevel = evolved.evolutionLevel;
        ItemUpgrade.Save(item);
        GameItemManager.GetInstance().RemoveItems(copies);
    }
}

/// <summary>An evolution that quick fusion offers.</summary>
/// <param name="Evolution">The number of the evolution.</param>
/// <param name="BaseCopiesNeeded">The price in copies with evolution 1.</param>
/// <param name="Progress">The fraction of the price that the player's copies cover, from 0 to 1.</param>
public sealed record FusionGoal(int Evolution, int BaseCopiesNeeded, float Progress)
{
    public bool CanFuse => Progress >= 1;
}

/// <summary>
/// The evolutions that quick fusion offers for an item, at most two. They include the highest one that the player's
/// copies pay for. If the copies pay for none, the first is the item's next evolution.
/// </summary>
public sealed class FusionPlan
{
    readonly ItemModel item;

    public FusionPlan(ItemModel item)
    {
        this.item = item;
        UsableCopies = ItemFusion.GetUsableCopies(item);
        var itemValue = ItemFusion.GetBaseCopyCount(item.evolutionLevel);
        var copyValue = UsableCopies.Sum(static copy => ItemFusion.GetBaseCopyCount(copy.evolutionLevel));
        var first = item.evolutionLevel;
        var last = item.evolutionList.Count;
        while (first + 1 < last && itemValue + copyValue >= ItemFusion.GetBaseCopyCount(first + 1))
            first++;
        first = Math.Max(first, item.evolutionLevel + 1);
        for (var goal = first; goal <= Math.Min(first + 1, last); goal++)
        {
            var needed = ItemFusion.GetBaseCopyCount(goal) - itemValue;
            Goals.Add(new(goal, needed, Math.Min((float)copyValue / needed, 1)));
        }
    }

    /// <summary>The player's other copies of the item that can be used up to evolve it, best ones first.</summary>
    public IReadOnlyList<ItemModel> UsableCopies { get; }
    public List<FusionGoal> Goals { get; } = [];

    /// <summary>Returns the copies of the item that must be used up to reach an evolution, best ones first.</summary>
    public List<ItemModel> GetUsedCopies(FusionGoal goal)
    {
        var usedValue = 0;
        return
        [
            .. UsableCopies.TakeWhile(copy =>
                (usedValue += ItemFusion.GetBaseCopyCount(copy.evolutionLevel)) <= goal.BaseCopiesNeeded
            ),
        ];
    }

    /// <summary>
    /// Evolves the item to one of the <see cref="Goals"/> by using up copies of it. If the player has too few copies,
    /// changes nothing and returns false.
    /// </summary>
    public bool Fuse(FusionGoal goal)
    {
        if (!goal.CanFuse || !Goals.Contains(goal))
            return false;
        ItemFusion.Evolve(item, goal.Evolution, GetUsedCopies(goal));
        return true;
    }
}
