namespace Tolvane.QV.Pvp;

/// <summary>The player's half of the field while he arranges his team. Heroes are dragged from the bench to a cell, from cell to cell, and off the field again.</summary>
sealed class PvpTeamBoard
{
    const float Settle = 0.2f;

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

    /// <summary>Somebody went on the field or off it.</summary>
    public event Action? Changed;

    /// <summary>A hero who waits on the bench.</summary>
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

    /// <summary>Where the hero is let go, in the world. Beside the cells one from the field leaves it.</summary>
    public void Drop(CharacterModel hero, Vector2 at)
    {
        Cells.TargetCell = null;
        if (PvpHeroPosControl.FindCell(at) is { } cell)
        {
            if (!Team.TryPlace(hero, cell))
            {
                MainController.GetInstance().ShowAlertAutoHide("", "pvp_team_full");
                return;
            }
        }
        else if (at.Y < PvpHeroPosControl.BottomEdge)
            Team.Remove(hero);
        else
            return;
        UpdateViews(hero, at);
        Changed?.Invoke();
    }

    /// <summary>Everybody goes to his place; the one who was dragged from where the finger left him.</summary>
    void UpdateViews(CharacterModel dragged, Vector2 at)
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
            var before = hero == dragged ? at - Vector2.UnitY : view.Position;
            view.PlaceAt(PvpArena.GetCellPosition(PvpHeroType.Player, cell));
            var goal = view.Position;
            if (before == goal)
                continue;
            view.Position = before;
            view.MoveTo(goal, Settle);
        }
    }
}
