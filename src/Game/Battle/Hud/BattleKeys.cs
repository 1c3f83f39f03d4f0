namespace Tolvane.QV.Battle;

/// <summary>
/// The keyboard shortcuts in battle: the number row uses the skills, Q, W, E and R the items, and the space bar opens
/// or closes the upgrades. During a tutorial, only the key of the highlighted button works.
/// </summary>
sealed class BattleKeys(BattleHud hud) : Component
{
    /// <summary>Returns the skill or item button that a key presses, or null.</summary>
    Pressable? FindButton(Key key) =>
        key < Key.One
            ? hud.listItemObj.Buttons.ElementAtOrDefault(key - Key.Q)
            : hud.Skills.Buttons.ElementAtOrDefault(key - Key.One);

    /// <summary>
    /// Returns the description of a skill or battle item, followed by a line that names the key for its button. Returns
    /// only the description if the button has no key, or if the name of the key is unknown.
    /// </summary>
    public static string AddKeyName(string description, Pressable button)
    {
        var keys = Engine.Find<BattleKeys>();
        for (var key = Key.Q; key <= Key.Equals; key++)
            if (keys?.FindButton(key) == button && Input.GetName(key) is { Length: > 0 } name)
                return $"{description}\n{Texts.Localize("battle_key", name)}";
        return description;
    }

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
        for (var key = Key.Q; key <= Key.Equals; key++)
            if (Input.WasPressed(key))
                Press(FindButton(key));
        if (
            Input.WasPressed(Key.Space)
            && hud.listItemObj is { Active: true, UpgradeButton: { Active: true, Button: var button } }
            && (!Game.onTutorial || Input.CanTap(button))
        )
            hud.ToggleUpgrades();
    }

    void Press(Pressable? button)
    {
        if (button is SkillButton skill && !Game.onTutorial)
            skill.UseAtPointer();
        // The item box shows other items than the row behind it, so a key could use an item that the player doesn't see.
        if (button is BattleItemButton item && !hud.IsItemBoxOpen && (!Game.onTutorial || Input.CanTap(item)))
            item.Click();
    }
}
