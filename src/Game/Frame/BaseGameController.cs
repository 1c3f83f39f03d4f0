namespace Tolvane.QV.Frame;

/// <summary>Base of the scene controllers.</summary>
public abstract class BaseGameController : Component
{
    public void GotoScene(string sceneName) => MainController.GetInstance().goToScecen(sceneName);
}
