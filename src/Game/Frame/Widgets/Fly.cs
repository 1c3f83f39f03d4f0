namespace Tolvane.QV.Frame;

/// <summary>Small pictures that fly from where something was given to where it is counted.</summary>
public static class Fly
{
    const float Size = 64;
    const float Apart = 0.05f;
    const float Spread = 70;

    /// <summary>Until the first one arrives.</summary>
    public const float Seconds = 0.45f;

    public static void From(Widget from, Widget to, Sign sign, int count)
    {
        if (from.InSpace is not Canvas canvas || to.InSpace is null)
            return;
        Vector2 start = canvas.FromScreen(from.OnScreen(from.Size / 2));
        Vector2 end = canvas.FromScreen(to.OnScreen(to.Size / 2));
        for (var i = 0; i < count; i++)
        {
            var picture = canvas.Add(
                new Image(sign, Size)
                {
                    Anchor = Vector2.Zero,
                    Solid = false,
                    Touchable = false,
                    Alpha = 0,
                }
            );
            var way = start - new Vector2(Size / 2);
            var aside = new Vector2(Chance.ForShow.Range(-Spread, Spread), Chance.ForShow.Range(-Spread, Spread));
            picture.Position = way;
            Tween
                .Custom(
                    picture,
                    Seconds,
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
