namespace Tolvane.QV.Platform;

public enum ButtonKind
{
    Secondary,
    Primary,
    Danger,
    Disabled,

    /// <summary>Green: what it stands for is at work.</summary>
    On,

    /// <summary>Violet: it costs a video.</summary>
    Video,

    /// <summary>Teal: it costs money.</summary>
    Money,
}

/// <summary>A button with a word, an icon before it, or children of its own. One primary button a screen: what most players want next, at no price.</summary>
public class Button : Pressable
{
    static readonly string[] frames =
    [
        "ui/button-secondary",
        "ui/button-primary",
        "ui/button-danger",
        "ui/button-disabled",
    ];
    static readonly Color originalColor = "#3F9DF6";
    static readonly Color videoColor = "#A45CF0";
    static readonly Color moneyColor = "#1FAE8C";

    /// <summary>Height from which the frame is drawn at full size.</summary>
    const float Drawn = 120,
        FrameHeight = 128;
    readonly Column column;
    Image? icon;

    public Button(string word = "", Icon? sign = null)
    {
        Height = 104;
        // The lower lip is no place for words.
        Padding = new(24, 8, 24, 20);
        Label = new Label(word, Style.OnPicture) { ShrinksToFit = true, Active = word.Length > 0 };
        Line = new Row { Gap = 10, Children = [Label] };
        column = Add(new Column { Children = [Line] });
        Icon = sign;
    }

    public ButtonKind Kind { get; set; }

    /// <summary>Yellow, and ready: Enter presses it.</summary>
    public bool IsDefault => !IgnoresEnter && !LooksDisabled && DisplayedKind == ButtonKind.Primary;

    /// <summary>Yellow, but it buys more or gives something away, and nobody means that by Enter.</summary>
    public bool IgnoresEnter { get; init; }
    public Label Label { get; }
    public string Text
    {
        get => Label.Text;
        set
        {
            Label.Text = value;
            Label.Active = value.Length > 0;
        }
    }
    public Icon? Icon
    {
        get;
        set
        {
            field = value;
            if (value is null && icon is null)
                return;
            if (icon is null)
            {
                icon = Line.Add(new Image { BlocksTouches = false });
                icon.SiblingIndex = 0;
            }
            icon.Icon = value;
            icon.Active = value is not null;
        }
    }

    /// <summary>More signs and words behind its own.</summary>
    public Parts<Node> TrailingItems
    {
        init
        {
            foreach (var part in value)
                Line.Add(part!);
        }
    }

    /// <summary>Waits for an answer: dots move in place of the word, and nothing can be pressed.</summary>
    public bool Busy
    {
        get;
        set
        {
            field = value;
            Interactable = !value;
            Lines.Alpha = value ? 0 : 1;
        }
    }

    /// <summary>Something that isn't given just now: the button looks disabled, but answers.</summary>
    protected virtual bool IsUnavailable => false;
    private protected override bool CanRepeat => !IsUnavailable;
    protected bool LooksDisabled => !Interactable || IsUnavailable;
    private protected Row Line { get; }
    private protected Column Lines => column;

    /// <summary>Size of the letters; without it they follow the height.</summary>
    public float? TextSize
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    private protected virtual float GetTextSize(float height) =>
        height >= 150 ? 60
        : height >= 116 ? 44
        : height >= 90 ? 38
        : height * 0.4f;

    protected override Vector2 Measure(Vector2 room)
    {
        AdaptToHeight(Height ?? FrameHeight);
        var size = base.Measure(room);
        return new(Math.Max(size.X + 32, 150), Height ?? Math.Max(size.Y, 76));
    }

    protected override void ArrangeChildren()
    {
        AdaptToHeight(Size.Y);
        base.ArrangeChildren();
    }

    private protected virtual void AdaptToHeight(float height)
    {
        var size = TextSize ?? GetTextSize(height);
        Label.TextStyle = Label.TextStyle with { Size = size, Color = LooksDisabled ? Style.Faint : Color.White };
        if (icon is not null)
            icon.Width = icon.Height = Label.Active ? size * 1.2f : height * 0.62f;
    }

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(
            FrameOf(LooksDisabled ? ButtonKind.Disabled : DisplayedKind),
            Area,
            Color.White,
            Size.Y < Drawn ? Size.Y / FrameHeight : 1
        );

    private protected virtual ButtonKind DisplayedKind => Kind;

    static Picture FrameOf(ButtonKind kind) =>
        kind switch
        {
            ButtonKind.On => Art.GetRecolored(frames[0], originalColor, Style.Done),
            ButtonKind.Video => Art.GetRecolored(frames[0], originalColor, videoColor),
            ButtonKind.Money => Art.GetRecolored(frames[0], originalColor, moneyColor),
            _ => Art.Get(frames[(int)kind]),
        };

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (Busy)
            LoadingDots.Paint(painter, new(Size.X / 2, Size.Y * 0.46f), Color.White);
    }
}

/// <summary>The next step of a screen.</summary>
public sealed class PrimaryButton : Button
{
    public PrimaryButton(string word = "", Icon? sign = null)
        : base(word, sign)
    {
        Kind = ButtonKind.Primary;
        Height = 128;
    }
}

public sealed class DangerButton : Button
{
    public DangerButton(string word = "", Icon? sign = null)
        : base(word, sign) => Kind = ButtonKind.Danger;
}

/// <summary>A square button with its picture above its word.</summary>
public sealed class IconButton : Button
{
    public IconButton(Icon sign, string word = "")
        : base(word)
    {
        Width = word.Length > 0 ? 160 : 116;
        Height = word.Length > 0 ? 144 : 112;
        Padding = new(8, 8, 8, 20);
        Label.PrefersTwoLines = true;
        Picture = Lines.Add(new Image(sign) { BlocksTouches = false });
        Picture.SiblingIndex = 0;
    }

    public Image Picture { get; }

    private protected override float GetTextSize(float height) => 28;

    private protected override void AdaptToHeight(float height)
    {
        base.AdaptToHeight(height);
        Picture.Width = Picture.Height = height * (Label.Active ? 0.42f : 0.68f);
    }
}

/// <summary>To the next or the previous page, or back.</summary>
public sealed class ArrowButton : Button
{
    readonly int way;

    public ArrowButton(bool right = true, float size = 100)
    {
        way = right ? 1 : -1;
        Width = Height = size;
    }

    protected override void PaintOver(Painter painter)
    {
        var centre = new Vector2(Size.X / 2, Size.Y * 0.43f);
        var r = Size.X * 0.17f;
        base.PaintOver(painter);
        painter.DrawOutlinedStroke(
            Size.X * 0.12f,
            centre + new Vector2(-way * r * 0.6f, -r),
            centre + new Vector2(way * r * 0.6f, 0),
            centre + new Vector2(-way * r * 0.6f, r)
        );
    }
}

/// <summary>The red cross on the corner of popups.</summary>
public sealed class CloseButton : Pressable
{
    public CloseButton(Action? clicked = null)
    {
        Width = 110;
        Height = 114;
        Clicked = clicked;
    }

    protected override void Paint(Painter painter) => painter.Draw(Art.Get("ui/close"), Area, Color.White);
}
