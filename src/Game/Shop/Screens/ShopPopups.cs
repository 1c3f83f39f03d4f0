namespace Tolvane.QV.Shop;

/// <summary>Methods that open the popups of the shop.</summary>
public static class ShopPopups
{
    const int AllyColumns = 3;

    extension(MainController main)
    {
        /// <summary>Opens the details of a pack, in which the player can buy it.</summary>
        public void ShowPopupIAPDetail(InAppModel pack) =>
            PopupManager.Open<IAPPackDetailUI>().SetBonusPackData([pack]);

        /// <summary>
        /// Offers several packs in one popup. Does nothing if the list is empty or such a popup is already open.
        /// </summary>
        public void ShowOfferIAPPopup(IReadOnlyList<int> packIds)
        {
            if (packIds.Count > 0 && PopupManager.Top is not IAPPackDetailUI)
                PopupManager.Open<IAPPackDetailUI>().SetBonusPackData([.. packIds.Select(GetPack)]);
        }

        /// <summary>
        /// Opens the popup of the VIP pass and the subscriptions. If the gift of a subscription can be claimed, opens
        /// its page.
        /// </summary>
        public void ShowPopupVipPack() =>
            PopupManager
                .Open<PopupSubUI>()
                .ShowPopupVip(DevuriSubscriptionManager.GetInstance().GetCurrentDailyBonus());

        public void ShowPopupSpecialOffers() => PopupManager.Open<SpecialOfferController>();
    }

    public static void Register()
    {
        MainController.ShowPopupMoney = static () =>
            PopupManager
                .Open<ShopSectionUI>()
                .Show(
                    "cash",
                    new Column
                    {
                        Gap = Style.DefaultGap,
                        CrossAlign = null,
                        Children = [MoneyController.Create(), new AdsCell(AdsCell.GemGift)],
                    }
                );
        MainController.ShowPopupAlliesPack = static () =>
            PopupManager
                .Open<ShopSectionUI>()
                .Show(
                    "allies_pack",
                    new Column
                    {
                        Gap = Style.DefaultGap,
                        CrossAlign = null,
                        Children =
                        [
                            new Label("allies_free_way", Style.Body),
                            new Grid
                            {
                                Columns = AllyColumns,
                                Gap = 14,
                                StretchesCells = true,
                                Children = [.. ShopServices.AllyPackIds.Select(GetPack).Select(CreateAllyCell)],
                            },
                        ],
                    }
                );
        MainController.GetRecruitAction = static hero =>
            IAPOfferManager.FindPackWithHero(hero) is { } pack
                ? () => MainController.GetInstance().ShowPopupIAPDetail(pack)
                : null;
        MainController.FindPackItem = static (hero, slot) =>
            Squad.IsOwned(hero)
                ? null
                : IAPOfferManager
                    .FindPackWithHero(hero)
                    ?.listBonusItems.Select(FindItem)
                    .FirstOrDefault(item => item?.itemType == slot);
        MainController.ShowPopupExchangeGem = static () => OpenExchange(BonusItems.BonusItemType.Coins);
        MainController.ShowPopupExchangeToken = OpenTokenExchange;
    }

    static void OpenTokenExchange()
    {
        if (CurrencyValue.IsForSale(BonusItems.BonusItemType.EndlessToken))
            OpenExchange(BonusItems.BonusItemType.EndlessToken);
        else
            MainController.GetInstance().ShowAlert("", "endless_round_claim", Icons.EndlessToken);
    }

    static void OpenExchange(BonusItems.BonusItemType currency) =>
        PopupManager
            .Open<ShopSectionUI>()
            .Show(
                "exchange_title",
                new Column
                {
                    Gap = Style.DefaultGap,
                    CrossAlign = null,
                    Children = [ExchangeGame.Create(currency), .. CreateFreeGiftButton(currency)],
                }
            );

    /// <summary>
    /// Returns a list with the button that opens the popup with free gifts of <paramref name="currency"/>. The list is
    /// empty while that feature is locked.
    /// </summary>
    static IEnumerable<Button> CreateFreeGiftButton(BonusItems.BonusItemType currency) =>
        HomeEntries.Find(Feature.FreeGifts) is { IsAvailable: true } entry
            ?
            [
                new(entry.NameKey, entry.Icon)
                {
                    Kind = ButtonKind.Video,
                    Clicked = () => MainController.GetInstance().ShowPopupFreeStuff(currency),
                },
            ]
            : [];

    static ItemModel? FindItem(BonusItems reward)
    {
        if (
            reward.bonusItemTypes
            is not (
                BonusItems.BonusItemType.ItemWeapon
                or BonusItems.BonusItemType.ItemArmor
                or BonusItems.BonusItemType.ItemArtifact
            )
        )
            return null;
        var item = Game.GetItemWithId(reward.itemID)?.Copy();
        item?.evolutionLevel = Math.Max(1, reward.itemRank);
        return item;
    }

    static InAppModel GetPack(int id) => ListIAPManager.GetInstance().GetInAppModelWithPackID(id)!;

    static ShopCell CreateAllyCell(InAppModel pack)
    {
        var ally = pack.MainReward!.View!;
        var otherRewards = new Column
        {
            Gap = 4,
            CrossAlign = 0,
            Children =
            [
                .. pack
                    .Contents.Where(reward => reward != pack.MainReward)
                    .Select(static reward => new Row
                    {
                        Gap = 4,
                        Children =
                        [
                            new Image(reward.View!.Icon, 32) { BlocksTouches = false },
                            new Label(reward.View.Amount, Style.Small)
                            {
                                IsLiteral = true,
                                ShrinksToFit = true,
                                Width = 68,
                                Align = 0,
                            },
                        ],
                    }),
            ],
        };
        return new(
            new Row
            {
                Gap = 6,
                Anchor = new(0.5f, 0.5f),
                Children = [new BonusItemUI(ally, 112), otherRewards],
            },
            ally.Name,
            new PackButton(pack.packID)
        )
        {
            Components = [new Tap(() => MainController.GetInstance().ShowPopupIAPDetail(pack)) { ShowsHand = true }],
        };
    }
}
