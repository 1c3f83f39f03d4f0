using System.Text.Json;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>Puts the teams of real players together from their cloud copies.</summary>
sealed class Teams(CloudCopy cloud, Catalogue design, DesignLimits reach)
{
    const int Cells = 16;

    /// <summary>Nobody has so many heroes or perks. Each row takes time to open.</summary>
    const int MaxRows = 100;
    public const int MaxFighters = 9;

    /// <summary>All heroes of his, as if they fought together.</summary>
    public Task<Team> All(int account) => GetTeam(account, design.Heroes.Keys.Select(static hero => (0, hero)));

    public async Task<Team> GetTeam(int account, IEnumerable<(int Cell, int Hero)> lineUp)
    {
        var copy = await cloud
            .ReadTables(account, "MainHeroesDBModel", "ItemsDBModel", "ReSearchSkillSaveModel")
            .ConfigureAwait(false);
        var heroes = ById(copy["MainHeroesDBModel"].Take(MaxRows), "charID");
        var items = ById(copy["ItemsDBModel"], "counterID");
        var team = new Team();
        team.listResearchModel.AddRange(
            reach.Clamp(
                copy["ReSearchSkillSaveModel"]
                    .Take(MaxRows)
                    .Select(static row => new Perk(GetNumber(row, "skillID"), GetNumber(row, "level")))
            )
        );
        foreach (var (cell, id) in lineUp)
        {
            // Nobody fights with bare hands.
            if (!heroes.TryGetValue(id, out var hero) || Worn(hero, "Weapon") is not { } weapon)
                continue;
            if (
                reach.Clamp(
                    new Hero(
                        id,
                        GetNumber(hero, "level"),
                        GetNumber(hero, "evolutionLevel"),
                        weapon.itemID,
                        GetNumber(hero, "skill1Level")
                    )
                ) is
                { } fighter
            )
                team.Add(cell, fighter, weapon, new[] { Worn(hero, "Armor"), Worn(hero, "Artifact") }.OfType<Item>());
        }
        return team;

        Item? Worn(JsonElement hero, string kind) =>
            items.TryGetValue(GetNumber(hero, "item" + kind), out var item)
            && reach.Clamp(new Item(GetNumber(item, "id"), GetNumber(item, "level"), GetNumber(item, "evolutionLevel")))
                is { } worn
            && design.Items[worn.itemID].itemType == kind
                ? worn
                : null;
    }

    /// <summary>Each cell and each hero once.</summary>
    /// <param name="lineUp">Such as 1_3#5_12.</param>
    public static List<(int Cell, int Hero)> ParseLineUp(string lineUp) =>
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
                .Take(MaxFighters),
        ];

    static Dictionary<int, JsonElement> ById(IEnumerable<JsonElement> rows, string key) =>
        rows.DistinctBy(row => GetNumber(row, key)).ToDictionary(row => GetNumber(row, key));
}
