namespace Tolvane.QV.Battle;

/// <summary>
/// The popup after a won trial battle, in which the player tried out a hero. It suggests looking for this hero in the
/// treasure boxes.
/// </summary>
public sealed class PopupTrialWin : PopupHeroWin
{
    public override void OnBack() => GoHome(opensChests: false);

    protected override Label Message =>
        new("trial_won", Style.Large) { Values = [Texts.Localize(LeadHero?.name ?? "")] };
    protected override Parts<Node> Buttons =>
        [
            new IconButton("game:house", "battle_home") { Clicked = () => GoHome(opensChests: false) },
            new PrimaryButton("treasure_boxes")
            {
                Height = 144,
                Grow = 1,
                Active = Features.IsUnlocked(Feature.Shop),
                NewBadgeText = LeadHero is { } hero ? Squad.GetChestZoneText(hero) : "",
                Clicked = () => GoHome(opensChests: true),
            },
        ];

    void GoHome(bool opensChests)
    {
        if (BattleMode.Current is TrialMode trial)
            trial.OpensShopAfterwards = opensChests;
        GamePlayController.instance?.HomeScene();
    }
}
