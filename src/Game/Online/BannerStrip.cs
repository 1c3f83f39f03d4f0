namespace Tolvane.QV.Online;

/// <summary>The space for an ad banner at the top of a screen. Its height is 0 while no banner is shown.</summary>
public sealed class BannerStrip : Widget
{
    const int FirstStage = 7;
    const float BannerHeight = 120;

    readonly Widget[] widgetsBelow;

    /// <summary>Creates the strip.</summary>
    /// <param name="widgetsBelow">
    /// The widgets to move down while a banner is shown. Not needed if the strip is in a column.
    /// </param>
    public BannerStrip(params Widget[] widgetsBelow)
    {
        this.widgetsBelow = widgetsBelow;
        Height = 0;
        Add(new BannerDisplay());
    }

    static bool CanShowBanner =>
        Player.removeAds == 0
        && Device.HasNetwork
        && RemoteSettingSaveGame.GetInstance().bannerAds
        && Player.StagesWon >= FirstStage;

    sealed class BannerDisplay : Component
    {
        bool isShown;

        protected override void OnEnable() =>
            Delay(
                1,
                () =>
                {
                    if (CanShowBanner)
                        SetHeight(BannerHeight);
                }
            );

        protected override void OnFrame() => Show(((BannerStrip)Node).Height > 0 && !IsCovered);

        /// <summary>
        /// Whether another page covers the strip. It has no space for the banner, which would hide its close button.
        /// </summary>
        bool IsCovered
        {
            get
            {
                if (PopupManager.TopPage?.Node is not { } page)
                    return false;
                for (var node = Node; node is not null; node = node.Parent)
                    if (node == page)
                        return false;
                return true;
            }
        }

        protected override void OnDisable()
        {
            SetHeight(0);
            Show(false);
        }

        void Show(bool shows)
        {
            if (shows == isShown)
                return;
            isShown = shows;
            if (shows)
                Ads.Instance.Banner.Show();
            else
                Ads.Instance.Banner.Hide();
        }

        void SetHeight(float height)
        {
            var strip = (BannerStrip)Node;
            strip.Height = height;
            foreach (var widget in strip.widgetsBelow)
                widget.Position = new(0, height);
        }
    }
}
