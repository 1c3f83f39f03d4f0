namespace Tolvane.QV.Battle;

/// <summary>Begins the same battle anew: a sign, or a word where it has a price.</summary>
static class RestartButton
{
    public static Button Create(Price[] prices, Action clicked) =>
        prices.Length > 0
            ? new PriceButton("battle_again", prices)
            {
                Width = 216,
                Height = 144,
                Clicked = clicked,
            }
            : new IconButton("game:clockwise-rotation", "battle_again") { Clicked = clicked };
}
