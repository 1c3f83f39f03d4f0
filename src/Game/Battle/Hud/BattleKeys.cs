namespace Tolvane.QV.Battle;

/// <summary>
/// The keyboard shortcuts in battle: the number row uses the skills, Q, W, E and R the items, and the space bar opens
/// or closes the upgrades. During a tutorial, only the key of the highlighted button works.
/// </summary>
sealed class BattleKeys(BattleHud hud) : Component
{
    static readonly Key[] items = [Key.Q, Key.W, Key.E, Key.R];

    protected override void OnFrame()
    {
        if (
            GamePlayController.instance is not { gameStatus: GameStatus.Play }
            || (GamePlayController.IsWaitingForPopup && !Game.onTutorial)
            // The battle also runs behind the castle gate and behind the dark screen that saves power.
            || MainController.GetInstance().IsScreenCovered
            || PopupManager.Top is not null
        )
            return;
        for (var i = 0; i < hud.Skills.Buttons.Count && !Game.onTutorial; i++)
            if (Input.WasPressed(Key.One + i))
                hud.Skills.Buttons[i].UseAtPointer();
        // The item box shows other items than the row behind it, so a key could use an item that the player doesn't see.
        for (var i = 0; i < items.Length && !hud.IsItemBoxOpen; i++)
            if (Input.WasPressed(items[i]))
                hud.listItemObj.PressItem(i);
        if (
            Input.WasPressed(Key.Space)
            && hud.listItemObj is { Active: true, UpgradeButton: { Active: true, Button: var button } }
            && (!Game.onTutorial || Input.CanTap(button))
        )
            hud.ToggleUpgrades();
    }
}
