using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

public sealed class ShopTests : TestHost
{
    static IAPStoreManager Purchases => IAPStoreManager.GetInstance();

    /// <summary>Returns whether a pack contains at least as much of everything as <paramref name="other"/>.</summary>
    static bool ContainsAll(InAppModel pack, InAppModel other) =>
        other.Contents.All(thing =>
            pack.Contents.Any(more =>
                (more.Kind, more.Id) == (thing.Kind, thing.Id) && more.Rank >= thing.Rank && more.Amount >= thing.Amount
            )
        );

    [Fact]
    public void PurchaseIsStoredPermanently()
    {
        PlayerManager
            .GetInstance()
            .ds.connection.Insert(
                new IAPStoreDBModel
                {
                    id = 5,
                    packID = 7,
                    transactionID = "old",
                }
            );
        Assert.Equal(6, Purchases.NewIAPTransaction("new", 20, "0.99 USD").id);
        RestartGame();
        Assert.True(
            Purchases.CheckIAPPackage(7) && Purchases.CheckIAPPackage(20) && Purchases.CheckTranslationID("new")
        );
        Assert.False(Purchases.CheckIAPPackage(21) || Purchases.CheckTranslationID("NEW"));
    }

    [Fact]
    public void EveryOfferedPackExistsOnce()
    {
        var offers = IAPOfferManager.GetInstance();
        var packs = ListIAPManager.GetInstance();
        int[] packIds =
        [
            .. offers.listBonusPackWeaponDefault,
            .. offers.listBonusPackWeaponHigh,
            .. offers.listBonusPackWeaponSuperHight,
            .. offers.listBonusPackResource,
            .. offers.listBonusPackHeroes,
            .. offers.listBonusStarterPack,
            .. Enumerable.Range(300, 14),
            .. Enumerable.Range(201, 9),
            3012,
            3013,
            3015,
            4000,
            .. LootBoxManager
                .GetInstance()
                .listLootBoxes.listTreaSureModel.Where(static box => box.treasurePriceType == TreasurePriceType.IAP)
                .SelectMany(static box => (int[])[1000 + box.id, 2000 + box.id]),
        ];
        Assert.All(packIds, id => Assert.NotNull(packs.GetInAppModelWithPackID(id)));
        Assert.All(
            packs.listInAppIAP.listInAppModel,
            pack =>
            {
                Assert.Same(pack, packs.GetInAppModelWithPackID(pack.packID));
                Assert.Same(pack, packs.GetInAppModelWithProductID(pack.storePackName));
                Assert.True(
                    pack.listBonusItems.Sum(item => item.numbItems) <= 10
                        && pack.itemBonus == pack.listBonusItems.Count > 0
                        && pack.priceUSD > 0
                );
            }
        );
        Assert.All(
            DevuriSubscriptionManager.GetInstance().listSubDBModel,
            sub =>
                Assert.Equal(
                    sub.packageID,
                    packs.GetInAppModelWithPackID(DevuriSubscriptionManager.GetPackId(sub))!.storePackName
                )
        );
    }

    [Theory, InlineData(0, "550 ×2 +25", 1125), InlineData(1, "550 +25", 575)]
    public void GemShopShowsFirstPurchaseBonus(int bought, string expectedLabel, double gems)
    {
        Ringwall.Register();
        for (var purchase = 0; purchase < bought; purchase++)
            ListIAPManager.GetInstance().GetInAppModelWithPackID(1)!.Give();
        var cell = MoneyController.Create();
        Scenes.Current.Add(new Canvas { Children = [cell] });
        var second = cell.FindAll<ShopCell>().ElementAt(1);
        Assert.Equal(expectedLabel, $"{second.Find<Label>()!.Text} {second.Find<Badge>()!.Text}");
        Assert.Equal(gems, ListIAPManager.GetInstance().GetInAppModelWithPackID(2)!.Contents.Single().Amount);
    }

    [Fact]
    public void HeroPacksContainFittingWeapons()
    {
        foreach (var pack in ListIAPManager.GetInstance().listInAppIAP.listInAppModel)
            if (
                pack.listBonusItems.Find(static item => item.bonusItemTypes == Kind.MainHero) is { } hero
                && pack.listBonusItems.Find(static item => item.bonusItemTypes == Kind.ItemWeapon) is { } gun
            )
                Assert.True(
                    HeroEquipment.Fits(Game.GetItemWithId(gun.itemID)!, Game.GetMainHeroWithId(hero.itemID)!),
                    $"The hero of pack {pack.packID} can't carry its weapon"
                );
        foreach (var (id, main) in new[] { (308, 1), (309, 2), (310, 3), (311, 1), (312, 2), (313, 3) })
            Assert.True(
                HeroEquipment.Fits(
                    Game.GetItemWithId(
                        ListIAPManager.GetInstance().GetInAppModelWithPackID(id)!.listBonusItems[0].itemID
                    )!,
                    Game.GetMainHeroWithId(main)!
                ),
                $"Hero {main} can't carry the weapon of pack {id}"
            );
    }

    [Fact]
    public void AllySalePackIsAtLeastAsGoodAsRegularPack()
    {
        Ringwall.Register();
        var packs = ListIAPManager.GetInstance().listInAppIAP.listInAppModel;
        foreach (
            var sale in packs.Where(static pack => pack is { IsDailySalePack: true, MainReward.Kind: Kind.AllyHero })
        )
        {
            var regular = packs.Single(pack =>
                pack.packID is > 200 and < 300 && pack.MainReward!.Id == sale.MainReward!.Id
            );
            Assert.True(
                sale.priceUSD <= regular.priceUSD && ContainsAll(sale, regular),
                $"Pack {sale.packID} is worse than the regular pack {regular.packID}"
            );
        }
    }

    /// <summary>
    /// The crossed-out price of a pack must not exceed what its contents cost separately, converted from gems to money.
    /// The test uses the last stage, where coins are worth least.
    /// </summary>
    [Fact]
    public void CrossedOutPriceDoesNotExceedValueOfContents()
    {
        Ringwall.Register();
        Player.zoneID = StageId.Last.Zone;
        Player.stageID = StageId.Last.Stage;
        Player.Tutorial = 9;
        var packs = ListIAPManager.GetInstance().listInAppIAP.listInAppModel;
        var allies = FileUtils.LoadJsonFile<ListSpecialOfferModel>("SpecialPack").listSpecialModel;
        var (gems, wins) = CurrencyValue.Exchange[^1];
        double GetGemPrice(Reward thing) =>
            thing.Amount
            * thing.Kind switch
            {
                Kind.Gem => 1,
                Kind.Coins => gems / wins / StageId.Last.Coins,
                Kind.AllyHero => allies
                    .First(offer => offer.Reward.Kind == Kind.AllyHero && offer.Reward.Id == thing.Id)
                    .Price,
                Kind.Treasure => LootBoxManager.GetInstance().GetTreaSureModelWithID(thing.Id)!.x1Gem,
                // Three equal items can be merged into one of the next rank.
                _ => BlackMarketManager.GetInstance().GetUnitPrice(thing.Id).Gems * Math.Pow(3, thing.Rank - 1),
            };
        Assert.All(
            packs.Where(static pack => pack.salePecent > 0 && !pack.removeAds),
            pack =>
            {
                var needed = pack.Contents.Sum(GetGemPrice);
                var dollars =
                    packs
                        .Where(gem => gem.packID <= 6 && gem.gem + gem.gemBonusPack <= needed)
                        .Min(static gem => gem.priceUSD / (gem.gem + gem.gemBonusPack)) * needed;
                Assert.True(
                    pack.priceUSD * 100 / (100 - pack.salePecent) <= dollars,
                    $"The contents of pack {pack.packID} cost only {dollars} USD separately"
                );
            }
        );
    }

    /// <summary>
    /// The price of a pack before its discount must not exceed the price of a regular pack that contains at least as
    /// much.
    /// </summary>
    [Fact]
    public void PackDoesNotCostMoreThanBetterPack()
    {
        Ringwall.Register();
        var packs = ListIAPManager.GetInstance().listInAppIAP.listInAppModel;
        // After the first purchase, packs of gems contain their normal amounts.
        packs[0].Give();
        Assert.All(
            packs.Where(static pack => pack.gem > 0 || (pack.salePecent > 0 && pack.Contents.Any())),
            sale =>
            {
                var fullPrice = sale.priceUSD * 100 / (100 - sale.salePecent);
                Assert.All(
                    packs.Where(pack => pack.salePecent == 0 && ContainsAll(pack, sale)),
                    better =>
                        Assert.True(
                            better.priceUSD >= fullPrice,
                            $"Pack {better.packID} contains more than pack {sale.packID} and costs less than {fullPrice}"
                        )
                );
            }
        );
    }

    [Theory]
    [InlineData(1, 12, 0, "MuchPaySub3")]
    [InlineData(1, 25, 0, "MuchPaySub2")]
    [InlineData(2, 12, 0, "MuchPaySub2")]
    [InlineData(1, 0.99f, 40, "PaySub1")]
    [InlineData(1, 0, 6, "NoPaySub3")]
    [InlineData(1, 0, 0, "NoPaySub2")]
    public void PlayersAreGroupedBySpendingAndAds(int vip, float spent, int videos, string group)
    {
        Player.vipLevel = vip;
        Player.zoneID = 1;
        PlayerManager.GetInstance().gameStatsDBModel.userSubGroup = 1;
        Stored.ForPlayer("totalMoneyBuy", 0f).Value = spent;
        UserDetailManager.DoubledWins.Value = videos;
        Assert.Equal(group, UserDetailManager.GetInstance().userGroupTypeDetail.ToString());
    }
}
