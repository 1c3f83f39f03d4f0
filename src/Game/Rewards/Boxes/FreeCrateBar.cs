namespace Tolvane.QV.Rewards;

/// <summary>Every few openings bring a free crate; after the last one the bar begins anew.</summary>
public sealed class FreeCrateBar : Widget
{
    const int Step = 5;
    /// <summary>The boxes that the crates are.</summary>
    static readonly int[] crates = [1, 1, 5, 3];

    readonly ProgressBar bar = new() { Anchor = new(0.5f, 0.42f) };
    readonly Crate[] listTreasuaFree;

    public FreeCrateBar()
    {
        listTreasuaFree = [.. crates.Select((box, i) => new Crate(LootBoxManager.GetInstance().GetTreaSureModelWithID(box)!, (i + 1) * Step)
        {
            Anchor = new((i + 1f) / crates.Length, 0.5f), Pivot = new(0.5f), Clicked = () => OpenFreeCrate(i + 1),
        })];
        var steps = new Widget { Grow = 1, Height = 116, Margin = new(0, 0, 24, 0), Children = [bar, .. listTreasuaFree] };
        Add(new Panel { Padding = new(32, 16, 32, 24), Children = [new Row { Gap = 24, Children = [new Label("boxes_free", Style.Body), steps] }] });
    }

    static TreasureSaveData Counts => DevuriSaveGameManager.instance.treasureSaveData;
    static bool Ready(int number) => Counts.progressOpen >= number * Step && Counts.freeTreasureOpen == (number - 1) * Step;

    public void UpdateFreeCrate()
    {
        bar.Value = (float)Counts.progressOpen / (crates.Length * Step);
        for (var i = 0; i < crates.Length; i++) listTreasuaFree[i].Show(Ready(i + 1), Counts.freeTreasureOpen >= (i + 1) * Step);
    }

    public void OpenFreeCrate(int number)
    {
        if (!Ready(number)) return;
        var last = number == crates.Length;
        Counts.SetFreeTreasureOpen(last ? 0 : number * Step);
        if (last) Counts.SetProgressOpen(0);
        BoxOpening.Give(listTreasuaFree[number - 1].Box, 1);
    }

    sealed class Crate : Pressable
    {
        public readonly TreaSureModel Box;
        readonly Tick iconClaim = new(20) { Anchor = new(1, 0.7f) };

        public Crate(TreaSureModel box, int opens)
        {
            Box = box;
            (Width, Height) = (96, 116);
            Add(new Image(box.Picture, 92) { Anchor = new(0.5f, 0), Solid = false });
            Add(new Label(Numbers.Of(opens), Style.Value with { Size = 28 }) { Literal = true, Anchor = new(0.5f, 1) });
            Add(iconClaim);
        }

        public void Show(bool ready, bool claimed) => (Interactable, News, iconClaim.Active) = (ready, ready ? "!" : "", claimed);
    }
}
