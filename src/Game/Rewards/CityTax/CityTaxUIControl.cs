namespace Tolvane.QV.Rewards;

/// <summary>The tax of one city after another: what it owes, and its gift of the day.</summary>
public sealed class CityTaxUIControl : BasePopup
{
    const float ViewTall = 350;
    const float Beside = 88;
    const float Cell = 112;
    const float ButtonTall = 140;
    const int Stages = StagePlace.StagesOfCity;
    const double HalfASecond = 0.5;

    readonly Widget view = new() { Height = ViewTall };
    readonly ArrowButton btnPrev;
    readonly ArrowButton btnNext;
    readonly Row stars = new() { Gap = 24 };
    readonly TaxRows amounts = new();
    readonly ProgressBar minutes = new() { Glides = false };
    readonly Row gift = new() { Gap = 14 };
    readonly Widget factors = new();
    readonly Widget button = new() { Height = ButtonTall, Anchor = new(0.5f, 0.5f) };

    /// <summary>Stands where the button will be: the first minute moves nothing under the player's finger.</summary>
    readonly Label lblRequest = new("", Style.Body) { Anchor = new(0.5f, 0.5f) };
    readonly Button btnAll = new("city_tax_all", "noto:classical-building") { Width = 360 };
    int curCity;
    int factor = 1;

    static CityTaxManager Taxes => CityTaxManager.GetInstance();
    static List<CityTaxModel> Cities => CityTaxManager.Design;
    CityTaxModel City => Cities[curCity];
    CityTaxDBModel Saved => Taxes.GetCityTaxSaveModel(City.id);
    static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    public CityTaxUIControl()
    {
        btnPrev = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-Beside, 0, 0, 0),
            Clicked = () => Turn(-1),
        };
        btnNext = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -Beside, 0),
            Clicked = () => Turn(1),
        };
        btnAll.Clicked = static () => MainController.GetInstance().ShowPopupTotalTax();
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.CityTax, static () => MainController.GetInstance().ShowPopupCityTax())
            {
                Ready = static () => Taxes.Open.Any(Full) ? Taxes.GetNumbNotifiDaily() + 1 : Taxes.GetNumbNotifiDaily(),
                Clock = static () =>
                    Texts.Of(
                        "city_tax_minutes",
                        Taxes.Open.Select(Minutes).DefaultIfEmpty().Max(),
                        CityTaxManager.LongestTax
                    ),
            }
        );

    static int Minutes(CityTaxModel city) => Taxes.GetMinutes(Taxes.GetCityTaxSaveModel(city.id));

    static bool GiftWaits(CityTaxModel city) => Taxes.GetCityTaxSaveModel(city.id) is { isUnlock: 1, dailyBonus: 1 };

    static bool Full(CityTaxModel city) => Minutes(city) == CityTaxManager.LongestTax;

    protected override Widget Build() =>
        new PopupFrame("city_tax_title", Close)
        {
            Body = new Column
            {
                Gap = 16,
                Across = null,
                Children =
                [
                    new Widget { Children = [view, btnPrev, btnNext] },
                    stars,
                    new Well
                    {
                        Padding = new(28, 14, 28, 18),
                        Children =
                        [
                            new Column
                            {
                                Gap = 8,
                                Across = null,
                                Children = [amounts, minutes],
                            },
                        ],
                    },
                    new Well
                    {
                        Padding = new(24, 14, 20, 14),
                        Children =
                        [
                            new Column
                            {
                                Gap = 8,
                                Across = null,
                                Children = [new Label("city_tax_gift", Style.Body with { Size = 30 }), gift],
                            },
                        ],
                    },
                    factors,
                    new Widget { Height = ButtonTall, Children = [lblRequest, button] },
                    btnAll,
                ],
            },
        };

    protected override void OnCreate()
    {
        // Where something waits, or else in the newest city.
        curCity = Taxes.Open.ToList().FindLastIndex(static city => GiftWaits(city) || Full(city)) is >= 0 and var marked
            ? marked
            : Math.Max(0, Taxes.Open.Count - 1);
        PlayerEvents.Instance.MoneyChanged += ReloadCityData;
        Until(() => PlayerEvents.Instance.MoneyChanged -= ReloadCityData);
    }

    protected override void OnEnable()
    {
        ReloadCityData();
        Run(Count());
    }

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            yield return Wait.Real(HalfASecond);
            ShowTax();
        }
    }

    void Turn(int way)
    {
        curCity = Math.Clamp(curCity + way, 0, Cities.Count - 1);
        factor = 1;
        ReloadCityData();
    }

    void ReloadCityData()
    {
        var row = Taxes.ReloadCityData(City);
        btnPrev.Active = curCity > 0;
        btnNext.Active = curCity < Math.Min(Cities.Count - 1, Taxes.Open.Count);
        btnAll.Active = Taxes.Open.Count > 1;
        view.DestroyChildrenNow();
        view.Add(new CityView(City));
        ShowStars(row);
        ShowGift(row);
        ShowFactors(row);
        ShowTax();
    }

    void ShowStars(CityTaxDBModel row)
    {
        stars.DestroyChildrenNow();
        foreach (
            var (of, percent, done) in (ReadOnlySpan<(int, int, bool)>)
                [(2, City._2starBonus, row.bonus2Star == 1), (3, City._3starBonus, row.bonus3Star == 1)]
        )
        {
            var have = done
                ? $"+{percent - 100}%"
                : $"{GameStageManager.GetInstance().CountStages(City.id, of)} / {Stages}";
            stars.Add(
                new Row
                {
                    Gap = 10,
                    Children =
                    [
                        new Stars(done ? of : 0, of, 38),
                        new Label(
                            $"{Texts.Of("city_tax_stars")} {have}",
                            Style.Small with
                            {
                                Color = done ? Palette.Good : Palette.SoftBrown,
                                Size = 29,
                            }
                        )
                        {
                            Fits = true,
                        },
                    ],
                }
            );
        }
    }

    void ShowGift(CityTaxDBModel row)
    {
        gift.DestroyChildrenNow();
        var waits = row is { isUnlock: 1, dailyBonus: 1 };
        foreach (var cell in BonusItemUI.Cells(CityTaxManager.GiftOf(City), Cell))
        {
            cell.Done = row.isUnlock == 1 && !waits;
            gift.Add(cell);
        }
        if (waits)
            gift.Add(
                new Button("claim")
                {
                    Width = 170,
                    Height = 96,
                    Clicked = ClaimDailyAction,
                }
            );
    }

    void ClaimDailyAction()
    {
        var city = City;
        var offer = DoubleClaimUI.Offer(
            AdsSource.City_Tax,
            "city_tax_gift",
            CityTaxManager.GiftOf(city),
            factor =>
            {
                Run(OfferNext());
                return Taxes.ClaimDaily(city, factor);
            }
        );
        if (
            Remote.x5CityTaxIAP
            && MainController.SellPack?.Invoke(
                CityTaxManager.GiftPack,
                $"×{CityTaxManager.Bought}  {{0}}",
                () => CityTaxManager.Name(city)
            )
                is { } buy
        )
            offer.AddBuy(
                buy,
                Texts.Of("city_tax_sold", MPHelper.FormatGameMoney(CityTaxManager.LeastCoins(CityTaxManager.GiftPack)))
            );
    }

    /// <summary>After one city's gift comes the next one's.</summary>
    IEnumerator<Wait> OfferNext()
    {
        yield return Wait.Until(() => PopupManager.Top == this);
        var next = Array.FindIndex([.. Cities], GiftWaits);
        if (next < 0)
            yield break;
        Turn(next - curCity);
        ClaimDailyAction();
    }

    void ShowFactors(CityTaxDBModel row)
    {
        factors.DestroyChildrenNow();
        factors.Active = row.isUnlock == 1;
        if (!factors.Active)
        {
            factor = 1;
            return;
        }
        var all = CityTaxManager.Factors.ToList();
        if (Taxes.GetMinutes(row) == 0 || !all.Contains(factor))
            factor = all[0];
        factors.Add(
            new Choice([.. all.Select(static one => IsForVideo(one) ? Texts.Of("city_tax_video", one) : $"×{one}")])
            {
                Chosen = all.IndexOf(factor),
                Active = all.Count > 1,
                Changed = chosen =>
                {
                    factor = all[chosen];
                    ShowTax();
                },
            }
        );
    }

    static bool IsForVideo(int factor) => factor == CityTaxManager.Double && !Player.IsVip;

    void ShowTax()
    {
        var row = Saved;
        var open = row.isUnlock == 1;
        var owed = Taxes.GetMinutes(row);
        var tax = open ? Taxes.GetTax(City, row) : default;
        amounts.Show(
            factor == CityTaxManager.Bought ? CityTaxManager.Sold(tax, CityTaxManager.TaxPack) : tax * factor,
            City,
            row.bonusPercent
        );
        // A city that is still to be won shows how far it is.
        var (have, all) = open
            ? (owed, CityTaxManager.LongestTax)
            : (Math.Clamp(Player.Progress - curCity * Stages, 0, Stages), Stages);
        minutes.Value = (float)have / all;
        minutes.Text.Text = open ? Texts.Of("city_tax_minutes", have, all) : $"{have} / {all}";
        lblRequest.Text =
            !open ? "city_tax_alert"
            : CityTaxManager.LeftToday(row) == 0 ? "city_tax_claim_alert"
            : owed == 0 ? "city_tax_empty"
            : "";
        lblRequest.Active = lblRequest.Text != "";
        button.Active = lblRequest.Text == "";
        if (button.Active)
            ShowButton();
    }

    void ShowButton()
    {
        if (button.All.Count > 0 && button.Name == $"{City.id}×{factor}")
            return;
        button.Name = $"{City.id}×{factor}";
        button.DestroyChildrenNow();
        var claim = factor switch
        {
            CityTaxManager.Bought => MainController.SellPack!(
                CityTaxManager.TaxPack,
                "{0}",
                () => CityTaxManager.Name(City)
            ),
            _ when IsForVideo(factor) => new VideoButton(AdsSource.City_Tax, "claim")
            {
                Watched = () => Show(Taxes.ClaimForVideo(City)),
            },
            _ => new PrimaryButton("claim") { Clicked = () => Show(Taxes.ClaimTax(factor, City)) },
        };
        claim.Width = 480;
        claim.Height = ButtonTall;
        claim.Anchor = new(0.5f, 0.5f);
        button.Add(claim);
    }

    void Show(IReadOnlyList<RewardView> given)
    {
        ReloadCityData();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}
