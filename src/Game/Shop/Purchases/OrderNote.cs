namespace Tolvane.QV.Shop;

/// <summary>
/// The details of an order from the moment of the purchase. The payment may take days, and the offer may have changed
/// by then. With the note, the player still gets at least the rewards that were shown.
/// </summary>
/// <param name="Choice">
/// The choice that the player has made for the pack, such as a city. Empty if there is none.
/// </param>
/// <param name="Shown">The rewards that were shown to the player.</param>
/// <param name="IsFirst">
/// Whether this is the player's first currency pack, which contains twice the normal amount.
/// </param>
public sealed record OrderNote(string Choice, IReadOnlyList<Reward> Shown, bool IsFirst)
{
    /// <summary>This note as JSON, to be saved with the order.</summary>
    public string Text => Json.Serialize(this);

    /// <summary>The rewards that couldn't be given because of an error. The next attempt gives only these.</summary>
    public List<Reward> Left { get; init; } = [];

    /// <summary>
    /// Reads the note that was saved with an order of <paramref name="pack"/>. If the JSON is missing or damaged,
    /// returns an empty note.
    /// </summary>
    public static OrderNote Parse(InAppModel pack, string? noteJson)
    {
        try
        {
            if (!string.IsNullOrEmpty(noteJson))
                return (OrderNote)Json.ReadLenient(typeof(OrderNote), noteJson);
        }
        catch (InvalidDataException e)
        {
            Log.ErrorOnce(
                $"Cannot read the order note of pack {pack.packID}, so the current contents are given: {e.Message}"
            );
        }
        return new("", [], pack.IsFirstCurrencyPack);
    }

    /// <summary>
    /// Returns the current contents of the pack, combined with the rewards that the player saw when ordering it. If
    /// both contain a reward, the larger amount counts.
    /// </summary>
    /// <param name="currentRewards">The current contents of the pack.</param>
    public IEnumerable<Reward> MergeWithShownRewards(IReadOnlyList<Reward> currentRewards) =>
        [
            .. currentRewards.Select(reward =>
                reward with
                {
                    Amount = Shown
                        .Where(shown => AreAlike(shown, reward))
                        .Select(static shown => shown.Amount)
                        .Append(reward.Amount)
                        .Max(),
                }
            ),
            .. Shown.Where(shown => !currentRewards.Any(reward => AreAlike(shown, reward))),
        ];

    static bool AreAlike(Reward reward, Reward other) => reward with { Amount = other.Amount } == other;
}
