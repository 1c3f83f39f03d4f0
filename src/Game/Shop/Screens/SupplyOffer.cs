using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>
/// The offers for a resource that refills only slowly, such as tickets. <see cref="SupplyPopup"/> shows them.
/// </summary>
/// <param name="GemOffer">The amount that the player can buy for gems, and its price.</param>
/// <param name="VideoOffer">The amount that the player gets for a video.</param>
/// <param name="PackOffer">The ID of the pack that is sold for real money, and the amount in it.</param>
public sealed record SupplyOffer(
    Kind Kind,
    Refill Refill,
    (int Count, int Gems, CurrencySpendSource Use) GemOffer,
    (int Count, AdsSource Source) VideoOffer,
    (int PackId, int Count) PackOffer
)
{
    /// <summary>
    /// The localisation keys of the popup's texts. <see cref="NextText"/> has a placeholder for the time until the next
    /// unit, and <see cref="AmountText"/> for the amount of an offer.
    /// </summary>
    public required string Title,
        EmptyText,
        NextText,
        AmountText;

    /// <summary>
    /// Registers the amount of the resource that the pack in <see cref="PackOffer"/> contains, because the catalogue
    /// doesn't list it. Call it once when the game starts.
    /// </summary>
    public void RegisterPack() =>
        PackServices.Register(new(PackOffer.PackId) { GetRewards = _ => [new(Kind, PackOffer.Count)] });
}
