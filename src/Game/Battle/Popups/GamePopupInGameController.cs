namespace Tolvane.QV.Battle;

/// <summary>Owns the popups of a battle.</summary>
public sealed partial class GamePopupInGameController : Component
{
    public static GamePopupInGameController? instance { get => field.Alive(); private set; }
    public static GamePopupInGameController? GetInstance() => instance;

    protected override void OnCreate() => instance = this;

    public Node? ShowPopupWin() => null;
    public Node? ShowPopupLose() => null;
    public void ShowPopupPause() { }
    public void HidePopupPause() { }
    public void ClosePopup() { }
    public bool CloseCurrentPopup() => false;
    public void ShowpopupItemDetail(SkillItemDBModel skillItemDBModel) { }
}
