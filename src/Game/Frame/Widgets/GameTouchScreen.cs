namespace Tolvane.QV.Frame;

/// <summary>Shows an effect where the player has pressed a button. It is above everything else on the screen.</summary>
public sealed class GameTouchScreen : Widget
{
    const int EffectSortingOrder = 2000;
    const int StarCount = 6;
    const float EffectSeconds = 0.35f;
    const float EffectRadius = 62;

    static GameTouchScreen? instance;
    readonly List<(Vector2 Position, double StartTime)> presses = [];

    /// <summary>Shows the effect.</summary>
    /// <param name="pos">The position in pixels of the window.</param>
    public static void ShowButtonFX(Vector2 pos)
    {
        if (instance.IfAlive() is null)
            Scenes.PersistentRoot.Add(
                new Canvas("Touches")
                {
                    SortingOrder = EffectSortingOrder,
                    KeepsDesignWidth = false,
                    IsTouchable = false,
                    Children = [instance = new() { IsTouchable = false }],
                }
            );
        instance!.presses.Add((((Canvas)instance.Space!).PointFromScreen(pos), Time.RealSeconds));
    }

    protected override void Paint(Painter painter)
    {
        presses.RemoveAll(static press => Time.RealSeconds - press.StartTime > EffectSeconds);
        foreach (var (position, startTime) in presses)
            Sparks.Paint(
                painter,
                position,
                (float)(Time.RealSeconds - startTime) / EffectSeconds,
                EffectRadius,
                StarCount
            );
    }
}
