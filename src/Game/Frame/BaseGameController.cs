namespace Tolvane.QV.Frame;

/// <summary>Base of the scene controllers.</summary>
public abstract class BaseGameController : Component
{
    /// <summary>Leaves for another scene; the new one never starts in slow motion.</summary>
    public void GotoScene(string sceneName)
    {
        Time.Scale = 1;
        MainController.GetInstance().goToScecen(sceneName);
    }
}
