using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>The value of coins and gems, from the first stage to the last.</summary>
public sealed class WorthTests : TestHost
{
    public WorthTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
    }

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
    public void CoinsAreNeverWorthNothing()
    {
        var packs = ListIAPManager.GetInstance().listInAppIAP.listInAppModel;
        foreach (var place in Stages)
        {
            IEnumerable<Reward> all =
            [
                .. packs.Where(static pack => pack.coins > 0).SelectMany(static pack => pack.Contents),
                .. new LuckyWheel().Prizes,
                .. GreatWeek.GetGifts(0),
                .. GreatWeek.GetGifts(3),
                .. DailyGifts.FirstMonth.SelectMany(DailyGifts.GetGifts),
                .. FreeStuffManager.All.Select(static stuff => stuff.Share(0)),
            ];
            Assert.All(
                all.Where(static reward => reward.Kind == Kind.Coins),
                reward => Assert.True(reward.Amount > 0.1 * place.Coins, $"{place}: {reward}")
            );
        }
    }

    /// <summary>
    /// Gems can be exchanged for coins, but not back. Players could therefore earn endlessly if an item sold for more
    /// gems than it costs, or for the same number of gems and more coins.
    /// </summary>
    [Fact]
    public void NothingIsBoughtOrMadeToBeSoldForMore()
    {
        var market = FileUtils.LoadJsonFile<BlackMarketModel>("BlackMarket").listItems;
        var offers = FileUtils.LoadJsonFile<ListSpecialOfferModel>("SpecialPack").listSpecialModel;
        SalePrice SaleOf(Reward thing) =>
            (
                thing.Kind == Kind.Recipe
                    ? ItemSale.GetPrice(CraftManager.GetInstance().GetCraftModelByID(thing.Id)!)
                    : ItemSale.GetPrice(Game.GetItemWithId(thing.Id)!)
            ) * thing.Count;
        Player.vipLevel = 2;
        foreach (var place in Stages)
        {
            List<(Reward Thing, double Coins, double Gems)> ways =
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
            (double Coins, double Gems) Cheapest(int part) =>
                ways.Where(way => way.Thing.Kind != Kind.Recipe && way.Thing.Id == part)
                    .Select(static way => (way.Coins / way.Thing.Count, way.Gems / way.Thing.Count))
                    .OrderBy(static price => price.Item2)
                    .ThenBy(static price => price.Item1)
                    .First();
            ways.AddRange([
                .. from paper in ways.Where(static way => way.Thing.Kind == Kind.Recipe).ToList()
                let recipe = CraftManager.GetInstance().GetCraftModelByID(paper.Thing.Id)!
                let parts = recipe.listCraftItems.Select(line => (Price: Cheapest(line.itemId), line.numbItem)).ToList()
                select (
                    Reward.From(Game.GetItemWithId(recipe.itemID)!),
                    paper.Coins + recipe.coinCraft + parts.Sum(static part => part.Price.Coins * part.numbItem),
                    paper.Gems + parts.Sum(static part => part.Price.Gems * part.numbItem)
                ),
            ]);
            Assert.All(
                ways,
                way =>
                    Assert.True(
                        SaleOf(way.Thing) is var sale
                            && (sale.Gems < way.Gems || sale.Gems == way.Gems && sale.Coins < way.Coins),
                        $"{place}: {way} sells for {sale}"
                    )
            );
        }
    }
}
