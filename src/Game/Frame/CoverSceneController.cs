namespace Tolvane.QV.Frame;

/// <summary>The castle gate that closes during every change of scene.</summary>
public sealed class CoverSceneController : Component
{
    const int CoverSortingOrder = 1000;
    const int TipCount = 9;

    /// <summary>The numbers of the tips that are untrue for new players.</summary>
    const int CannonTip = 2,
        EquipmentTip = 7,
        TimeAwayTip = 8;
    const float CloseSeconds = 0.2f;
    const float OpenSeconds = 0.6f;
    const float TextChangeSeconds = 0.25f;
    const float ProgressBarSeconds = 1;

    /// <summary>
    /// Whether the repair drone has already appeared on this computer. It greets the player only once.
    /// </summary>
    static readonly Stored<bool> isloadAnim = Stored.ForComputer("isloadAnim", false);
    const float GreetingDelaySeconds = 0.5f;
    const float GreetingSeconds = 0.35f;
    const float HiddenDroneOffset = 300;

    readonly Gate gate = new();
    readonly LoadingSeal seal = new();
    readonly Label lblNotes = new("", Style.Body with { Size = 36 }) { Align = 0, Grow = 1 };
    readonly ProgressBar imgLine = new() { Width = 620, IsAnimated = false };
    readonly FigureView preLoadAnim = new("pets/01-repair-drone", 3)
    {
        Width = 300,
        Height = 330,
        Anchor = new(0.5f, 0),
        Active = false,
    };
    readonly Widget content;

    /// <summary>
    /// The position of the gate, from 0 for closed to 1 for open. The text in front of it is visible only if the gate
    /// is almost closed.
    /// </summary>
    float OpenFraction
    {
        get;
        set
        {
            field = value;
            gate.Gap = value * Screen.SizeInUnits.X / 2;
            content.Alpha = Math.Max(0, 1 - value * 3);
        }
    }

    CoverSceneController() =>
        content = new()
        {
            Width = Screen.DesignWidth,
            Height = Screen.DesignHeight,
            Anchor = new(0.5f, 0.5f),
            Children =
            [
                PlaceAt(seal, 500),
                PlaceAt(
                    new Label("loading", Style.LargeOnPicture with { Size = 64 })
                    {
                        Components =
                        [
                            new LoadingText
                            {
                                _arrayString = LoadingText.AddDots("loading"),
                                _startDelay = 0,
                                _changeTextDelay = TextChangeSeconds,
                            },
                        ],
                    },
                    1089
                ),
                PlaceAt(imgLine, 1196),
                // The mask ends behind the tip, so that the drone is hidden until it rises above it.
                PlaceAt(
                    new Mask
                    {
                        Width = 300,
                        Height = 300,
                        Children = [preLoadAnim],
                    },
                    1240
                ),
                PlaceAt(
                    new Panel
                    {
                        Width = 924,
                        Children = [new Row { Gap = 24, Children = [new Image("noto:light-bulb", 84), lblNotes] }],
                    },
                    1500
                ),
            ],
        };

    static Widget PlaceAt(Widget part, float y)
    {
        part.Anchor = new(0.5f, 0);
        part.Margin = new(0, y, 0, 0);
        return part;
    }

    /// <summary>
    /// Creates the castle gate that hides a change of scene, and adds it to the screen. It is open until
    /// <see cref="ShowCoverScene"/> closes it.
    /// </summary>
    public static CoverSceneController Create()
    {
        var cover = new CoverSceneController { OpenFraction = 1 };
        Scenes.PersistentRoot.Add(
            new Canvas("cover")
            {
                SortingOrder = CoverSortingOrder,
                KeepsDesignWidth = false,
                Components = [cover],
                Children = [new Widget { BlocksTouches = true, Children = [cover.gate, cover.content] }],
            }
        );
        return cover;
    }

    /// <summary>Closes the gate, or opens it and then destroys the cover.</summary>
    public void ShowCoverScene(bool show)
    {
        Tween.Stop(Node);
        // The next scene may start another change while the gate is still closed.
        if (show && OpenFraction == 0)
            return;
        var from = OpenFraction;
        var move = Tween
            .Custom(Node, show ? CloseSeconds : OpenSeconds, u => OpenFraction = float.Lerp(from, show ? 0 : 1, u))
            .Eased(show ? Ease.OutQuad : Ease.InQuad)
            .InRealTime();
        if (!show)
        {
            // Destroy the cover as soon as it is open. Otherwise it would still block all touches.
            move.Then(() => Node.Destroy());
            return;
        }
        lblNotes.Text = isloadAnim.Value ? $"tip_{PickTip()}" : "tip_first";
        if (!isloadAnim.Value)
            Tween
                .Custom(preLoadAnim, GreetingSeconds, RaiseDrone)
                .Eased(Ease.OutBack)
                .Delayed(GreetingDelaySeconds)
                .InRealTime();
        isloadAnim.Value = true;
        seal.StartSpinning(6);
        Tween
            .Custom(imgLine, ProgressBarSeconds, u => imgLine.Value = u)
            .Eased(Ease.Linear)
            .BackAndForth()
            .InRealTime();
    }

    /// <summary>Returns the number of a random tip. It is only about things that the player has unlocked.</summary>
    static int PickTip()
    {
        var tips = Enumerable.Range(1, TipCount).Where(IsUnlocked).ToArray();
        return tips[GameRandom.Cosmetic.Range(0, tips.Length)];

        static bool IsUnlocked(int tip) =>
            tip switch
            {
                CannonTip => Features.IsUnlocked(Feature.Cannons),
                EquipmentTip => Features.IsUnlocked(Feature.Workshop),
                TimeAwayTip => TimeAway.HasEarnings(),
                _ => true,
            };
    }

    /// <summary>
    /// Moves the repair drone up from behind the gameplay tip on the loading screen. <paramref name="progress"/> is 0
    /// at the start of the animation and 1 at its end.
    /// </summary>
    void RaiseDrone(float progress)
    {
        preLoadAnim.Active = true;
        preLoadAnim.Position = new(0, HiddenDroneOffset * (1 - progress));
    }
}
