namespace Tolvane.QV.Rewards;

/// <summary>The tax of all cities together, twice as much as each pays for nothing.</summary>
public sealed class TotalTaxUI : BasePopup
{
    const int Gems = 50;
    const float ButtonTall = 128;
    const double Minute = 60;

    readonly TaxRows totals = new();
    readonly Column ways = new() { Gap = 16, Across = null };
    readonly Label empty = new("city_tax_empty", Style.Body);

    static CityTaxManager Taxes => CityTaxManager.GetInstance();
    static IReadOnlyList<CityTaxModel> Cities => Taxes.Open;
    /// <summary>Something can be taken.</summary>
    public static bool Waits => Cities.Any(static city => Taxes.GetMinutes(Taxes.GetCityTaxSaveModel(city.id)) > 0);

    protected override Widget Build()
    {
        var words = $"×{CityTaxManager.Double}  {Texts.Of("city_tax_take_all")}";
        if (Player.IsVip) ways.Add(new PrimaryButton(words) { Clicked = Claim });
        else
        {
            var pay = new MoneyButton(Gems, word: words) { Grow = 1, Height = ButtonTall, Clicked = ClaimTotalTaxByCash };
            var watch = new VideoButton(AdsSource.City_Tax, words) { Grow = 1, Height = ButtonTall, Watched = Claim };
            ways.Add(new Row { Gap = Style.Gap, Children = [pay, watch] });
        }
        if (MainController.SellPack?.Invoke(CityTaxManager.AllPack, $"×{CityTaxManager.Bought}  {{0}}") is { } buy)
        {
            (buy.Height, buy.Clicked) = (ButtonTall, (() => Taxes.Want(Cities)) + buy.Clicked);
            ways.Add(buy);
            ways.Add(new Label("city_tax_sold", Style.Soft) { Values = [MPHelper.FormatGameMoney(CityTaxManager.LeastCoins(CityTaxManager.AllPack))] });
        }
        return new PopupFrame("city_tax_all", Close) { Body = new Column { Gap = Style.Gap, Across = null, Children = [new Well { Children = [totals] }, empty, ways] } };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += CheckTotalTax;
        Until(() => PlayerEvents.Instance.MoneyChanged -= CheckTotalTax);
    }
    protected override void OnEnable() => Run(Count());
    IEnumerator<Wait> Count()
    {
        while (true)
        {
            CheckTotalTax();
            yield return Wait.Real(Minute);
        }
    }

    void CheckTotalTax()
    {
        totals.Show(Taxes.Owed(Cities));
        (ways.Active, empty.Active) = (Waits, !Waits);
    }

    void ClaimTotalTaxByCash() => GemQuestion.Spend("city_tax_all", Gems, CurrencySpendSource.TotalCityTax, Claim);

    void Claim()
    {
        var given = Taxes.ClaimTax(CityTaxManager.Double, [.. Cities]);
        Close();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}
