using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>The handler for requests about the endless mode.</summary>
sealed class EndlessRounds(ServiceSettings settings)
{
    readonly Lazy<Tier[]> tiers = new(() =>
        JsonSerializer
            .Deserialize<Asset>(
                File.ReadAllText(Path.Combine(settings.ContentFolder, "data", "assets", "EndlessAssetData.json")),
                RewardJson.Options
            )!
            .listEndlessPrizeModel
    );

    /// <summary>
    /// Handles a request about the endless mode, and returns the current round and its prizes as JSON.
    /// </summary>
    public Task<string> GetPrizes(RequestFields _)
    {
        var round = EndlessCalendar.GetRound(settings.Now());
        return Task.FromResult(
            Reply.Serialize(
                new
                {
                    round,
                    startDate = EndlessCalendar
                        .FirstRoundStart.AddDays(round * EndlessCalendar.DaysPerRound)
                        .ToString("MM/dd/yyyy", CultureInfo.InvariantCulture),
                    list = tiers.Value,
                }
            )
        );
    }

    sealed record Asset(Tier[] listEndlessPrizeModel);

    sealed record Tier(
        int id,
        int star,
        RewardJson[] listbonusItem,
        int bossPoint = 0,
        string des = "",
        string name = ""
    );
}
