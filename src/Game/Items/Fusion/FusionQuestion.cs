namespace Tolvane.QV.Items;

/// <summary>Of several items that were raised only the highest level stays, so nobody fuses them unasked.</summary>
static class FusionQuestion
{
    /// <param name="fuse">Is called at once where no level gets lost.</param>
    public static void Ask(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies, Action fuse)
    {
        if (copies.Append(item).Count(static one => one.level > 1) < 2)
            fuse();
        else
            LossQuestion.Ask(
                "item_fusion_ask",
                "item_fusion",
                ItemSorting.By(ItemSortType.LEVEL, copies).Select(WeaponUICell.Asked),
                [WeaponUICell.Asked(ItemFusion.Evolved(item, evolution, copies))],
                fuse
            );
    }
}
