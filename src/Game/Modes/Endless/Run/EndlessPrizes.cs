namespace Tolvane.QV.Modes;

/// <summary>The prizes of the present round: those that the game server has sent last, or else the built-in ones.</summary>
public sealed class EndlessPrizes
{
    List<StarRewardModel>? received = Parse(EndlessPrizeDBAsset.GetEndlessPrize());

    public static EndlessPrizes Instance => Singletons.Get<EndlessPrizes>();

    /// <summary>By kilometres, the nearest first.</summary>
    public IReadOnlyList<StarRewardModel> Tiers =>
        received ?? DesignAsset.Get<EndlessAssetData>().listEndlessPrizeModel;

    public static IEnumerable<Reward> GetRewards(StarRewardModel tier) =>
        tier.listbonusItem.Select(Reward.From).Select(static gift => gift.ScaledToProgress);

    public bool AreReceived => received is not null;

    /// <summary>Asks the server; a reply that names no prizes changes nothing.</summary>
    /// <param name="changed">There are other prizes now.</param>
    public void Fetch(Action changed) =>
        Request
            .EndlessConfig()
            .Send()
            .Then(call =>
            {
                if (call.HasNetworkError || Parse(call.Text) is not { } sent)
                    return;
                EndlessPrizeDBAsset.SetEndlessPrize(call.Text);
                received = sent;
                changed();
            });

    static List<StarRewardModel>? Parse(string text)
    {
        if (text.Length == 0)
            return null;
        try
        {
            var config = (EndlessConfig)Json.ReadLenient(typeof(EndlessConfig), text, "prizes of the round");
            return config.list is { Count: > 0 } tiers ? [.. tiers.OrderBy(static tier => tier.star)] : null;
        }
        catch (InvalidDataException e)
        {
            Log.Info($"The built-in prizes stay: {e.Message}");
            return null;
        }
    }
}
