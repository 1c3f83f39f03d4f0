namespace Tolvane.QV.Frame;

/// <summary>Base of the scene controllers.</summary>
public abstract class BaseGameController : Component
{
    public void GotoScene(string sceneName) => MainController.GetInstance().goToScecen(sceneName);

    /// <summary>A fight is under way, which waits while the player reads.</summary>
    public virtual bool IsFight => false;

    /// <summary>The back key was pressed with no popup open.</summary>
    protected virtual void OnBack() { }

    /// <summary>Where Enter finds its button with no popup open.</summary>
    protected virtual Node? EnterKeyArea => null;

    /// <summary>Both keys belong to the top popup, else to the scene; a lesson, the cover or a card of an outside service keeps them from both.</summary>
    protected override void OnLateFrame()
    {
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
            PressNext(top is null ? EnterKeyArea : top.Node);
        else if (top is null)
            OnBack();
        else
            top.OnBack();
    }

    /// <summary>The yellow button, as soon as a finger could press it.</summary>
    static void PressNext(Node? screen)
    {
        if (
            screen?.FindAll<Button>().FirstOrDefault(static button => button.IsDefault && Input.CanTap(button)) is
            { } next
        )
            Input.Tap(next);
    }
}
