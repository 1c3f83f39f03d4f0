namespace Tolvane.QV.Frame;

/// <summary>The castle gate that closes over every change of scene.</summary>
public sealed class CoverSceneController : Component
{
    const int Above = 1000;
    const int Tips = 7;
    const int AwayTip = Tips + 1;
    const float CloseSeconds = 0.2f;
    const float OpenSeconds = 0.6f;
    const float Tick = 0.25f;
    const float LineSeconds = 1;

    /// <summary>Once on each computer the repair drone looks in.</summary>
    static readonly Stored<bool> isloadAnim = Stored.Computer("isloadAnim", false);
    const float GreetAfter = 0.5f;
    const float GreetSeconds = 0.35f;
    const float Hidden = 300;

    readonly Gate gate = new();
    readonly Seal seal = new();
    readonly Label lblNotes = new("", Style.Body with { Size = 36 }) { Align = 0, Grow = 1 };
    readonly ProgressBar imgLine = new() { Width = 620, Glides = false };
    readonly FigureView preLoadAnim = new("pets/01-repair-drone", 3)
    {
        Width = 300,
        Height = 330,
        Active = false,
    };
    readonly Widget front;

    CoverSceneController() =>
        front = new()
        {
            Width = Screen.DesignWidth,
            Height = Screen.DesignHeight,
            Anchor = new(0.5f, 0.5f),
            Children =
            [
                Lower(seal, 500),
                Lower(
                    new Label("loading", Style.MainWord with { Size = 64 })
                    {
                        Components =
                        [
                            new LoadingText
                            {
                                _arrayString = LoadingText.Dots("loading"),
                                _startDelay = 0,
                                _changeTextDelay = Tick,
                            },
                        ],
                    },
                    1089
                ),
                Lower(imgLine, 1196),
                Lower(preLoadAnim, 1240),
                Lower(
                    new Panel
                    {
                        Width = 924,
                        Children = [new Row { Gap = 24, Children = [new Image("noto:light-bulb", 84), lblNotes] }],
                    },
                    1500
                ),
            ],
        };

    static Widget Lower(Widget part, float y)
    {
        part.Anchor = new(0.5f, 0);
        part.Margin = new(0, y, 0, 0);
        return part;
    }

    public static CoverSceneController Make()
    {
        var cover = new CoverSceneController();
        Scenes.Kept.Add(
            new Canvas("cover")
            {
                SortingOrder = Above,
                Column = false,
                Components = [cover],
                Children = [new Widget { Solid = true, Children = [cover.gate, cover.front] }],
            }
        );
        return cover;
    }

    public void ShowCoverScene(bool show)
    {
        Tween.Stop(Node);
        var move = Tween
            .Custom(Node, show ? CloseSeconds : OpenSeconds, u => Part(show ? 1 - u : u))
            .Eased(show ? Ease.OutQuad : Ease.InQuad)
            .RealTime();
        if (!show)
        {
            // Open as it is, it would still take all touches.
            move.Then(() => Node.Destroy());
            return;
        }
        lblNotes.Text = isloadAnim.Value
            ? $"tip_{Chance.ForShow.Range(1, (TimeAway.Pays() ? AwayTip : Tips) + 1)}"
            : "tip_first";
        if (!isloadAnim.Value)
            Tween.Custom(preLoadAnim, GreetSeconds, Rise).Eased(Ease.OutBack).After(GreetAfter).RealTime();
        isloadAnim.Value = true;
        seal.Turn(6);
        Tween.Custom(imgLine, LineSeconds, u => imgLine.Value = u).Eased(Ease.Linear).BackAndForth().RealTime();
    }

    /// <summary>From behind the tip.</summary>
    void Rise(float u)
    {
        preLoadAnim.Active = true;
        preLoadAnim.Position = new(0, Hidden * (1 - u));
    }

    void Part(float open)
    {
        gate.Gap = open * Screen.Size.X / 2;
        front.Alpha = Math.Max(0, 1 - open * 3);
    }
}
