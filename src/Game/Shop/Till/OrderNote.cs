namespace Tolvane.QV.Shop;

/// <summary>
/// What is written on an order when the player presses. The payment may take days, and much may have changed by then: he gets what
/// he had chosen, and at least what he was shown.
/// </summary>
/// <param name="Choice">A city, a perk: what the button said.</param>
/// <param name="IsFirst">It was to bring twice as much, as the first purchase in the currency shop does.</param>
public sealed record OrderNote(string Choice, IReadOnlyList<Reward> Shown, bool IsFirst)
{
    public string Text => Json.Write(this);

    /// <summary>What an error kept from the player when all else was given.</summary>
    public List<Reward> Left { get; init; } = [];

    /// <param name="note">As the store or the save keeps it.</param>
    public static OrderNote Parse(InAppModel pack, string? note)
    {
        try
        {
            if (!string.IsNullOrEmpty(note))
                return (OrderNote)Json.ReadLenient(typeof(OrderNote), note);
        }
        catch (InvalidDataException e)
        {
            Log.ErrorOnce($"the note of pack {pack.packID}: {e.Message}");
        }
        return new("", [], pack.IsFirstPurchase);
    }

    /// <param name="now">What the pack brings by now.</param>
    public IEnumerable<Reward> MergeWithShown(IReadOnlyList<Reward> now) =>
        [
            .. now.Select(reward =>
                reward with
                {
                    Amount = Shown
                        .Where(shown => AreAlike(shown, reward))
                        .Select(static shown => shown.Amount)
                        .Append(reward.Amount)
                        .Max(),
                }
            ),
            .. Shown.Where(shown => !now.Any(reward => AreAlike(shown, reward))),
        ];

    static bool AreAlike(Reward one, Reward other) => one with { Amount = other.Amount } == other;
}
