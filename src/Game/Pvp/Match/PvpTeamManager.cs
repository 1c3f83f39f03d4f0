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

    /// <summary>The heroes of the team by the number of their cell.</summary>
    public IReadOnlyDictionary<int, CharacterModel> Team => team;

    /// <summary>
    /// The team in the format of the server and the save, such as <c>1_3#5_12</c>. Each entry contains a cell number
    /// and a hero ID.
    /// </summary>
    public string LineUp => curPvpTeam.heroSlot ?? "";

    /// <summary>The maximum number of heroes in the team, including the bonus from pets.</summary>
    public static int MaxHeroes =>
        (PvpManager.GetInstance().seasonInfoModel?.maxHeroPVP ?? Squad.SlotCount)
        + PvpPets.GetExtraSlots(PvpPetManager.GetInstance().listPvpPetModel);

    /// <summary>Returns the team with its current equipment and pets, ready for a fight.</summary>
    public PvpTeam CreateTeam() =>
        new(
            [.. team.Select(static entry => (entry.Key, Loadout.CreateForBattle(entry.Value)))],
            [.. PvpPetManager.GetInstance().listPvpPetModel]
        );

    /// <summary>
    /// Moves a hero to a cell. If the cell is occupied, the other hero moves to this hero's previous cell. If this hero
    /// comes from the bench, the other hero leaves the team.
    /// </summary>
    /// <returns>Whether the hero could be placed. False if the team is full.</returns>
    public bool TryPlace(CharacterModel hero, int cell)
    {
        var previousCell = FindCell(hero);
        var otherHero = team.GetValueOrDefault(cell);
        if (previousCell == cell)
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
        team[cell] = hero;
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

    /// <summary>Returns the cell of a hero, or null if the hero isn't in the team.</summary>
    public int? FindCell(CharacterModel hero) =>
        team.FirstOrDefault(pair => pair.Value == hero) is { Value: not null } match ? match.Key : null;

    void Save()
    {
        curPvpTeam.heroSlot = FormatLineUp(team.Select(static pair => (pair.Key, pair.Value.charID)));
        Store.SaveRow(curPvpTeam);
    }

    /// <summary>
    /// Creates the first team from the heroes of the castle, and gives the player some energy to start with.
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

    /// <summary>Reads a team in the format of <see cref="LineUp"/>. Invalid entries are left out.</summary>
    static IEnumerable<(int Cell, int Hero)> ParseLineUp(string? lineUp) =>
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
