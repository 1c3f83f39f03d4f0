namespace Tolvane.QV.Modes;

/// <summary>What may be offered by itself between two kilometres.</summary>
static class EndlessOffers
{
    const double BetweenBoxes = 300;

    static readonly Stored<DateTime> lastBox = Stored.Player("TimeShowLuckySpin", DateTime.MinValue);

    /// <summary>Nobody is asked who has another question before him, or has left the game to itself.</summary>
    public static void AtKilometre(int km)
    {
        if (PopupManager.Top is not null) return;
        // A date that lies ahead was written by a clock that went wrong.
        if ((EndlessRun.Now - lastBox.Value).TotalSeconds is < 0 or > BetweenBoxes) PopupManager.Open<PopupLuckyLootBoxControl>().Closed += static () => lastBox.Value = EndlessRun.Now;
        else if (PopupSkipLevelControl.IsGiftAt(km)) PopupManager.Open<PopupSkipLevelControl>().CheckLevel(isGift: true);
    }
}
