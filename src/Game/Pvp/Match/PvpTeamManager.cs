namespace Tolvane.QV.Pvp;

/// <summary>
/// The player's team for the arena: the selected heroes and their cells. Every change is saved immediately.
/// </summary>
public sealed class PvpTeamManager
{
    const int RowId = 1;
    const int StartEnergy = 10;

    readonly PvpTeamDBModel curPvpTeam;
    readonly Dictionary<int, CharacterModel> team = [];

    public PvpTeamManager()
    {
        curPvpTeam = Store.ds.connection.Table<PvpTeamDBModel>().FirstOrDefault() ?? CreateFirstTeam();
        foreach (var (cell, id) in ParseLineUp(curPvpTeam.heroSlot))
            if (Owned.GetMainHeroWithId(id) is { } hero && !team.ContainsValue(hero))
                team.TryAdd(cell, hero);
    }

    public static PvpTeamManager GetInstance() => Singletons.Get<PvpTeamManager>();

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>The heroes of the team. Each key is the index of the hero's cell in the arena.</summary>
    public IReadOnlyDictionary<int, CharacterModel> Team => team;

    /// <summary>
    /// The team as text, in the format of the server and the save, such as <c>1_3#5_12</c>. Each entry contains the
    /// index of a cell and the ID of the hero on it.
    /// </summary>
    public string LineUp => curPvpTeam.heroSlot ?? "";

    /// <summary>The maximum number of heroes in the player's arena team, including the bonus from pets.</summary>
    public static int MaxHeroes =>
        (PvpManager.GetInstance().seasonInfoModel?.maxHeroPVP ?? Squad.SlotCount)
        + PvpPets.GetExtraSlots(PvpPetManager.GetInstance().listPvpPetModel);

    /// <summary>Returns the team with the current equipment and pets, ready for a fight.</summary>
    public PvpTeam CreateTeam() =>
        new(
            [.. team.Select(static entry => (entry.Key, Loadout.CreateForBattle(entry.Value)))],
            [.. PvpPetManager.GetInstance().listPvpPetModel]
        );

    /// <summary>
    /// Places a hero on a cell. Another hero on this cell moves to the first hero's previous cell, or leaves the team
    /// if there is none. If the team would become too large, changes nothing and returns false.
    /// </summary>
    public bool TryPlace(CharacterModel hero, int cellIndex)
    {
        var previousCell = FindCell(hero);
        var otherHero = team.GetValueOrDefault(cellIndex);
        if (previousCell == cellIndex)
            return true;
        if (previousCell is null && otherHero is null && team.Count >= MaxHeroes)
            return false;
        if (previousCell is { } freedCell)
        {
            if (otherHero is null)
                team.Remove(freedCell);
            else
                team[freedCell] = otherHero;
        }
        team[cellIndex] = hero;
        Save();
        return true;
    }

    public void Remove(CharacterModel hero)
    {
        if (FindCell(hero) is not { } cell)
            return;
        team.Remove(cell);
        Save();
    }

    /// <summary>
    /// Returns the index of the cell on which a hero is placed, or null if the hero isn't in the team.
    /// </summary>
    public int? FindCell(CharacterModel hero) =>
        team.FirstOrDefault(pair => pair.Value == hero) is { Value: not null } match ? match.Key : null;

    void Save()
    {
        curPvpTeam.heroSlot = FormatLineUp(team.Select(static pair => (pair.Key, pair.Value.charID)));
        Store.SaveRow(curPvpTeam);
    }

    /// <summary>
    /// Creates and saves the player's first arena team, which consists of the heroes on the castle wall. Also gives the
    /// player some energy, which pays for matches.
    /// </summary>
    static PvpTeamDBModel CreateFirstTeam()
    {
        var row = new PvpTeamDBModel
        {
            id = RowId,
            name = "",
            heroSlot = FormatLineUp(
                from slot in Enumerable.Range(0, Squad.SlotCount)
                where Squad.FindHero(slot) is not null
                select (slot * PvpArena.Columns + 1, Squad.FindHero(slot)!.charID)
            ),
        };
        Store.SaveRow(row);
        if (Player is { pvpEnergy: 0, pvpPoint: 0 })
            Reward.Give([new(BonusItems.BonusItemType.PVPEnergy, StartEnergy)], CurrencySource.Other);
        return row;
    }

    static string FormatLineUp(IEnumerable<(int Cell, int Hero)> team) =>
        string.Join('#', team.Select(static entry => $"{entry.Cell}_{entry.Hero}"));

    /// <summary>
    /// Parses a team in the format of <see cref="LineUp"/>, and returns the cell index and the hero ID of each entry.
    /// Invalid entries are skipped. Returns an empty list if <paramref name="lineUp"/> is null.
    /// </summary>
    static IEnumerable<(int Cell, int HeroId)> ParseLineUp(string? lineUp) =>
        (lineUp ?? "")
            .Split('#')
            .Select(static entry =>
                entry.Split('_') is [var cell, var hero]
                && int.TryParse(cell, out var cellNumber)
                && int.TryParse(hero, out var id)
                    ? (cellNumber, id)
                    : (-1, 0)
            )
            .Where(static pair => pair.Item1 is >= 0 and < PvpArena.Cells);
}
