namespace Tolvane.QV.Rewards;

/// <summary>The popup in which the player chooses one of several gear sets. Closing it postpones the choice.</summary>
public sealed class RareSetUI : BasePopup
{
    readonly GearSetCard[] cards =
    [
        .. Enumerable
            .Range(0, GreatWeek.SetCount)
            .Select(static setIndex => new GearSetCard(GreatWeek.GetGifts(GreatWeek.SetDay, setIndex))),
    ];
    readonly PrimaryButton btnTake = new("take_set") { Width = 440, IgnoresEnter = true };
    int selectedSet;

    public RareSetUI()
    {
        btnTake.Clicked = Confirm;
        foreach (var (setIndex, card) in cards.Index())
            card.Clicked = () => Choose(setIndex);
        Choose(GreatWeek.RecommendedSetIndex);
    }

    /// <summary>
    /// Called when the player has confirmed the choice of a gear set. The argument is the index of the set.
    /// </summary>
    public Action<int> GearSetChosen { get; set; } = static _ => { };

    protected override Widget Build() =>
        new PopupFrame("rare_set", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                Children =
                [
                    new Label("select_set", Style.Body),
                    new Row
                    {
                        Gap = 20,
                        HasEqualTextSizes = true,
                        Children = [.. cards],
                    },
                ],
            },
            Buttons = [btnTake],
        };

    void Choose(int setIndex)
    {
        selectedSet = setIndex;
        for (var i = 0; i < cards.Length; i++)
            cards[i].IsSelected = i == setIndex;
    }

    void Confirm()
    {
        Close();
        GearSetChosen(selectedSet);
    }
}
