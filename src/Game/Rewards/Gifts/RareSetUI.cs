namespace Tolvane.QV.Rewards;

/// <summary>Three sets of gear, of which the player takes one. Who closes it can choose later.</summary>
public sealed class RareSetUI : BasePopup
{
    readonly GearSetCard[] cards =
    [
        .. Enumerable
            .Range(0, GreatWeek.Sets)
            .Select(static set => new GearSetCard(GreatWeek.Gifts(GreatWeek.SetDay, set))),
    ];
    readonly PrimaryButton btnTake = new("take_set") { Width = 440 };
    int chosen;

    public RareSetUI()
    {
        btnTake.Clicked = Take;
        foreach (var (set, card) in cards.Index())
            card.Clicked = () => Choose(set);
        Choose(GreatWeek.BestSet);
    }

    /// <summary>Gets the place of the set.</summary>
    public Action<int> Chosen { get; set; } = static _ => { };

    protected override Widget Build() =>
        new PopupFrame("rare_set", Close)
        {
            Body = new Column
            {
                Gap = Style.Gap,
                Children =
                [
                    new Label("select_set", Style.Body),
                    new Row
                    {
                        Gap = 20,
                        IsEven = true,
                        Children = [.. cards],
                    },
                ],
            },
            Buttons = [btnTake],
        };

    void Choose(int set)
    {
        chosen = set;
        for (var i = 0; i < cards.Length; i++)
            cards[i].Chosen = i == set;
    }

    void Take()
    {
        Close();
        Chosen(chosen);
    }
}
