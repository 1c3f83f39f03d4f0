namespace Tolvane.QV.Shop;

/// <summary>
/// The popup with the VIP pass and the two subscriptions. Players can buy them here and claim their daily gifts.
/// </summary>
public sealed class PopupSubUI : BasePopup
{
    const int PassPack = 5000;
    const int SalePassPack = 5001;
    const float CellSize = 114;
    const float BenefitSize = 138;
    const float ButtonHeight = 150;
    const float PageHeight = 1260;
    const string SiteKey = "PublisherSite";
    const string TermsPath = "/term-of-use.jsp";

    readonly SegmentedControl tgPage = new("vip_pass", "vip_week", "vip_month");
    readonly Widget page = new() { Height = PageHeight };

    /// <summary>
    /// The current discount on the VIP pass in percent, or 0 if there is none. The operators can change it online.
    /// </summary>
    internal static float DiscountPercent => Math.Clamp(RemoteSettingSaveGame.GetInstance().vipPackSaleOff, 0, 99);
    internal static bool IsOnSale => DiscountPercent > 0;
    static DevuriSubscriptionManager Subscriptions => DevuriSubscriptionManager.GetInstance();

    protected override Widget Build()
    {
        tgPage.Changed = Show;
        // If the game server can't be reached, players can neither subscribe nor claim the gifts of subscriptions.
        tgPage.Active = Http.IsServerReachable;
        return new PopupFrame("home_vip", Close)
        {
            Components = [new PurchaseWatcher(_ => Show(tgPage.SelectedIndex))],
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [tgPage, page],
            },
        };
    }

    /// <summary>Opens a page of the popup.</summary>
    /// <param name="pageIndex">The index of the page. 0 is the VIP pass, followed by the subscriptions.</param>
    public void ShowPopupVip(int pageIndex)
    {
        tgPage.SelectedIndex = Http.IsServerReachable ? pageIndex : 0;
        Show(tgPage.SelectedIndex);
    }

    void Show(int pageIndex)
    {
        page.DestroyChildrenNow();
        page.Add(
            new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    .. pageIndex == 0
                        ? CreatePassPage()
                        : CreateSubscriptionPage(Subscriptions.listSubDBModel[pageIndex - 1]),
                ],
            }
        );
        UpdateBadges();
    }

    /// <summary>Marks the pages on which the player can claim a gift.</summary>
    void UpdateBadges()
    {
        Subscriptions.CheckDailyBonus();
        bool[] haveGifts =
        [
            VipGifts.CanClaim,
            .. Subscriptions.listSubDBModel.Select(DevuriSubscriptionManager.HasGift),
        ];
        for (var i = 0; i < haveGifts.Length; i++)
            tgPage[i].BadgeText = haveGifts[i] ? "1" : "";
    }

    IEnumerable<Widget> CreatePassPage()
    {
        var pack = IsOnSale ? SalePassPack : PassPack;
        yield return new PackWindow(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!, IsOnSale ? 250 : 290);
        yield return new GroupBox
        {
            Children =
            [
                new Grid
                {
                    Columns = 3,
                    Gap = 20,
                    StretchesCells = true,
                    HasEqualTextSizes = true,
                    Children =
                    [
                        .. VipGifts.Benefits.Select(static benefit => new ItemCell(benefit.Icon, BenefitSize)
                        {
                            Amount = benefit.Amount,
                            Caption = benefit.NameKey,
                            Rarity = Rarity.Legendary,
                        }),
                    ],
                },
            ],
        };
        yield return CreateBenefitList([
            new(
                "noto:department-store",
                "market_title",
                gain: FormattableString.Invariant($"−{100 / MarketOffer.VipDiscountDivisor}%")
            )
            {
                LowerIsBetter = true,
            },
            new(Icons.EndlessToken, "endless_title", Texts.Localize("vip_away"), "×20"),
            new("ui/no-ads", "pack_no_ads_des"),
        ]);
        yield return new Widget { Grow = 1 };
        if (Player.IsVip)
        {
            yield return CreateClaimControl(
                VipGifts.CanClaim,
                static () => MainController.GetInstance().ShowPopupRewards(VipGifts.Claim())
            );
            yield break;
        }
        yield return new Label("shop_pay_once", Style.Soft);
        if (IsOnSale)
            yield return new Label(
                IAPMoneyController.Instance().GetTarrifWithID(pack).GetDiscountText(DiscountPercent),
                Style.Soft
            );
        yield return CreateButtons(new(pack));
    }

    IEnumerable<Widget> CreateSubscriptionPage(SubscriptionDBModel sub)
    {
        var pack = DevuriSubscriptionManager.GetPackId(sub);
        var weekly = sub.id == 1;
        // Subscribers already have the first gift. Next to the button for the daily one, it would seem to be part of it.
        if (!DevuriSubscriptionManager.IsActive(sub))
            yield return CreateGiftList("shop_now", 0, DevuriSubscriptionManager.GetFirstGift(sub));
        yield return CreateGiftList(
            "shop_every_day",
            DevuriSubscriptionManager.GetDurationDays(pack),
            DevuriSubscriptionManager.GetDailyGift(sub),
            new ItemCell("noto:wrapped-gift", CellSize)
            {
                Caption = "vip_surprise",
                Amount = sub.caseMysteryNumb > 1 ? $"×{sub.caseMysteryNumb}" : "",
                Rarity = Rarity.Legendary,
            }
        );
        yield return CreateBenefitList([
            new(Icons.Coins, "shop_stage_coins", gain: FormattableString.Invariant($"+{sub.bonusGold}%")),
            .. CreateNewDayRows(sub),
        ]);
        yield return new Widget { Grow = 1 };
        if (DevuriSubscriptionManager.IsActive(sub))
        {
            Subscriptions.CheckDailyBonus(sub);
            if (SavedDate.Parse(sub.lastDay) is { } lastDay)
                yield return new Label("shop_paid_until", Style.Soft)
                {
                    Values = [lastDay.Year, lastDay.Month, lastDay.Day],
                };
            yield return CreateClaimControl(
                sub.dailyBonus == 1,
                () => MainController.GetInstance().ShowPopupRewards(Subscriptions.ClaimDaily(sub) ?? [])
            );
            yield break;
        }
        yield return new Label(weekly ? "shop_renews_week" : "shop_renews_month")
        {
            Values = [IAPMoneyController.Instance().GetTarrifWithID(pack).Price],
        };
        yield return new Label("shop_cancel", Style.Soft);
        yield return CreateButtons(new(pack, "shop_subscribe"));
    }

    static GroupBox CreateBenefitList(IEnumerable<StatRow> rows) =>
        new()
        {
            Children =
            [
                new Column
                {
                    Gap = 12,
                    CrossAlign = null,
                    Children = [.. rows],
                },
            ],
        };

    /// <summary>Creates a row for each reward that subscribers get every day without claiming it.</summary>
    static IEnumerable<StatRow> CreateNewDayRows(SubscriptionDBModel sub) =>
        from reward in DevuriSubscriptionManager.GetNewDayGift(sub)
        let view = reward.View
        where reward.Amount > 0 && view is not null
        select new StatRow(view.Icon, view.Name, Texts.Localize("vip_every_day"), $"+{view.Amount}");

    /// <summary>
    /// Creates a list with a cell for each gift, followed by <paramref name="extraCells"/>. <paramref name="titleKey"/>
    /// is the localisation key of its title, in which <paramref name="durationDays"/> replaces the placeholder.
    /// </summary>
    static GroupBox CreateGiftList(
        string titleKey,
        int durationDays,
        IEnumerable<Reward> gifts,
        params Node[] extraCells
    )
    {
        Node[] cells =
        [
            .. BonusItemUI.CreateCells(gifts.Where(static gift => gift.Amount > 0), CellSize, showsNames: true),
            .. extraCells,
        ];
        var grid = new Grid
        {
            // Use rows of three for more than four cells, to leave room for the names.
            Columns = cells.Length <= 4 ? cells.Length : 3,
            Gap = 16,
            StretchesCells = true,
            HasEqualTextSizes = true,
            Children = [.. cells],
        };
        return new()
        {
            Children =
            [
                new Column
                {
                    Gap = 16,
                    CrossAlign = null,
                    Children = [new Label(titleKey) { Values = [durationDays] }, grid],
                },
            ],
        };
    }

    /// <summary>
    /// Creates a row with <paramref name="buyButton"/>. If the publisher's website is configured, also adds a button
    /// that opens the terms of use.
    /// </summary>
    static Row CreateButtons(PackButton buyButton)
    {
        buyButton.Height = ButtonHeight;
        buyButton.Grow = 2;
        return new()
        {
            Gap = Style.DefaultGap,
            Children =
            [
                .. Sites.FindAddress(SiteKey) is null
                    ? []
                    : (Node[])
                        [
                            new Button("shop_terms")
                            {
                                Height = ButtonHeight,
                                Grow = 1,
                                Clicked = static () => Sites.Open(SiteKey, TermsPath),
                            },
                        ],
                buyButton,
            ],
        };
    }

    void NextDay()
    {
        NewDay.TryStart();
        Show(tgPage.SelectedIndex);
    }

    Widget CreateClaimControl(bool canClaim, Action onClaim) =>
        !canClaim
            ? new CountDown("vip_gift_taken", Style.Soft) { SecondsLeft = GameDay.SecondsLeft, Ended = NextDay }
            : new PrimaryButton("claim")
            {
                Height = ButtonHeight,
                Clicked = () =>
                {
                    onClaim();
                    Show(tgPage.SelectedIndex);
                },
            };
}
