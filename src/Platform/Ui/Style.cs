namespace Tolvane.QV.Platform;

/// <summary>The size, colour and outline of a text.</summary>
/// <param name="Size">The font size in canvas units.</param>
/// <param name="HasOutline">Whether the letters have a dark outline. Texts on pictures and buttons need one.</param>
public readonly record struct TextStyle(float Size, Color Color, bool HasOutline = false)
{
    /// <summary>The width of the outline in canvas units, or 0 if there is none.</summary>
    public float OutlineWidth => HasOutline ? LetterStyle.Outlined(Size, Color).OutlineWidth : 0;
}

/// <summary>The text styles, colours, sizes and durations that the whole interface shares.</summary>
public static class Style
{
    /// <summary>Text styles for the cream background of pages and popups.</summary>
    public static readonly TextStyle Body = new(34, Palette.Brown),
        Large = new(44, Palette.Brown),
        Soft = new(30, Palette.SoftBrown),
        Small = new(28, Palette.SoftBrown);

    /// <summary>Text styles for pictures, ribbons and buttons. They have an outline.</summary>
    public static readonly TextStyle Title = new(48, Color.White, true),
        OnPicture = new(40, Color.White, true),
        LargeOnPicture = new(60, Color.White, true),
        Value = new(34, Color.White, true),
        Number = new(84, Palette.TitleGold, true),
        Tiny = new(27, Color.White, true);

    /// <summary>A cream white, for texts on dark controls and for the background of text fields.</summary>
    public static readonly Color PaleCream = "#FFF8E6";

    /// <summary>The text colour of disabled buttons.</summary>
    public static readonly Color DisabledTextColor = "#EDEAF2";

    /// <summary>A dark blue, for example for level badges.</summary>
    public static readonly Color DarkIndigo = "#4757A8";

    /// <summary>The colour of badges that show news or a discount.</summary>
    public static readonly Color AlertRed = "#DB3229";

    /// <summary>The green of check marks and active buttons.</summary>
    public static readonly Color DoneColor = "#56C43A";

    /// <summary>The semi-transparent colour that darkens the window behind popups.</summary>
    public static readonly Color BackdropColor = Palette.Ink.MultiplyAlpha(0.6f);

    /// <summary>The colour of the selected part of a <see cref="SegmentedControl"/>.</summary>
    public static readonly Color SelectedColor = "#7F95F2";

    /// <summary>The colour of the lower edge of the selected part of a <see cref="SegmentedControl"/>.</summary>
    public static readonly Color SelectedEdgeColor = "#5F74D6";

    /// <summary>The default colour of a <see cref="ProgressBar"/>.</summary>
    public static readonly Color ProgressColor = "#FFB52E";

    /// <summary>The colour of health bars.</summary>
    public static readonly Color HealthColor = "#6BDB4A";

    /// <summary>
    /// The smallest readable font size, in canvas units. A text that would become smaller is split into two lines if
    /// possible.
    /// </summary>
    public const float MinReadableSize = 24;

    /// <summary>The colour of each <see cref="Rarity"/>, in the order of its values.</summary>
    public static readonly Color[] RarityColors = ["#B3B3B3", "#3E6FFF", "#C558FF", "#FFD858"];

    /// <summary>The default distance between widgets in canvas units.</summary>
    public const float DefaultGap = 24;

    /// <summary>The width of a popup in canvas units.</summary>
    public const float PopupWidth = 920;

    /// <summary>The distance between the edges of a page and its contents, in canvas units.</summary>
    public const float PageMargin = 40;

    /// <summary>The durations of standard animations in seconds.</summary>
    public const float PressSeconds = 0.06f,
        ReleaseSeconds = 0.14f,
        OpenSeconds = 0.22f,
        FillSeconds = 0.25f,
        ChangeSeconds = 0.2f;

    /// <summary>
    /// Returns the scale at which to draw a frame's border. It is 1 if the frame is at least as tall as
    /// <paramref name="fullBorderHeight"/>, and proportionally smaller if not.
    /// </summary>
    internal static float GetBorderScale(float frameHeight, float fullBorderHeight) =>
        Math.Min(1, frameHeight / fullBorderHeight);
}

/// <summary>The functions of the game that widgets use, such as playing sounds.</summary>
public static class Ui
{
    /// <summary>The function that plays the sound cue with the given name. Set by the game.</summary>
    public static Action<string>? PlayCue { get; set; }

    /// <summary>
    /// The function that shows a short visual effect where the player has clicked. It receives the position in window
    /// pixels. Set by the game.
    /// </summary>
    public static Action<Vector2>? ShowTapEffect { get; set; }
}
