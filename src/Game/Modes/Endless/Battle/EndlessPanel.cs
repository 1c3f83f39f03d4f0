namespace Tolvane.QV.Modes;

/// <summary>
/// The additional controls of an endless battle. They show the time for bonus points and the active boosts, and open
/// the popups for boosts, shortcuts and prestige.
/// </summary>
sealed class EndlessPanel : Widget
{
    readonly EntryButton boostButton;
    readonly EntryButton shortcutButton;
    readonly ExpiringIcon bonusTimeIcon = new(
        Icon.OnPlate("game:stopwatch", Style.DarkIndigo),
        static () => (Texts.Localize("endless_points", EndlessRun.SavedRun.endlessPoint), "endless_points_des")
    );
    readonly ExpiringIcon[] boostIcons;

    public EndlessPanel(ItemBar itemBar)
    {
        boostButton = itemBar.AddModeButton("game:magic-potion", "boost_title");
        boostButton.Button.Clicked = static () => PopupManager.Open<PopupEndlessPointControl>();
        shortcutButton = itemBar.AddModeButton("");
        var control = new GameBuffControl();
        boostIcons =
        [
            .. EndlessBoost.All.Zip(
                control.Timers,
                static (boost, timer) =>
                    new ExpiringIcon(boost.Icon, () => (boost.Name, MPHelper.ForMatTimeCounter(timer.SecondsLeft)))
            ),
        ];
        Components = [control, new Watch(this, control), new PowerSaving()];
        Add(
            new Column
            {
                Gap = 10,
                Anchor = Vector2.Zero,
                Margin = new(18, WaveHud.BandHeight + 16, 0, 0),
                Children = [bonusTimeIcon, .. boostIcons],
            }
        );
    }

    /// <summary>Updates the panel in every frame.</summary>
    sealed class Watch(EndlessPanel panel, GameBuffControl boosts) : Component
    {
        (int Points, int Kilometre, bool HasShortcuts) shown = (-1, -1, false);

        protected override void OnFrame()
        {
            panel.bonusTimeIcon.SecondsLeft = DevuriEndlessManager.Instance?.counterTime ?? 0;
            // A prestige restarts the battle, which is only possible once all heroes have arrived. Until then, they
            // would keep their levels.
            panel.shortcutButton.Button.IsInteractable =
                DevuriEndlessManager.Instance is not null || !EndlessRun.CanPrestige;
            for (var i = 0; i < panel.boostIcons.Length; i++)
                panel.boostIcons[i].SecondsLeft = boosts.Timers[i].SecondsLeft;
            var current = (
                EndlessRun.SavedRun.endlessPoint,
                EndlessRun.SavedRun.numbKm,
                PopupSkipLevelControl.AreShortcutsAvailable
            );
            if (current == shown)
                return;
            shown = current;
            panel.boostButton.BadgeText = PopupEndlessPointControl.AffordableBoosts is > 0 and var affordableBoosts
                ? MPHelper.FormatGameMoney(affordableBoosts)
                : "";
            panel.UpdateShortcutButton();
        }
    }

    /// <summary>
    /// Updates the button that offers shortcuts to later kilometres. If the player can exchange the progress for
    /// research points, the button offers this instead.
    /// </summary>
    void UpdateShortcutButton()
    {
        var canPrestige = EndlessRun.CanPrestige;
        shortcutButton.Active = canPrestige || PopupSkipLevelControl.AreShortcutsAvailable;
        (shortcutButton.Button.Picture.Icon, shortcutButton.Label.Text) = canPrestige
            ? (Icons.Research, "prestige")
            : ("game:fast-forward-button", "skip_title");
        shortcutButton.Button.Clicked = () =>
        {
            if (canPrestige)
                NewRunConfirmation.AskPrestige();
            else
                PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        };
    }
}
