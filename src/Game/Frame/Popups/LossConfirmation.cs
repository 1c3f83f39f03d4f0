namespace Tolvane.QV.Frame;

/// <summary>
/// Asks the player before something valuable is given up. Use it for everything that has levels or stars or was paid
/// for.
/// </summary>
public static class LossConfirmation
{
    /// <summary>The size of the cells that show items and money.</summary>
    public const float CellSize = 140;
    const int MaxShown = 4;

    /// <summary>
    /// Asks the player to confirm an action, and shows what the player loses and receives.
    /// <paramref name="onConfirmed"/> is called if the player presses the button whose localisation key is
    /// <paramref name="confirmKey"/>.
    /// </summary>
    /// <param name="losses">
    /// The things that the player loses. Only the first four are shown, with the number of the others.
    /// </param>
    /// <param name="gains">The things that the player receives in return. Can be empty.</param>
    /// <param name="gainDetails">A widget about the gains, such as the perk that has increased them, or null.</param>
    public static void Ask(
        string question,
        string confirmKey,
        IEnumerable<ItemCell> losses,
        IEnumerable<ItemCell> gains,
        Action onConfirmed,
        Widget? gainDetails = null
    )
    {
        var ask = MainController.GetInstance().ShowPopupConfirm("", question, confirmKey, onConfirmed, null, "cancel");
        ask.Kind = ButtonKind.Danger;
        ask.Subject = new Column
        {
            Gap = 20,
            CrossAlign = null,
            Width = 792,
            Children =
            [
                CreateGroup("loss_goes", losses),
                CreateGroup("loss_comes", gains),
                .. gainDetails is null ? [] : (Node[])[gainDetails],
            ],
        };
    }

    /// <summary>Returns a cell with the icon and the amount of each price.</summary>
    public static IEnumerable<ItemCell> CreateMoneyCells(IEnumerable<Price> prices) =>
        prices.Select(static price => new ItemCell(price.Icon, CellSize) { Amount = price.Amount });

    /// <summary>Returns a cell with an amount of a currency, or an empty list if the amount is 0.</summary>
    public static IEnumerable<ItemCell> CreateMoneyCells(Icon currency, double amount) =>
        amount > 0 ? CreateMoneyCells([new(currency, MPHelper.FormatGameMoney(amount))]) : [];

    static GroupBox CreateGroup(string title, IEnumerable<ItemCell> cells)
    {
        ItemCell[] all = [.. cells];
        var others = new Label($"+{all.Length - MaxShown}", Style.Large)
        {
            IsLiteral = true,
            Active = all.Length > MaxShown,
        };
        return new()
        {
            Active = all.Length > 0,
            Children =
            [
                new Column
                {
                    Gap = 14,
                    Children =
                    [
                        new Label(title, Style.Soft),
                        new Row
                        {
                            Gap = 22,
                            Children =
                            [
                                new Row
                                {
                                    Gap = 30,
                                    CrossAlign = 0,
                                    Children = [.. all.Take(MaxShown)],
                                },
                                others,
                            ],
                        },
                    ],
                },
            ],
        };
    }
}
