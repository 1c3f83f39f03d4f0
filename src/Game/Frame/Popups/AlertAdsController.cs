namespace Tolvane.QV.Frame;

/// <summary>The popup that shows that a video is loading or couldn't be loaded.</summary>
public sealed class AlertAdsController : BasePopup
{
    const double ReadSeconds = 1;

    readonly Label lblContent = new("ads_loading");
    Component? loadingAnimation;

    protected override Widget Build() => DialogLayout.CreateFrame("ads_title", new(Icons.Video), lblContent);

    /// <summary>Shows that a video is loading. The popup stays open until <see cref="ForceClose"/> is called.</summary>
    public void ShowPopupAlertAds()
    {
        IsBusy = true;
        loadingAnimation = lblContent.Attach(
            new LoadingText { _arrayString = LoadingText.AddDots("ads_loading"), _startDelay = 0 }
        );
    }

    /// <summary>Closes the popup, even while it shows that a video is loading.</summary>
    public void ForceClose()
    {
        IsBusy = false;
        Close();
    }

    /// <summary>Shows that no video could be loaded, and closes the popup after a second.</summary>
    public void ShowErrorLoadingAds()
    {
        loadingAnimation?.StopAllRoutines();
        lblContent.Text = "ads_failed";
        // The animation may have hidden the last letters.
        lblContent.VisibleLetterCount = int.MaxValue;
        Run(CloseSoon());
    }

    IEnumerator<Wait> CloseSoon()
    {
        yield return Wait.RealSeconds(ReadSeconds);
        ForceClose();
    }
}
