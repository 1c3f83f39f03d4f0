namespace Tolvane.QV.Battle;

/// <summary>Ends a trial: whoever has fought so well would like to stay.</summary>
public sealed class PopupTrialWin : BasePopup
{
    bool left;

    public override void OnBack() => Go(chests: false);
    protected override Widget Build() => new PopupFrame("battle_won")
    {
        Body = new Column { Gap = Style.Gap, Children = [new Stars(3, 3, 120), new Label("trial_won", Style.Large) { Values = [Texts.Of(Game.GetMainHeroWithId(BattleMode.Current.Guest)?.name ?? "")] }] },
        Buttons =
        [
            new IconButton("game:house", "battle_home") { Clicked = () => Go(chests: false) },
            new PrimaryButton("treasure_boxes") { Height = 144, Grow = 1, Active = Opens.IsOpen(Feature.Shop), Clicked = () => Go(chests: true) },
        ],
    };

    protected override void OnStart() => SoundManager.PlaySound(SoundManager.YouWin);

    void Go(bool chests)
    {
        if (left) return;
        left = true;
        if (BattleMode.Current is TrialMode trial) trial.LeadsToChests = chests;
        GamePlayController.instance?.HomeScene();
    }
}
