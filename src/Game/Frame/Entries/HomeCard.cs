namespace Tolvane.QV.Frame;

/// <summary>
/// A card on a page of the home screen, with the icon, the name and the status of an entry. It is golden if the player
/// can claim something.
/// </summary>
public sealed class HomeCard : Pressable
{
    const float NormalHeight = 170;
    const float WideHeight = 236;
    const float BadgeSpace = 40;

    /// <summary>The widths of the card's frame on its four sides. A wide card shows its scene inside.</summary>
    static readonly Insets Border = new(19, 19, 19, 29);

    readonly HomeEntry entry;
    readonly Label statusLabel;
    readonly Label timeLabel;
    readonly Row timeRow;

    public HomeCard(HomeEntry entry)
    {
        this.entry = entry;
        Height = IsWide ? WideHeight : NormalHeight;
        Clicked = entry.Visit;
        var (nameStyle, statusStyle) = IsWide
            ? (new TextStyle(52, Color.White, true), new TextStyle(34, Style.PaleCream, true))
            : (new(38, Palette.Brown), new(29, Palette.SoftBrown));
        statusLabel = new("", statusStyle) { ShrinksToFit = true, Align = 0 };
        timeLabel = new("", IsWide ? new(30, Palette.TitleGold, true) : statusStyle) { ShrinksToFit = true, Align = 0 };
        timeRow = new() { Gap = 8, Children = [new Image(Icons.Time, 34) { BlocksTouches = false }, timeLabel] };
        var texts = new Column
        {
            Gap = IsWide ? 10 : 2,
            CrossAlign = 0,
            Grow = 1,
            Children =
            [
                new Label(entry.NameKey, nameStyle)
                {
                    ShrinksToFit = true,
                    PrefersTwoLines = true,
                    Align = 0,
                },
                statusLabel,
                timeRow,
            ],
        };
        if (entry.CreateScene is { } scene)
            Add(CreateSceneArea(scene(), texts));
        else
            Add(
                new Row
                {
                    Gap = 10,
                    Padding = new(18, 8, BadgeSpace, 22),
                    Children = [new Image(entry.Icon, 104) { BlocksTouches = false }, texts],
                }
            );
        Reload();
    }

    /// <summary>Whether the card is as wide as the page and shows a scene.</summary>
    public bool IsWide => entry.CreateScene is not null;

    static Mask CreateSceneArea(Widget scene, Widget texts)
    {
        texts.Margin = new(26, 0, 300, 0);
        return new() { Margin = Border, Children = [scene, new Shade(), texts] };
    }

    /// <summary>
    /// A dark gradient that keeps the text readable on any scene. The right part of the scene stays clear.
    /// </summary>
    sealed class Shade : Widget
    {
        protected override void Paint(Painter painter)
        {
            const float Full = 0.4f;
            const float End = 0.75f;
            Color dark = Palette.Ink.MultiplyAlpha(0.85f);
            Color clear = Palette.Ink.MultiplyAlpha(0);
            void Band(float from, float to, Color left, Color right)
            {
                MeshVertex a = new(new(Size.X * from, 0), 0, 0, left);
                MeshVertex b = new(new(Size.X * to, 0), 0, 0, right);
                MeshVertex c = new(new(Size.X * from, Size.Y), 0, 0, left);
                MeshVertex d = new(new(Size.X * to, Size.Y), 0, 0, right);
                painter.DrawMesh(null, [a, b, c, c, b, d]);
            }
            Band(0, Full, dark, Palette.Ink.MultiplyAlpha(0.6f));
            Band(Full, End, Palette.Ink.MultiplyAlpha(0.6f), clear);
        }
    }

    /// <summary>
    /// Updates all home cards inside <paramref name="container"/> immediately and then every second. Stops when the
    /// node of <paramref name="owner"/> is deactivated, and doesn't start again when it is reactivated.
    /// </summary>
    public static void UpdateEverySecond(Component owner, Widget container) =>
        owner.RunEverySecond(() =>
        {
            foreach (var card in container.FindAll<HomeCard>())
                card.Reload();
        });

    void Reload()
    {
        // An entry disappears when the player has claimed its last gift.
        Active = entry.IsAvailable;
        if (!Active)
            return;
        statusLabel.Text = entry.GetStatusText();
        timeLabel.Text = entry.GetTimeText();
        statusLabel.Active = statusLabel.Text != "";
        timeRow.Active = timeLabel.Text != "";
        // The card has room for three lines.
        statusLabel.PrefersTwoLines = !timeRow.Active;
        HomeEntries.UpdateBadge(this, entry);
        if (!IsWide)
            statusLabel.Color = BadgeText != "" ? Palette.Good : Palette.SoftBrown;
    }

    // A card with three lines has little space between its name and the badge.
    protected override Vector2 BadgePosition => base.BadgePosition - new Vector2(0, 8);

    (string Frame, Color Ground) FrameStyle =>
        BadgeText != "" ? ("ui/panel-next", "#FFD24A") : ("ui/panel-done", "#FFFAEE");

    protected override void Paint(Painter painter) => painter.DrawFrame(Art.Get(FrameStyle.Frame), Area, Color.White);

    protected override void PaintOver(Painter painter)
    {
        if (IsWide)
            painter.CoverCorners(
                new(Border.Left, Border.Top, Size.X - Border.Horizontal, Size.Y - Border.Vertical),
                20,
                FrameStyle.Ground
            );
        base.PaintOver(painter);
    }
}
