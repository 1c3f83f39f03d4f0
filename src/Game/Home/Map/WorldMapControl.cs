namespace Tolvane.QV.Home;

/// <summary>The world map, with a path that leads upwards from city to city. It opens at the current city.</summary>
public sealed class WorldMapControl : BasePopup
{
    const float FirstCityHeight = 500;
    const float CityDistance = 374;
    const float SpaceAboveLastCity = 160;

    /// <summary>The height that the picture of the map must have.</summary>
    public const float Height = FirstCityHeight + (StageId.CityCount - 1) * CityDistance + SpaceAboveLastCity;
    const float MarkerSize = 116;
    const float HeaderHeight = 170;
    const float EdgeOverlap = 24;

    /// <summary>
    /// The space above the picture. It allows scrolling the last city and its marker below the title.
    /// </summary>
    const float TopSpace = HeaderHeight + MarkerSize;

    /// <summary>The colour at the upper edge of the picture.</summary>
    static readonly Color skyColor = "#D9C2EE";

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
        // Extend the sky upwards, to hide where the edge of the picture cuts off its content.
        var above = new ColorBox(skyColor)
        {
            Anchor = new(0.5f, 0),
            Width = Screen.DesignWidth,
            Height = TopSpace + EdgeOverlap,
            Margin = new(0, -TopSpace, 0, 0),
        };
        var map = new Widget { Height = Height, Children = [new Land(), above, road, .. listCity, marker] };
        _mapScroll.Content = new Column
        {
            Gap = 0,
            CrossAlign = null,
            Children = [new Widget { Height = TopSpace }, map],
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
                            Height = HeaderHeight,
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

    /// <summary>
    /// Loads the pictures of the world map and the cities in advance, because they are so large that they would appear
    /// late.
    /// </summary>
    public static void PreloadPictures()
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
        MapSelectorCell.PreloadPictures(GameStageManager.GetInstance().curZonePlay);
    }

    /// <summary>
    /// Returns the position of the centre of a city on the world map. The first city, with the index 0, is at the
    /// bottom.
    /// </summary>
    internal static Vector2 GetCityPosition(int cityIndex) =>
        new(cityIndex % 2 == 0 ? 320 : 760, Height - FirstCityHeight - cityIndex * CityDistance);

    protected override void OnEnable() => ReloadUI();

    protected override void OnFrame()
    {
        foreach (var city in listCity)
            city.FadeNameBehind(title);
    }

    public void ReloadUI()
    {
        var next = StageId.NextToPlay;
        foreach (var city in listCity)
            city.ReloadUI(next);
        road.CompletedCityCount = next.CityIndex;
        UpdateZoneBadge();
        btnPlay.Text = Texts.Localize("home_go", next);
        var markerPosition =
            GetCityPosition(next.CityIndex) - new Vector2(MarkerSize / 2, CityOnMapControl.Radius + MarkerSize);
        marker.Position = markerPosition;
        Tween
            .Custom(marker, 0.5f, u => marker.Position = markerPosition + new Vector2(0, 10 * u))
            .Eased(Ease.InOutSine)
            .BackAndForth()
            .InRealTime();
        _mapScroll.ScrollIntoView(listCity[next.CityIndex]);
    }

    void UpdateZoneBadge() => btnZones.BadgeText = ZoneChests.BadgeText;

    /// <summary>
    /// Opens the list of zones and selects one in which the player can claim a chest. If there isn't one, selects the
    /// current zone.
    /// </summary>
    void ShowZones()
    {
        var currentZone = GameStageManager.GetInstance().curZonePlay;
        MainController
            .GetInstance()
            .ShowPopupZones(
                ZoneChests.CanClaimNext(currentZone)
                    ? currentZone
                    : ZoneChests.ClaimableZones.FirstOrDefault(currentZone)
            );
        PopupManager.Top!.Closed += UpdateZoneBadge;
    }

    void SelectCity(int cityIndex)
    {
        var city = PopupManager.Open<CityMapDetailUI>();
        city.ShowMapDetail(cityIndex);
        // The page of the city also leads to the chests.
        city.Closed += UpdateZoneBadge;
    }

    /// <summary>The picture of the map, with boats that move on the water.</summary>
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

    /// <summary>The scenery on both sides of the map in a wide window. It scrolls with the map.</summary>
    sealed class MapMargins(ScrollView map) : Widget
    {
        protected override void Paint(Painter painter)
        {
            var sideWidth = (Screen.SizeInUnits.X - Size.X) / 2;
            if (sideWidth <= 0)
                return;
            var top = TopSpace - map.Offset;
            SideScenery.DrawMirrored(painter, Art.Get("map/world-side"), new(0, top, Size.X, WorldMapControl.Height));
            if (top > 0)
                painter.Fill(new(-sideWidth, 0, Screen.SizeInUnits.X, top + EdgeOverlap), skyColor);
            SideScenery.DarkenSides(painter, Area);
        }
    }

    /// <summary>The stepping stones between the cities. They are golden up to the player's current city.</summary>
    sealed class Road : Widget
    {
        const float StoneSize = 44;
        const float StoneDistance = 48;

        /// <summary>
        /// The part of the path between two cities that isn't covered by a city or its name, as shares of the way.
        /// </summary>
        const float PathStart = 0.3f,
            PathEnd = 0.62f;
        static readonly Vector2[] stones =
        [
            .. LineSmoother
                .SmoothLine([.. Enumerable.Range(0, StageId.CityCount).Select(GetCityPosition)], StoneDistance)
                .Where(static position => GetProgress(position) % 1 is > PathStart and < PathEnd),
        ];

        /// <summary>
        /// The number of cities that the player has completed. The path on the map is golden up to the next city.
        /// </summary>
        public int CompletedCityCount { get; set; }

        protected override void Paint(Painter painter)
        {
            foreach (var position in stones)
                painter.Draw(
                    Art.Get(GetProgress(position) < CompletedCityCount ? "map/path-dot-done" : "map/path-dot"),
                    Rect.FromCentre(position, new(StoneSize)),
                    Color.White
                );
        }

        /// <summary>
        /// Returns how far a position is along the path from the first city, measured in cities. For example, 1.5 is
        /// halfway between the second city and the third.
        /// </summary>
        static float GetProgress(Vector2 position) => (GetCityPosition(0).Y - position.Y) / CityDistance;
    }
}
