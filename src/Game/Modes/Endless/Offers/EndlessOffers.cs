namespace Tolvane.QV.Modes;

/// <summary>What may be offered by itself between two kilometres.</summary>
static class EndlessOffers
{
    const double BetweenBoxes = 300;

    static readonly Stored<DateTime> lastBox = Stored.Player("TimeShowLuckySpin", DateTime.MinValue);

    /// <summary>A shortcut that was due and is still to be offered.</summary>
    static readonly Stored<bool> shortcutPending = Stored.Run("endless.gift", false);

    /// <summary>
    /// Nobody is asked who has another question before him, or has left the game to itself: the battle would wait for him. A
    /// shortcut comes a kilometre later then.
    /// </summary>
    public static void OnKilometreReached(int km)
    {
        shortcutPending.Value =
            PopupSkipLevelControl.OpensAt(km) || shortcutPending.Value && PopupSkipLevelControl.IsOffered;
        if (PopupManager.Top is not null || !PowerSaving.IsPlayerPresent)
            return;
        // A date that lies ahead was written by a clock that went wrong.
        if ((Now - lastBox.Value).TotalSeconds is < 0 or > BetweenBoxes)
            PopupManager.Open<PopupLuckyLootBoxControl>().Closed += static () => lastBox.Value = Now;
        else if (shortcutPending.Value)
        {
            shortcutPending.Value = false;
            PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        }
    }
}
