using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>
/// The part of the shop that exchanges gems for other currencies. The amounts grow with the player's progress.
/// </summary>
public sealed class ExchangeGame : Component
{
    static readonly Deal[] deals =
    [
        new(Kind.Coins, "coin", Icons.Coins, Feature.Gems, [2000, 22000, 240000], CurrencySpendSource.ExchangeGold),
        new(Kind.Scrap, "scrap", Icons.Scrap, Feature.Gems, [500, 5500, 60000], CurrencySpendSource.ExchangeScrap),
        new(
            Kind.ResearchPoint,
            "research_point",
            Icons.Research,
            Feature.Research,
            [100, 1100, 12000],
            CurrencySpendSource.ExchangeRP
        ),
        new(
            Kind.EndlessToken,
            "token",
            Icons.EndlessToken,
            Feature.Endless,
            [2000, 22000, 240000],
            CurrencySpendSource.ExchangeToken
        ),
    ];

    /// <summary>A currency that can be exchanged for gems.</summary>
    /// <param name="Feature">The feature that must be unlocked before the currency is offered.</param>
    sealed record Deal(
        Kind Kind,
        string Name,
        Icon Icon,
        Feature Feature,
        int[] Amounts,
        CurrencySpendSource SpendSource
    );

    readonly Grid cells = new()
    {
        Columns = CurrencyValue.Exchange.Count,
        Gap = 17,
        StretchesCells = true,
    };

    /// <summary>The time until the tokens of the endless mode start over. Hidden for other currencies.</summary>
    readonly TextPill expiry = new("endless_round_reset");
    Kind selectedCurrency;

    /// <summary>
    /// Creates the part of the shop in which players buy coins and other currencies with gems.
    /// <paramref name="selectedCurrency"/> is selected at first.
    /// </summary>
    public static Widget Create(Kind selectedCurrency = Kind.Coins)
    {
        var exchange = new ExchangeGame();
        var availableDeals = Array.FindAll(
            deals,
            static deal => Features.IsUnlocked(deal.Feature) && CurrencyValue.IsForSale(deal.Kind)
        );
        if (availableDeals.Length == 0)
            availableDeals = deals[..1];
        var choice = new SegmentedControl([.. availableDeals.Select(static deal => deal.Name)])
        {
            Changed = index => exchange.Show(availableDeals[index]),
            Active = availableDeals.Length > 1,
            SelectedIndex = Math.Max(0, Array.FindIndex(availableDeals, deal => deal.Kind == selectedCurrency)),
        };
        exchange.Show(availableDeals[choice.SelectedIndex]);
        return new Column
        {
            Gap = 16,
            CrossAlign = null,
            Components = [exchange],
            Children =
            [
                choice,
                exchange.cells,
                exchange.expiry,
                .. Stamina.IsNeeded ? (Node[])[new AdsCell(AdsCell.StaminaGift)] : [],
            ],
        };
    }

    protected override void OnEnable() => RunEverySecond(ShowExpiry);

    void ShowExpiry()
    {
        var secondsLeft = CurrencyValue.ExpiryTimes.GetValueOrDefault(selectedCurrency)?.Invoke() ?? 0;
        expiry.Active = secondsLeft > 0;
        expiry.Label.Values = [MPHelper.FormatTimeLeft((int)secondsLeft)];
    }

    void Show(Deal deal)
    {
        selectedCurrency = deal.Kind;
        ShowExpiry();
        cells.DestroyChildrenNow();
        for (var i = 0; i < CurrencyValue.Exchange.Count; i++)
        {
            var gems = CurrencyValue.Exchange[i].Gems;
            var reward = GetReward(deal, i);
            var button = new MoneyButton(gems) { Clicked = () => AskToExchange(deal, reward, gems) };
            cells.Add(
                new ShopCell(
                    new Image(deal.Icon, 76 + 20 * i) { Anchor = new(0.5f, 0.5f), BlocksTouches = false },
                    MPHelper.FormatGameMoney(reward.Amount),
                    button,
                    isNumber: true
                )
            );
        }
    }

    static Reward GetReward(Deal deal, int size) =>
        new Reward(deal.Kind, (double)deal.Amounts[size] * Player.RewardFactor).WorthAtLeast(
            CurrencyValue.Exchange[size].Wins
        );

    /// <summary>
    /// Asks whether to exchange <paramref name="gemPrice"/> gems for <paramref name="reward"/>. If the player agrees,
    /// subtracts the gems and gives the reward. <paramref name="deal"/> contains the icon and the type of the currency.
    /// </summary>
    static void AskToExchange(Deal deal, Reward reward, int gemPrice) =>
        PurchaseConfirmation.AskToExchange(
            deal.Icon,
            reward.Amount,
            gemPrice,
            deal.SpendSource,
            // Check again, because the page may have been open for a long time.
            () => CurrencyValue.IsForSale(deal.Kind) && Reward.GiveAndShow([reward], CurrencySource.ExchangeCash)
        );
}
