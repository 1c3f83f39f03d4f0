namespace Tolvane.QV.Platform;

/// <summary>A widget that shows how much of a currency the player has, with an optional button to get more.</summary>
public sealed class CurrencyChip : Widget
{
    const float ChipHeight = 72;

    /// <param name="onPlusClick">Called when the plus button is clicked. If null, there is no plus button.</param>
    public CurrencyChip(Icon icon, string amount = "", Action? onPlusClick = null)
    {
        Icon = icon;
        Width = 262;
        Height = ChipHeight;
        AmountLabel = Add(
            new Label(amount, Style.Value)
            {
                IsLiteral = true,
                ShrinksToFit = true,
                Margin = new(58, 2, onPlusClick is null ? 14 : 60, 4),
            }
        );
        if (onPlusClick is not null)
            Add(
                new Button
                {
                    Kind = ButtonKind.Primary,
                    IgnoresEnter = true,
                    Text = "+",
                    Width = 64,
                    Height = 64,
                    Padding = new(4, 0, 4, 6),
                    Anchor = new(1, 0.5f),
                    Position = new(8, 0),
                    Clicked = onPlusClick,
                    TextSize = 50,
                }
            );
    }

    public Icon Icon { get; set; }

    /// <summary>The label that shows how much of the currency the player has.</summary>
    public Label AmountLabel { get; }

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(Art.Get("ui/chip"), Rect.FromCentre(Area.Centre, new(Size.X, ChipHeight)), Color.White);

    protected override void PaintOver(Painter painter) =>
        painter.DrawIcon(Icon, new Vector2(22, Size.Y / 2), ChipHeight);
}
