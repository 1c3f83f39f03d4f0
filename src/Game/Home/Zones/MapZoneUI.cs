namespace Tolvane.QV.Home;

/// <summary>The map of a zone. It shows the path from the first stage to the last, and the player's progress.</summary>
public sealed class MapZoneUI : BasePopup
{
    const float MarkerSize = 110;

    /// <summary>The positions of the stages, from the castle wall to the far end of the road.</summary>
    static readonly Vector2[] stagePositions =
    [
        new(400, 1700),
        new(690, 1590),
        new(420, 1470),
        new(660, 1330),
        new(400, 1200),
        new(640, 1060),
        new(420, 920),
        new(670, 790),
        new(430, 650),
        new(560, 440),
    ];

    readonly Scenery imgMap = new("scene/field-01-1");
    readonly Ribbon lblMapName = new() { Anchor = new(0.5f, 0), Margin = new(0, 28, 0, 0) };
    readonly TextPill lblStars = new("", 34) { Anchor = new(0.5f, 0), Margin = new(0, 162, 0, 0) };
    readonly MapLevel[] nodes = [.. stagePositions.Select(static (position, i) => new MapLevel(i + 1, position))];
    readonly StagePath linesObj = new();
    readonly Image levelUserUI = new("map/marker", MarkerSize) { Anchor = Vector2.Zero, BlocksTouches = false };

    public override bool FillsWindow => true;

    protected override Widget Build() =>
        new()
        {
            Children =
            [
                imgMap,
                lblMapName,
                lblStars,
                new CloseButton(Close) { Anchor = new(1, 0), Margin = new(0, 28, 34, 0) },
                linesObj,
                .. nodes,
                levelUserUI,
            ],
        };

    /// <summary>Shows the map of a zone.</summary>
    public void UpgradeMapDataWithZone(int zoneID)
    {
        imgMap.PictureKey = "scene/field-" + Backdrop.GetBackgroundName(zoneID);
        lblMapName.TitleLabel.Text = Texts.Localize("home_zone", zoneID);
        lblStars.Label.Text =
            $"<sprite=9> {GameStageManager.GetInstance().GetTotalStar(zoneID)} / {ZoneChests.StarsPerZone}";
        foreach (var node in nodes)
            node.UpdadeDataWithZone(zoneID);
        linesObj.WonStageCount = nodes.Count(static node => node.Result.Stars > 0);
        levelUserUI.Active = StageId.NextToPlay.Zone == zoneID;
        if (!levelUserUI.Active)
            return;
        var markerPosition =
            stagePositions[StageId.NextToPlay.Stage - 1] - new Vector2(MarkerSize / 2, MarkerSize + 44);
        Tween
            .Custom(levelUserUI, 0.5f, u => levelUserUI.Position = markerPosition + new Vector2(0, 10 * u))
            .Eased(Ease.InOutSine)
            .BackAndForth()
            .InRealTime();
    }

    /// <summary>
    /// The stepping stones between the stages. They are golden up to the last stage that the player has won.
    /// </summary>
    sealed class StagePath : Widget
    {
        const float StoneSize = 30;
        static readonly float[] stoneFractions = [0.34f, 0.5f, 0.66f];

        /// <summary>
        /// The number of stages in this zone that the player has won. The path on the map is golden up to the next
        /// stage.
        /// </summary>
        public int WonStageCount { get; set; }

        public StagePath() => IsTouchable = false;

        protected override void Paint(Painter painter)
        {
            for (var i = 0; i < stagePositions.Length - 1; i++)
                foreach (var share in stoneFractions)
                    painter.Draw(
                        Art.Get(i < WonStageCount ? "map/path-dot-done" : "map/path-dot"),
                        Rect.FromCentre(Vector2.Lerp(stagePositions[i], stagePositions[i + 1], share), new(StoneSize)),
                        Color.White
                    );
        }
    }
}

/// <summary>The button of a stage on the map of its zone.</summary>
sealed class MapLevel : Pressable
{
    const float DefaultSize = 124;
    const float BossScale = 1.25f;

    readonly int stage;
    readonly Image _imgBG = new() { BlocksTouches = false };
    readonly Label _txtLevel = new("", Style.Title with { Size = 40 }) { IsLiteral = true, Anchor = new(0.5f, 0.46f) };
    readonly Stars _imgStars = new(size: 38)
    {
        RelativeDistance = 0.9f,
        Anchor = new(0.5f, 1),
        Margin = new(0, 0, 0, -22),
    };
    StageId shownStage;

    public MapLevel(int stage, Vector2 position)
    {
        this.stage = stage;
        var side = DefaultSize * (stage == StageId.StagesPerZone ? BossScale : 1);
        Width = side;
        Height = side;
        Anchor = Vector2.Zero;
        Margin = new(position.X - side / 2, position.Y - side / 2, 0, 0);
        Clicked = OnClick;
        Add(_imgBG);
        Add(_txtLevel);
        Add(_imgStars);
    }

    public StageResult Result { get; private set; }

    public void UpdadeDataWithZone(int zoneNumber)
    {
        shownStage = new(zoneNumber, stage);
        Result = StageResult.From(shownStage);
        _imgBG.Icon =
            !Result.IsOpen ? "map/node-locked"
            : stage == StageId.StagesPerZone ? "map/node-boss"
            : Result.IsNew ? "map/node-current"
            : "map/node-open";
        _txtLevel.Text = Result.IsOpen && stage < StageId.StagesPerZone ? Numbers.Format(stage) : "";
        _imgStars.Active = Result.Stars > 0;
        _imgStars.Filled = Result.Stars;
        Tween.Stop(_imgBG);
        _imgBG.UniformScale = 1;
        if (Result.IsNew)
            _imgBG.ScaleTo(1.1f, 0.5f).BackAndForth().InRealTime();
    }

    void OnClick() => shownStage.OpenBattleIfUnlocked();
}
