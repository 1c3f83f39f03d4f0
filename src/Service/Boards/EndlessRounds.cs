using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Tells the prizes of the endless run's round. The game counts the rounds itself, from the same day.</summary>
sealed class EndlessRounds(ServiceSettings settings)
{
    const int Days = 3;
    static readonly DateTime begin = new(2020, 5, 14, 0, 0, 0, DateTimeKind.Utc);

    readonly Lazy<Tier[]> tiers = new(() => JsonSerializer.Deserialize<Asset>(File.ReadAllText(Path.Combine(settings.ContentFolder, "data", "assets", "EndlessAssetData.json")), Bundle.Options)!.listEndlessPrizeModel);

    public Task<string> Prizes(Form form)
    {
        var round = Math.Max(0, (int)((settings.Now().ToUniversalTime() - begin).TotalDays / Days));
        return Task.FromResult(Reply.Of(new { round, startDate = begin.AddDays(round * Days).ToString("MM/dd/yyyy", CultureInfo.InvariantCulture), list = tiers.Value }));
    }

    sealed record Asset(Tier[] listEndlessPrizeModel);
    sealed record Tier(int id, int star, Bundle[] listbonusItem, int bossPoint = 0, string des = "", string name = "");
}
