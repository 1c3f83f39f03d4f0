namespace Tolvane.QV.Platform;

/// <summary>The purposes of buttons. Each has its own colour.</summary>
public enum ButtonKind
{
    Secondary,
    Primary,
    Danger,
    Disabled,

    /// <summary>For a button that switches a function which is currently on. Green.</summary>
    On,

    /// <summary>The button requires watching a video. Violet.</summary>
    Video,

    /// <summary>The button opens a purchase for real money. Teal.</summary>
    Money,
}

/// <summary>
/// A button with a text and an icon. Each screen has at most one primary button, for what most players want to do next.
/// </summary>
public class Button : Pressable
{
    static readonly string[] frameKeys =
    [
        "ui/button-secondary",
        "ui/button-primary",
        "ui/button-danger",
        "ui/button-disabled",
    ];
    static readonly Color originalColor = "#3F9DF6";
    static readonly Color videoColor = "#A45CF0";
    static readonly Color moneyColor = "#1FAE8C";

    /// <summary>The height from which the frame is drawn at full size, and the height of the frame's picture.</summary>
    const float MinFullSizeHeight = 120,
        FrameDrawingHeight = 128;
    readonly Column column;
    Image? iconImage;

    /// <param name="text">The text, usually a localisation key. Empty for a button without text.</param>
    /// <param name="icon">The icon in front of the text, or null.</param>
    public Button(string text = "", Icon? icon = null)
    {
        Height = 104;
        // The lower edge of the frame looks like a thick rim, on which no text should appear.
        Padding = new(24, 8, 24, 20);
        Label = new Label(text, Style.OnPicture) { ShrinksToFit = true, Active = text.Length > 0 };
        FirstLine = new Row { Gap = 10, Children = [Label] };
        column = Add(new Column { Children = [FirstLine] });
        Icon = icon;
    }

    public ButtonKind Kind { get; set; }

    /// <summary>
    /// Whether the Enter key clicks this button. True for an enabled primary button, unless <see cref="IgnoresEnter"/>
    /// is set.
    /// </summary>
    public bool IsDefault => !IgnoresEnter && !LooksDisabled && DisplayedKind == ButtonKind.Primary;

    /// <summary>
    /// Whether the button ignores the Enter key. Set it for primary buttons that buy, sell or use up something.
    /// </summary>
    public bool IgnoresEnter { get; init; }
    public Label Label { get; }

    /// <summary>The text, usually a localisation key. Empty for a button without text.</summary>
    public string Text
    {
        get => Label.Text;
        set
        {
            Label.Text = value;
            Label.Active = value.Length > 0;
        }
    }

    /// <summary>The icon in front of the text, or null for no icon.</summary>
    public Icon? Icon
    {
        get;
        set
        {
            field = value;
            if (value is null && iconImage is null)
                return;
            if (iconImage is null)
            {
                iconImage = FirstLine.Add(new Image { BlocksTouches = false });
                iconImage.SiblingIndex = 0;
            }
            iconImage.Icon = value;
            iconImage.Active = value is not null;
        }
    }

    /// <summary>Additional widgets on the same line, after the icon and text.</summary>
    public Parts<Node> TrailingItems
    {
        init
        {
            foreach (var item in value)
                FirstLine.Add(item!);
        }
    }

    /// <summary>
    /// Whether the button waits for a result. It then shows moving dots instead of its text and can't be clicked.
    /// </summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            IsInteractable = !value;
            ContentColumn.Alpha = value ? 0 : 1;
        }
    }

    /// <summary>
    /// Whether the button looks disabled but still reacts to clicks, for example to explain what is missing.
    /// </summary>
    public bool IsUnavailable
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    private protected override bool CanRepeat => !IsUnavailable;

    /// <summary>
    /// Whether the button is grey, because <see cref="Pressable.IsInteractable"/> is false or
    /// <see cref="IsUnavailable"/> is true.
    /// </summary>
    protected bool LooksDisabled => !IsInteractable || IsUnavailable;

    /// <summary>The row with the icon, the text and <see cref="TrailingItems"/>.</summary>
    private protected Row FirstLine { get; }

    /// <summary>The column that contains <see cref="FirstLine"/> and any other widgets above or below it.</summary>
    private protected Column ContentColumn => column;

    /// <summary>The font size in canvas units, or null to derive it from the height of the button.</summary>
    public float? TextSize
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Returns the default font size for a button of the given height. Both are in canvas units.</summary>
    private protected virtual float GetDefaultTextSize(float buttonHeight) =>
        buttonHeight >= 150 ? 60
        : buttonHeight >= 116 ? 44
        : buttonHeight >= 90 ? 38
        : buttonHeight * 0.4f;

    protected override Vector2 Measure(Vector2 availableSize)
    {
        AdaptToHeight(Height ?? FrameDrawingHeight);
        var size = base.Measure(availableSize);
        return new(Math.Max(size.X + 32, 150), Height ?? Math.Max(size.Y, 76));
    }

    protected override void ArrangeChildren()
    {
        AdaptToHeight(Size.Y);
        base.ArrangeChildren();
    }

    /// <summary>
    /// Sets the sizes of the text and icon to suit a button of the given height. Called during each layout.
    /// </summary>
    private protected virtual void AdaptToHeight(float buttonHeight)
    {
        var size = TextSize ?? GetDefaultTextSize(buttonHeight);
        Label.TextStyle = Label.TextStyle with
        {
            Size = size,
            Color = LooksDisabled ? Style.DisabledTextColor : Color.White,
        };
        if (iconImage is not null)
            iconImage.Width = iconImage.Height = Label.Active ? size * 1.2f : buttonHeight * 0.62f;
    }

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(
            GetFrame(LooksDisabled ? ButtonKind.Disabled : DisplayedKind),
            Area,
            Color.White,
            Size.Y < MinFullSizeHeight ? Size.Y / FrameDrawingHeight : 1
        );

    /// <summary>The kind that determines the colour of the button while it is enabled.</summary>
    private protected virtual ButtonKind DisplayedKind => Kind;

    static Picture GetFrame(ButtonKind kind) =>
        kind switch
        {
            ButtonKind.On => Art.GetRecolored(frameKeys[0], originalColor, Style.DoneColor),
            ButtonKind.Video => Art.GetRecolored(frameKeys[0], originalColor, videoColor),
            ButtonKind.Money => Art.GetRecolored(frameKeys[0], originalColor, moneyColor),
            _ => Art.Get(frameKeys[(int)kind]),
        };

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (IsBusy)
            LoadingDots.Paint(painter, new(Size.X / 2, Size.Y * 0.46f), Color.White);
    }
}

/// <summary>The large yellow button for the main action of a screen.</summary>
public sealed class PrimaryButton : Button
{
    public PrimaryButton(string text = "", Icon? icon = null)
        : base(text, icon)
    {
        Kind = ButtonKind.Primary;
        Height = 128;
    }
}

/// <summary>A red button for actions with serious consequences.</summary>
public sealed class DangerButton : Button
{
    public DangerButton(string text = "", Icon? icon = null)
        : base(text, icon) => Kind = ButtonKind.Danger;
}

/// <summary>A square button with a picture and an optional text below it, inside the frame.</summary>
public sealed class IconButton : Button
{
    public IconButton(Icon icon, string text = "")
        : base(text)
    {
        Width = text.Length > 0 ? 160 : 116;
        Height = text.Length > 0 ? 144 : 112;
        Padding = new(8, 8, 8, 20);
        Label.PrefersTwoLines = true;
        Picture = ContentColumn.Add(new Image(icon) { BlocksTouches = false });
        Picture.SiblingIndex = 0;
    }

    /// <summary>The widget that shows the icon of the button.</summary>
    public Image Picture { get; }

    private protected override float GetDefaultTextSize(float buttonHeight) => 28;

    private protected override void AdaptToHeight(float buttonHeight)
    {
        base.AdaptToHeight(buttonHeight);
        Picture.Width = Picture.Height = buttonHeight * (Label.Active ? 0.42f : 0.68f);
    }
}

/// <summary>A square button with an arrow that points to the right or left, for example to turn pages.</summary>
public sealed class ArrowButton : Button
{
    readonly int direction;

    /// <param name="right">Whether the arrow points to the right.</param>
    /// <param name="size">The width and height in canvas units.</param>
    public ArrowButton(bool right = true, float size = 100)
    {
        direction = right ? 1 : -1;
        Width = Height = size;
    }

    protected override void PaintOver(Painter painter)
    {
        var centre = new Vector2(Size.X / 2, Size.Y * 0.43f);
        var r = Size.X * 0.17f;
        base.PaintOver(painter);
        painter.DrawOutlinedStroke(
            Size.X * 0.12f,
            centre + new Vector2(-direction * r * 0.6f, -r),
            centre + new Vector2(direction * r * 0.6f, 0),
            centre + new Vector2(-direction * r * 0.6f, r)
        );
    }
}

/// <summary>The button with the red cross in the corner of a popup.</summary>
public sealed class CloseButton : Pressable
{
    public CloseButton(Action? onClick = null)
    {
        Width = 110;
        Height = 114;
        Clicked = onClick;
    }

    protected override void Paint(Painter painter) => painter.Draw(Art.Get("ui/close"), Area, Color.White);
}
