namespace Tolvane.QV.Frame;

/// <summary>Tells that a video is on its way, or that none came.</summary>
public sealed class AlertAdsController : BasePopup
{
    const double ReadSeconds = 1;

    readonly Label lblContent = new("ads_loading");
    Component? dots;

    protected override Widget Build() => DialogLayout.CreateFrame("ads_title", new(Icons.Video), lblContent);

    /// <summary>Whoever asked for the video closes it again.</summary>
    public void ShowPopupAlertAds()
    {
        IsBusy = true;
        dots = lblContent.Attach(
            new LoadingText { _arrayString = LoadingText.WithDots("ads_loading"), _startDelay = 0 }
        );
    }

    public void Finish()
    {
        IsBusy = false;
        Close();
    }

    public void ShowErrorLoadingAds()
    {
        dots?.StopAllRoutines();
        lblContent.Text = "ads_failed";
        Run(CloseSoon());
    }

    IEnumerator<Wait> CloseSoon()
    {
        yield return Wait.RealSeconds(ReadSeconds);
        Finish();
    }
}
