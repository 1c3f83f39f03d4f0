namespace Tolvane.QV.Items;

/// <summary>
/// Asks for confirmation before a fusion in which levels are lost. If several of the items have been upgraded, only the
/// highest level is kept.
/// </summary>
static class FusionConfirmation
{
    /// <summary>
    /// Asks the player to confirm a fusion that uses up the given copies, then calls <paramref name="onConfirmed"/>. If
    /// no levels would be lost, calls <paramref name="onConfirmed"/> without asking. <paramref name="evolution"/> is
    /// the new evolution of the item.
    /// </summary>
    public static void Ask(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies, Action onConfirmed)
    {
        if (copies.Append(item).Count(static copy => copy.level > 1) < 2)
            onConfirmed();
        else
            LossConfirmation.Ask(
                "item_fusion_ask",
                "item_fusion",
                ItemSorting.Sort(ItemSortType.LEVEL, copies).Select(WeaponUICell.CreateForConfirmation),
                [WeaponUICell.CreateForConfirmation(ItemFusion.PreviewEvolution(item, evolution, copies))],
                onConfirmed
            );
    }
}
