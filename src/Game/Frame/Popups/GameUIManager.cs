namespace Tolvane.QV.Frame;

/// <summary>
/// The back key: the main controller's popups, then (outside a campaign battle) the home popups, then the previous home
/// tab and at last the quit question. A screen with a use of its own for the key takes it in its frame call.
/// </summary>
public sealed class GameUIManager : Component
{
    static GameUIManager? instance;

    /// <summary>A campaign battle runs; it answers the key itself.</summary>
    public bool inGamePlay { get; set; }

    public static GameUIManager GetInstance() => instance.Alive() ?? (instance = Scenes.Kept.Add(new Node("GameUIManager")).Attach(new GameUIManager()));

    protected override void OnLateFrame()
    {
        if (!Input.Take(Key.Back) || MainController.GetInstance().CloseCurrentPopup() || inGamePlay) return;
        if (GamePopupController.GetInstance()?.CloseCurrentPopup() == true) return;
        HomeController.instance?.OnBackPrevTab();
    }
}
