namespace Tolvane.QV.Rewards;

/// <summary>The popup with all gifts for watched videos. Another video can be watched here at any time.</summary>
public sealed class PopupAdsStat : BasePopup
{
    const float ListHeight = 1030;

    readonly Column listAdsStatCell = new() { Gap = 14, CrossAlign = null };
    readonly Label total = new("video_total", Style.Large);
    readonly ScrollView scrollRect;

    public PopupAdsStat() => scrollRect = new() { Content = listAdsStatCell, Height = ListHeight };

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Gifts, Feature.VideoRewards, static () => PopupManager.Open<PopupAdsStat>())
            {
                GetClaimableCount = static () => VideoMilestones.ClaimableCount,
                GetStatusText = static () =>
                    VideoMilestones.NextGift is { } next
                        ? $"{Math.Min(VideoMilestones.WatchedVideos, next.star)} / {next.star}"
                        : "",
            }
        );

    protected override Widget Build() =>
        new PopupFrame("video_title", Close)
        {
            Body = new Column
            {
                Gap = 18,
                CrossAlign = null,
                Children =
                [
                    total,
                    new Label("video_hint", Style.Soft),
                    scrollRect,
                    new AdsCell(AdsCell.GemGift, Reload),
                ],
            },
        };

    protected override void OnEnable()
    {
        Reload();
        if (VideoMilestones.NextGift is { } next)
            scrollRect.ScrollIntoView((Widget)listAdsStatCell.ChildNodes[VideoMilestones.All.IndexOf(next)]);
    }

    void Reload()
    {
        total.Values = [VideoMilestones.WatchedVideos];
        listAdsStatCell.DestroyChildrenNow();
        foreach (var gift in VideoMilestones.All)
            listAdsStatCell.Add(VideoMilestones.CreateRow(gift, Reload));
    }
}
