namespace Tolvane.QV.Rewards;

/// <summary>Every few openings bring a free crate; after the last one the bar begins anew.</summary>
public sealed class FreeCrateBar : Widget
{
    const int OpeningsPerCrate = 5;

    /// <summary>The boxes that the crates are.</summary>
    static readonly int[] boxes = [1, 1, 5, 3];
    readonly TreaSureModel[] crates =
    [
        .. boxes.Select(static box => LootBoxManager.GetInstance().GetTreaSureModelWithID(box)!),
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

    /// <summary>Boxes that open without paying: free ones, crates, and those for which a key is held.</summary>
    public static int FreeOpenings =>
        FreeBoxes.Ready + Enumerable.Range(1, boxes.Length).Count(Ready) + Counts.treasureKey.Values.Sum();

    /// <summary>They are taken in turn.</summary>
    static bool Ready(int number) =>
        Counts.progressOpen >= number * OpeningsPerCrate && Counts.freeTreasureOpen == (number - 1) * OpeningsPerCrate;

    public void UpdateFreeCrate() =>
        steps.Show(
            Counts.progressOpen,
            static i => Ready(i + 1),
            static i => Counts.freeTreasureOpen >= (i + 1) * OpeningsPerCrate
        );

    public void OpenFreeCrate(int number)
    {
        if (!Ready(number))
            return;
        var last = number == crates.Length;
        Counts.SetFreeTreasureOpen(last ? 0 : number * OpeningsPerCrate);
        if (last)
            Counts.SetProgressOpen(0);
        BoxOpening.GivePrizes(crates[number - 1], 1);
    }
}
