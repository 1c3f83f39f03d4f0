namespace Tolvane.QV.Events;

/// <summary>
/// The popup of the Christmas event, with seven gifts on a tree. The tree lights up further with each unlocked gift.
/// </summary>
public sealed class XMasEventUI : BasePopup
{
    const float SceneWidth = 792;
    const float SceneHeight = 880;
    const float CellSize = 108;
    const int MinGiftsForLights = 5;

    /// <summary>The fraction of the tree that is still dark, by the number of unlocked gifts.</summary>
    static readonly float[] treeGiftVale = [1, 0.75f, 0.68f, 0.58f, 0.49f, 0.44f, 0.25f, 0];
    static readonly (float X, float Y)[] giftPositions =
    [
        (676, 738),
        (226, 676),
        (396, 700),
        (566, 676),
        (306, 482),
        (486, 482),
        (396, 290),
    ];

    readonly Image imgTreeCover = new("events/christmas-tree")
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 44, 0, 0),
        FillFrom = FillFrom.Bottom,
        BlocksTouches = false,
    };
    readonly TreeLights ledLightObj = new() { Anchor = new(0.5f, 0), Margin = new(0, 44, 0, 0) };
    readonly Label lblTreePercent = new("", Style.Title with { Size = 60 })
    {
        IsLiteral = true,
        Anchor = new(1, 0),
        Margin = new(0, 24, 30, 0),
    };
    readonly XMasGiftUI[] xmasGiftCell;
    readonly ProgressBar _slProgress = new() { Grow = 1 };
    readonly Label lblGift = new("xmas_gift", Style.Body) { Align = 0 };
    readonly Label lblHint = new("xmas_hint", Style.Soft);
    readonly Row contents = new()
    {
        Gap = 10,
        MainAlign = 0,
        Grow = 1,
    };
    readonly PrimaryButton btnClaim = new("claim") { Width = 196, Height = 116 };
    int selectedGift;

    public XMasEventUI()
    {
        btnClaim.Clicked = ClaimPrize;
        xmasGiftCell =
        [
            .. giftPositions.Select(
                (position, i) =>
                    new XMasGiftUI(i)
                    {
                        Anchor = Vector2.Zero,
                        Margin = new(position.X, position.Y),
                        Clicked = () => SelectGift(i),
                    }
            ),
        ];
    }

    static int DeerCount => XmasEventDBAssetData.GetXMasDeer();

    protected override Widget Build()
    {
        var scene = new Mask
        {
            Children =
            [
                new SceneStrip("scene/city-06", 700),
                new Image("events/christmas-tree-dark")
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, 44, 0, 0),
                    BlocksTouches = false,
                },
                imgTreeCover,
                ledLightObj,
                new FigureView(Festival.Christmas.Flyer)
                {
                    FigureHeight = 150,
                    Anchor = Vector2.Zero,
                    Margin = new(20, 60),
                },
                lblTreePercent,
                .. xmasGiftCell,
            ],
        };
        var window = new Platform.Frame("ui/cell-rare")
        {
            Width = SceneWidth,
            Height = SceneHeight,
            Padding = new(20, 20, 20, 26),
            Children = [scene],
        };
        return new PopupFrame("xmas_title", Close)
        {
            Margin = new(0, 130, 0, 0),
            Body = new Column
            {
                Gap = 14,
                CrossAlign = null,
                Children =
                [
                    window,
                    new Row { Gap = 12, Children = [new Image(Festival.Christmas.CaughtIcon, 72), _slProgress] },
                    lblGift,
                    new Row
                    {
                        Gap = 10,
                        Height = 116,
                        Children = [contents, btnClaim],
                    },
                    lblHint,
                    new CatcherOffer(),
                ],
            },
        };
    }

    protected override void OnEnable()
    {
        SelectGift(
            Enumerable
                .Range(0, giftPositions.Length)
                .FirstOrDefault(
                    XMasEventManager.IsReady,
                    Math.Min(XMasEventManager.UnlockedGiftCount, giftPositions.Length - 1)
                )
        );
        RunEverySecond(ReloadData);
    }

    void ReloadData()
    {
        var reached = XMasEventManager.UnlockedGiftCount;
        var goal = XMasEventManager.numbDeerValue[Math.Min(reached, giftPositions.Length - 1)];
        imgTreeCover.VisibleFraction = 1 - treeGiftVale[reached];
        ledLightObj.Active = reached >= MinGiftsForLights;
        lblTreePercent.Text = MPHelper.FormatPercent(MathF.Round((1 - treeGiftVale[reached]) * 100));
        _slProgress.Value = (float)DeerCount / goal;
        _slProgress.Label.Text = $"{MPHelper.FormatWhole(DeerCount)} / {MPHelper.FormatWhole(goal)}";
        foreach (var gift in xmasGiftCell)
            gift.ReloadData(selectedGift);
        lblHint.Text = reached == giftPositions.Length ? "xmas_done" : "xmas_hint";
        btnClaim.Active = XMasEventManager.IsReady(selectedGift);
    }

    /// <summary>
    /// Selects one of the seven Christmas gifts and shows its contents, even if the gift is still locked. Doesn't claim
    /// the gift. <paramref name="giftIndex"/> is from 0 to 6.
    /// </summary>
    void SelectGift(int giftIndex)
    {
        selectedGift = giftIndex;
        lblGift.Values = [XMasEventManager.numbDeerValue[giftIndex]];
        contents.DestroyChildrenNow();
        foreach (var cell in BonusItemUI.CreateCells(XMasEventManager.GetData(giftIndex), CellSize))
        {
            cell.IsClaimed = XMasEventManager.IsClaimed(giftIndex);
            contents.Add(cell);
        }
        ReloadData();
    }

    void ClaimPrize()
    {
        XMasEventManager.ClaimAndShow(selectedGift);
        SelectGift(Enumerable.Range(0, giftPositions.Length).FirstOrDefault(XMasEventManager.IsReady, selectedGift));
    }
}
