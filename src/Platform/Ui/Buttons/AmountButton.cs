namespace Tolvane.QV.Platform;

/// <summary>A button that shows a row of amounts below its text.</summary>
public abstract class AmountButton : Button
{
    readonly Row amounts;

    private protected AmountButton(string text)
        : base(text)
    {
        Height = 128;
        amounts = Lines.Add(new Row { Gap = 24 });
    }

    /// <summary>Replaces the amounts.</summary>
    /// <param name="prefix">A prefix for each amount, such as "+".</param>
    private protected void ShowAmounts(IEnumerable<Price> prices, string prefix = "")
    {
        amounts.DestroyChildrenNow();
        foreach (var price in prices)
            amounts.Add(
                new Row
                {
                    Gap = 8,
                    Children =
                    [
                        new Image(price.Icon) { BlocksTouches = false },
                        new Label(prefix + price.Amount, Style.Value) { IsLiteral = true, ShrinksToFit = true },
                    ],
                }
            );
    }

    private protected override float GetTextSize(float height) => height >= 150 ? 50 : 40;

    private protected override void AdaptToHeight(float height)
    {
        base.AdaptToHeight(height);
        var size =
            !Label.Active ? Math.Min(GetTextSize(height), height * 0.42f)
            : height >= 150 ? 36
            : 32;
        foreach (var label in amounts.FindAll<Label>())
            label.TextStyle = Style.Value with
            {
                Size = size,
                Color = LooksDisabled ? Style.DisabledTextColor : Color.White,
            };
        foreach (var image in amounts.FindAll<Image>())
            image.Width = image.Height = size * 1.2f;
    }
}

/// <summary>A button that shows what the player receives for clicking it.</summary>
public sealed class GainButton : AmountButton
{
    public GainButton(string text)
        : base(text)
    {
        Kind = ButtonKind.Primary;
        IgnoresEnter = true;
    }

    /// <summary>The amounts that the player receives.</summary>
    public IEnumerable<Price> Gains
    {
        set => ShowAmounts(value, "+");
    }
}
