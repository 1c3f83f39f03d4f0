namespace Tolvane.QV.Rewards;

/// <summary>Three sets of gear, of which the player takes one. Who closes it can choose later.</summary>
public sealed class RareSetUI : BasePopup
{
    const float Cell = 132;

    /// <summary>Gets the place of the set.</summary>
    public Action<int> Chosen { get; set; } = static _ => { };

    protected override Widget Build() => new PopupFrame("rare_set", Close)
    {
        Body = new Column { Gap = 18, Across = null, Children = [new Label("select_set", Style.Body), .. Enumerable.Range(0, GreatWeek.Sets).Select(Set)] },
    };

    Well Set(int set) => new()
    {
        Padding = new(20, 16),
        Children = [new Row { Gap = 16, Children = [.. BonusItemUI.Cells(GreatWeek.Gifts(GreatWeek.SetDay, set), Cell), new Widget { Grow = 1 }, new PrimaryButton("claim") { Width = 190, Height = 104, Clicked = () => Take(set) }] }],
    };

    void Take(int set)
    {
        Close();
        Chosen(set);
    }
}
