namespace Tolvane.QV.Rewards;

/// <summary>The tax of all cities together, twice as much as each pays for nothing.</summary>
public sealed class TotalTaxUI : BasePopup
{
    const int Gems = 50;
    const int Columns = 6;
    const float Main = 148;
    const float Other = 112;
    const float City = 56;
    const float Cell = 200;
    const float Arrived = 0.4f;
    const double Minute = 60;

    readonly RoundPlace[] cities =
    [
        .. Cities.Select(static city => new RoundPlace(StagePlace.CityPicture(city.id - 1), City)),
    ];
    readonly Row totals = new() { Gap = 28 };
    readonly Column ways = new() { Gap = 16, Across = null };
    readonly Label empty = new("city_tax_empty", Style.Body);

    static CityTaxManager Taxes => CityTaxManager.GetInstance();
    static IReadOnlyList<CityTaxModel> Cities => Taxes.Open;

    /// <summary>Something can be taken.</summary>
    public static bool Waits => Cities.Any(static city => Taxes.GetMinutes(Taxes.GetCityTaxSaveModel(city.id)) > 0);

    protected override Widget Build()
    {
        var words = Texts.Of("city_tax_take_all", CityTaxManager.Double);
        if (Player.IsVip)
            ways.Add(new PrimaryButton(words) { Height = Main, Clicked = () => Claim() });
        else
            ways.Add(new VideoButton(AdsSource.City_Tax, words) { Height = Main, Watched = () => Claim() });
        var others = ways.Add(new Row { Gap = Style.Gap });
        if (!Player.IsVip)
            others.Add(
                new MoneyButton(Gems, word: $"×{CityTaxManager.Double}")
                {
                    Grow = 1,
                    Height = Other,
                    Clicked = ClaimTotalTaxByCash,
                }
            );
        if (
            MainController.SellPack?.Invoke(
                CityTaxManager.AllPack,
                $"×{CityTaxManager.Bought}  {{0}}",
                static () => CityTaxManager.Name(Cities)
            ) is
            { } buy
        )
        {
            buy.Height = Other;
            buy.Grow = 1;
            others.Add(buy);
            ways.Add(
                new Label("city_tax_sold", Style.Soft)
                {
                    Values = [MPHelper.FormatGameMoney(CityTaxManager.LeastCoins(CityTaxManager.AllPack))],
                }
            );
        }
        return new PopupFrame("city_tax_all", Close)
        {
            Body = new Column
            {
                Gap = Style.Gap,
                Across = null,
                Children =
                [
                    new Grid
                    {
                        Columns = Math.Min(Columns, cities.Length),
                        Gap = 20,
                        Children = [.. cities],
                    },
                    totals,
                    new Label("city_tax_each", Style.Soft),
                    empty,
                    ways,
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += CheckTotalTax;
        Until(() => PlayerEvents.Instance.MoneyChanged -= CheckTotalTax);
    }

    protected override void OnEnable() => Run(Count());

    IEnumerator<Wait> Count()
    {
        CheckTotalTax();
        yield return Wait.Real(Arrived);
        if (Waits)
            Send();
        while (true)
        {
            yield return Wait.Real(Minute);
            CheckTotalTax();
        }
    }

    /// <summary>Each city sends something of everything.</summary>
    void Send()
    {
        foreach (var city in cities)
        foreach (var cell in totals.All.OfType<ItemCell>())
            if (cell.Sign is { } sign)
                Fly.From(city, cell, sign, 1);
    }

    void CheckTotalTax()
    {
        totals.DestroyChildrenNow();
        foreach (var cell in BonusItemUI.Cells(Taxes.Owed(Cities).Rewards, Cell, named: true))
            totals.Add(cell);
        ways.Active = Waits;
        empty.Active = !Waits;
    }

    void ClaimTotalTaxByCash() => GemQuestion.Spend("city_tax_all", Gems, CurrencySpendSource.TotalCityTax, Claim);

    bool Claim()
    {
        var given = Taxes.ClaimTax(CityTaxManager.Double, [.. Cities]);
        Close();
        MainController.GetInstance().ShowPopupRewards(given);
        return given.Count > 0;
    }
}
