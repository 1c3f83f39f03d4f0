using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>What a mode costs, comes back only slowly, and can be had at once: <see cref="SupplyPopup"/> offers it.</summary>
/// <param name="GemOffer">How many for how many gems.</param>
/// <param name="PackOffer">The number of the pack that is sold for money, and how many it brings.</param>
public sealed record SupplyOffer(
    Kind Kind,
    Refill Refill,
    (int Count, int Gems, CurrencySpendSource Use) GemOffer,
    (int Count, AdsSource Source) VideoOffer,
    (int Number, int Count) PackOffer
)
{
    /// <summary>Terms; that nothing is left, when the next one comes with {0} for the time, and so many of them with {0}.</summary>
    public required string Title,
        EmptyText,
        NextText,
        AmountText;

    /// <summary>Lets the till hand out the pack.</summary>
    public void Register() =>
        PackServices.Register(new(PackOffer.Number) { GetRewards = _ => [new(Kind, PackOffer.Count)] });
}
