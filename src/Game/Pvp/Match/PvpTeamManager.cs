namespace Tolvane.QV.Pvp;

/// <summary>Which of the player's heroes fight, and from which cells. Every change is saved at once.</summary>
public sealed class PvpTeamManager
{
    const int OnlyRow = 1;
    const int FirstEnergy = 10;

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

    /// <summary>By cell.</summary>
    public IReadOnlyDictionary<int, CharacterModel> Team => team;

    /// <summary>The same as the server reads it, such as 1_3#5_12: cell and hero.</summary>
    public string LineUp => curPvpTeam.heroSlot ?? "";

    /// <summary>How many may fight.</summary>
    public static int MaxHeroes =>
        (PvpManager.GetInstance().seasonInfoModel?.maxHeroPVP ?? Squad.SlotCount)
        + PvpPets.GetExtraPlaces(PvpPetManager.GetInstance().listPvpPetModel);

    /// <summary>The team as it goes into a fight, with what everybody wears.</summary>
    public PvpTeam Ready() =>
        new(
            [.. team.Select(static one => (one.Key, Loadout.CreateForBattle(one.Value)))],
            [.. PvpPetManager.GetInstance().listPvpPetModel]
        );

    /// <summary>Puts a hero on a cell. From another cell he changes places with who stands there; from the bench he takes the other's.</summary>
    /// <returns>False when the team is full.</returns>
    public bool TryPlace(CharacterModel hero, int cell)
    {
        var from = FindCell(hero);
        var there = team.GetValueOrDefault(cell);
        if (from == cell)
            return true;
        if (from is null && there is null && team.Count >= MaxHeroes)
            return false;
        if (from is { } old)
        {
            if (there is null)
                team.Remove(old);
            else
                team[old] = there;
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

    public int? FindCell(CharacterModel hero) =>
        team.FirstOrDefault(one => one.Value == hero) is { Value: not null } found ? found.Key : null;

    void Save()
    {
        curPvpTeam.heroSlot = FormatLineUp(team.Select(static one => (one.Key, one.Value.charID)));
        Store.SaveRow(curPvpTeam);
    }

    /// <summary>The first visit: the heroes of the castle fight, and there is energy to begin with.</summary>
    static PvpTeamDBModel CreateFirstTeam()
    {
        var row = new PvpTeamDBModel
        {
            id = OnlyRow,
            name = "",
            heroSlot = FormatLineUp(
                from place in Enumerable.Range(0, Squad.SlotCount)
                where Squad.FindHero(place) is not null
                select (place * PvpArena.Columns + 1, Squad.FindHero(place)!.charID)
            ),
        };
        Store.SaveRow(row);
        if (Player is { pvpEnergy: 0, pvpPoint: 0 })
            Reward.Give([new(BonusItems.BonusItemType.PVPEnergy, FirstEnergy)], CurrencySource.Other);
        return row;
    }

    static string FormatLineUp(IEnumerable<(int Cell, int Hero)> team) =>
        string.Join('#', team.Select(static one => $"{one.Cell}_{one.Hero}"));

    /// <summary>What can't be read is left out.</summary>
    static IEnumerable<(int Cell, int Hero)> ParseLineUp(string? lineUp) =>
        (lineUp ?? "")
            .Split('#')
            .Select(static entry =>
                entry.Split('_') is [var cell, var hero]
                && int.TryParse(cell, out var place)
                && int.TryParse(hero, out var id)
                    ? (place, id)
                    : (-1, 0)
            )
            .Where(static one => one.Item1 is >= 0 and < PvpArena.Cells);
}
