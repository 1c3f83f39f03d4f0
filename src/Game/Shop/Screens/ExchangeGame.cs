using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>Other currencies for gems. The further the player has come, the more there is for them.</summary>
public sealed class ExchangeGame : Component
{
    static readonly Deal[] deals =
    [
        new(Kind.Coins, "coin", Signs.Coins, Feature.Gems, [2000, 22000, 240000], CurrencySpendSource.ExchangeGold),
        new(Kind.Scrap, "scrap", Signs.Scrap, Feature.Gems, [500, 5500, 60000], CurrencySpendSource.ExchangeScrap),
        new(
            Kind.ResearchPoint,
            "research_point",
            Signs.Research,
            Feature.Research,
            [100, 1100, 12000],
            CurrencySpendSource.ExchangeRP
        ),
        new(
            Kind.EndlessToken,
            "token",
            Signs.EndlessToken,
            Feature.Endless,
            [2000, 22000, 240000],
            CurrencySpendSource.ExchangeToken
        ),
    ];

    /// <param name="Feature">From when the player has a use for it.</param>
    sealed record Deal(Kind Kind, string Name, Sign Sign, Feature Feature, int[] Amounts, CurrencySpendSource Use);

    readonly Grid cells = new()
    {
        Columns = Worth.Exchange.Count,
        Gap = 17,
        Fills = true,
    };

    /// <param name="wanted">What is shown first.</param>
    public static Widget Template(Kind wanted = Kind.Coins)
    {
        var exchange = new ExchangeGame();
        var open = Array.FindAll(deals, static deal => Opens.IsOpen(deal.Feature) && Worth.IsSold(deal.Kind));
        if (open.Length == 0)
            open = deals[..1];
        var choice = new Choice([.. open.Select(static deal => deal.Name)])
        {
            Changed = chosen => exchange.Show(open[chosen]),
            Active = open.Length > 1,
            Chosen = Math.Max(0, Array.FindIndex(open, deal => deal.Kind == wanted)),
        };
        exchange.Show(open[choice.Chosen]);
        return new Column
        {
            Gap = 16,
            Across = null,
            Components = [exchange],
            Children = [choice, exchange.cells, .. Stamina.IsNeeded ? (Node[])[new AdsCell(AdsCell.Stamina)] : []],
        };
    }

    void Show(Deal deal)
    {
        cells.DestroyChildrenNow();
        for (var i = 0; i < Worth.Exchange.Count; i++)
        {
            var gems = Worth.Exchange[i].Gems;
            var reward = Offered(deal, i);
            var button = new MoneyButton(gems) { Clicked = () => Exchange(deal, reward, gems) };
            cells.Add(
                new ShopCell(
                    new Image(deal.Sign, 76 + 20 * i) { Anchor = new(0.5f, 0.5f), Solid = false },
                    MPHelper.FormatGameMoney(reward.Amount),
                    button,
                    number: true
                )
            );
        }
    }

    static Reward Offered(Deal deal, int size) =>
        new Reward(deal.Kind, (double)deal.Amounts[size] * Player.ZoneFactor).AtLeast(Worth.Exchange[size].Wins);

    /// <summary>The page may have been open for long.</summary>
    static void Exchange(Deal deal, Reward reward, int gems) =>
        GemQuestion.Exchange(
            deal.Sign,
            reward.Amount,
            gems,
            deal.Use,
            () => Worth.IsSold(deal.Kind) && Reward.GiveAndShow([reward], CurrencySource.ExchangeCash)
        );
}
