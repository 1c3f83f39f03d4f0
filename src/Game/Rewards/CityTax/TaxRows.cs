namespace Tolvane.QV.Rewards;

/// <summary>The tax that a city owes in three currencies, with the amounts per minute.</summary>
sealed class TaxRows : Widget
{
    static readonly Icon[] icons = [Icons.Coins, Icons.Scrap, Icons.Research];
    readonly Label[] amounts =
    [
        .. icons.Select(static _ => new Label("", Style.Title with { Color = Palette.TitleGold, Size = 52 })
        {
            IsLiteral = true,
            Align = 0,
            Grow = 1,
        }),
    ];
    readonly Label[] rates = [.. icons.Select(static _ => new Label("city_tax_rate", Style.Soft))];

    public TaxRows() =>
        Add(
            new Column
            {
                Gap = 2,
                CrossAlign = null,
                Children =
                [
                    .. icons.Select(
                        (icon, i) =>
                            new Row
                            {
                                Gap = 18,
                                Children = [new Image(icon, 66) { BlocksTouches = false }, amounts[i], rates[i]],
                            }
                    ),
                ],
            }
        );

    /// <summary>Shows the tax that a city owes and the amounts that it pays per minute.</summary>
    /// <param name="percent">The tax in percent of its normal amount, including bonuses.</param>
    public void Show(CityTax tax, CityTaxModel city, float percent)
    {
        var taxPerMinute = CityTaxManager.GetTaxPerMinute(city);
        double[] totals = [tax.Coins, tax.Scrap, tax.Research];
        double[] amountsPerMinute = [taxPerMinute.Coins, taxPerMinute.Scrap, taxPerMinute.Research];
        for (var i = 0; i < icons.Length; i++)
        {
            amounts[i].Text = "+" + MPHelper.FormatGameMoney(Math.Floor(totals[i]));
            rates[i].Values = [MPHelper.FormatNumber(amountsPerMinute[i] * Math.Max(100, percent) / 100)];
        }
    }
}
