namespace Tolvane.QV.Rewards;

/// <summary>All gifts for watched videos, and one more video to watch at any time.</summary>
public sealed class PopupAdsStat : BasePopup
{
    const float Tall = 1030;

    readonly Column listAdsStatCell = new() { Gap = 14, Across = null };
    readonly Label total = new("video_total", Style.Large);
    readonly ScrollView scrollRect;

    public PopupAdsStat() => scrollRect = new() { Content = listAdsStatCell, Height = Tall };

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.VideoRewards, static () => PopupManager.Open<PopupAdsStat>())
            {
                Ready = static () => VideoMilestones.Ready,
                State = static () =>
                    VideoMilestones.Next is { } next
                        ? $"{Math.Min(VideoMilestones.Watched, next.star)} / {next.star}"
                        : "",
            }
        );

    protected override Widget Build() =>
        new PopupFrame("video_title", Close)
        {
            Body = new Column
            {
                Gap = 18,
                Across = null,
                Children = [total, new Label("video_hint", Style.Soft), scrollRect, new AdsCell(AdsCell.Gems, Reload)],
            },
        };

    protected override void OnEnable()
    {
        Reload();
        if (VideoMilestones.Next is { } next)
            scrollRect.Reveal((Widget)listAdsStatCell.All[VideoMilestones.All.IndexOf(next)]);
    }

    void Reload()
    {
        total.Values = [VideoMilestones.Watched];
        listAdsStatCell.DestroyChildrenNow();
        foreach (var gift in VideoMilestones.All)
            listAdsStatCell.Add(VideoMilestones.Row(gift, Reload));
    }
}
