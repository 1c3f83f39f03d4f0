namespace Tolvane.QV.Home;

/// <summary>A city on the map: its picture in a ring that tells whether it is won, fought for or still out of reach.</summary>
public sealed class CityOnMapControl : Pressable
{
    enum Status { Completed, Current, Locked }

    public const float Radius = 162;
    const float Picture = 135, SceneWidth = 1080, SceneCentre = 680, SceneRadius = 440;
    /// <summary>How much smaller than its scene a city is shown.</summary>
    internal const float Reduced = Picture / SceneRadius;
    const int Corners = 48;
    static readonly (Color Rim, Color Lip)[] colors = [("#78B040", "#5A8A2C"), ("#FFDE00", "#C9861A"), ("#D63336", "#93222E")];

    readonly int cityIndex;
    readonly Tag name = new("", 40), lblStars = new("", 34);
    readonly Image lockObj = new(Signs.Lock, 116) { Anchor = new(0.5f, 0.5f), Solid = false };
    readonly Stars cityStarControl = new(size: 68) { Anchor = new(0.5f, 0), Margin = new(0, -30, 0, 0) };
    Status status;

    public CityOnMapControl(int cityIndex)
    {
        this.cityIndex = cityIndex;
        var place = WorldMapControl.PlaceOf(cityIndex);
        (Width, Height, Anchor, Margin) = (2 * Radius, 2 * Radius, Vector2.Zero, new(place.X - Radius, place.Y - Radius, 0, 0));
        Add(lockObj);
        Add(cityStarControl);
        Add(new Column { Gap = 4, Anchor = new(0.5f, 0), Margin = new(-100, 2 * Radius - 8, -100, -200), Children = [name, lblStars] });
    }

    public void ReloadUI(StagePlace next)
    {
        status = Player.HasWonCity(cityIndex + 1) ? Status.Completed : next.City == cityIndex ? Status.Current : Status.Locked;
        lockObj.Active = status == Status.Locked;
        (cityStarControl.Active, cityStarControl.Full) = (status == Status.Completed, GameStageManager.GetInstance().StarsOfCity(cityIndex));
        name.Text.Text = Game.GetCityName(cityIndex);
        name.Text.Color = status == Status.Current ? Palette.TitleGold : Style.Pale;
        lblStars.Active = status != Status.Locked;
        lblStars.Text.Text = CityMapDetailUI.StarsOf(cityIndex);
    }

    protected override void Paint(Painter painter)
    {
        var centre = Area.Centre;
        void Disc(float radius, float down, Color color) => painter.Fill(Rect.Around(centre + new Vector2(0, down), new(2 * radius)), color, radius);
        var (rim, lip) = colors[(int)status];
        Disc(Radius, 8, Palette.Ink);
        Disc(Radius - 8, 8, lip);
        Disc(Radius, 0, Palette.Ink);
        Disc(Radius - 8, 0, rim);
        Disc(Picture + 7, 0, Palette.Ink);
        PaintCity(painter, centre);
    }

    /// <summary>The middle of the city's scene, cut round; only what moves may come out of it.</summary>
    void PaintCity(Painter painter, Vector2 centre)
    {
        Span<Corner> fan = stackalloc Corner[Corners * 3];
        var scene = Art.Get(StagePlace.CityPicture(cityIndex));
        var (middle, tint) = (new Vector2(SceneWidth / 2, SceneCentre), status == Status.Locked ? (Color)"#A29DBE" : Color.White);
        Corner At(Vector2 from) => new(centre / Reduced + from, (middle.X + from.X) / scene.Size.X, (middle.Y + from.Y) / scene.Size.Y, tint);
        Corner Edge(int i) => At(new Vector2(MathF.Cos(i * MathF.Tau / Corners), MathF.Sin(i * MathF.Tau / Corners)) * SceneRadius);
        for (var i = 0; i < Corners; i++) (fan[i * 3], fan[i * 3 + 1], fan[i * 3 + 2]) = (At(default), Edge(i), Edge(i + 1));
        var place = painter.Place;
        // In the scene's own units the painter takes pixels of the size that is seen.
        painter.Place = Matrix3x2.CreateScale(Reduced) * place;
        painter.Mesh(scene, fan);
        painter.Place = Matrix3x2.CreateTranslation(centre / Reduced - middle) * painter.Place;
        SceneLife.Of(StagePlace.CityPicture(cityIndex)).PaintParts(painter, tint, Rect.Around(middle, new(1.8f * SceneRadius)));
        painter.Place = place;
    }
}
