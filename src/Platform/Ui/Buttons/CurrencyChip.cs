namespace Tolvane.QV.Platform;

/// <summary>What the player owns of something, with a plus where more can be had.</summary>
public sealed class CurrencyChip : Widget
{
    const float High = 72;

    public CurrencyChip(Sign sign, string amount = "", Action? more = null)
    {
        Sign = sign;
        Width = 262;
        Height = High;
        Amount = Add(
            new Label(amount, Style.Value)
            {
                Literal = true,
                Fits = true,
                Margin = new(58, 2, more is null ? 14 : 60, 4),
            }
        );
        if (more is not null)
            Add(
                new Button
                {
                    Kind = ButtonKind.Primary,
                    IsAside = true,
                    Text = "+",
                    Width = 64,
                    Height = 64,
                    Padding = new(4, 0, 4, 6),
                    Anchor = new(1, 0.5f),
                    Position = new(8, 0),
                    Clicked = more,
                    LetterSize = 50,
                }
            );
    }

    public Sign Sign { get; set; }
    public Label Amount { get; }

    protected override void Paint(Painter painter) =>
        painter.Frame(Art.Get("ui/chip"), Rect.Around(Area.Centre, new(Size.X, High)), Color.White);

    protected override void PaintOver(Painter painter) => painter.Sign(Sign, new Vector2(22, Size.Y / 2), High);
}
