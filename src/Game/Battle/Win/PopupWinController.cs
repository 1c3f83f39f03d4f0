namespace Tolvane.QV.Battle;

/// <summary>Shows what a won stage has brought, and offers more of it for a video.</summary>
public sealed partial class PopupWinController : BasePopup
{
    public enum PopupWinStatus
    {
        showPopup = 1,
        showStar,
        showReward,
        showButton,
    }

    public PopupWinStatus curPopupStatus = PopupWinStatus.showPopup;
    StageWin win = null!;

    public void ShowPopupWin(StageWin won)
    {
        win = won;
        ShowResult();
        ShowRewards();
        SoundManager.PlaySound(SoundManager.YouWin);
        SaveFolder.RunAfterSave(() => Run(Present()));
    }

    IEnumerator<Wait> Present()
    {
        curPopupStatus = PopupWinStatus.showStar;
        yield return Wait.All(stars.Animate(win.Stars));
        curPopupStatus = PopupWinStatus.showReward;
        ShowPage();
        Reveal(rewardObj);
        yield return Wait.All(ShowCells());
        curPopupStatus = PopupWinStatus.showButton;
        Reveal(buttonObj);
        if (win.ShowHint is { } hint)
            hint();
        yield return Wait.Seconds(0.2);
        GamePlayController.instance?.DestroyAllPool(false);
    }
}
