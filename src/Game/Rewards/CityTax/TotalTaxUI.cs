namespace Tolvane.QV.Rewards;

/// <summary>The popup in which the player claims twice the tax of all cities at once, for a video or gems.</summary>
public sealed class TotalTaxUI : BasePopup
{
    const int GemPrice = 50;
    const int Columns = 6;
    const float MainButtonHeight = 148;
    const float OtherButtonHeight = 112;
    const float CityIconSize = 56;
    const float CellSize = 200;
    const float ArrivalSeconds = 0.4f;
    const double UpdateSeconds = 60;

    readonly RoundScene[] cities =
    [
        .. Cities.Select(static city => new RoundScene(StageId.GetCityPicture(city.id - 1), CityIconSize)),
    ];
    readonly Row totals = new() { Gap = 28 };
    readonly Column claimButtons = new() { Gap = 16, CrossAlign = null };
    readonly Label empty = new("city_tax_empty", Style.Body);

    static CityTaxManager Taxes => CityTaxManager.GetInstance();
    static IReadOnlyList<CityTaxModel> Cities => Taxes.PayingCities;

    /// <summary>Whether any city currently owes tax to the player.</summary>
    public static bool HasTax => Cities.Any(static city => Taxes.GetTaxMinutes(Taxes.GetCityTaxSaveModel(city.id)) > 0);

    protected override Widget Build()
    {
        var text = Texts.Localize("city_tax_take_all", CityTaxManager.DoubleFactor);
        if (Player.IsVip)
            claimButtons.Add(new PrimaryButton(text) { Height = MainButtonHeight, Clicked = () => Claim() });
        else
            claimButtons.Add(
                new VideoButton(AdsSource.City_Tax, text) { Height = MainButtonHeight, Watched = () => Claim() }
            );
        var others = claimButtons.Add(new Row { Gap = Style.DefaultGap });
        if (!Player.IsVip)
            others.Add(
                new MoneyButton(GemPrice, textKey: $"×{CityTaxManager.DoubleFactor}")
                {
                    Grow = 1,
                    Height = OtherButtonHeight,
                    Clicked = ClaimTotalTaxByCash,
                }
            );
        if (
            MainController.CreatePackButton?.Invoke(
                CityTaxManager.AllCitiesPack,
                $"×{CityTaxManager.PurchaseFactor}  {{0}}",
                static () => CityTaxManager.FormatCityIds(Cities)
            ) is
            { } buyButton
        )
        {
            buyButton.Height = OtherButtonHeight;
            buyButton.Grow = 1;
            others.Add(buyButton);
            claimButtons.Add(
                new Label("city_tax_sold", Style.Soft)
                {
                    Values = [MPHelper.FormatGameMoney(CityTaxManager.GetMinPackCoins(CityTaxManager.AllCitiesPack))],
                }
            );
        }
        return new PopupFrame("city_tax_all", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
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
                    claimButtons,
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += CheckTotalTax;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= CheckTotalTax);
    }

    protected override void OnEnable() => Run(UpdateTaxRegularly());

    IEnumerator<Wait> UpdateTaxRegularly()
    {
        CheckTotalTax();
        yield return Wait.RealSeconds(ArrivalSeconds);
        if (HasTax)
            PlayTaxAnimation();
        while (true)
        {
            yield return Wait.RealSeconds(UpdateSeconds);
            CheckTotalTax();
        }
    }

    /// <summary>Plays an animation in which currency icons fly from each city to the total amounts.</summary>
    void PlayTaxAnimation()
    {
        foreach (var city in cities)
        foreach (var cell in totals.ChildNodes.OfType<ItemCell>())
            if (cell.Icon is { } icon)
                FlyingIcons.Show(city, cell, icon, 1);
    }

    void CheckTotalTax()
    {
        // Keep the claimed tax on the page while it fades out.
        if (IsClosing)
            return;
        totals.DestroyChildrenNow();
        foreach (var cell in BonusItemUI.CreateCells(Taxes.GetTotalTax(Cities).Rewards, CellSize, showsNames: true))
            totals.Add(cell);
        claimButtons.Active = HasTax;
        empty.Active = !HasTax;
    }

    void ClaimTotalTaxByCash() =>
        PurchaseConfirmation.AskToSpendGems("city_tax_all", GemPrice, CurrencySpendSource.TotalCityTax, Claim);

    bool Claim()
    {
        var rewards = Taxes.ClaimTax(CityTaxManager.DoubleFactor, [.. Cities]);
        Close();
        MainController.GetInstance().ShowPopupRewards(rewards);
        return rewards.Count > 0;
    }
}
