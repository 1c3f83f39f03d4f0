using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Tells the prizes of the endless run's round.</summary>
sealed class EndlessRounds(ServiceSettings settings)
{
    readonly Lazy<Tier[]> tiers = new(() =>
        JsonSerializer
            .Deserialize<Asset>(
                File.ReadAllText(Path.Combine(settings.ContentFolder, "data", "assets", "EndlessAssetData.json")),
                Bundle.Options
            )!
            .listEndlessPrizeModel
    );

    public Task<string> Prizes(Form _)
    {
        var round = EndlessCalendar.Round(settings.Now());
        return Task.FromResult(
            Reply.Of(
                new
                {
                    round,
                    startDate = EndlessCalendar
                        .Begin.AddDays(round * EndlessCalendar.Days)
                        .ToString("MM/dd/yyyy", CultureInfo.InvariantCulture),
                    list = tiers.Value,
                }
            )
        );
    }

    sealed record Asset(Tier[] listEndlessPrizeModel);

    sealed record Tier(int id, int star, Bundle[] listbonusItem, int bossPoint = 0, string des = "", string name = "");
}
