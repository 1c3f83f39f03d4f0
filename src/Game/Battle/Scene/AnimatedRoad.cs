namespace Tolvane.QV.Battle;

/// <summary>
/// The background of a battlefield, with its moving parts and the weather on the ground. <see cref="Air"/> draws the
/// weather in front of the fighters.
/// </summary>
/// <param name="picture">The key of the background picture.</param>
sealed class AnimatedRoad(string picture) : Node
{
    /// <summary>The transform from the units of the background picture to world units.</summary>
    static readonly Matrix3x2 pageToWorld =
        Matrix3x2.CreateScale(Field.InterfaceUnit, -Field.InterfaceUnit)
        * Matrix3x2.CreateTranslation(-Field.Width / 2, Field.Height / 2);

    readonly SceneAmbience ambience = SceneAmbience.Get(picture);

    protected override void PaintOver(Painter painter)
    {
        var transform = painter.Transform;
        painter.Transform = pageToWorld * transform;
        ambience.PaintParts(painter, Color.White);
        painter.Transform = transform;
        PaintWeather(painter, isForeground: false);
    }

    void PaintWeather(Painter painter, bool isForeground)
    {
        painter.Transform = pageToWorld * painter.Transform;
        var width = Math.Max(Screen.DesignWidth, Screen.SizeInUnits.X);
        ambience.PaintWeather(painter, (Screen.DesignWidth - width) / 2, width, isForeground);
    }

    /// <summary>
    /// The weather in front of the fighters, such as snow. Its parent's first child must be the
    /// <see cref="AnimatedRoad"/>.
    /// </summary>
    public sealed class Air : Node
    {
        protected override void Paint(Painter painter) =>
            (Parent?.ChildNodes[0] as AnimatedRoad)?.PaintWeather(painter, isForeground: true);
    }
}
