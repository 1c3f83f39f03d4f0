namespace Tolvane.QV.Frame;

/// <summary>The base class of the scene controllers. It handles the back key and the Enter key.</summary>
public abstract class BaseGameController : Component
{
    public void GotoScene(string sceneName) => MainController.GetInstance().goToScecen(sceneName);

    /// <summary>Whether the scene is a running battle, which popups pause.</summary>
    public virtual bool IsFight => false;

    /// <summary>Called when the back key is pressed while no popup is open.</summary>
    protected virtual void OnBack() { }

    /// <summary>
    /// The part of the scene that contains the button for the Enter key, or null. Used while no popup is open.
    /// </summary>
    protected virtual Node? EnterKeyArea => null;

    protected override void OnLateFrame()
    {
        // The keys go to the top popup or, if there is none, to the scene. They are ignored during tutorials, behind
        // the cover and while an external service shows a prompt.
        var back = Input.Consume(Key.Back);
        var enter = Input.Consume(Key.Enter);
        var top = PopupManager.Top;
        if (
            !back && !enter
            || Game.onTutorial
            || MainController.GetInstance().IsCovered
            || ServicePrompts.Pending.Count > 0
        )
            return;
        if (enter)
            PressDefaultButton(top is null ? EnterKeyArea : top.Node);
        else if (top is null)
            OnBack();
        else
            top.OnBack();
    }

    /// <summary>Presses the default button of a screen, if the player could tap it now.</summary>
    static void PressDefaultButton(Node? screen)
    {
        if (
            screen?.FindAll<Button>().FirstOrDefault(static button => button.IsDefault && Input.CanTap(button)) is
            { } next
        )
            Input.Tap(next);
    }
}
