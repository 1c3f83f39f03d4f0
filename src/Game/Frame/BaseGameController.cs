namespace Tolvane.QV.Frame;

/// <summary>Base of the scene controllers.</summary>
public abstract class BaseGameController : Component
{
    public void GotoScene(string sceneName) => MainController.GetInstance().goToScecen(sceneName);

    /// <summary>A fight is under way, which waits while the player reads.</summary>
    public virtual bool IsFight => false;

    /// <summary>The back key was pressed with no popup open.</summary>
    protected virtual void OnBack() { }

    /// <summary>The key belongs to the top popup, else to the scene; a lesson, the cover or a card of an outside service keeps it from both.</summary>
    protected override void OnLateFrame()
    {
        if (!Input.Take(Key.Back) || Game.onTutorial || MainController.GetInstance().Covered || Cards.Open.Count > 0) return;
        if (PopupManager.Top is { } top) top.OnBack(); else OnBack();
    }
}
