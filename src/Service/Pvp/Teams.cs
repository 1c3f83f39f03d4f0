using System.Text.Json;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>Puts the teams of real players together from their cloud copies.</summary>
sealed class Teams(CloudCopy cloud, Catalogue design, Reach reach)
{
    const int Cells = 16;

    /// <summary>Nobody has so many heroes or perks. Each row takes time to open.</summary>
    const int Many = 100;
    public const int MostFighters = 9;

    /// <summary>All heroes of his, as if they fought together.</summary>
    public Task<Team> All(int account) => OfPlayer(account, design.Heroes.Keys.Select(static hero => (0, hero)));

    public async Task<Team> OfPlayer(int account, IEnumerable<(int Cell, int Hero)> lineUp)
    {
        var copy = await cloud
            .Read(account, "MainHeroesDBModel", "ItemsDBModel", "ReSearchSkillSaveModel")
            .ConfigureAwait(false);
        var heroes = ById(copy["MainHeroesDBModel"].Take(Many), "charID");
        var items = ById(copy["ItemsDBModel"], "counterID");
        var team = new Team();
        team.listResearchModel.AddRange(
            reach.Held(
                copy["ReSearchSkillSaveModel"]
                    .Take(Many)
                    .Select(static row => new Perk(Number(row, "skillID"), Number(row, "level")))
            )
        );
        foreach (var (cell, id) in lineUp)
        {
            // Nobody fights with bare hands.
            if (!heroes.TryGetValue(id, out var hero) || Worn(hero, "Weapon") is not { } weapon)
                continue;
            if (
                reach.Held(
                    new Hero(
                        id,
                        Number(hero, "level"),
                        Number(hero, "evolutionLevel"),
                        weapon.itemID,
                        Number(hero, "skill1Level")
                    )
                ) is
                { } fighter
            )
                team.Add(cell, fighter, weapon, new[] { Worn(hero, "Armor"), Worn(hero, "Artifact") }.OfType<Item>());
        }
        return team;

        Item? Worn(JsonElement hero, string kind) =>
            items.TryGetValue(Number(hero, "item" + kind), out var item)
            && reach.Held(new Item(Number(item, "id"), Number(item, "level"), Number(item, "evolutionLevel")))
                is { } worn
            && design.Items[worn.itemID].itemType == kind
                ? worn
                : null;
    }

    /// <summary>Each cell and each hero once.</summary>
    /// <param name="lineUp">Such as 1_3#5_12.</param>
    public static List<(int Cell, int Hero)> Read(string lineUp) =>
        [
            .. lineUp
                .Split('#')
                .Select(static entry =>
                    entry.Split('_') is [var cell, var hero]
                    && int.TryParse(cell, out var place)
                    && int.TryParse(hero, out var id)
                        ? (place, id)
                        : (-1, 0)
                )
                .Where(static entry => entry.Item1 is >= 0 and < Cells)
                .DistinctBy(static entry => entry.Item1)
                .DistinctBy(static entry => entry.Item2)
                .Take(MostFighters),
        ];

    static Dictionary<int, JsonElement> ById(IEnumerable<JsonElement> rows, string key) =>
        rows.DistinctBy(row => Number(row, key)).ToDictionary(row => Number(row, key));
}
