namespace Tolvane.QV.Platform;

/// <summary>Three jumping dots that show that the game is waiting for something.</summary>
public sealed class LoadingDots : Widget
{
    const float Radius = 9;
    const float Distance = 34;
    const float JumpHeight = 10;

    protected override void Paint(Painter painter) => Paint(painter, Size / 2, Palette.Brown);

    /// <summary>Draws three bouncing dots around the given centre, to show that the game is waiting.</summary>
    internal static void Paint(Painter painter, Vector2 centre, Color color)
    {
        for (var i = 0; i < 3; i++)
        {
            var offset = MathF.Max(0, MathF.Sin((float)(Time.RealSeconds * 6 % Math.Tau) - i * 0.8f)) * JumpHeight;
            painter.FillCircle(centre + new Vector2((i - 1) * Distance, -offset), Radius, color);
        }
    }
}
