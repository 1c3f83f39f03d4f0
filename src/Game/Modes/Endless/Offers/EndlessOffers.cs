namespace Tolvane.QV.Modes;

/// <summary>Opens popups with offers between two kilometres of an endless battle.</summary>
static class EndlessOffers
{
    const double SecondsBetweenBoxes = 300;

    /// <summary>
    /// The time in seconds after which an offer closes if the player hasn't used the game since it opened. The player
    /// may have left just before.
    /// </summary>
    const double UnnoticedSeconds = 60;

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
        {
            var box = PopupManager.Open<PopupLuckyLootBoxControl>();
            box.Closed += static () => lastBoxTime.Value = Now;
            box.Run(CloseIfUnnoticed(box));
        }
        else if (shortcutPending.Value)
        {
            shortcutPending.Value = false;
            var shortcuts = PopupManager.Open<PopupSkipLevelControl>();
            shortcuts.CheckLevel();
            shortcuts.Run(CloseIfUnnoticed(shortcuts));
        }
    }

    /// <summary>
    /// Closes an offer after <see cref="UnnoticedSeconds"/> if the player has left, because it pauses the battle.
    /// Shortcuts are offered again later.
    /// </summary>
    static IEnumerator<Wait> CloseIfUnnoticed(BasePopup offer)
    {
        yield return Wait.RealSeconds(UnnoticedSeconds);
        if (Input.IdleSeconds < UnnoticedSeconds)
            yield break;
        shortcutPending.Value |= offer is PopupSkipLevelControl;
        offer.Close();
    }
}
