namespace Tolvane.QV.Pvp;

/// <summary>Lets the player drag a hero from the bench or from a cell.</summary>
sealed class MoveHeroPvpControl(PvpTeamBoard board, CharacterModel hero) : Component, IDrag
{
    const float FigureScale = 0.85f;
    const float DraggedAlpha = 0.3f;

    FigureView? draggedFigure;

    // A second finger can't drag the same hero.
    bool IDrag.AcceptsDrag(Vector2 direction) => draggedFigure is null;

    void IDrag.OnDragStart(Touch touch)
    {
        Node.Alpha = DraggedAlpha;
        draggedFigure = new(hero.spritePath!, FigureScale) { IsTouchable = false, Anchor = Vector2.Zero };
        if (HeroEquipment.FindEquipped(hero, ItemType.Weapon) is { } weapon)
            draggedFigure.Figure.EquipWeapon(weapon.sprItem);
        PvpGamePlayControl.instance!.Screen.Add(draggedFigure);
        FollowTouch(touch);
    }

    void IDrag.OnDrag(Touch touch, Vector2 by) => FollowTouch(touch);

    void IDrag.OnDragEnd(Touch touch)
    {
        Node.Alpha = 1;
        draggedFigure?.Destroy();
        draggedFigure = null;
        // During the drag, the player may have started the fight or left the arena with a key or another finger.
        if (touch.Phase != TouchPhase.Cancelled && PvpGamePlayControl.instance is { gameStatus: GameStatus.Idle })
            board.DropHero(hero, Camera.Main!.PointFromScreen(touch.Position));
        board.Cells.TargetCell = null;
    }

    void FollowTouch(Touch touch)
    {
        if (draggedFigure is null || PvpGamePlayControl.instance is not { } scene)
            return;
        draggedFigure.Position = scene.Screen.PointFromScreen(touch.Position) - draggedFigure.Size / 2;
        board.Cells.TargetCell = PvpHeroPosControl.FindCell(Camera.Main!.PointFromScreen(touch.Position));
    }
}
