namespace Tolvane.QV.Modes;

/// <summary>Opens popups with offers between two kilometres of an endless battle.</summary>
static class EndlessOffers
{
    const double BetweenBoxes = 300;

    static readonly Stored<DateTime> lastBox = Stored.Player("TimeShowLuckySpin", DateTime.MinValue);

    /// <summary>Whether a shortcut is still to be offered.</summary>
    static readonly Stored<bool> shortcutPending = Stored.Run("endless.gift", false);

    /// <summary>
    /// May open an offer. Called when a kilometre is completed. If another popup is open or the player is inactive,
    /// nothing opens, because the battle would stop. A shortcut is then offered after a later kilometre.
    /// </summary>
    public static void OnKilometreReached(int km)
    {
        shortcutPending.Value =
            PopupSkipLevelControl.OpensAt(km) || shortcutPending.Value && PopupSkipLevelControl.IsOffered;
        if (PopupManager.Top is not null || !PowerSaving.IsPlayerPresent)
            return;
        // A date in the future was saved while the clock was wrong.
        if ((Now - lastBox.Value).TotalSeconds is < 0 or > BetweenBoxes)
            PopupManager.Open<PopupLuckyLootBoxControl>().Closed += static () => lastBox.Value = Now;
        else if (shortcutPending.Value)
        {
            shortcutPending.Value = false;
            PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        }
    }
}
