namespace Tolvane.QV.Frame;

/// <summary>Nothing that has levels or stars, or was paid for, ends by one tap: the player sees what goes and what comes back for it, and is asked.</summary>
public static class LossConfirmation
{
    /// <summary>How large things are shown.</summary>
    public const float CellSize = 140;
    const int MaxShown = 4;

    /// <param name="yes">The word on the button.</param>
    /// <param name="goes">The first of many are shown, and how many others there are.</param>
    /// <param name="comes">Nothing where all is lost.</param>
    public static void Ask(
        string question,
        string yes,
        IEnumerable<ItemCell> goes,
        IEnumerable<ItemCell> comes,
        Action then
    )
    {
        var ask = MainController.GetInstance().ShowPopupConfirm("", question, yes, then, null, "cancel");
        ask.Kind = ButtonKind.Danger;
        ask.Subject = new Column
        {
            Gap = 20,
            CrossAlign = null,
            Width = 792,
            Children = [Line("loss_goes", goes), Line("loss_comes", comes)],
        };
    }

    /// <summary>Money that comes or goes.</summary>
    public static IEnumerable<ItemCell> CreateMoneyCells(IEnumerable<Price> sums) =>
        sums.Select(static sum => new ItemCell(sum.Icon, CellSize) { Amount = sum.Amount });

    public static IEnumerable<ItemCell> CreateMoneyCells(Icon currency, double amount) =>
        amount > 0 ? CreateMoneyCells([new(currency, MPHelper.FormatGameMoney(amount))]) : [];

    static GroupBox Line(string title, IEnumerable<ItemCell> cells)
    {
        ItemCell[] all = [.. cells];
        var others = new Label($"+{all.Length - MaxShown}", Style.Large)
        {
            Literal = true,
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
