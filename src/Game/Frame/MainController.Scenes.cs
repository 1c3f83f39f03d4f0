namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    const double CoverSeconds = 0.2;
    const double SettleSeconds = 1;
    const double HomeSettleSeconds = 0.5;

    Routine? loadSceneCover;
    CoverSceneController? coverScenePopup;

    /// <summary>Another scene is on its way.</summary>
    public bool IsChangingScene { get; private set; }

    internal bool IsCovered => coverScenePopup.IfAlive() is { Node.Active: true };

    /// <summary>The one way to another scene. A request during a change is dropped; the new scene itself may lead on at once.</summary>
    public void goToScecen(string scene)
    {
        if (IsChangingScene)
            return;
        if (!Scenes.IsRegistered(scene))
        {
            Log.Error($"no scene called '{scene}'");
            return;
        }
        Stop(loadSceneCover);
        IsChangingScene = true;
        loadSceneCover = Run(LoadSceneCover(scene));
    }

    IEnumerator<Wait> LoadSceneCover(string scene)
    {
        var cover = GetCover();
        cover.ShowCoverScene(true);
        yield return Wait.RealSeconds(CoverSeconds);
        var load = Scenes.Load(scene, activate: false);
        while (load.Progress < 0.9f)
            yield return Wait.EndOfFrame;
        load.AllowActivation = true;
        while (!load.Done)
            yield return Wait.EndOfFrame;
        IsChangingScene = false;
        yield return Wait.RealSeconds(
            SettleSeconds + (scene.Contains("HomeScene", StringComparison.Ordinal) ? HomeSettleSeconds : 0)
        );
        cover.ShowCoverScene(false);
    }

    /// <summary>The cover in use, taken back from its way out when a new change begins.</summary>
    CoverSceneController GetCover() => coverScenePopup = coverScenePopup.IfAlive() ?? CoverSceneController.Create();
}
