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

    /// <summary>Creates a tile for a hero on the bench, which the player can drag to a cell.</summary>
    /// <param name="side">The width and height of the tile.</param>
    public Widget CreateTile(CharacterModel hero, float side)
    {
        var tile = new FigureTile(hero.spritePath!, level: hero.level, side: side)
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
    /// Places a dragged hero on the cell at a position, or removes the hero from the team if the position is below all
    /// cells.
    /// </summary>
    /// <param name="position">The position in world coordinates.</param>
    public void Drop(CharacterModel hero, Vector2 position)
    {
        Cells.TargetCell = null;
        if (PvpHeroPosControl.FindCell(position) is { } cell)
        {
            if (!Team.TryPlace(hero, cell))
            {
                MainController.GetInstance().ShowAlertAutoHide("", "pvp_team_full");
                return;
            }
        }
        else if (position.Y < PvpHeroPosControl.BottomEdge)
            Team.Remove(hero);
        else
            return;
        UpdateViews(hero, position);
        Changed?.Invoke();
    }

    /// <summary>
    /// Updates the figures after a change and moves each to its cell. The dragged hero starts from the position where
    /// it was dropped.
    /// </summary>
    void UpdateViews(CharacterModel dragged, Vector2 dropPosition)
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
            var start = hero == dragged ? dropPosition - Vector2.UnitY : view.Position;
            view.PlaceAt(PvpArena.GetCellPosition(PvpHeroType.Player, cell));
            var goal = view.Position;
            if (start == goal)
                continue;
            view.Position = start;
            view.MoveTo(goal, MoveSeconds);
        }
    }
}
