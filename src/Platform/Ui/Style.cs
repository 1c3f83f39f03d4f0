namespace Tolvane.QV.Platform;

/// <summary>How a text looks: size in units, colour, and an ink edge for texts on pictures and buttons.</summary>
public readonly record struct TextStyle(float Size, Color Color, bool HasOutline = false)
{
    public float OutlineWidth => HasOutline ? LetterStyle.Outlined(Size, Color).OutlineWidth : 0;
}

/// <summary>An icon; tokens and skills are symbols on a round plate in a colour of their own.</summary>
public readonly record struct Icon(string Picture, Color? Plate = null)
{
    public static implicit operator Icon(string picture) => new(picture);

    /// <summary>A skill's symbol on the plate of its element.</summary>
    public static Icon OnPlate(string picture, Color plate) => new(picture, plate);
}

/// <summary>Everything that must look the same everywhere.</summary>
public static class Style
{
    /// <summary>Texts on cream.</summary>
    public static readonly TextStyle Body = new(34, Palette.Brown),
        Large = new(44, Palette.Brown),
        Soft = new(30, Palette.SoftBrown),
        Small = new(28, Palette.SoftBrown);

    /// <summary>Texts on pictures, ribbons and buttons.</summary>
    public static readonly TextStyle Title = new(48, Color.White, true),
        OnPicture = new(40, Color.White, true),
        LargeOnPicture = new(60, Color.White, true),
        Value = new(34, Color.White, true),
        Number = new(84, Palette.TitleGold, true),
        Tiny = new(27, Color.White, true);

    public static readonly Color Pale = "#FFF8E6";
    public static readonly Color Faint = "#EDEAF2";
    public static readonly Color DarkIndigo = "#4757A8";
    public static readonly Color AlertRed = "#F2453C";
    public static readonly Color Done = "#56C43A";
    public static readonly Color Backdrop = Palette.Ink.MultiplyAlpha(0.6f);
    public static readonly Color Chosen = "#7F95F2";
    public static readonly Color ChosenLip = "#5F74D6";
    public static readonly Color Progress = "#FFB52E";
    public static readonly Color Health = "#6BDB4A";

    /// <summary>Smaller letters nobody reads: a second line comes first.</summary>
    public const float MinReadableSize = 24;

    /// <summary>By rank: common, rare, epic, legendary.</summary>
    public static readonly Color[] Rarities = ["#B3B3B3", "#3E6FFF", "#C558FF", "#FFD858"];

    public const float Gap = 24;
    public const float PopupWidth = 920;
    public const float PageMargin = 40;

    /// <summary>Seconds of the usual movements.</summary>
    public const float PressSeconds = 0.06f,
        ReleaseSeconds = 0.14f,
        OpenSeconds = 0.22f,
        FillSeconds = 0.25f,
        ChangeSeconds = 0.2f;

    /// <summary>How much smaller than drawn a frame of this height is.</summary>
    internal static float GetFrameScale(float height, float drawn) => Math.Min(1, height / drawn);
}

/// <summary>The icons of what can be owned, won or spent.</summary>
public static class Icons
{
    public static readonly Icon Coins = "noto:coin";
    public static readonly Icon Gems = "effects/gem";
    public static readonly Icon Research = "noto:test-tube";
    public static readonly Icon Scrap = "noto:nut-and-bolt";
    public static readonly Icon Energy = "noto:high-voltage";
    public static readonly Icon Ticket = "noto:admission-tickets";
    public static readonly Icon RaidTicket = "noto:ticket";
    public static readonly Icon BossTicket = new("game:ticket", "#E0483E");
    public static readonly Icon Attempt = "noto:crossed-swords";
    public static readonly Icon Video = "noto:clapper-board";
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

    /// <summary>The inline icons of texts by number.</summary>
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
    ];

    /// <summary>For texts: within a sentence a currency's name would need other letters in some languages.</summary>
    public static string Format(Icon currency) => $"<sprite={Math.Max(0, Inline.ToList().IndexOf(currency))}>";
}

/// <summary>What the interface asks of others.</summary>
public static class Ui
{
    /// <summary>Plays a sound cue; the game connects it to its sound.</summary>
    public static Action<string>? PlayCue { get; set; }

    /// <summary>Shows where a button was pressed, given in pixels of the window.</summary>
    public static Action<Vector2>? ShowTapEffect { get; set; }
}
