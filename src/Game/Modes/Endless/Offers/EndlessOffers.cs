namespace Tolvane.QV.Modes;

/// <summary>Opens popups with offers between two kilometres of an endless battle.</summary>
static class EndlessOffers
{
    const double SecondsBetweenBoxes = 300;

    static readonly Stored<DateTime> lastBoxTime = Stored.ForPlayer("TimeShowLuckySpin", DateTime.MinValue);

    /// <summary>Whether a shortcut is still to be offered.</summary>
    static readonly Stored<bool> shortcutPending = Stored.ForSession("endless.gift", false);

    /// <summary>
    /// Called when the player reaches <paramref name="kilometre"/> in an endless battle. Opens the popup with a random
    /// prize or the one with shortcuts, if either is due. Opens nothing if another popup is open or the player is
    /// inactive.
    /// </summary>
    public static void OnKilometreReached(int kilometre)
    {
        shortcutPending.Value =
            PopupSkipLevelControl.AreShortcutsAvailable
            && (shortcutPending.Value || PopupSkipLevelControl.OpensAutomaticallyAt(kilometre));
        if (PopupManager.Top is not null || !PowerSaving.IsPlayerActive)
            return;
        // A date in the future was saved while the clock was wrong.
        if ((Now - lastBoxTime.Value).TotalSeconds is < 0 or > SecondsBetweenBoxes)
            PopupManager.Open<PopupLuckyLootBoxControl>().Closed += static () => lastBoxTime.Value = Now;
        else if (shortcutPending.Value)
        {
            shortcutPending.Value = false;
            PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        }
    }
}
