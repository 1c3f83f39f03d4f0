namespace Tolvane.QV.Items;

/// <summary>Copies of an item make it evolve.</summary>
public static class ItemFusion
{
    /// <summary>How many copies of the first evolution one of this evolution stands for.</summary>
    public static int GetBaseCopies(int evolution) => (int)Math.Pow(3, evolution - 1);

    /// <summary>Free copies that are not further than the item, the best first.</summary>
    public static List<ItemModel> GetCopies(ItemModel item) =>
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

    /// <summary>Whether a copy fits to those in the slots: the item that evolves, then two like it that nobody carries.</summary>
    public static bool CanAdd(ItemModel?[] slots, ItemModel copy)
    {
        if (Array.Find(slots, static slot => slot != null) is not { } like)
            return true;
        return slots.Contains(null)
            && !slots.Contains(copy)
            && copy.itemID == like.itemID
            && copy.evolutionLevel == like.evolutionLevel
            && !copy.IsMaxEvolution
            && (slots[0] == null || !copy.IsEquipped);
    }

    /// <summary>What comes of it: the highest level of them all stays.</summary>
    public static ItemModel PreviewEvolve(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = item.Copy();
        evolved.level = copies.Append(item).Max(static copy => copy.level);
        evolved.evolutionLevel = Math.Min(evolution, item.evolutionList.Count);
        return evolved;
    }

    /// <summary>Uses the copies up.</summary>
    public static void Evolve(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = PreviewEvolve(item, evolution, copies);
        item.spared = copies.Append(item).MaxBy(static copy => copy.level)!.spared;
        item.level = evolved.level;
        item.evolutionLevel = evolved.evolutionLevel;
        ItemUpgrade.Save(item);
        foreach (var copy in copies)
            GameItemManager.GetInstance().RemoveItem(copy, 1);
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}

/// <summary>One of the two evolutions that quick fusion offers.</summary>
public sealed record FusionGoal(int Evolution, int BaseCopiesNeeded, float Progress)
{
    public bool CanFuse => Progress >= 1;
}

/// <summary>What the player's copies make of an item: the furthest evolution before the last that they pay for, and the one after it.</summary>
public sealed class FusionPlan
{
    readonly ItemModel item;

    public FusionPlan(ItemModel item)
    {
        this.item = item;
        Copies = ItemFusion.GetCopies(item);
        var own = ItemFusion.GetBaseCopies(item.evolutionLevel);
        var all = Copies.Sum(static copy => ItemFusion.GetBaseCopies(copy.evolutionLevel));
        var first = item.evolutionLevel;
        var last = item.evolutionList.Count;
        while (first + 1 < last && own + all >= ItemFusion.GetBaseCopies(first + 1))
            first++;
        first = Math.Max(first, item.evolutionLevel + 1);
        for (var goal = first; goal <= Math.Min(first + 1, last); goal++)
        {
            var need = ItemFusion.GetBaseCopies(goal) - own;
            Goals.Add(new(goal, need, Math.Min((float)all / need, 1)));
        }
    }

    public IReadOnlyList<ItemModel> Copies { get; }
    public List<FusionGoal> Goals { get; } = [];

    /// <summary>The copies that the goal uses up: from the best down, as far as their worth is needed.</summary>
    public List<ItemModel> Material(FusionGoal goal)
    {
        var worth = 0;
        return
        [
            .. Copies.TakeWhile(copy =>
                (worth += ItemFusion.GetBaseCopies(copy.evolutionLevel)) <= goal.BaseCopiesNeeded
            ),
        ];
    }

    public bool Fuse(FusionGoal goal)
    {
        if (!goal.CanFuse || !Goals.Contains(goal))
            return false;
        ItemFusion.Evolve(item, goal.Evolution, Material(goal));
        return true;
    }
}
