namespace Tolvane.QV.Battle;

/// <summary>The stars of a won battle over its popup's upper edge, and the light behind it.</summary>
public sealed class WinStars : Widget
{
    static readonly (float X, float Y, float Size, float Turn)[] starPlaces = [(-210, 62, 200, -14), (0, 0, 262, 0), (210, 62, 200, 14)];

    readonly Image[] listStar = [.. starPlaces.Select(static place => new Image(Signs.Star, place.Size)
    {
        Anchor = new(0.5f, 0), Margin = new(place.X * 2, place.Y - 373, 0, 0), Rotation = place.Turn, Active = false, Solid = false,
    })];

    public WinStars()
    {
        (Anchor, Width, Height, Touchable) = (new(0.5f, 0), 1, 1, false);
        foreach (var star in listStar) Add(star);
    }
    public static Widget Light() => new() { Anchor = new(0.5f, 0), Width = 1, Height = 1, Children = [new Rays { Width = 1240, Height = 1240, Margin = new(0, -480, 0, 0) }] };

    /// <summary>They strike one after another.</summary>
    public IEnumerator<Wait> Strike(int count)
    {
        yield return Wait.Seconds(0.6);
        foreach (var star in listStar.Take(count))
        {
            (star.Active, star.Zoom, star.Alpha) = (true, 2.4f, 0);
            star.FadeTo(1, 0.1f);
            star.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            SoundManager.PlaySound("star_explore");
            yield return Wait.Seconds(0.5);
        }
        yield return Wait.Seconds(0.6);
    }
}
