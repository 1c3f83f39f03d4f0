namespace Tolvane.QV.Battle;

/// <summary>Ends a scripted battle: no stage is saved. The first one gives the player a hero to begin with.</summary>
public sealed class PopupTutorialWin : PopupHeroWin
{
    bool left;

    public override void OnBack() => Continue();

    protected override Label Message => new("battle_first_won", Style.Large);
    protected override Parts<Node> Buttons => [new PrimaryButton("battle_continue") { Grow = 1, Clicked = Continue }];

    // Granted at once, so that nothing is lost when the player leaves another way.
    protected override void OnStart()
    {
        base.OnStart();
        if (Player.Tutorial != 0)
            return;
        FirstHero.Give();
        Player.Tutorial = 1;
        Owned.SavePlayerData();
    }

    void Continue()
    {
        if (left)
            return;
        left = true;
        var first = Player.Tutorial <= 1;
        GamePlayController.instance?.GotoScene(first ? Game.SplashScene : GameDataManager.HomeScene);
    }
}
