namespace Tolvane.QV.Rewards;

/// <summary>
/// A bar that counts the boxes opened for a price or with a key. After every five, it offers a free crate, which is
/// another box at no cost. After the last crate, it starts again from 0.
/// </summary>
public sealed class FreeCrateBar : Widget
{
    const int OpeningsPerCrate = 5;

    /// <summary>The IDs of the boxes that are given as free crates, in order.</summary>
    static readonly int[] boxIds = [1, 1, 5, 3];
    readonly TreaSureModel[] crates =
    [
        .. boxIds.Select(static box => LootBoxManager.GetInstance().GetTreaSureModelWithID(box)!),
    ];
    readonly MilestoneBar steps;

    public FreeCrateBar()
    {
        steps = new(
            crates.Select(static (crate, i) => ((i + 1) * OpeningsPerCrate, (Icon)crate.Picture)),
            i => OpenFreeCrate(i + 1)
        )
        {
            Grow = 1,
            Margin = new(0, 0, 24, 0),
        };
        Add(
            new Panel
            {
                Padding = new(32, 16, 32, 24),
                Components = [new Tooltip(static () => ("boxes_free", "boxes_free_des"))],
                Children = [new Row { Gap = 24, Children = [new Label("boxes_free", Style.Body), steps] }],
            }
        );
    }

    static TreasureSaveData Counts => DevuriSaveGameManager.instance.treasureSaveData;

    /// <summary>
    /// The number of boxes that the player can open now without paying, including free crates and boxes for which the
    /// player has a key.
    /// </summary>
    public static int FreeOpenings =>
        FreeBoxes.OpenableCount + Enumerable.Range(1, boxIds.Length).Count(CanOpen) + Counts.treasureKey.Values.Sum();

    /// <summary>
    /// Returns whether the player can open a free crate now. The crates must be opened in order, and
    /// <paramref name="crateNumber"/> starts at 1.
    /// </summary>
    static bool CanOpen(int crateNumber) =>
        Counts.progressOpen >= crateNumber * OpeningsPerCrate
        && Counts.freeTreasureOpen == (crateNumber - 1) * OpeningsPerCrate;

    public void UpdateFreeCrate() =>
        steps.Show(
            Counts.progressOpen,
            static i => CanOpen(i + 1),
            static i => Counts.freeTreasureOpen >= (i + 1) * OpeningsPerCrate
        );

    /// <summary>Opens a free crate and shows its prize. Does nothing if the crate isn't ready.</summary>
    /// <param name="crateNumber">The number of the crate, from 1.</param>
    public void OpenFreeCrate(int crateNumber)
    {
        if (!CanOpen(crateNumber))
            return;
        var isLast = crateNumber == crates.Length;
        Counts.SetFreeTreasureOpen(isLast ? 0 : crateNumber * OpeningsPerCrate);
        if (isLast)
            Counts.SetProgressOpen(0);
        BoxOpening.GivePrizes(crates[crateNumber - 1], 1);
    }
}
