namespace Tolvane.QV.Frame;

/// <summary>Shows an effect where the player has pressed a button. It is above everything else on the screen.</summary>
public sealed class GameTouchScreen : Widget
{
    const int Above = 2000;
    const int Stars = 6;
    const float Seconds = 0.35f;
    const float Reach = 62;

    static GameTouchScreen? instance;
    readonly List<(Vector2 At, double Since)> presses = [];

    /// <summary>Shows the effect.</summary>
    /// <param name="pos">The position in pixels of the window.</param>
    public static void ShowButtonFX(Vector2 pos)
    {
        if (instance.IfAlive() is null)
            Scenes.Persistent.Add(
                new Canvas("Touches")
                {
                    SortingOrder = Above,
                    KeepsDesignWidth = false,
                    Touchable = false,
                    Children = [instance = new() { Touchable = false }],
                }
            );
        instance!.presses.Add((((Canvas)instance.Space!).PointFromScreen(pos), Time.RealNow));
    }

    protected override void Paint(Painter painter)
    {
        presses.RemoveAll(static press => Time.RealNow - press.Since > Seconds);
        foreach (var (at, since) in presses)
            Sparks.Paint(painter, at, (float)(Time.RealNow - since) / Seconds, Reach, Stars);
    }
}
