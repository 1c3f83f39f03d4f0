using System.Text.Json;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>The arena teams of players, created from their uploaded saves.</summary>
sealed class Teams(CloudCopy cloud, Catalogue catalogue, DesignLimits limits)
{
    const int CellCount = 16;

    /// <summary>
    /// The maximum number of heroes or perks to read from a save. The game has fewer, but a manipulated save could
    /// contain many, and each row takes time to unpack.
    /// </summary>
    const int MaxRows = 100;

    /// <summary>The maximum number of fighters in a team.</summary>
    public const int MaxFighters = 9;

    /// <summary>The name of the table of a save that contains the player's arena team.</summary>
    public const string SaveTable = "PvpTeamDBModel";

    /// <summary>
    /// Limits how many saves are read at the same time. A manipulated save takes long, and would otherwise delay
    /// requests that don't read any.
    /// </summary>
    readonly SemaphoreSlim readers = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>Returns a team of all heroes in the player's uploaded save.</summary>
    public Task<Team> GetTeamOfAllHeroes(int accountId, CancellationToken cancellationToken) =>
        GetTeam(accountId, catalogue.Heroes.Keys.Select(static hero => (0, hero)), cancellationToken);

    /// <summary>
    /// Returns the cell and the hero ID of each fighter in the packed <see cref="SaveTable"/> of a save. Empty if it
    /// contains no team.
    /// </summary>
    public static List<(int Cell, int Hero)> ReadLineUp(string packedTable) =>
        ParseLineUp(GetText(ReadRows(packedTable).FirstOrDefault(), "heroSlot"));

    /// <summary>
    /// Returns a team of the given heroes on the given cells, with their levels and items from the player's uploaded
    /// save. Heroes that are missing there or have no weapon are left out.
    /// </summary>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public async Task<Team> GetTeam(
        int accountId,
        IEnumerable<(int Cell, int Hero)> lineUp,
        CancellationToken cancellationToken
    )
    {
        // Wait even if the client has disconnected. The database then refuses the request without reading the save.
        await readers.WaitAsync(CancellationToken.None).ConfigureAwait(false);
        try
        {
            return await ReadTeam(accountId, lineUp, cancellationToken).ConfigureAwait(false);
        }
        finally
        {
            readers.Release();
        }
    }

    async Task<Team> ReadTeam(
        int accountId,
        IEnumerable<(int Cell, int Hero)> lineUp,
        CancellationToken cancellationToken
    )
    {
        var save = await cloud
            .ReadTables(accountId, cancellationToken, "MainHeroesDBModel", "ItemsDBModel", "ReSearchSkillSaveModel")
            .ConfigureAwait(false);
        var heroes = IndexById(save["MainHeroesDBModel"].Take(MaxRows), "charID");
        var items = IndexById(save["ItemsDBModel"], "counterID");
        var team = new Team();
        team.listResearchModel.AddRange(
            limits.Clamp(
                save["ReSearchSkillSaveModel"]
                    .Take(MaxRows)
                    .Select(static row => new Perk(GetNumber(row, "skillID"), GetNumber(row, "level")))
            )
        );
        foreach (var (cell, heroId) in lineUp)
        {
            // Heroes without a weapon can't fight.
            if (!heroes.TryGetValue(heroId, out var hero) || GetEquippedItem(hero, "Weapon") is not { } weapon)
                continue;
            if (
                limits.Clamp(
                    new Hero(
                        heroId,
                        GetNumber(hero, "level"),
                        GetNumber(hero, "evolutionLevel"),
                        weapon.itemID,
                        GetNumber(hero, "skill1Level")
                    )
                ) is
                { } fighter
            )
                team.Add(
                    cell,
                    fighter,
                    weapon,
                    new[] { GetEquippedItem(hero, "Armor"), GetEquippedItem(hero, "Artifact") }.OfType<Item>()
                );
        }
        return team;

        Item? GetEquippedItem(JsonElement hero, string kind) =>
            items.TryGetValue(GetNumber(hero, "item" + kind), out var item)
            && limits.Clamp(
                new Item(GetNumber(item, "id"), GetNumber(item, "level"), GetNumber(item, "evolutionLevel"))
            )
                is { } equipped
            && catalogue.Items[equipped.itemID].itemType == kind
                ? equipped
                : null;
    }

    /// <summary>
    /// Returns the cell and the hero ID of each fighter in a text such as "1_3#5_12". Invalid entries and duplicates
    /// are left out.
    /// </summary>
    public static List<(int Cell, int Hero)> ParseLineUp(string lineUp) =>
        [
            .. lineUp
                // A manipulated save can contain a very long text.
                .Split('#', CellCount + 1)
                .Select(static entry =>
                    entry.Split('_') is [var cell, var hero]
                    && int.TryParse(cell, out var cellNumber)
                    && int.TryParse(hero, out var heroId)
                        ? (cellNumber, heroId)
                        : (-1, 0)
                )
                .Where(static entry => entry.Item1 is >= 0 and < CellCount)
                .DistinctBy(static entry => entry.Item1)
                .DistinctBy(static entry => entry.Item2)
                .Take(MaxFighters),
        ];

    static Dictionary<int, JsonElement> IndexById(IEnumerable<JsonElement> rows, string key) =>
        rows.DistinctBy(row => GetNumber(row, key)).ToDictionary(row => GetNumber(row, key));
}
