namespace Tolvane.QV.Platform;

/// <summary>A button that shows a row of amounts below its text.</summary>
public abstract class AmountButton : Button
{
    readonly Row amounts;

    private protected AmountButton(string text)
        : base(text)
    {
        Height = 128;
        amounts = ContentColumn.Add(new Row { Gap = 24 });
    }

    /// <summary>
    /// Replaces the amounts that are shown below the text of the button. <paramref name="prefix"/> is shown in front of
    /// each amount, such as "+".
    /// </summary>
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

    private protected override float GetDefaultTextSize(float buttonHeight) => buttonHeight >= 150 ? 50 : 40;

    private protected override void AdaptToHeight(float buttonHeight)
    {
        base.AdaptToHeight(buttonHeight);
        var size =
            !Label.Active ? Math.Min(GetDefaultTextSize(buttonHeight), buttonHeight * 0.42f)
            : buttonHeight >= 150 ? 36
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

    /// <summary>
    /// Sets the amounts that the button shows, one for each currency that the player receives. The button only shows
    /// them, so <see cref="Pressable.Clicked"/> must pay them out.
    /// </summary>
    public IEnumerable<Price> Gains
    {
        set => ShowAmounts(value, "+");
    }
}
