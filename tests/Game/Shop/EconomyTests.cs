using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>The value of coins and gems, from the first stage to the last.</summary>
public sealed class EconomyTests : TestHost
{
    public EconomyTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
    }

    /// <summary>All stages of the campaign. The player is moved to each stage while the loop uses it.</summary>
    static IEnumerable<StageId> Stages
    {
        get
        {
            for (var stage = 1; stage <= StageId.Last.Number; stage++)
            {
                var place = StageId.FromNumber(stage);
                Player.zoneID = place.Zone;
                Player.stageID = place.Stage;
                yield return place;
            }
        }
    }

    [Fact]
    public void CoinRewardsAreWorthwhileAtEveryStage()
    {
        var packs = ListIAPManager.GetInstance().listInAppIAP.listInAppModel;
        foreach (var stage in Stages)
        {
            IEnumerable<Reward> all =
            [
                .. packs.Where(static pack => pack.coins > 0).SelectMany(static pack => pack.Contents),
                .. new LuckyWheel().Prizes,
                .. GreatWeek.GetGifts(0),
                .. GreatWeek.GetGifts(3),
                .. DailyGifts.FirstMonthGifts.SelectMany(DailyGifts.GetGifts),
                .. FreeStuffManager.All.Select(static stuff => stuff.GetPortion(0)),
            ];
            Assert.All(
                all.Where(static reward => reward.Kind == Kind.Coins),
                reward =>
                    Assert.True(reward.Amount > 0.1 * stage.Coins, $"At stage {stage}, {reward} is worth too little")
            );
        }
    }

    /// <summary>
    /// Gems can be exchanged for coins, but not back. Players could therefore earn endlessly if an item sold for more
    /// gems than it costs, or for the same number of gems and more coins.
    /// </summary>
    [Fact]
    public void NothingSellsForMoreThanItCosts()
    {
        var market = FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket").listItems;
        var offers = FileUtils.LoadJsonFile<ListSpecialOfferModel>("SpecialPack").listSpecialModel;
        SalePrice GetSalePrice(Reward thing) =>
            (
                thing.Kind == Kind.Recipe
                    ? ItemSale.GetPrice(CraftManager.GetInstance().GetCraftModelByID(thing.Id)!)
                    : ItemSale.GetPrice(Game.GetItemWithId(thing.Id)!)
            ) * thing.Count;
        Player.vipLevel = 2;
        foreach (var stage in Stages)
        {
            List<(Reward Thing, double Coins, double Gems)> purchases =
            [
                .. from item in market
                from coins in (bool[])[true, false]
                where (coins ? item.coins : item.gem) > 0
                let offer = new MarketOffer(item, coins)
                select (offer.Reward, coins ? offer.Price : 0, coins ? 0 : offer.Price),
                .. from offer in offers
                where offer.Reward.Kind is not (Kind.AllyHero or Kind.MainHero or Kind.LootBox or Kind.BlackMarketItem)
                select (offer.Reward, offer.CostsGems ? 0 : offer.Price, offer.CostsGems ? offer.Price : 0),
            ];
            // Crafting uses up the recipe and its materials, so their cheapest prices are added up. A price in coins
            // counts as cheaper than one in gems.
            (double Coins, double Gems) FindCheapestPrice(int part) =>
                purchases
                    .Where(purchase => purchase.Thing.Kind != Kind.Recipe && purchase.Thing.Id == part)
                    .Select(static purchase =>
                        (purchase.Coins / purchase.Thing.Count, purchase.Gems / purchase.Thing.Count)
                    )
                    .OrderBy(static price => price.Item2)
                    .ThenBy(static price => price.Item1)
                    .First();
            purchases.AddRange([
                .. from recipePurchase in purchases
                    .Where(static purchase => purchase.Thing.Kind == Kind.Recipe)
                    .ToList()
                let recipe = CraftManager.GetInstance().GetCraftModelByID(recipePurchase.Thing.Id)!
                let parts = recipe
                    .listCraftItems.Select(line => (Price: FindCheapestPrice(line.itemId), line.numbItem))
                    .ToList()
                select (
                    Reward.From(Game.GetItemWithId(recipe.itemID)!),
                    recipePurchase.Coins
                        + recipe.coinCraft
                        + parts.Sum(static part => part.Price.Coins * part.numbItem),
                    recipePurchase.Gems + parts.Sum(static part => part.Price.Gems * part.numbItem)
                ),
            ]);
            Assert.All(
                purchases,
                purchase =>
                {
                    var sale = GetSalePrice(purchase.Thing);
                    Assert.True(
                        sale.Gems < purchase.Gems || (sale.Gems == purchase.Gems && sale.Coins < purchase.Coins),
                        $"At stage {stage}, {purchase} sells for {sale}"
                    );
                }
            );
        }
    }
}
