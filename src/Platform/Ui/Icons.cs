namespace Tolvane.QV.Platform;

/// <summary>
/// A small picture that represents something, such as a currency or a skill. A string is converted to an icon with that
/// picture key and no plate.
/// </summary>
/// <param name="PictureKey">The key of the picture, see <see cref="Art"/>.</param>
/// <param name="PlateColor">The colour of the round plate behind the picture, or null for no plate.</param>
public readonly record struct Icon(string PictureKey, Color? PlateColor = null)
{
    public static implicit operator Icon(string pictureKey) => new(pictureKey);

    /// <summary>Returns an icon that is drawn on a round plate of the given colour, as used for skills.</summary>
    public static Icon OnPlate(string pictureKey, Color plateColor) => new(pictureKey, plateColor);
}

/// <summary>The icons of currencies, rewards and other common terms.</summary>
public static class Icons
{
    public static readonly Icon Coins = "noto:coin";
    public static readonly Icon Gems = "effects/gem";
    public static readonly Icon Research = "noto:test-tube";
    public static readonly Icon Scrap = "noto:nut-and-bolt";
    public static readonly Icon Energy = "noto:high-voltage";

    /// <summary>The icon for VIP tokens.</summary>
    public static readonly Icon Ticket = "noto:admission-tickets";
    public static readonly Icon RaidTicket = "noto:ticket";
    public static readonly Icon BossTicket = new("game:ticket", "#E0483E");

    /// <summary>The icon for attempts at a battle.</summary>
    public static readonly Icon Attempt = "noto:crossed-swords";
    public static readonly Icon Video = "noto:clapper-board";

    /// <summary>The icon for the remaining draws of new perks.</summary>
    public static readonly Icon Draws = "noto:game-die";
    public static readonly Icon Time = "noto:stopwatch";
    public static readonly Icon Star = "ui/star-full";
    public static readonly Icon Heroes = "classes/knight";
    public static readonly Icon Power = new("game:biceps", Palette.Fire);
    public static readonly Icon Lock = "ui/lock";
    public static readonly Icon FireRate = new("game:supersonic-bullet", Palette.Indigo);
    public static readonly Icon EndlessToken = new("game:infinity", Palette.Violet);
    public static readonly Icon BossPoints = new("game:horned-skull", "#E0483E");
    public static readonly Icon PvpPoints = new("game:laurels", Palette.Blue);
    public static readonly Icon Distance = new("game:horizon-road", "#3DAA4C");
    public static readonly Icon QuestPoints = new("game:star-medal", Palette.Fire);

    /// <summary>
    /// The icons that can be shown within text. The number in a tag such as <c>&lt;sprite=3&gt;</c> is the index in
    /// this list.
    /// </summary>
    public static IReadOnlyList<Icon> Inline { get; set; } =
    [
        Coins,
        Gems,
        Research,
        Scrap,
        EndlessToken,
        Energy,
        BossPoints,
        PvpPoints,
        Distance,
        Star,
        "noto:face-with-tears-of-joy",
        "noto:enraged-face",
        "noto:smirking-face",
        "noto:thinking-face",
        "noto:flexed-biceps",
        "noto:face-with-steam-from-nose",
        "noto:astonished-face",
        "noto:face-with-rolling-eyes",
        RaidTicket,
    ];

    /// <summary>
    /// Returns the tag that shows the icon of a currency within text. The icon must be in <see cref="Inline"/>.
    /// </summary>
    public static string GetTag(Icon currencyIcon) => $"<sprite={Math.Max(0, Inline.ToList().IndexOf(currencyIcon))}>";
}
