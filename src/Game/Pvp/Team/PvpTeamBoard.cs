namespace Tolvane.QV.Pvp;

/// <summary>The player's half of the field while he arranges his team. Heroes are dragged from the bench to a cell, from cell to cell, and off the field again.</summary>
sealed class PvpTeamBoard
{
    const float Settle = 0.2f;

    readonly Node ground;
    readonly Dictionary<CharacterModel, PvpHeroView> standing = [];

    public PvpTeamBoard(Node ground)
    {
        this.ground = ground;
        Cells = new(PvpHeroType.Player) { Taken = cell => Team.Team.ContainsKey(cell) };
        foreach (var (cell, hero) in Team.Team)
            Stand(hero, cell);
    }

    public PvpTeamManager Team { get; } = PvpTeamManager.GetInstance();
    public PvpHeroPosControl Cells { get; }

    /// <summary>Somebody went on the field or off it.</summary>
    public event Action? Changed;

    /// <summary>A hero who waits on the bench.</summary>
    public Widget Tile(CharacterModel hero, float side)
    {
        var tile = new FigureTile(hero.spritePath!, level: hero.level, side: side)
        {
            Rarity = (Rarity)hero.gameItemType,
            Solid = true,
        };
        tile.Attach(new MoveHeroPvpControl(this, hero));
        return tile;
    }

    void Stand(CharacterModel hero, int cell)
    {
        var view = standing[hero] = ground.Add(new PvpHeroView(Loadout.Of(hero), PvpHeroType.Player));
        view.Stand(PvpArena.Place(PvpHeroType.Player, cell));
        view.Attach(new MoveHeroPvpControl(this, hero));
    }

    /// <summary>Where the hero is let go, in the world. Beside the cells one from the field leaves it.</summary>
    public void Drop(CharacterModel hero, Vector2 at)
    {
        Cells.Chosen = null;
        if (PvpHeroPosControl.Under(at) is { } cell)
        {
            if (!Team.Place(hero, cell))
            {
                MainController.GetInstance().ShowAlertAutoHide("", "pvp_team_full");
                return;
            }
        }
        else if (at.Y < PvpHeroPosControl.Foot)
            Team.TakeOff(hero);
        else
            return;
        Follow(hero, at);
        Changed?.Invoke();
    }

    /// <summary>Everybody goes to his place; the one who was dragged from where the finger left him.</summary>
    void Follow(CharacterModel dragged, Vector2 at)
    {
        foreach (var (hero, view) in standing.ToArray())
        {
            if (Team.CellOf(hero) is not null)
                continue;
            standing.Remove(hero);
            view.Destroy();
        }
        foreach (var (cell, hero) in Team.Team)
        {
            if (!standing.TryGetValue(hero, out var view))
            {
                Stand(hero, cell);
                view = standing[hero];
            }
            var before = hero == dragged ? at - Vector2.UnitY : view.Position;
            view.Stand(PvpArena.Place(PvpHeroType.Player, cell));
            var goal = view.Position;
            if (before == goal)
                continue;
            view.Position = before;
            view.MoveTo(goal, Settle);
        }
    }
}
