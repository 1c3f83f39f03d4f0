namespace Tolvane.QV.Platform;

/// <summary>
/// A square cell that shows an item or reward in a frame of its rarity. It reacts to clicks only if
/// <see cref="Pressable.Clicked"/> is set.
/// </summary>
public class ItemCell : Pressable
{
    /// <summary>The width and height of the frame's picture, in canvas units.</summary>
    const float FrameDrawingSize = 160;

    /// <summary>
    /// The width and height of a gun's picture, as fractions of the cell's width. The picture is rotated, so it reaches
    /// from corner to corner.
    /// </summary>
    const float GunLength = 0.88f,
        GunHeight = 0.42f;
    const float SubtitleMargin = 6;

    /// <summary>
    /// The distance by which the caption moves down to make space for the selection ring, in canvas units.
    /// </summary>
    const float SelectedCaptionOffset = 8;

    /// <summary>The picture key of the frame for each <see cref="Platform.Rarity"/>.</summary>
    internal static readonly string[] FrameKeys =
    [
        "ui/cell-common",
        "ui/cell-rare",
        "ui/cell-epic",
        "ui/cell-legendary",
    ];
    readonly float side;
    readonly Mask contentMask;
    readonly Image iconImage;
    readonly CellCaption caption = new(1.04f);

    /// <param name="icon">The icon of the item, or null for an empty cell.</param>
    /// <param name="side">The width and height of the cell in canvas units, without its caption.</param>
    public ItemCell(Icon? icon = null, float side = 168)
    {
        this.side = side;
        contentMask = Add(new Mask());
        iconImage = contentMask.Add(new Image(icon) { BlocksTouches = false, Anchor = new(0.5f, 0.5f) });
        Add(caption);
    }

    public Rarity Rarity { get; set; }
    public Icon? Icon
    {
        get => iconImage.Icon;
        set => iconImage.Icon = value;
    }

    /// <summary>
    /// Whether the icon is drawn diagonally across the cell. Set it for guns, because their pictures are long.
    /// </summary>
    public bool HasDiagonalIcon
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// A widget to show instead of the icon, such as a figure. Setting another one destroys the previous one.
    /// </summary>
    public Widget? Content
    {
        get;
        set
        {
            if (field.IfAlive() is { } old)
                old.Destroy();
            field = value;
            if (value is not null)
                contentMask.Add(value);
        }
    }

    /// <summary>
    /// The icon to show while the cell is empty, which indicates the kind of item that belongs there. Null for no icon.
    /// </summary>
    public Icon? PlaceholderIcon { get; set; }

    /// <summary>
    /// The amount of the item or currency, formatted for display at the lower edge of the cell. An empty string hides
    /// it.
    /// </summary>
    public string Amount
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = "";

    /// <summary>The localisation key of the name below the cell, or an empty string to hide it.</summary>
    public string Caption
    {
        get => caption.Caption;
        set => caption.Caption = value;
    }

    /// <summary>
    /// The localisation key of the subtitle, which is shown below the name in smaller letters. An empty string hides
    /// it.
    /// </summary>
    public string Subtitle
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = "";

    /// <summary>The level, shown in the lower right corner, or 0 to hide it.</summary>
    public int Level { get; set; }

    /// <summary>The number of stars to show at the lower edge of the cell, or 0 to show none.</summary>
    public int StarCount { get; set; }

    /// <summary>
    /// A small icon in the upper left corner, for example for the class or rank, or null for no icon.
    /// </summary>
    public Icon? CornerIcon { get; set; }
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            caption.Position = new(0, value ? SelectedCaptionOffset : 0);
        }
    }

    /// <summary>Whether to show a check mark in the upper right corner.</summary>
    public bool HasCheckMark { get; set; }

    /// <summary>
    /// Whether the player has claimed the reward in this cell. The cell is then pale and has a check mark.
    /// </summary>
    public bool IsClaimed
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// Whether to show the item as unavailable, in grey and with a lock. The cell still reacts to clicks.
    /// </summary>
    public bool IsLocked
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    protected override bool HandlesTouches => Clicked is not null;
    bool IsEmpty => Icon is null && Content is null;

    /// <summary>The scale at which the frame's picture is drawn to fit the size of the cell.</summary>
    float FrameScale => side / FrameDrawingSize;

    protected override Vector2 Measure(Vector2 availableSize) =>
        new(side, side + caption.GetHeight(side, availableSize.X) + (Subtitle.Length > 0 ? 32 : 0));

    protected override void ArrangeChildren()
    {
        var iconRatio = Amount.Length > 0 ? 0.52f : 0.56f;
        // Icons have their outline outside the picture, drawings inside. Enlarge drawings so that both look equally
        // large.
        if (Icon is { PlateColor: null } icon && !icon.PictureKey.Contains(':'))
            iconRatio *= 1.2f;
        (iconImage.Width, iconImage.Height) = HasDiagonalIcon
            ? (side * GunLength, side * GunHeight)
            : (side * iconRatio, side * iconRatio);
        iconImage.CropsEmptyBorder = HasDiagonalIcon;
        iconImage.Rotation = HasDiagonalIcon ? -32 : 0;
        iconImage.Alpha = IsClaimed ? 0.5f : 1;
        iconImage.Tint = IsLocked ? "#8A84A0" : Color.White;
        iconImage.Position = new(0, Amount.Length > 0 ? -side * 0.05f : 0);
        var left = (Size.X - side) / 2 + 21 * FrameScale;
        var top = 21 * FrameScale;
        contentMask.Arrange(new(left, top, 118 * FrameScale, 112 * FrameScale));
        caption.ArrangeBelowCell(side);
    }

    protected override void Paint(Painter painter)
    {
        var cell = new Rect((Size.X - side) / 2, 0, side, side);
        if (IsSelected)
            painter.DrawSelectionRing(cell, 34 * FrameScale);
        if (IsClaimed)
            painter.Alpha *= 0.5f;
        if (IsEmpty)
        {
            painter.Fill(cell, Palette.Ink, 34 * FrameScale);
            painter.Fill(cell.Expanded(-9 * FrameScale), Palette.Night, 26 * FrameScale);
            if (PlaceholderIcon is { } placeholder)
                painter.Draw(
                    Art.Get(placeholder.PictureKey),
                    Rect.FromCentre(cell.Centre, new(side * 0.5f)),
                    "#7B69B8"
                );
            if (HandlesTouches && PlaceholderIcon is not null)
                painter.DrawAlignedText(
                    "+",
                    cell.MinCorner + new Vector2(0.8f, 0.78f) * side,
                    new(side * 0.32f, Palette.Gold, true)
                );
            else if (HandlesTouches)
                painter.DrawAlignedText("+", cell.Centre, new(side * 0.5f, "#9DB0FF", true));
        }
        else
            painter.DrawFrame(Art.Get(IsLocked ? FrameKeys[0] : FrameKeys[(int)Rarity]), cell, Color.White, FrameScale);
    }

    protected override Vector2 BadgePosition => new((Size.X + side) / 2 - side * 0.09f, side * 0.09f);

    /// <summary>
    /// Draws <paramref name="levelText"/> in a bubble that is centred on <paramref name="position"/>. If the text is
    /// long, the bubble extends to the left, so that it doesn't cover the next widget.
    /// </summary>
    void DrawLevel(Painter painter, string levelText, Vector2 position)
    {
        var radius = Math.Max(24, side * 0.14f);
        painter.DrawBubble(
            levelText,
            position - new Vector2(PainterExtensions.GetBubbleHalfWidth(levelText, radius) - radius, 0),
            Style.DarkIndigo,
            radius
        );
    }

    protected override void PaintOver(Painter painter)
    {
        var left = (Size.X - side) / 2;
        Vector2 GetPosition(float x, float y) => new(left + x * side, y * side);
        if ((Content is not null || HasDiagonalIcon) && !IsClaimed)
            painter.CoverCorners(
                new(left + 21 * FrameScale, 21 * FrameScale, 118 * FrameScale, 112 * FrameScale),
                17 * FrameScale,
                Style.RarityColors[IsLocked ? 0 : (int)Rarity]
            );
        if (IsLocked)
            painter.DrawIcon(Icons.Lock, GetPosition(0.5f, 0.46f), side * 0.34f);
        for (var i = 0; i < StarCount; i++)
            painter.DrawIcon(
                Icons.Star,
                GetPosition(0.14f + i * (StarCount > 4 ? 0.4f / (StarCount - 1) : 0.16f), 0.88f),
                side * 0.2f
            );
        if (Level > 0)
            DrawLevel(painter, Numbers.Format(Level), GetPosition(0.875f, 0.8625f));
        if (Amount.Length > 0 && !IsClaimed)
            painter.DrawAlignedText(
                Amount,
                GetPosition(0.5f, 0.83f),
                new(Math.Clamp(side * 0.21f, 26, 44), Color.White, true),
                0.5f,
                side * 0.9f
            );
        if (CornerIcon is { } corner)
            painter.DrawIcon(corner, GetPosition(0.2f, 0.2f), side * 0.3f);
        if (HasCheckMark || IsClaimed)
            painter.DrawCheckMark(
                IsClaimed ? GetPosition(0.82f, 0.8f) : GetPosition(0.89f, 0.11f),
                Math.Max(24, side * 0.17f)
            );
        base.PaintOver(painter);
        if (Subtitle.Length > 0)
            painter.DrawAlignedText(
                Texts.Localize(Subtitle),
                new(Size.X / 2, side + (Caption.Length > 0 ? caption.TextArea.Height + 24 : 28)),
                new(26, Palette.SoftBrown),
                0.5f,
                caption.Size.X - SubtitleMargin
            );
    }
}
