namespace Tolvane.QV.Battle;

/// <summary>The popup after a won stage. It shows the rewards and offers more of them for a video.</summary>
public sealed partial class PopupWinController : BasePopup
{
    /// <summary>The steps in which the popup appears.</summary>
    public enum PopupWinStatus
    {
        showPopup = 1,
        showStar,
        showReward,
        showButton,
    }

    /// <summary>The step that is currently shown.</summary>
    public PopupWinStatus curPopupStatus = PopupWinStatus.showPopup;
    StageWin win = null!;

    /// <summary>Shows the result and the rewards of a victory, as soon as they are saved.</summary>
    public void ShowPopupWin(StageWin stageWin)
    {
        win = stageWin;
        ShowResult();
        ShowRewards();
        SoundManager.PlaySound(SoundManager.YouWin);
        SaveFolder.RunAfterSave(() => Run(Present()));
    }

    IEnumerator<Wait> Present()
    {
        curPopupStatus = PopupWinStatus.showStar;
        yield return Wait.For(stars.ShowStars(win.Stars));
        curPopupStatus = PopupWinStatus.showReward;
        ShowPage();
        FadeIn(rewardObj);
        yield return Wait.For(ShowCells());
        curPopupStatus = PopupWinStatus.showButton;
        FadeIn(buttonObj);
        if (win.ShowHint is { } hint)
            hint();
        yield return Wait.Seconds(0.2);
        GamePlayController.instance?.DestroyAllPool(false);
    }
}
