namespace Tolvane.QV.Progression;

/// <summary>Creates the parts that the pages of heroes and items have in common.</summary>
static class DetailScreen
{
    /// <summary>Creates the background of the page, a castle in a light haze.</summary>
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

    /// <summary>Creates the back button and the bar with the player's balances.</summary>
    /// <param name="tab">The home tab that determines which balances are shown.</param>
    /// <param name="goBack">Called when the back button is clicked.</param>
    public static Widget[] CreateHeader(HomeTab tab, Action goBack)
    {
        var balances = PlayerController.Create();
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
                Clicked = goBack,
            },
        ];
    }
}
