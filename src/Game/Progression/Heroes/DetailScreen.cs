namespace Tolvane.QV.Progression;

/// <summary>Creates the parts that the pages of heroes and items have in common.</summary>
static class DetailScreen
{
    /// <summary>
    /// Creates the background for the pages of heroes and items, which shows a castle in a light haze.
    /// </summary>
    public static Widget[] CreateBackdrop() =>
        [
            new Scenery("scene/city-01")
            {
                Scale = new(1.2f),
                Pivot = new(0.5f, 0),
                Position = new(0, -330),
            },
            new DimOverlay { Color = ((Color)"#CFE9FF").MultiplyAlpha(0.25f) },
        ];

    /// <summary>
    /// Creates the top of a page, with a back button and a bar that shows the player's currencies.
    /// <paramref name="tab"/> determines which currencies are shown.
    /// </summary>
    /// <param name="onBack">Called when the back button is clicked.</param>
    public static Widget[] CreateHeader(HomeTab tab, Action onBack)
    {
        var balances = PlayerController.CreateCurrencyBar();
        balances.Get<PlayerController>()!.ShowTab(tab);
        balances.Anchor = Vector2.Zero;
        balances.Margin = new(196, 40, 0, 0);
        return
        [
            balances,
            new ArrowButton(false, 128)
            {
                Anchor = Vector2.Zero,
                Margin = new(24, 24, 0, 0),
                Clicked = onBack,
            },
        ];
    }
}
