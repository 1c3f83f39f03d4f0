namespace Tolvane.QV.Rewards;

/// <summary>The popup with the tax and the daily gift of each city, on one page per city.</summary>
public sealed class CityTaxUIControl : BasePopup
{
    const float ViewHeight = 350;
    const float ArrowOffset = 88;
    const float CellSize = 112;
    const float ButtonHeight = 140;
    const int StagesPerCity = StageId.StagesPerCity;
    const double UpdateSeconds = 0.5;

    readonly Widget view = new() { Height = ViewHeight };
    readonly ArrowButton btnPrev;
    readonly ArrowButton btnNext;
    readonly Row stars = new() { Gap = 24 };
    readonly TaxRows amounts = new();
    readonly ProgressBar minutes = new() { IsAnimated = false };

    /// <summary>The player's perk that increases the tax of all cities.</summary>
    readonly ResearchSkilItemUI perk = new();
    readonly Row gift = new() { Gap = 14 };
    readonly Widget factors = new();
    readonly Widget button = new() { Height = ButtonHeight, Anchor = new(0.5f, 0.5f) };

    /// <summary>
    /// The text that replaces the claim button while there is nothing to claim. It has the same position, so the layout
    /// doesn't change when the button appears.
    /// </summary>
    readonly Label lblRequest = new("", Style.Body) { Anchor = new(0.5f, 0.5f) };
    readonly Button btnAll = new("city_tax_all", "noto:classical-building") { Width = 360 };
    int curCity;
    int factor = 1;

    static CityTaxManager Taxes => CityTaxManager.GetInstance();
    static List<CityTaxModel> Cities => CityTaxManager.AllCities;
    CityTaxModel City => Cities[curCity];
    CityTaxDBModel SavedCity => Taxes.GetCityTaxSaveModel(City.id);

    public CityTaxUIControl()
    {
        btnPrev = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-ArrowOffset, 0, 0, 0),
            Clicked = () => TurnPage(-1),
        };
        btnNext = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -ArrowOffset, 0),
            Clicked = () => TurnPage(1),
        };
        btnAll.Clicked = static () => MainController.GetInstance().ShowPopupTotalTax();
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Gifts, Feature.CityTax, static () => MainController.GetInstance().ShowPopupCityTax())
            {
                GetClaimableCount = static () =>
                    Taxes.PayingCities.Any(IsFull) ? Taxes.GetNumbNotifiDaily() + 1 : Taxes.GetNumbNotifiDaily(),
                GetTimeText = static () =>
                    Texts.Localize(
                        "city_tax_minutes",
                        Taxes.PayingCities.Select(GetMinutes).DefaultIfEmpty().Max(),
                        CityTaxManager.MaxTaxMinutes
                    ),
            }
        );

    static int GetMinutes(CityTaxModel city) => Taxes.GetTaxMinutes(Taxes.GetCityTaxSaveModel(city.id));

    static bool HasGift(CityTaxModel city) => Taxes.GetCityTaxSaveModel(city.id) is { isUnlock: 1, dailyBonus: 1 };

    static bool IsFull(CityTaxModel city) => GetMinutes(city) == CityTaxManager.MaxTaxMinutes;

    protected override Widget Build() =>
        new PopupFrame("city_tax_title", Close)
        {
            Body = new Column
            {
                Gap = 16,
                CrossAlign = null,
                Children =
                [
                    new Widget { Children = [view, btnPrev, btnNext] },
                    stars,
                    new GroupBox
                    {
                        Padding = new(28, 14, 28, 18),
                        Children =
                        [
                            new Column
                            {
                                Gap = 8,
                                CrossAlign = null,
                                Children = [amounts, minutes],
                            },
                        ],
                    },
                    perk,
                    new GroupBox
                    {
                        Padding = new(24, 14, 20, 14),
                        Children =
                        [
                            new Column
                            {
                                Gap = 8,
                                CrossAlign = null,
                                Children = [new Label("city_tax_gift", Style.Body with { Size = 30 }), gift],
                            },
                        ],
                    },
                    factors,
                    new Widget { Height = ButtonHeight, Children = [lblRequest, button] },
                    btnAll,
                ],
            },
        };

    protected override void OnCreate()
    {
        // Start with the last city that has something to claim, or else with the newest city.
        var lastClaimable = Taxes.PayingCities.ToList().FindLastIndex(static city => HasGift(city) || IsFull(city));
        curCity = lastClaimable >= 0 ? lastClaimable : Math.Max(0, Taxes.PayingCities.Count - 1);
        PlayerEvents.Instance.MoneyChanged += ReloadCityData;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadCityData);
    }

    protected override void OnEnable()
    {
        ReloadCityData();
        Run(UpdateTaxRegularly());
    }

    IEnumerator<Wait> UpdateTaxRegularly()
    {
        while (true)
        {
            yield return Wait.RealSeconds(UpdateSeconds);
            ShowTax();
        }
    }

    void TurnPage(int offset)
    {
        curCity = Math.Clamp(curCity + offset, 0, Cities.Count - 1);
        factor = 1;
        ReloadCityData();
    }

    void ReloadCityData()
    {
        var row = Taxes.ReloadCityData(City);
        btnPrev.Active = curCity > 0;
        btnNext.Active = curCity < Math.Min(Cities.Count - 1, Taxes.PayingCities.Count);
        btnAll.Active = Taxes.PayingCities.Count > 1;
        view.DestroyChildrenNow();
        view.Add(new CityView(City));
        ShowStars(row);
        perk.Show(ReSearchSkillType.CityTax);
        ShowGift(row);
        ShowFactors(row);
        ShowTax();
    }

    void ShowStars(CityTaxDBModel row)
    {
        stars.DestroyChildrenNow();
        foreach (
            var (starCount, percent, isReached) in (ReadOnlySpan<(int, int, bool)>)
                [(2, City._2starBonus, row.bonus2Star == 1), (3, City._3starBonus, row.bonus3Star == 1)]
        )
        {
            var bonus = $"+{percent - 100}%";
            // Two bonuses that aren't reached yet leave no space for the label.
            var status = isReached
                ? $"{Texts.Localize("city_tax_stars")} {bonus}"
                : $"{bonus} ({GameStageManager.GetInstance().CountStagesWithStars(City.id, starCount)} / {StagesPerCity})";
            stars.Add(
                new Row
                {
                    Gap = 10,
                    Children =
                    [
                        new Stars(isReached ? starCount : 0, starCount, 38),
                        new Label(
                            status,
                            Style.Small with
                            {
                                Color = isReached ? Palette.Good : Palette.SoftBrown,
                                Size = 29,
                            }
                        )
                        {
                            ShrinksToFit = true,
                        },
                    ],
                }
            );
        }
    }

    void ShowGift(CityTaxDBModel row)
    {
        gift.DestroyChildrenNow();
        var canClaim = row is { isUnlock: 1, dailyBonus: 1 };
        foreach (var cell in BonusItemUI.CreateCells(CityTaxManager.GetDailyGift(City), CellSize))
        {
            cell.IsClaimed = row.isUnlock == 1 && !canClaim;
            gift.Add(cell);
        }
        if (canClaim)
            gift.Add(
                new Button("claim")
                {
                    Width = 170,
                    Height = 96,
                    BadgeText = "!",
                    Clicked = ClaimDailyAction,
                }
            );
    }

    void ClaimDailyAction()
    {
        var city = City;
        var offer = DoubleClaimUI.OfferRewards(
            AdsSource.City_Tax,
            "city_tax_gift",
            CityTaxManager.GetDailyGift(city),
            factor =>
            {
                Run(OfferNextGift());
                return Taxes.ClaimDaily(city, factor);
            }
        );
        if (
            MainController.CreatePackButton?.Invoke(
                CityTaxManager.GiftPack,
                $"×{CityTaxManager.PurchaseFactor}  {{0}}",
                () => CityTaxManager.FormatCityIds(city)
            ) is
            { } buyButton
        )
            offer.AddPurchaseButton(
                buyButton,
                Texts.Localize(
                    "city_tax_sold",
                    MPHelper.FormatGameMoney(CityTaxManager.GetMinPackCoins(CityTaxManager.GiftPack))
                )
            );
    }

    /// <summary>
    /// Waits until the popups of the previous gift are closed, then offers the daily gift of the next city. Does
    /// nothing if no city has a gift left.
    /// </summary>
    IEnumerator<Wait> OfferNextGift()
    {
        yield return Wait.Until(() => PopupManager.Top == this);
        var nextCity = Array.FindIndex([.. Cities], HasGift);
        if (nextCity < 0)
            yield break;
        TurnPage(nextCity - curCity);
        ClaimDailyAction();
    }

    void ShowFactors(CityTaxDBModel row)
    {
        factors.DestroyChildrenNow();
        // At the daily limit, there is nothing to multiply until tomorrow.
        factors.Active = row.isUnlock == 1 && CityTaxManager.GetMinutesLeftToday(row) > 0;
        if (!factors.Active)
        {
            factor = 1;
            return;
        }
        var availableFactors = CityTaxManager.AvailableTaxFactors.ToList();
        if (Taxes.GetTaxMinutes(row) == 0 || !availableFactors.Contains(factor))
            factor = availableFactors[0];
        factors.Add(
            new SegmentedControl([
                .. availableFactors.Select(static option =>
                    NeedsVideo(option) ? Texts.Localize("city_tax_video", option) : $"×{option}"
                ),
            ])
            {
                SelectedIndex = availableFactors.IndexOf(factor),
                Active = availableFactors.Count > 1,
                Changed = index =>
                {
                    factor = availableFactors[index];
                    ShowTax();
                },
            }
        );
    }

    static bool NeedsVideo(int factor) => factor == CityTaxManager.DoubleFactor && !Player.IsVip;

    void ShowTax()
    {
        var row = SavedCity;
        var isUnlocked = row.isUnlock == 1;
        var taxMinutes = Taxes.GetTaxMinutes(row);
        var tax = isUnlocked ? Taxes.GetTax(City, row) : default;
        amounts.Show(
            factor == CityTaxManager.PurchaseFactor && taxMinutes > 0
                ? CityTaxManager.MultiplyForPack(tax, CityTaxManager.TaxPack)
                : tax * factor,
            City,
            row.bonusPercent
        );
        // For a city that isn't won yet, show the number of stages won instead.
        var (count, maximum) = isUnlocked
            ? (taxMinutes, CityTaxManager.MaxTaxMinutes)
            : (Math.Clamp(Player.StagesWon - curCity * StagesPerCity, 0, StagesPerCity), StagesPerCity);
        minutes.Value = (float)count / maximum;
        minutes.Label.Text = isUnlocked ? Texts.Localize("city_tax_minutes", count, maximum) : $"{count} / {maximum}";
        lblRequest.Text =
            !isUnlocked ? "city_tax_alert"
            : CityTaxManager.GetMinutesLeftToday(row) == 0 && CityTaxManager.IsWaitingForServer ? "no_internet"
            : CityTaxManager.GetMinutesLeftToday(row) == 0 ? "city_tax_claim_alert"
            : taxMinutes == 0 ? "city_tax_empty"
            : "";
        lblRequest.Active = lblRequest.Text != "";
        button.Active = lblRequest.Text == "";
        if (button.Active)
            ShowButton();
    }

    void ShowButton()
    {
        if (button.ChildNodes.Count > 0 && button.Name == $"{City.id}×{factor}")
            return;
        button.Name = $"{City.id}×{factor}";
        button.DestroyChildrenNow();
        var claim = factor switch
        {
            CityTaxManager.PurchaseFactor => MainController.CreatePackButton!(
                CityTaxManager.TaxPack,
                "{0}",
                () => CityTaxManager.FormatCityIds(City)
            ),
            _ when NeedsVideo(factor) => new VideoButton(AdsSource.City_Tax, "claim")
            {
                Watched = () => Show(Taxes.ClaimDoubleTax(City)),
            },
            _ => new PrimaryButton("claim") { Clicked = () => Show(Taxes.ClaimTax(factor, City)) },
        };
        claim.Width = 480;
        claim.Height = ButtonHeight;
        claim.Anchor = new(0.5f, 0.5f);
        button.Add(claim);
    }

    void Show(IReadOnlyList<RewardView> rewards)
    {
        ReloadCityData();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}
