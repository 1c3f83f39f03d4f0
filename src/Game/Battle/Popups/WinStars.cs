namespace Tolvane.QV.Battle;

/// <summary>The stars above the popup of a won battle.</summary>
public sealed class WinStars : Widget
{
    static readonly (float X, float Y, float Size, float Turn)[] starPlaces =
    [
        (-210, 62, 200, -14),
        (0, 0, 262, 0),
        (210, 62, 200, 14),
    ];

    readonly Image[] emptyStars = CreateStars("ui/star-empty");
    readonly Image[] listStar = CreateStars(Icons.Star);
    readonly Burst[] listStarParticle =
    [
        .. starPlaces.Select(static slot =>
            PlaceAt(new Burst { Width = slot.Size, Height = slot.Size }, slot.X, slot.Y)
        ),
    ];

    public WinStars()
    {
        Anchor = new(0.5f, 0);
        Width = 1;
        Height = 1;
        IsTouchable = false;
        foreach (var part in emptyStars.Concat<Widget>(listStarParticle).Concat(listStar))
            Add(part);
        foreach (var star in listStar)
            star.Active = false;
    }

    static Image[] CreateStars(Icon star) =>
        [
            .. starPlaces.Select(slot =>
                PlaceAt(new Image(star, slot.Size) { Rotation = slot.Turn, BlocksTouches = false }, slot.X, slot.Y)
            ),
        ];

    static T PlaceAt<T>(T part, float x, float y)
        where T : Widget
    {
        part.Anchor = new(0.5f, 0);
        part.Margin = new(x * 2, y - 373, 0, 0);
        return part;
    }

    /// <summary>Returns a widget with the rays of light behind the popup.</summary>
    public static Widget CreateLightRays() =>
        new()
        {
            Anchor = new(0.5f, 0),
            Width = 1,
            Height = 1,
            Children =
            [
                new Rays
                {
                    Width = 1240,
                    Height = 1240,
                    Margin = new(0, -480, 0, 0),
                },
            ],
        };

    /// <summary>Shows the given number of stars one after another, with a sound for each.</summary>
    public IEnumerator<Wait> ShowStars(int starCount)
    {
        yield return Wait.Seconds(0.6);
        foreach (var (star, sparks) in listStar.Zip(listStarParticle).Take(starCount))
        {
            sparks.Start();
            star.Active = true;
            star.UniformScale = 2.4f;
            star.Alpha = 0;
            star.FadeTo(1, 0.1f);
            star.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            SoundManager.PlaySound("star_explore");
            yield return Wait.Seconds(0.5);
        }
        yield return Wait.Seconds(0.6);
    }
}
