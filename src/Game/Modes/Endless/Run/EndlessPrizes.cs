namespace Tolvane.QV.Modes;

/// <summary>
/// The prizes of the current round. They are the last ones that the game server has sent, or the built-in prizes if it
/// has never sent any.
/// </summary>
public sealed class EndlessPrizes
{
    List<StarRewardModel>? received = Parse(EndlessPrizeDBAsset.GetEndlessPrize());

    public static EndlessPrizes Instance => Singletons.Get<EndlessPrizes>();

    /// <summary>
    /// The prizes of the current round in the endless mode, sorted by the number of kilometres that they require.
    /// </summary>
    public IReadOnlyList<StarRewardModel> Tiers =>
        received ?? DesignAsset.Get<EndlessAssetData>().listEndlessPrizeModel;

    /// <summary>Returns the contents of a prize. The amounts depend on the player's progress in the game.</summary>
    public static IEnumerable<Reward> GetRewards(StarRewardModel prize) =>
        prize.listbonusItem.Select(Reward.From).Select(static reward => reward.ScaledToProgress);

    /// <summary>Whether the prizes come from the game server. If not, they are the built-in ones.</summary>
    public bool AreFromServer => received is not null;

    /// <summary>
    /// Requests the current prizes from the game server. <paramref name="onChanged"/> is called when they have arrived,
    /// but not if the request fails.
    /// </summary>
    public void Fetch(Action onChanged) =>
        Request
            .EndlessConfig()
            .Send()
            .Then(reply =>
            {
                if (reply.HasNetworkError || Parse(reply.Text) is not { } prizes)
                    return;
                EndlessPrizeDBAsset.SetEndlessPrize(reply.Text);
                received = prizes;
                onChanged();
            });

    static List<StarRewardModel>? Parse(string text)
    {
        if (text.Length == 0)
            return null;
        try
        {
            var config = (EndlessConfig)Json.ReadLenient(typeof(EndlessConfig), text, "prizes of the round");
            // A server may send null instead of a prize or its contents.
            return
                config.list is { Count: > 0 } tiers
                && !tiers.Exists(static tier => tier?.listbonusItem?.Contains(null!) ?? true)
                ? [.. tiers.OrderBy(static tier => tier.star)]
                : null;
        }
        catch (InvalidDataException e)
        {
            Log.Note($"Cannot read the prizes of the endless round, so they do not change: {e.Message}");
            return null;
        }
    }
}
