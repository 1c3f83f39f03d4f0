namespace Tolvane.QV.Home;

/// <summary>
/// The page with all zones next to each other. The chests and stages of the selected zone are below them. A click on
/// the selected zone opens its map.
/// </summary>
public sealed class MapListUI : BasePopup
{
    const float CardWidth = 404;
    const float CardHeight = 640;
    const float SideScale = 0.8f;
    const float ScrollTop = 190;
    const float VisibleDistance = 2.5f;

    readonly Carousel _worldScroll = new(CardWidth)
    {
        Anchor = new(0.5f, 0),
        Height = CardHeight + 60,
        Margin = new(0, ScrollTop, 0, 0),
        NeighbourScale = SideScale,
    };
    readonly LevelController levels = new()
    {
        Anchor = new(0.5f, 1),
        Width = 1000,
        Height = 1000,
        Margin = new(0, 0, 0, 24),
    };
    readonly Scenery city = new(StageId.GetCityPicture(0));

    readonly FigureCard[] mapCell;

    public MapListUI()
    {
        mapCell =
        [
            .. Enumerable
                .Range(1, GameConstant.maxZone)
                .Select(zone => MapSelectorCell.CreateCard(zone, SelectOrOpenZone)),
        ];
        foreach (var card in mapCell)
            _worldScroll.AddPage(new() { Children = [card] });
        _worldScroll.Scrolled = UpdateVisibleCards;
        _worldScroll.Changed = page => SelectZone(page + 1);
        levels.ChestClaimed = zone => MapSelectorCell.UpdateBadge(mapCell[zone - 1], zone);
    }

    public override bool FillsWindow => true;

    protected override Widget Build() =>
        new()
        {
            Children =
            [
                city,
                new DimOverlay { Color = Palette.Ink.MultiplyAlpha(0.25f) },
                _worldScroll,
                levels,
                new Ribbon("home_zones") { Anchor = new(0.5f, 0), Margin = new(0, 28, 0, 0) },
                new CloseButton(Close) { Anchor = new(1, 0), Margin = new(0, 28, 34, 0) },
            ],
        };

    public void Show(int zoneNumber)
    {
        _worldScroll.PageIndex = zoneNumber - 1;
        SelectZone(zoneNumber);
    }

    /// <summary>
    /// Shows the cards of the zones that are near the visible area at <paramref name="scrollOffset"/>. Hides the
    /// others, because each has a large picture.
    /// </summary>
    void UpdateVisibleCards(float scrollOffset)
    {
        for (var i = 0; i < mapCell.Length; i++)
            mapCell[i].Active = Math.Abs(scrollOffset / CardWidth - i) < VisibleDistance;
    }

    void SelectZone(int zoneNumber)
    {
        GameStageManager.GetInstance().curZonePlay = zoneNumber;
        city.PictureKey = StageId.GetCityPicture(new StageId(zoneNumber, 1).CityIndex);
        levels.SetZoneID(zoneNumber);
    }

    /// <summary>Selects a zone and scrolls to it. If the zone is already selected, opens its map.</summary>
    void SelectOrOpenZone(int zoneNumber)
    {
        if (_worldScroll.PageIndex != zoneNumber - 1)
            _worldScroll.GoTo(zoneNumber - 1);
        else
            PopupManager.Open<MapZoneUI>().UpgradeMapDataWithZone(zoneNumber);
    }
}
