namespace Tolvane.QV.Battle;

/// <summary>
/// The hands of the auto-tapper on the field. Each hand taps at its own position, and its taps have their own effect.
/// </summary>
public sealed class AutotapManager : Component
{
    const float HandWidth = 0.8f;
    const float Dip = 0.12f;
    const double TapInterval = 0.2;

    /// <summary>The positions at which the hands tap, in world units.</summary>
    static readonly Vector2[] tapPositions = [new(-1, 1.6f), new(1, 1.6f), new(-2.6f, 0.4f), new(2.6f, 0.4f)];

    Node[] listHandAutoObj = [];

    /// <summary>
    /// Returns a new, inactive node with the given component and the hands that tap on the field. They start to tap
    /// when the node is added to the scene and activated.
    /// </summary>
    public static Node CreateNode(AutotapManager manager)
    {
        manager.listHandAutoObj =
        [
            .. tapPositions.Select(static position => new Sprite(Art.Get("ui/hand"), HandWidth)
            {
                Position = position,
                Origin = new(0.3f, 0.1f),
            }),
        ];
        return new("Auto tap")
        {
            Active = false,
            Components = [manager],
            Children = [.. manager.listHandAutoObj],
        };
    }

    protected override void OnEnable()
    {
        for (var i = 0; i < listHandAutoObj.Length; i++)
            listHandAutoObj[i].Active = i < AutoTapHands.Count;
        Run(Tap());
    }

    IEnumerator<Wait> Tap()
    {
        while (true)
        {
            yield return Wait.Interval(TapInterval);
            if (GamePlayController.instance is not { gameStatus: GameStatus.Play })
                continue;
            for (var i = 0; i < AutoTapHands.Count; i++)
            {
                listHandAutoObj[i].Active = true;
                listHandAutoObj[i].Punch(-Dip, (float)TapInterval);
                TouchSkillUIControl.instance?.OnAutoClickScene(tapPositions[i], i);
            }
        }
    }
}
