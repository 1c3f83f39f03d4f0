namespace Tolvane.QV.Platform;

/// <summary>How a text looks: size in units, colour, and an ink edge for texts on pictures and buttons.</summary>
public readonly record struct TextLook(float Size, Color Color, bool Edged = false)
{
    public float Edge => Edged ? Lettering.Inked(Size, Color).Edge : 0;
}

/// <summary>An icon; tokens and skills are symbols on a round plate in a colour of their own.</summary>
public readonly record struct Sign(string Picture, Color? Plate = null)
{
    public static implicit operator Sign(string picture) => new(picture);

    /// <summary>A skill's symbol on the plate of its element.</summary>
    public static Sign Round(string picture, Color plate) => new(picture, plate);
}

/// <summary>Everything that must look the same everywhere.</summary>
public static class Style
{
    /// <summary>Texts on cream.</summary>
    public static readonly TextLook Body = new(34, Palette.Brown),
        Large = new(44, Palette.Brown),
        Soft = new(30, Palette.SoftBrown),
        Small = new(28, Palette.SoftBrown);

    /// <summary>Texts on pictures, ribbons and buttons.</summary>
    public static readonly TextLook Title = new(48, Color.White, true),
        Word = new(40, Color.White, true),
        MainWord = new(60, Color.White, true),
        Value = new(34, Color.White, true),
        Number = new(84, Palette.TitleGold, true),
        Tiny = new(27, Color.White, true);

    public static readonly Color Pale = "#FFF8E6";
    public static readonly Color Faint = "#EDEAF2";
    public static readonly Color Disc = "#4757A8";
    public static readonly Color News = "#F2453C";
    public static readonly Color Done = "#56C43A";
    public static readonly Color Veil = Palette.Ink.Fade(0.6f);
    public static readonly Color Chosen = "#7F95F2";
    public static readonly Color ChosenLip = "#5F74D6";
    public static readonly Color Progress = "#FFB52E";
    public static readonly Color Health = "#6BDB4A";

    /// <summary>Smaller letters nobody reads: a second line comes first.</summary>
    public const float Readable = 24;

    /// <summary>By rank: common, rare, epic, legendary.</summary>
    public static readonly Color[] Rarities = ["#B3B3B3", "#3E6FFF", "#C558FF", "#FFD858"];

    public const float Gap = 24;
    public const float PopupWidth = 920;
    public const float PageMargin = 40;

    /// <summary>Seconds of the usual movements.</summary>
    public const float Press = 0.06f,
        Release = 0.14f,
        Open = 0.22f,
        Fill = 0.25f,
        Change = 0.2f;

    /// <summary>How much smaller than drawn a frame of this height is.</summary>
    internal static float Shrunk(float height, float drawn) => Math.Min(1, height / drawn);
}

/// <summary>The icons of what can be owned, won or spent.</summary>
public static class Signs
{
    public static readonly Sign Coins = "noto:coin";
    public static readonly Sign Gems = "effects/gem";
    public static readonly Sign Research = "noto:test-tube";
    public static readonly Sign Scrap = "noto:nut-and-bolt";
    public static readonly Sign Energy = "noto:high-voltage";
    public static readonly Sign Ticket = "noto:admission-tickets";
    public static readonly Sign RaidTicket = "noto:ticket";
    public static readonly Sign BossTicket = new("game:ticket", "#E0483E");
    public static readonly Sign Attempt = "noto:crossed-swords";
    public static readonly Sign Video = "noto:clapper-board";
    public static readonly Sign Draws = "noto:game-die";
    public static readonly Sign Time = "noto:stopwatch";
    public static readonly Sign Star = "ui/star-full";
    public static readonly Sign Heroes = "classes/knight";
    public static readonly Sign Power = new("game:biceps", Palette.Fire);
    public static readonly Sign Lock = "ui/lock";
    public static readonly Sign FireRate = new("game:supersonic-bullet", Palette.Indigo);
    public static readonly Sign EndlessToken = new("game:infinity", Palette.Violet);
    public static readonly Sign BossPoints = new("game:horned-skull", "#E0483E");
    public static readonly Sign PvpPoints = new("game:laurels", Palette.Blue);
    public static readonly Sign Distance = new("game:horizon-road", "#3DAA4C");
    public static readonly Sign QuestPoints = new("game:star-medal", Palette.Fire);

    /// <summary>The inline icons of texts by number.</summary>
    public static IReadOnlyList<Sign> Inline { get; set; } =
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
    public static string Written(Sign currency) => $"<sprite={Math.Max(0, Inline.ToList().IndexOf(currency))}>";
}

/// <summary>What the interface asks of others.</summary>
public static class Ui
{
    /// <summary>Plays a sound cue; the game connects it to its sound.</summary>
    public static Action<string>? PlayCue { get; set; }

    /// <summary>Shows where a button was pressed, given in pixels of the window.</summary>
    public static Action<Vector2>? ShowPress { get; set; }
}
