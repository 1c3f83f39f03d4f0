namespace Tolvane.QV.Items;

/// <summary>Of several items that were raised only the highest level stays, so nobody fuses them unasked.</summary>
static class FusionConfirmation
{
    /// <param name="fuse">Is called at once where no level gets lost.</param>
    public static void Ask(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies, Action fuse)
    {
        if (copies.Append(item).Count(static one => one.level > 1) < 2)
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
