namespace Tolvane.QV.Home;

/// <summary>The road from city to city, upwards. It opens where the player is.</summary>
public sealed class WorldMapControl : BasePopup
{
    const float Height = 4400;
    const float FirstUp = 500;
    const float Step = 374;
    const float MarkerSize = 116;
    const float HeadHeight = 170;
    const float Edge = 24;

    /// <summary>Above the picture, so that the last city comes out from under the title with the marker on it.</summary>
    const float Above = HeadHeight + MarkerSize;

    /// <summary>The upper edge of the picture.</summary>
    static readonly Color sky = "#D9C2EE";

    readonly ScrollView _mapScroll = new() { FadesEdges = false };
    readonly PrimaryButton btnPlay = new()
    {
        Width = 540,
        Height = 148,
        TextSize = 60,
        Anchor = new(0.5f, 1),
        Margin = new(0, 0, 0, 28),
        Clicked = static () => StageId.NextToPlay.OpenBattlePopup(),
    };
    readonly IconButton btnZones = new("noto:scroll", "home_zones")
    {
        Width = 180,
        Height = 148,
        Anchor = new(0, 1),
        Margin = new(40, 0, 0, 28),
    };
    readonly CityOnMapControl[] listCity;
    readonly Ribbon title = new("home_map_title") { Anchor = new(0.5f, 0), Margin = new(0, 28, 0, 0) };
    readonly Road road = new();
    readonly Image marker = new("map/marker", MarkerSize) { Anchor = Vector2.Zero, BlocksTouches = false };

    public WorldMapControl()
    {
        btnZones.Clicked = ShowZones;
        listCity =
        [
            .. Enumerable
                .Range(0, StageId.CityCount)
                .Select(city => new CityOnMapControl(city) { Clicked = () => SelectCity(city) }),
        ];
        // More sky, which hides what the picture's edge cuts.
        var above = new ColorBox(sky)
        {
            Anchor = new(0.5f, 0),
            Width = Screen.DesignWidth,
            Height = Above + Edge,
            Margin = new(0, -Above, 0, 0),
        };
        var map = new Widget { Height = Height, Children = [new Land(), above, road, .. listCity, marker] };
        _mapScroll.Content = new Column
        {
            Gap = 0,
            CrossAlign = null,
            Children = [new Widget { Height = Above }, map],
        };
    }

    public override bool FillsWindow => true;

    protected override Widget Build() =>
        new()
        {
            Children =
            [
                new MapMargins(_mapScroll),
                _mapScroll,
                btnPlay,
                btnZones,
                new Column
                {
                    CrossAlign = null,
                    Anchor = new(0.5f, 0),
                    Width = Screen.DesignWidth,
                    Children =
                    [
                        new BannerStrip(),
                        new Widget
                        {
                            Height = HeadHeight,
                            Children =
                            [
                                title,
                                new CloseButton(Close) { Anchor = new(1, 0), Margin = new(0, 28, 34, 0) },
                            ],
                        },
                    ],
                },
            ],
        };

    /// <summary>The map is the largest picture of all; it shall be there when it opens.</summary>
    public static void PreparePictures()
    {
        Art.Prepare(
            Screen.SizeInUnits.X > Screen.DesignWidth
                ? [Art.Get("map/world"), Art.Get("map/world-side")]
                : [Art.Get("map/world")]
        );
        Art.Prepare(
            Enumerable.Range(0, StageId.CityCount).Select(static city => Art.Get(StageId.GetCityPicture(city))),
            RoundScene.SceneScale
        );
        MapSelectorCell.PreparePictures(GameStageManager.GetInstance().curZonePlay);
    }

    /// <summary>Where a city stands; the first one is the lowest.</summary>
    internal static Vector2 GetCityPosition(int city) => new(city % 2 == 0 ? 320 : 760, Height - FirstUp - city * Step);

    protected override void OnEnable() => ReloadUI();

    protected override void OnFrame()
    {
        foreach (var city in listCity)
            city.FadeBelow(title);
    }

    public void ReloadUI()
    {
        var next = StageId.NextToPlay;
        foreach (var city in listCity)
            city.ReloadUI(next);
        road.Won = next.City;
        UpdateZoneBadge();
        btnPlay.Text = Texts.Localize("home_go", next);
        var here = GetCityPosition(next.City) - new Vector2(MarkerSize / 2, CityOnMapControl.Radius + MarkerSize);
        marker.Position = here;
        Tween
            .Custom(marker, 0.5f, u => marker.Position = here + new Vector2(0, 10 * u))
            .Eased(Ease.InOutSine)
            .BackAndForth()
            .RealTime();
        _mapScroll.ScrollIntoView(listCity[next.City]);
    }

    void UpdateZoneBadge() =>
        btnZones.BadgeText = ZoneChests.Ready.Count() is > 0 and var chests ? Numbers.Format(chests) : "";

    /// <summary>At the chest that waits, or else where the player fights.</summary>
    void ShowZones()
    {
        var here = GameStageManager.GetInstance().curZonePlay;
        MainController
            .GetInstance()
            .ShowPopupZones(ZoneChests.IsReady(here) ? here : ZoneChests.Ready.FirstOrDefault(here));
        PopupManager.Top!.Closed += UpdateZoneBadge;
    }

    static void SelectCity(int cityIndex) => PopupManager.Open<CityMapDetailUI>().ShowMapDetail(cityIndex);

    /// <summary>Boats rock on its water.</summary>
    sealed class Land : Image
    {
        public Land()
            : base("map/world") => BlocksTouches = false;

        protected override void Paint(Painter painter)
        {
            base.Paint(painter);
            SceneAmbience.Get("map/world").PaintAll(painter, 0, Screen.DesignWidth);
        }
    }

    /// <summary>The same lands beside the map, which move with it.</summary>
    sealed class MapMargins(ScrollView map) : Widget
    {
        protected override void Paint(Painter painter)
        {
            var beside = (Screen.SizeInUnits.X - Size.X) / 2;
            if (beside <= 0)
                return;
            var top = Above - map.Offset;
            SideScenery.Mirror(painter, Art.Get("map/world-side"), new(0, top, Size.X, WorldMapControl.Height));
            if (top > 0)
                painter.Fill(new(-beside, 0, Screen.SizeInUnits.X, top + Edge), sky);
            SideScenery.Darken(painter, Area);
        }
    }

    /// <summary>Stepping stones between the cities, golden where the player has gone.</summary>
    sealed class Road : Widget
    {
        const float Stone = 44;
        const float Apart = 48;

        /// <summary>The parts of each way that no city and no name covers.</summary>
        const float From = 0.3f,
            To = 0.62f;
        static readonly Vector2[] stones =
        [
            .. LineSmoother
                .SmoothLine([.. Enumerable.Range(0, StageId.CityCount).Select(GetCityPosition)], Apart)
                .Where(static at => WayTo(at) % 1 is > From and < To),
        ];

        public int Won { get; set; }

        protected override void Paint(Painter painter)
        {
            foreach (var at in stones)
                painter.Draw(
                    Art.Get(WayTo(at) < Won ? "map/path-dot-done" : "map/path-dot"),
                    Rect.FromCentre(at, new(Stone)),
                    Color.White
                );
        }

        /// <summary>How many cities lie behind the player there, and how far it is to the next one.</summary>
        static float WayTo(Vector2 at) => (GetCityPosition(0).Y - at.Y) / Step;
    }
}
