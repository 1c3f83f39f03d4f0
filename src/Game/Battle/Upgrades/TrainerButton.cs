namespace Tolvane.QV.Battle;

/// <summary>Switches the trainer of one place on and off, or offers to hire him.</summary>
sealed class TrainerButton : Button
{
    readonly int place;

    public TrainerButton(int place) : base("", "game:clockwise-rotation")
    {
        (this.place, Width, Height, Padding) = (place, 64, 54, new(4, 2, 4, 10));
        Clicked = () => { if (!AutoUpgradeHeroManager.Switch(place)) PopupManager.Open<PopupAutoUpgradeHero>().SetAutoUpgradeData(place); };
        Components = [new Tip(static () => ("trainer_title", "trainer_hint"))];
        Reload();
    }

    /// <summary>How long he still works, when somebody counts.</summary>
    public string TimeLeft => AutoUpgradeHeroManager.TimeLeft(place) is > 0 and var left ? MPHelper.ForMatTimeCounter(left) : "";

    public void Reload()
    {
        Active = place >= 0 && AutoUpgradeHeroManager.IsOffered(place);
        if (Active) Kind = AutoUpgradeHeroManager.Works(place) ? ButtonKind.On : ButtonKind.Secondary;
    }
    protected override Vector2 Measure(Vector2 room) => new(Width!.Value, Height!.Value);
}
