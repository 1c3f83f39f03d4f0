namespace Tolvane.QV.Battle;

/// <summary>
/// The button that switches the trainer of a squad slot on or off. If the trainer isn't hired, it opens the offer.
/// </summary>
sealed class TrainerButton : Button
{
    const float LetterSize = 27;
    readonly int slot;

    public TrainerButton(int slot)
        : base("battle_auto")
    {
        this.slot = slot;
        Height = 54;
        Padding = new(5, 2, 5, 10);
        TextSize = LetterSize;
        Clicked = () =>
        {
            if (!AutoUpgradeHeroManager.TryToggleTrainer(slot))
                PopupManager.Open<PopupAutoUpgradeHero>().SetAutoUpgradeData(slot);
        };
        Components = [new Tooltip(static () => ("trainer_title", "trainer_hint"))];
        Reload();
    }

    /// <summary>
    /// Updates the button to show whether the trainer, which automatically upgrades a hero, is switched on, and its
    /// remaining time if it is limited. Hides the button if the player can't hire the trainer yet.
    /// </summary>
    public void Reload()
    {
        Active = slot >= 0 && AutoUpgradeHeroManager.IsTrainerOffered(slot);
        if (!Active)
            return;
        Kind = AutoUpgradeHeroManager.IsTrainerWorking(slot) ? ButtonKind.On : ButtonKind.Secondary;
        // Show the remaining time if it is limited.
        Text = AutoUpgradeHeroManager.GetTrainerSecondsLeft(slot) is > 0 and var secondsLeft
            ? MPHelper.ForMatTimeCounter(secondsLeft)
            : "battle_auto";
    }
}
