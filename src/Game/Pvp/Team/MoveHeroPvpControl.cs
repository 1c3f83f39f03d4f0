namespace Tolvane.QV.Pvp;

/// <summary>Lets a hero follow the finger, from the bench or from his cell.</summary>
sealed class MoveHeroPvpControl(PvpTeamBoard board, CharacterModel hero) : Component, IDrag
{
    const float Size = 0.85f;
    const float Left = 0.3f;

    FigureView? carried;

    void IDrag.OnDragStart(Touch touch)
    {
        Node.Alpha = Left;
        carried = new(hero.spritePath!, Size) { Touchable = false, Anchor = Vector2.Zero };
        if (HeroItems.Worn(hero, ItemType.Weapon) is { } weapon)
            carried.Figure.Take(weapon.sprItem);
        PvpGamePlayControl.instance!.Screen.Add(carried);
        Follow(touch);
    }

    void IDrag.OnDrag(Touch touch, Vector2 by) => Follow(touch);

    void IDrag.OnDragEnd(Touch touch)
    {
        Node.Alpha = 1;
        carried?.Destroy();
        carried = null;
        if (touch.Phase != TouchPhase.Cancelled)
            board.Drop(hero, Camera.Main!.FromScreen(touch.At));
        board.Cells.Chosen = null;
    }

    void Follow(Touch touch)
    {
        if (carried is null || PvpGamePlayControl.instance is not { } scene)
            return;
        carried.Position = scene.Screen.FromScreen(touch.At) - carried.Size / 2;
        board.Cells.Chosen = PvpHeroPosControl.Under(Camera.Main!.FromScreen(touch.At));
    }
}
