namespace Tolvane.QV.Battle;

/// <summary>Switches the trainer of one place on and off, or offers to hire him.</summary>
sealed class TrainerButton : Button
{
    const float Letters = 27;
    readonly int place;

    public TrainerButton(int place)
        : base("battle_auto")
    {
        this.place = place;
        Height = 54;
        Padding = new(5, 2, 5, 10);
        LetterSize = Letters;
        Clicked = () =>
        {
            if (!AutoUpgradeHeroManager.Switch(place))
                PopupManager.Open<PopupAutoUpgradeHero>().SetAutoUpgradeData(place);
        };
        Components = [new Tip(static () => ("trainer_title", "trainer_hint"))];
        Reload();
    }

    public void Reload()
    {
        Active = place >= 0 && AutoUpgradeHeroManager.IsOffered(place);
        if (!Active)
            return;
        Kind = AutoUpgradeHeroManager.Works(place) ? ButtonKind.On : ButtonKind.Secondary;
        // How long he still works, when somebody counts.
        Text = AutoUpgradeHeroManager.TimeLeft(place) is > 0 and var left
            ? MPHelper.ForMatTimeCounter(left)
            : "battle_auto";
    }
}
