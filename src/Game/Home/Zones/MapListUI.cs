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
            .. Enumerable.Range(1, GameConstant.maxZone).Select(zone => MapSelectorCell.CreateCard(zone, OpenMap)),
        ];
        foreach (var card in mapCell)
            _worldScroll.AddPage(new() { Children = [card] });
        _worldScroll.Scrolled = UpdateVisibleCards;
        _worldScroll.Changed = page => SelectZone(page + 1);
        levels.Claimed = zone => MapSelectorCell.UpdateBadge(mapCell[zone - 1], zone);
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

    public void Show(int zone)
    {
        _worldScroll.PageIndex = zone - 1;
        SelectZone(zone);
    }

    /// <summary>Hides the zones outside the view, because each has a large picture.</summary>
    void UpdateVisibleCards(float offset)
    {
        for (var i = 0; i < mapCell.Length; i++)
            mapCell[i].Active = Math.Abs(offset / CardWidth - i) < VisibleDistance;
    }

    void SelectZone(int zone)
    {
        GameStageManager.GetInstance().curZonePlay = zone;
        city.Picture = StageId.GetCityPicture(new StageId(zone, 1).City);
        levels.SetZoneID(zone);
    }

    /// <summary>Opens the map of the selected zone. If another zone was clicked, scrolls to it instead.</summary>
    void OpenMap(int zone)
    {
        if (_worldScroll.PageIndex != zone - 1)
            _worldScroll.GoTo(zone - 1);
        else
            PopupManager.Open<MapZoneUI>().UpgradeMapDataWithZone(zone);
    }
}
