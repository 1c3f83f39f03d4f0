namespace Tolvane.QV.Frame;

/// <summary>The base class of the scene controllers. It handles the back key and the Enter key.</summary>
public abstract class BaseGameController : Component
{
    public void GotoScene(string sceneName) => MainController.GetInstance().goToScecen(sceneName);

    /// <summary>Whether the scene is a battle, which is paused while a popup is open.</summary>
    public virtual bool IsBattleInProgress => false;

    /// <summary>
    /// Whether the next popup may open at any moment without the player's action. The back key then doesn't close it
    /// before the player has seen it.
    /// </summary>
    protected virtual bool OpensPopupsUnexpectedly => false;

    /// <summary>Called when the back key is pressed while no popup is open.</summary>
    protected virtual void OnBack() { }

    /// <summary>
    /// The part of the scene in which the Enter key presses the default button, or null if the key does nothing. Popups
    /// have priority.
    /// </summary>
    protected virtual Node? EnterKeyArea => null;

    protected override void OnLateFrame()
    {
        // The keys go to the top popup or, if there is none, to the scene. They are ignored during tutorials, unless a
        // tutorial waits until the player has closed a popup. They are also ignored behind the cover and while an
        // external service shows a prompt.
        var back = Input.ConsumeKeyPress(Key.Back);
        var enter = Input.ConsumeKeyPress(Key.Enter);
        var top = PopupManager.Top;
        if (
            (!back && !enter)
            || (Game.onTutorial && (top is null || Engine.Find<Tutorial>() is not { IsVisible: false }))
            || MainController.GetInstance().IsScreenCovered
            || ServicePrompts.Pending.Count > 0
        )
            return;
        if (enter)
            PressDefaultButton(top is null ? EnterKeyArea : top.Node);
        else if (top is null)
            OnBack();
        else if (!OpensPopupsUnexpectedly || !top.IsNew)
            top.OnBack();
    }

    /// <summary>
    /// Presses the default button in a part of the screen, if there is one and the player could tap it now. Does
    /// nothing if <paramref name="area"/> is null.
    /// </summary>
    static void PressDefaultButton(Node? area)
    {
        if (
            area?.FindAll<Button>().FirstOrDefault(static button => button.IsDefault && Input.CanTap(button)) is
            { } next
        )
            Input.Tap(next);
    }
}
