namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    const double CoverSeconds = 0.2;
    const double SettleSeconds = 1;
    const double HomeSettleSeconds = 0.5;

    Routine? loadSceneCover;
    CoverSceneController? coverScenePopup;

    /// <summary>Whether the game is currently changing to another scene.</summary>
    public bool IsChangingScene { get; private set; }

    /// <summary>Whether the castle gate that hides a change of scene covers the screen.</summary>
    internal bool IsScreenCovered => coverScenePopup.IfAlive() is { Node.Active: true };

    /// <summary>
    /// Opens another scene behind the cover. Use this method for every change of scene. Calls are ignored until the new
    /// scene is loaded.
    /// </summary>
    /// <param name="onLoaded">Called when the new scene is ready, while the cover still hides it.</param>
    public void goToScecen(string scene, Action? onLoaded = null)
    {
        if (IsChangingScene)
            return;
        if (!Scenes.IsRegistered(scene))
        {
            Log.Error($"Cannot open scene \"{scene}\": it is not registered");
            return;
        }
        Input.ReleaseWidgets();
        Stop(loadSceneCover);
        IsChangingScene = true;
        loadSceneCover = Run(LoadSceneCover(scene, onLoaded));
    }

    IEnumerator<Wait> LoadSceneCover(string scene, Action? onLoaded)
    {
        var cover = GetCover();
        // The gate would light up the dark screen during a long run, which may last all night.
        cover.Node.Alpha = Camera.Main is { Alpha: 0 } ? 0 : 1;
        cover.ShowCoverScene(true);
        yield return Wait.RealSeconds(CoverSeconds);
        var load = Scenes.Load(scene, activateWhenReady: false);
        while (load.Progress < 0.9f)
            yield return Wait.EndOfFrame;
        load.AllowActivation = true;
        while (!load.IsDone)
            yield return Wait.EndOfFrame;
        IsChangingScene = false;
        onLoaded?.Invoke();
        yield return Wait.RealSeconds(
            SettleSeconds + (scene.Contains("HomeScene", StringComparison.Ordinal) ? HomeSettleSeconds : 0)
        );
        cover.ShowCoverScene(false);
    }

    /// <summary>
    /// Returns the castle gate that hides a change of scene. Creates it if there is none from a previous change.
    /// </summary>
    CoverSceneController GetCover() => coverScenePopup = coverScenePopup.IfAlive() ?? CoverSceneController.Create();
}
