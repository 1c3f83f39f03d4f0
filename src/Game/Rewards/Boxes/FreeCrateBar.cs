namespace Tolvane.QV.Rewards;

/// <summary>
/// A bar that counts the openings that the player has paid for. After every five, it offers a free crate, which is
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
                Children = [new Row { Gap = 24, Children = [new Label("boxes_free", Style.Body), steps] }],
            }
        );
    }

    static TreasureSaveData Counts => DevuriSaveGameManager.instance.treasureSaveData;

    /// <summary>
    /// The number of boxes that the player can open now without paying, including free crates and boxes with a key.
    /// </summary>
    public static int FreeOpenings =>
        FreeBoxes.ReadyCount + Enumerable.Range(1, boxIds.Length).Count(IsReady) + Counts.treasureKey.Values.Sum();

    /// <summary>Returns whether a crate can be opened. The crates must be opened in order.</summary>
    /// <param name="number">The number of the crate, from 1.</param>
    static bool IsReady(int number) =>
        Counts.progressOpen >= number * OpeningsPerCrate && Counts.freeTreasureOpen == (number - 1) * OpeningsPerCrate;

    public void UpdateFreeCrate() =>
        steps.Show(
            Counts.progressOpen,
            static i => IsReady(i + 1),
            static i => Counts.freeTreasureOpen >= (i + 1) * OpeningsPerCrate
        );

    /// <summary>Opens a free crate if it is ready.</summary>
    /// <param name="number">The number of the crate, from 1.</param>
    public void OpenFreeCrate(int number)
    {
        if (!IsReady(number))
            return;
        var isLast = number == crates.Length;
        Counts.SetFreeTreasureOpen(isLast ? 0 : number * OpeningsPerCrate);
        if (isLast)
            Counts.SetProgressOpen(0);
        BoxOpening.GivePrizes(crates[number - 1], 1);
    }
}
