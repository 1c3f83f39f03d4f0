namespace Tolvane.QV.Home;

/// <summary>
/// The button of a city on the world map. The colour of its ring shows whether the city is completed, current or
/// locked.
/// </summary>
public sealed class CityOnMapControl : Pressable
{
    const float FadeDistance = 30;

    enum Status
    {
        Completed,
        Current,
        Locked,
    }

    public const float Radius = RoundScene.DefaultRadius;
    static readonly (Color Rim, Color Lip)[] colors =
    [
        ("#78B040", "#5A8A2C"),
        ("#FFDE00", "#C9861A"),
        ("#D63336", "#93222E"),
    ];

    readonly int cityIndex;
    readonly RoundScene picture;
    readonly Column names;
    readonly TextPill name = new("", 40);
    readonly TextPill lblStars = new("", 34);
    readonly Image lockObj = new(Icons.Lock, 116) { Anchor = new(0.5f, 0.5f), BlocksTouches = false };
    readonly Stars cityStarControl = new(size: 68) { Anchor = new(0.5f, 0), Margin = new(0, -30, 0, 0) };

    public CityOnMapControl(int cityIndex)
    {
        this.cityIndex = cityIndex;
        var position = WorldMapControl.GetCityPosition(cityIndex);
        Width = 2 * Radius;
        Height = 2 * Radius;
        Anchor = Vector2.Zero;
        Margin = new(position.X - Radius, position.Y - Radius, 0, 0);
        Add(picture = new(StageId.GetCityPicture(cityIndex)));
        Add(lockObj);
        Add(cityStarControl);
        Add(
            names = new Column
            {
                Gap = 4,
                Anchor = new(0.5f, 0),
                Margin = new(-100, 2 * Radius - 8, -100, -200),
                Children = [name, lblStars],
            }
        );
    }

    /// <summary>
    /// Fades out the name of the city while it scrolls behind <paramref name="pageTitle" />. Call this method in every
    /// frame.
    /// </summary>
    public void FadeNameBehind(Widget pageTitle) =>
        names.Alpha = Math.Clamp(
            (names.PointToScreen(default).Y - pageTitle.PointToScreen(pageTitle.Size).Y)
                / Screen.PixelsPerUnit
                / FadeDistance
                + 1,
            0,
            1
        );

    public void ReloadUI(StageId next)
    {
        var status =
            Player.HasWonCity(cityIndex + 1) ? Status.Completed
            : next.CityIndex == cityIndex ? Status.Current
            : Status.Locked;
        (picture.RimColor, picture.LowerRimColor) = colors[(int)status];
        picture.Tint = status == Status.Locked ? "#A29DBE" : Color.White;
        lockObj.Active = status == Status.Locked;
        cityStarControl.Active = status == Status.Completed;
        cityStarControl.Filled = GameStageManager.GetInstance().GetCityStars(cityIndex);
        name.Label.Text = Game.GetCityName(cityIndex);
        name.Label.Color = status == Status.Current ? Palette.TitleGold : Style.PaleCream;
        lblStars.Active = status != Status.Locked;
        lblStars.Label.Text = CityMapDetailUI.FormatStars(cityIndex);
    }
}
