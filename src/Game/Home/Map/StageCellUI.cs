namespace Tolvane.QV.Home;

/// <summary>One stage of a page: its name, stars, what a win pays, and whether a gift lies there.</summary>
public sealed class StageCellUI : Pressable
{
    enum Look { Done, Next, Locked }
    static readonly string[] plates = ["ui/panel-done", "ui/panel-next", "ui/panel-locked"];
    const float CellHeight = 130, SlideFrom = 560;

    readonly int stageID;
    readonly Platform.Frame bgCell = new(plates[0]) { Solid = false };
    readonly Label lblLevel = new("", Style.Title with { Size = 50 }) { Fits = true, Width = 120 };
    readonly Stars starObj = new(size: 45) { Step = 0.92f };
    readonly Image lockObj = new(Signs.Lock, 52) { Solid = false }, misteryGiftObj = new("noto:wrapped-gift", 48) { Solid = false };
    readonly Label lblCoins = new("", Style.Small) { Align = 0 }, lblScrap = new("", Style.Small) { Align = 0 };
    StagePlace place;

    public StageCellUI(int stageID)
    {
        (this.stageID, Height) = (stageID, CellHeight);
        Add(bgCell);
        Add(new Row
        {
            Padding = new(20, 8, 22, 20), Gap = 4,
            Children =
            [
                lblLevel, new Widget { Grow = 1, Children = [new Column { Children = [starObj, lockObj, misteryGiftObj] }] },
                new Column { Width = 142, Across = 0, Children = [Income(Signs.Coins, lblCoins), Income(Signs.Scrap, lblScrap)] },
            ],
        });
        Clicked = () => place.Visit();
    }
    static Row Income(Sign sign, Label amount) => new() { Gap = 6, Height = 42, Children = [new Image(sign, 36) { Solid = false }, amount] };

    public bool unlocked { get; private set; }

    /// <param name="filterStar">0 shows all, else only stages with so many stars; whatever is locked stays.</param>
    public void SetStageData(int cityID, int page, int filterStar)
    {
        place = new(page + StagePlace.ZonesOfCity * cityID, stageID);
        misteryGiftObj.Active = place.HasGift;
        (unlocked, var stars) = StageResult.Of(place);
        Show(!unlocked ? Look.Locked : stars == 0 ? Look.Next : Look.Done, stars);
        Active = !unlocked || filterStar == 0 || stars == filterStar || stars == 0;
        if (Active) SlideIn();
    }

    void Show(Look look, int stars)
    {
        lblLevel.Text = place.ToString();
        lblLevel.Color = look switch { Look.Done => Palette.TitleGold, Look.Locked => Style.Pale, _ => Color.White };
        (lblCoins.Text, lblScrap.Text) = (MPHelper.FormatGameMoney(place.Coins), MPHelper.FormatGameMoney(StageResult.Of(place).ScrapOf(place)));
        lblCoins.Color = lblScrap.Color = look == Look.Locked ? "#6E6680" : Palette.Brown;
        (starObj.Full, starObj.Active, lockObj.Active) = (stars, look != Look.Locked, look == Look.Locked);
        misteryGiftObj.Tint = look == Look.Done ? "#8A84A0" : Color.White;
        bgCell.Picture = plates[(int)look];
        Tween.Stop(bgCell);
        bgCell.Tint = Color.White;
        if (look == Look.Next) Tween.Custom(bgCell, 0.5f, u => bgCell.Tint = Color.Mix(Color.White, "#FFDF9A", u)).BackAndForth().RealTime();
    }

    void SlideIn()
    {
        var from = stageID % 2 == 1 ? -SlideFrom : SlideFrom;
        Tween.Custom(this, 0.25f, u => Position = new(from * (1 - u), 0)).Eased(Ease.OutCubic).RealTime();
    }
}
