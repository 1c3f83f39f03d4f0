namespace Tolvane.QV.Battle;

/// <summary>The keyboard in battle: digits for the skills, the letters below them for the items, the space bar to grow stronger.</summary>
sealed class BattleKeys(BattleHud hud) : Component
{
    static readonly Key[] items = [Key.Q, Key.W, Key.E, Key.R];

    protected override void OnFrame()
    {
        if (GamePlayController.instance is not { gameStatus: GameStatus.Play } || GamePlayController.IsHeld)
            return;
        for (var i = 0; i < hud.Skills.Buttons.Count; i++)
            if (Input.Pressed(Key.One + i))
                hud.Skills.Buttons[i].Press();
        for (var i = 0; i < items.Length; i++)
            if (Input.Pressed(items[i]))
                hud.listItemObj.Press(i);
        if (Input.Pressed(Key.Space) && hud.listItemObj is { Active: true, Strengthen.Active: true })
            hud.Strengthen();
    }
}
