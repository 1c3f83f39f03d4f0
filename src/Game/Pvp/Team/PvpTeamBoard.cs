namespace Tolvane.QV.Pvp;

/// <summary>
/// The player's half of the arena while the player arranges the team. Heroes can be dragged from the bench to a cell,
/// to another cell, and off the field.
/// </summary>
sealed class PvpTeamBoard
{
    const float MoveSeconds = 0.2f;

    readonly Node ground;
    readonly Dictionary<CharacterModel, PvpHeroView> heroViews = [];

    public PvpTeamBoard(Node ground)
    {
        this.ground = ground;
        Cells = new(PvpHeroType.Player) { IsTaken = cell => Team.Team.ContainsKey(cell) };
        foreach (var (cell, hero) in Team.Team)
            AddHero(hero, cell);
    }

    public PvpTeamManager Team { get; } = PvpTeamManager.GetInstance();
    public PvpHeroPosControl Cells { get; }

    /// <summary>Raised when a hero has been added, moved or removed.</summary>
    public event Action? Changed;

    /// <summary>
    /// Creates a tile of the given size for a hero who isn't in the team. The player can drag the hero from the tile to
    /// a cell of the arena.
    /// </summary>
    public Widget CreateTile(CharacterModel hero, float tileSize)
    {
        var tile = new FigureTile(hero.spritePath!, level: hero.level, side: tileSize)
        {
            Rarity = (Rarity)hero.gameItemType,
            BlocksTouches = true,
        };
        tile.Attach(new MoveHeroPvpControl(this, hero));
        return tile;
    }

    void AddHero(CharacterModel hero, int cell)
    {
        var view = heroViews[hero] = ground.Add(new PvpHeroView(Loadout.FromHero(hero), PvpHeroType.Player));
        view.PlaceAt(PvpArena.GetCellPosition(PvpHeroType.Player, cell));
        view.Attach(new MoveHeroPvpControl(this, hero));
    }

    /// <summary>
    /// Called when the player drops a dragged hero at a position in world coordinates. Places the hero on the cell
    /// there. If the position is below all cells, removes the hero from the team.
    /// </summary>
    public void DropHero(CharacterModel hero, Vector2 worldPosition)
    {
        Cells.TargetCell = null;
        if (PvpHeroPosControl.FindCell(worldPosition) is { } cell)
        {
            if (!Team.TryPlace(hero, cell))
            {
                MainController.GetInstance().ShowAlertAutoHide("", "pvp_team_full");
                return;
            }
        }
        else if (worldPosition.Y < PvpHeroPosControl.BottomEdge)
            Team.Remove(hero);
        else
            return;
        UpdateViews(hero, worldPosition);
        Changed?.Invoke();
    }

    /// <summary>
    /// Updates the heroes' figures after the team has changed. Adds and removes figures, and moves each to its hero's
    /// cell. The figure of <paramref name="draggedHero"/> moves there from <paramref name="dropPosition"/>, in world
    /// coordinates.
    /// </summary>
    void UpdateViews(CharacterModel draggedHero, Vector2 dropPosition)
    {
        foreach (var (hero, view) in heroViews.ToArray())
        {
            if (Team.FindCell(hero) is not null)
                continue;
            heroViews.Remove(hero);
            view.Destroy();
        }
        foreach (var (cell, hero) in Team.Team)
        {
            if (!heroViews.TryGetValue(hero, out var view))
            {
                AddHero(hero, cell);
                view = heroViews[hero];
            }
            var start = hero == draggedHero ? dropPosition - Vector2.UnitY : view.Position;
            view.PlaceAt(PvpArena.GetCellPosition(PvpHeroType.Player, cell));
            var goal = view.Position;
            if (start == goal)
                continue;
            view.Position = start;
            view.MoveTo(goal, MoveSeconds);
        }
    }
}
