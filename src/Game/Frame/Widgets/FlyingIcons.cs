namespace Tolvane.QV.Frame;

/// <summary>
/// An animation of icons that fly from one widget to another, for example from a reward to the balance.
/// </summary>
public static class FlyingIcons
{
    const float Size = 64;
    const float IntervalSeconds = 0.05f;
    const float Spread = 70;

    /// <summary>The time in seconds until the first icon arrives.</summary>
    public const float FlightSeconds = 0.45f;

    /// <summary>
    /// Shows icons that fly from <paramref name="source"/> to <paramref name="target"/>, for example from a reward to
    /// the balance.
    /// </summary>
    /// <param name="count">The number of icons.</param>
    public static void Show(Widget source, Widget target, Icon icon, int count)
    {
        if (source.Space is not Canvas canvas || target.Space is null)
            return;
        Vector2 start = canvas.PointFromScreen(source.PointToScreen(source.Size / 2));
        Vector2 end = canvas.PointFromScreen(target.PointToScreen(target.Size / 2));
        for (var i = 0; i < count; i++)
        {
            var picture = canvas.Add(
                new Image(icon, Size)
                {
                    Anchor = Vector2.Zero,
                    BlocksTouches = false,
                    IsTouchable = false,
                    Alpha = 0,
                }
            );
            var startCorner = start - new Vector2(Size / 2);
            var detour = new Vector2(
                GameRandom.Cosmetic.Range(-Spread, Spread),
                GameRandom.Cosmetic.Range(-Spread, Spread)
            );
            picture.Position = startCorner;
            Tween
                .Custom(
                    picture,
                    FlightSeconds,
                    u =>
                    {
                        picture.Alpha = Math.Min(1, u * 6);
                        picture.Position =
                            Vector2.Lerp(startCorner, end - new Vector2(Size / 2), u)
                            + detour * MathF.Sin(u * MathF.PI);
                    }
                )
                .Delayed(i * IntervalSeconds)
                .Eased(Ease.InQuad)
                .InRealTime()
                .Then(() => picture.Destroy());
        }
    }
}
