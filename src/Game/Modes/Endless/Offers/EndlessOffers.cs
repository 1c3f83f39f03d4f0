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
    /// The last kilometre of this run at which shortcuts were offered, or 0. A squad that falls again and again reaches
    /// the same kilometre many times, but the offer opens only once.
    /// </summary>
    static readonly Stored<int> lastShortcutKm = Stored.ForSession("endless.gift.km", 0);

    /// <summary>
    /// Called when the player reaches <paramref name="kilometre"/> in an endless battle. Opens the popup with a random
    /// prize or the one with shortcuts, if either is due. Opens nothing if another popup is open or the player is
    /// inactive.
    /// </summary>
    public static void OnKilometreReached(int kilometre)
    {
        // A new run has begun.
        if (kilometre == 1)
            lastShortcutKm.Value = 0;
        if (PopupSkipLevelControl.OpensAutomaticallyAt(kilometre) && kilometre > lastShortcutKm.Value)
        {
            lastShortcutKm.Value = kilometre;
            shortcutPending.Value = true;
        }
        shortcutPending.Value &= PopupSkipLevelControl.AreShortcutsAvailable;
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
