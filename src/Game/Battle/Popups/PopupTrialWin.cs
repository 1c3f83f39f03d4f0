namespace Tolvane.QV.Battle;

/// <summary>Ends a trial: whoever has fought so well would like to stay.</summary>
public sealed class PopupTrialWin : PopupHeroWin
{
    bool left;

    public override void OnBack() => Go(chests: false);

    protected override Label Says => new("trial_won", Style.Large) { Values = [Texts.Of(Winner?.name ?? "")] };
    protected override Parts<Node> Buttons =>
        [
            new IconButton("game:house", "battle_home") { Clicked = () => Go(chests: false) },
            new PrimaryButton("treasure_boxes")
            {
                Height = 144,
                Grow = 1,
                Active = Opens.IsOpen(Feature.Shop),
                Clicked = () => Go(chests: true),
            },
        ];

    void Go(bool chests)
    {
        if (left)
            return;
        left = true;
        if (BattleMode.Current is TrialMode trial)
            trial.LeadsToChests = chests;
        GamePlayController.instance?.HomeScene();
    }
}
