namespace Tolvane.QV.Frame;

/// <summary>Tells that a video is on its way, or that none came.</summary>
public sealed class AlertAdsController : BasePopup
{
    const double ReadSeconds = 1;

    readonly Label lblContent = new("ads_loading");
    Component? dots;

    protected override Widget Build() => Message.Frame("ads_title", new(Signs.Video), lblContent);

    /// <summary>Whoever asked for the video closes it again.</summary>
    public void ShowPopupAlertAds()
    {
        Busy = true;
        dots = lblContent.Attach(new LoadingText { _arrayString = LoadingText.Dots("ads_loading"), _startDelay = 0 });
    }

    public void Finish()
    {
        Busy = false;
        Close();
    }

    public void ShowErrorLoadingAds()
    {
        dots?.StopAll();
        lblContent.Text = "ads_failed";
        Run(CloseSoon());
    }

    IEnumerator<Wait> CloseSoon()
    {
        yield return Wait.Real(ReadSeconds);
        Finish();
    }
}
