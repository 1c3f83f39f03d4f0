namespace Tolvane.QV.Home;

/// <summary>
/// The page of a city, with its thirty stages on three pages. A swipe over the picture leads to the next or the
/// previous city.
/// </summary>
public sealed class CityMapDetailUI : BasePopup
{
    /// <summary>
    /// The duration of the change to another city in seconds, and the size of the arrows that turn the pages.
    /// </summary>
    const float CrossFadeSeconds = 0.4f,
        ArrowSize = 76;

    /// <summary>The selected star filter. It is kept for players who replay stages for missing stars.</summary>
    static readonly Stored<int> lastFilter = Stored.ForSession("MapStarFilter", 0);

    readonly Scenery curMapObj = new(StageId.GetCityPicture(0));
    readonly Scenery nextMapObj = new(StageId.GetCityPicture(0)) { Alpha = 0, BlocksTouches = false };
    readonly Ribbon lblCityName = new() { Anchor = new(0.5f, 0), Margin = new(0, 28, 0, 0) };
    readonly TextPill lblStars = new("", 34) { Anchor = new(0.5f, 0), Margin = new(0, 162, 0, 0) };
    readonly Label lblZone = new("home_zone", Style.Body with { Size = 40 }) { ShrinksToFit = true };
    readonly Label lblPage = new("home_page", Style.Small);
    readonly ArrowButton btnPrev = new(false, ArrowSize);
    readonly ArrowButton btnNext = new(size: ArrowSize);
    readonly SegmentedControl filter = new("home_all", "<sprite=9> 1", "<sprite=9> 2", "<sprite=9> 3") { Width = 532 };
    readonly StageCellUI[] listStageCell =
    [
        .. Enumerable.Range(1, StageId.StagesPerZone).Select(static stage => new StageCellUI(stage)),
    ];
    readonly PrimaryButton btnPlay = new()
    {
        Width = 540,
        Height = 148,
        TextSize = 60,
        Clicked = static () => StageId.NextToPlay.OpenBattlePopup(),
    };
    readonly IconButton btnZone = new("chests/chest-4-golden")
    {
        Width = 112,
        Height = 112,
        Anchor = new(1, 0),
        Margin = new(0, 190, 40, 0),
    };
    int currentMap;
    int curPage = 1;

    int CurrentZone => currentMap * StageId.ZonesPerCity + curPage;

    public CityMapDetailUI()
    {
        curMapObj.Add(new Swipe(OnSwiped));
        btnZone.Clicked = () =>
        {
            MainController.GetInstance().ShowPopupZones(CurrentZone);
            PopupManager.Top!.Closed += ReloadListItem;
        };
        btnPrev.Clicked = () => TurnPage(-1);
        btnNext.Clicked = () => TurnPage(1);
        filter.SelectedIndex = lastFilter.Value;
        filter.Changed = index =>
        {
            lastFilter.Value = index;
            ReloadListItem();
        };
    }

    public override bool FillsWindow => true;

    protected override Widget Build() =>
        new()
        {
            Children =
            [
                curMapObj,
                nextMapObj,
                lblCityName,
                lblStars,
                new CloseButton(Close) { Anchor = new(1, 0), Margin = new(0, 28, 34, 0) },
                btnZone,
                new ArrowButton(false, 112)
                {
                    Anchor = Vector2.Zero,
                    Margin = new(40, 420, 0, 0),
                    Clicked = () => ChangeCity(-1),
                },
                new ArrowButton(size: 112)
                {
                    Anchor = new(1, 0),
                    Margin = new(0, 420, 40, 0),
                    Clicked = () => ChangeCity(1),
                },
                new Column
                {
                    Gap = 24,
                    Anchor = new(0.5f, 1),
                    Margin = new(0, 0, 0, 28),
                    Width = 1000,
                    Children = [CreateStagePanel(), btnPlay],
                },
            ],
        };

    Panel CreateStagePanel() =>
        new()
        {
            Width = 1000,
            Height = 920,
            Children =
            [
                new Column
                {
                    Gap = 20,
                    CrossAlign = null,
                    MainAlign = 0,
                    Children =
                    [
                        new Row
                        {
                            Gap = 12,
                            Children =
                            [
                                btnPrev,
                                new Column { Grow = 1, Children = [lblZone, lblPage] },
                                btnNext,
                                new Widget { Width = 12 },
                                filter,
                            ],
                        },
                        new Grid
                        {
                            Columns = 2,
                            Gap = 16,
                            RowGap = 12,
                            StretchesCells = true,
                            HorizontalAlign = 0,
                            Children = [.. listStageCell],
                        },
                    ],
                },
            ],
        };

    /// <summary>
    /// Returns the number of stars that the player has won in a city and the maximum as text, such as "12 / 90".
    /// </summary>
    public static string FormatStars(int cityIndex)
    {
        var stars = Enumerable
            .Range(cityIndex * StageId.ZonesPerCity + 1, StageId.ZonesPerCity)
            .Sum(GameStageManager.GetInstance().GetTotalStar);
        return $"<sprite=9> {stars} / {StageId.StagesPerCity * 3}";
    }

    /// <summary>
    /// Shows a city. If the player's next stage is there, opens the page with that stage. If the star filter of the last
    /// visit hides the whole city, removes the filter.
    /// </summary>
    public void ShowMapDetail(int cityIndex)
    {
        var next = StageId.NextToPlay;
        currentMap = cityIndex;
        curMapObj.PictureKey = StageId.GetCityPicture(cityIndex);
        btnPlay.Text = Texts.Localize("home_go", next);
        ShowCity(next.CityIndex == cityIndex ? next.ZoneInCity : 1);
        if (!HasStages(curPage))
            filter.SelectedIndex = 0;
    }

    /// <summary>
    /// Shows the current city with the given page. If the star filter hides all stages of this page, shows the first
    /// page with stages instead, if there is one.
    /// </summary>
    void ShowCity(int startPage)
    {
        lblCityName.TitleLabel.Text = Game.GetCityName(currentMap);
        lblStars.Label.Text = FormatStars(currentMap);
        curPage = Enumerable.Range(1, StageId.ZonesPerCity).Prepend(startPage).FirstOrDefault(HasStages, startPage);
        ReloadListItem();
    }

    /// <summary>Returns whether the star filter shows any stages on a page of the current city.</summary>
    bool HasStages(int page) =>
        Enumerable
            .Range(1, StageId.StagesPerZone)
            .Select(stage => new StageId(currentMap * StageId.ZonesPerCity + page, stage))
            .Any(stage => StageResult.From(stage).MatchesFilter(filter.SelectedIndex));

    void ReloadListItem()
    {
        btnPrev.IsInteractable = curPage > 1;
        btnNext.IsInteractable = curPage < StageId.ZonesPerCity;
        lblZone.Values = [CurrentZone];
        btnZone.BadgeText = ZoneChests.CanClaimNext(CurrentZone) ? "!" : "";
        btnZone.IsInteractable = CurrentZone <= Player.zoneID;
        lblPage.Values = [curPage, StageId.ZonesPerCity];
        foreach (var cell in listStageCell)
            cell.SetStageData(currentMap, curPage, filter.SelectedIndex);
    }

    void TurnPage(int offset)
    {
        curPage = Math.Clamp(curPage + offset, 1, StageId.ZonesPerCity);
        ReloadListItem();
    }

    void OnSwiped(Direction direction)
    {
        if (direction is Direction.Left or Direction.Right)
            ChangeCity(direction == Direction.Left ? 1 : -1);
    }

    /// <summary>
    /// Shows the next city if <paramref name="offset"/> is 1, or the previous one if it is -1. The first city follows
    /// the last one.
    /// </summary>
    void ChangeCity(int offset)
    {
        if (nextMapObj.Alpha > 0)
            return;
        currentMap = (currentMap + offset + StageId.CityCount) % StageId.CityCount;
        nextMapObj.PictureKey = StageId.GetCityPicture(currentMap);
        nextMapObj.Alpha = 0.01f;
        nextMapObj
            .FadeTo(1, CrossFadeSeconds)
            .InRealTime()
            .Then(() =>
            {
                curMapObj.PictureKey = nextMapObj.PictureKey;
                nextMapObj.Alpha = 0;
            });
        ShowCity(1);
    }
}
