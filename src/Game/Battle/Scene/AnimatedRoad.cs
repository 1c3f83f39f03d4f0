namespace Tolvane.QV.Battle;

/// <summary>The road of a zone. What stirs on the ground stays under everybody's feet; <see cref="Air"/> shows the rest.</summary>
sealed class AnimatedRoad(string picture) : Node
{
    /// <summary>From the picture's page to the world.</summary>
    static readonly Matrix3x2 page =
        Matrix3x2.CreateScale(Field.InterfaceUnit, -Field.InterfaceUnit)
        * Matrix3x2.CreateTranslation(-Field.Width / 2, Field.Height / 2);

    readonly SceneAmbience life = SceneAmbience.Get(picture);

    protected override void PaintOver(Painter painter)
    {
        var place = painter.Transform;
        painter.Transform = page * place;
        life.PaintParts(painter, Color.White);
        painter.Transform = place;
        PaintWeather(painter, high: false);
    }

    void PaintWeather(Painter painter, bool high)
    {
        painter.Transform = page * painter.Transform;
        var width = Math.Max(Screen.DesignWidth, Screen.SizeInUnits.X);
        life.PaintWeather(painter, (Screen.DesignWidth - width) / 2, width, high);
    }

    /// <summary>What flies and falls before the fighters, over the road that lies at the bottom of the same scene.</summary>
    public sealed class Air : Node
    {
        protected override void Paint(Painter painter) =>
            (Parent?.All[0] as AnimatedRoad)?.PaintWeather(painter, high: true);
    }
}
