namespace Tolvane.QV.Online;

/// <summary>
/// Room for a banner at the upper edge of a screen; it takes none where no banner may come. Screens without a column give
/// it what moves down for it.
/// </summary>
public sealed class BannerStrip : Widget
{
    const int FirstStage = 7;
    const float BannerHeight = 120;

    readonly Widget[] below;

    public BannerStrip(params Widget[] below)
    {
        this.below = below;
        Height = 0;
        Add(new Show());
    }

    static bool CanShowBanner =>
        Player.removeAds == 0
        && Device.HasNetwork
        && RemoteSettingSaveGame.GetInstance().bannerAds
        && Player.StagesWon >= FirstStage;

    sealed class Show : Component
    {
        protected override void OnEnable() =>
            Delay(
                1,
                () =>
                {
                    if (!CanShowBanner)
                        return;
                    Make(BannerHeight);
                    Ads.Instance.Banner.Display();
                }
            );

        protected override void OnDisable()
        {
            Make(0);
            Ads.Instance.Banner.Hide();
        }

        void Make(float room)
        {
            var strip = (BannerStrip)Node;
            strip.Height = room;
            foreach (var widget in strip.below)
                widget.Position = new(0, room);
        }
    }
}
