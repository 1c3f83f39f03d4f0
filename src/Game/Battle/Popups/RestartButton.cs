namespace Tolvane.QV.Battle;

/// <summary>Creates the button that restarts a battle.</summary>
static class RestartButton
{
    /// <summary>
    /// Returns a button that calls <paramref name="onClicked"/>, which must restart the battle and charge the player.
    /// The button only shows the prices, or an icon if <paramref name="prices"/> is empty.
    /// </summary>
    public static Button Create(Price[] prices, Action onClicked) =>
        prices.Length > 0
            ? new PriceButton("battle_again", prices)
            {
                Width = 216,
                Height = 144,
                Clicked = onClicked,
            }
            : new IconButton("game:clockwise-rotation", "battle_again") { Clicked = onClicked };
}
