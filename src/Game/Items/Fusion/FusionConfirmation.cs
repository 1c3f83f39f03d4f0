namespace Tolvane.QV.Items;

/// <summary>
/// Asks for confirmation before a fusion in which levels are lost. If several of the items have been upgraded, only the
/// highest level is kept.
/// </summary>
static class FusionConfirmation
{
    /// <summary>Starts a fusion, after a confirmation if levels would be lost.</summary>
    /// <param name="evolution">The evolution that the item will have.</param>
    /// <param name="fuse">Called to carry out the fusion.</param>
    public static void Ask(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies, Action fuse)
    {
        if (copies.Append(item).Count(static copy => copy.level > 1) < 2)
            fuse();
        else
            LossConfirmation.Ask(
                "item_fusion_ask",
                "item_fusion",
                ItemSorting.Sort(ItemSortType.LEVEL, copies).Select(WeaponUICell.CreateForConfirmation),
                [WeaponUICell.CreateForConfirmation(ItemFusion.PreviewEvolve(item, evolution, copies))],
                fuse
            );
    }
}
