namespace Tolvane.QV.Battle;

/// <summary>Creates the button that restarts a battle.</summary>
static class RestartButton
{
    /// <summary>Returns a button with the price, or a smaller one with an icon if the restart is free.</summary>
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
