namespace Tolvane.QV.Home;

/// <summary>
/// The cell of a stage. It shows the name, the stars, the rewards of a win and whether the stage has a gift.
/// </summary>
public sealed class StageCellUI : Pressable
{
    enum Look
    {
        Done,
        Next,
        Locked,
    }

    static readonly string[] plates = ["ui/panel-done", "ui/panel-next", "ui/panel-locked"];
    const float CellHeight = 136;
    const float SlideFrom = 560;

    readonly int stageID;
    readonly Platform.Frame bgCell = new(plates[0]) { BlocksTouches = false };
    readonly Label lblLevel = new("", Style.Title with { Size = 50 }) { ShrinksToFit = true };
    readonly Stars starObj = new(size: 74) { RelativeDistance = 0.9f };
    readonly Image lockObj = new(Icons.Lock, 60) { BlocksTouches = false };
    readonly Image misteryGiftObj = new("noto:wrapped-gift", 40) { BlocksTouches = false };
    readonly Label lblCoins = new("", Style.Small);
    readonly Label lblScrap = new("", Style.Small);
    StageId shownStage;

    public StageCellUI(int stageID)
    {
        this.stageID = stageID;
        Height = CellHeight;
        Add(bgCell);
        Add(
            new Column
            {
                Padding = new(30, 14, 24, 22),
                Gap = 0,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Grow = 1,
                        Gap = 6,
                        Children = [lblLevel, misteryGiftObj, new Widget { Grow = 1 }, starObj, lockObj],
                    },
                    new Row
                    {
                        Gap = 6,
                        MainAlign = 0,
                        Height = 32,
                        Children =
                        [
                            new Image(Icons.Coins, 28) { BlocksTouches = false },
                            lblCoins,
                            new Widget { Width = 10 },
                            new Image(Icons.Scrap, 28) { BlocksTouches = false },
                            lblScrap,
                        ],
                    },
                ],
            }
        );
        Clicked = () => shownStage.OpenBattleIfUnlocked();
    }

    public bool unlocked { get; private set; }

    /// <summary>Shows a stage, or hides the cell if the filter excludes the stage.</summary>
    /// <param name="cityID">The index of the city.</param>
    /// <param name="page">The number of the zone within the city, from 1.</param>
    /// <param name="filterStar">The number of stars for <see cref="StageResult.MatchesFilter"/>.</param>
    public void SetStageData(int cityID, int page, int filterStar)
    {
        shownStage = new(page + StageId.ZonesPerCity * cityID, stageID);
        misteryGiftObj.Active = shownStage.HasBonusReward;
        var result = StageResult.From(shownStage);
        unlocked = result.IsOpen;
        Show(result);
        Active = result.MatchesFilter(filterStar);
        if (Active)
            SlideIn();
    }

    void Show(StageResult result)
    {
        var look =
            !result.IsOpen ? Look.Locked
            : result.IsNew ? Look.Next
            : Look.Done;
        lblLevel.Text = shownStage.ToString();
        lblLevel.Color = look switch
        {
            Look.Done => Palette.TitleGold,
            Look.Locked => Style.PaleCream,
            _ => Color.White,
        };
        lblCoins.Text = MPHelper.FormatGameMoney(BattlePayout.GetStageCoins(shownStage));
        lblScrap.Text = MPHelper.FormatGameMoney(result.GetScrap(shownStage));
        lblCoins.Color = lblScrap.Color = look == Look.Locked ? "#6E6680" : Palette.Brown;
        starObj.Filled = result.Stars;
        starObj.Active = look != Look.Locked;
        lockObj.Active = look == Look.Locked;
        misteryGiftObj.Tint = look == Look.Done ? "#8A84A0" : Color.White;
        bgCell.PictureKey = plates[(int)look];
        Tween.Stop(bgCell);
        bgCell.Tint = Color.White;
        if (look == Look.Next)
            Tween
                .Custom(bgCell, 0.5f, u => bgCell.Tint = Color.Mix(Color.White, "#FFDF9A", u))
                .BackAndForth()
                .InRealTime();
    }

    void SlideIn()
    {
        var from = stageID % 2 == 1 ? -SlideFrom : SlideFrom;
        Tween.Custom(this, 0.25f, u => Position = new(from * (1 - u), 0)).Eased(Ease.OutCubic).InRealTime();
    }
}
