namespace Tolvane.QV.Platform;

/// <summary>The strip that is shown instead of a banner ad.</summary>
static class BannerView
{
    const int BannerOrder = 9_000;

    public static Canvas Show(Action onClicked) =>
        Scenes.PersistentRoot.Add(
            new Canvas("Banner")
            {
                SortingOrder = BannerOrder,
                Children =
                [
                    new Widget
                    {
                        Height = 120,
                        Width = Screen.DesignWidth,
                        Anchor = new(0.5f, 0),
                        BlocksTouches = true,
                        Components = [new Tap(onClicked)],
                        Children =
                        [
                            new ColorBox(Palette.Night),
                            new Row
                            {
                                Gap = 24,
                                Children = [new Image("noto:megaphone", 80), new Label("card_banner", Style.Title)],
                            },
                        ],
                    },
                ],
            }
        );
}
