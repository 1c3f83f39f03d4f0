namespace Tolvane.QV.Battle;

/// <summary>
/// The popup after a won tutorial battle. After the first battle, the player also receives a hero. No stage result is
/// saved.
/// </summary>
public sealed class PopupTutorialWin : PopupHeroWin
{
    public override void OnBack() => Continue();

    protected override Label Message => new("battle_first_won", Style.Large);
    protected override Parts<Node> Buttons => [new PrimaryButton("battle_continue") { Grow = 1, Clicked = Continue }];

    // Give the hero at once, so that it isn't lost if the player closes the game now.
    protected override void OnStart()
    {
        base.OnStart();
        if (Player.Tutorial != 0)
            return;
        FirstHero.GiveIfMissing();
        Player.Tutorial = 1;
    }

    void Continue()
    {
        var wasFirstBattle = Player.Tutorial <= 1;
        GamePlayController.instance?.GotoScene(wasFirstBattle ? Game.SplashScene : GameDataManager.HomeScene);
    }
}
