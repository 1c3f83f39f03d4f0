namespace Tolvane.QV.Shop;

/// <summary>
/// A list row for a pack, with its main reward, other contents, remaining time and price. Tapping it shows all
/// contents.
/// </summary>
public sealed class IAPPackUI : Widget
{
    const float RowHeight = 292;
    const float WindowWidth = 330;
    const float CellSize = 101;
    const float PriceWidth = 236;
    const float TextWidth = 320;
    const int MaxCells = 3;

    /// <summary>Creates the row.</summary>
    /// <param name="onEnded">Called when the time of the offer is over.</param>
    public IAPPackUI(Offer offer, Action? onEnded = null)
    {
        var pack = offer.Pack;
        var name = new Label(pack.Title, Style.Large)
        {
            Align = 0,
            ShrinksToFit = true,
            Grow = 1,
        };
        var header = new Row { Gap = 16, Children = [name] };
        if (offer.End is not null)
            header.Add(
                new Row
                {
                    Gap = 6,
                    Children =
                    [
                        new Image(Icons.Time, 40) { BlocksTouches = false },
                        new CountDown(style: Style.Body) { SecondsLeft = offer.SecondsLeft, Ended = onEnded },
                    ],
                }
            );
        var details = new Column
        {
            Gap = 18,
            CrossAlign = null,
            Grow = 1,
            Children =
            [
                header,
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        .. CreateAdditionalRewardCells(pack),
                        new Widget { Grow = 1 },
                        new PackButton(pack.packID) { Width = PriceWidth, Height = 116 },
                    ],
                },
            ],
        };
        var window = new PackWindow(pack, RowHeight - 60, showsName: true) { Width = WindowWidth };
        if (pack.salePecent > 0)
            window.Add(
                new Badge(FormattableString.Invariant($"−{pack.salePecent}%"))
                {
                    Anchor = new(1, 0),
                    Margin = new(0, -24, -24, 0),
                    Radius = 30,
                }
            );
        Add(
            new Panel
            {
                Height = RowHeight,
                Padding = new(26, 26, 30, 34),
                Components =
                [
                    new Tap(() => MainController.GetInstance().ShowPopupIAPDetail(pack)) { ShowsHand = true },
                ],
                Children =
                [
                    new Row
                    {
                        Gap = 28,
                        CrossAlign = null,
                        Children = [window, details],
                    },
                ],
            }
        );
    }

    /// <summary>
    /// Creates a cell for each reward in a pack except the main one. If there isn't enough space for all, the last cell
    /// shows how many more there are, such as "+3".
    /// </summary>
    static IEnumerable<Widget> CreateAdditionalRewardCells(InAppModel pack)
    {
        var others = pack.Contents.Where(reward => reward != pack.MainReward).ToList();
        if (others.Count == 0)
            yield return new Label(pack.description, Style.Soft) { Width = TextWidth, Align = 0 };
        var cellCount = others.Count > MaxCells ? MaxCells - 1 : others.Count;
        foreach (var cell in BonusItemUI.CreateCells(others.Take(cellCount), CellSize))
            yield return cell;
        if (others.Count > cellCount)
            yield return new Label($"+{others.Count - cellCount}", Style.Large with { Color = Palette.SoftBrown })
            {
                Width = CellSize / 1.5f,
            };
    }
}
