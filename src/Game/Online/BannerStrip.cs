namespace Tolvane.QV.Online;

/// <summary>Room for a banner at the upper edge of a screen; it takes none where no banner may come.</summary>
public sealed class BannerStrip : Widget
{
    const int FirstStage = 7;
    const float Room = 120;

    public BannerStrip()
    {
        Height = 0;
        Add(new Show());
    }

    static bool MayCome => Player.removeAds == 0 && Device.Reachable && RemoteSettingSaveGame.GetInstance().bannerAds && Player.Progress >= FirstStage;

    sealed class Show : Component
    {
        protected override void OnEnable() => Delay(1, () =>
        {
            if (!MayCome) return;
            Make(Room);
            Ads.Instance.Banner.Display();
        });
        protected override void OnDisable()
        {
            Make(0);
            Ads.Instance.Banner.Hide();
        }
        void Make(float room) => ((Widget)Node).Height = room;
    }
}
