namespace Tolvane.QV.Frame;

/// <summary>Small pictures that fly from where something was given to where it is counted.</summary>
public static class FlyingIcons
{
    const float Size = 64;
    const float Apart = 0.05f;
    const float Spread = 70;

    /// <summary>Until the first one arrives.</summary>
    public const float FlightSeconds = 0.45f;

    public static void Show(Widget from, Widget to, Icon sign, int count)
    {
        if (from.Space is not Canvas canvas || to.Space is null)
            return;
        Vector2 start = canvas.PointFromScreen(from.PointToScreen(from.Size / 2));
        Vector2 end = canvas.PointFromScreen(to.PointToScreen(to.Size / 2));
        for (var i = 0; i < count; i++)
        {
            var picture = canvas.Add(
                new Image(sign, Size)
                {
                    Anchor = Vector2.Zero,
                    BlocksTouches = false,
                    Touchable = false,
                    Alpha = 0,
                }
            );
            var way = start - new Vector2(Size / 2);
            var aside = new Vector2(
                GameRandom.Cosmetic.Range(-Spread, Spread),
                GameRandom.Cosmetic.Range(-Spread, Spread)
            );
            picture.Position = way;
            Tween
                .Custom(
                    picture,
                    FlightSeconds,
                    u =>
                    {
                        picture.Alpha = Math.Min(1, u * 6);
                        picture.Position =
                            Vector2.Lerp(way, end - new Vector2(Size / 2), u) + aside * MathF.Sin(u * MathF.PI);
                    }
                )
                .After(i * Apart)
                .Eased(Ease.InQuad)
                .RealTime()
                .Then(() => picture.Destroy());
        }
    }
}
