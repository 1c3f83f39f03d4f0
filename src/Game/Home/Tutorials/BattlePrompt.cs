namespace Tolvane.QV.Home;

/// <summary>
/// A hint over the popup of a won battle. It explains what the player has won and leads to the home screen to use it.
/// </summary>
public sealed class BattlePrompt : Component
{
    const float ButtonDelay = 1.5f;

    readonly string text;
    readonly bool leadsHome;

    /// <summary>The speech bubble. It is at the bottom, so that it doesn't cover the stars of the popup.</summary>
    readonly ChatBox chatBox = new() { Anchor = new(0.5f, 1), Margin = new(0, 0, 0, 4) };
    readonly PrimaryButton btnTab;

    BattlePrompt(string text, bool leadsHome)
    {
        this.text = text;
        this.leadsHome = leadsHome;
        btnTab = new(leadsHome ? "battle_home" : "ok")
        {
            Width = 260,
            Height = 84,
            Anchor = new(1, 1),
            Margin = new(0, 0, 70, 242),
            Active = false,
            Clicked = ClosePopup,
        };
    }

    /// <summary>
    /// Registers the prompts that can appear after a battle, such as for a new weapon. A prompt doesn't appear if it
    /// leads to a page that is still locked.
    /// </summary>
    public static void Register()
    {
        var hints = BattleTutorials.Hints;
        hints[BattleHint.NewWeapon] = static () =>
            CreateForHome("tutorial_ingame_new_wp", HomeTabUI.HasPage(HomeTab.Heroes));
        // The hero that the player has just won is the last one.
        hints[BattleHint.NewHero] = static () =>
            Create(
                Owned.listMainCharacter.listCharacters is [.., { charID: 1 }]
                    ? "tutorial_hero_info1"
                    : "tutorial_hero_info2",
                leadsHome: false
            );
        hints[BattleHint.UnlockResearch] = static () =>
            Player.stageID == 5
                ? CreateForHome("tutorial_research1", UpgradeTabController.HasUnlockedPage(Feature.Research))
                : CreateForHome("tutorial_cannon1", UpgradeTabController.HasUnlockedPage(Feature.Cannons));
        hints[BattleHint.CityTax] = static () =>
            CreateForHome("CityTax_Tutorial", HomeEntries.Find(Feature.CityTax) is not null);
    }

    static Widget? CreateForHome(string text, bool hasPage) => hasPage ? Create(text, leadsHome: true) : null;

    static Widget Create(string text, bool leadsHome)
    {
        var prompt = new BattlePrompt(text, leadsHome);
        return new() { Components = [prompt], Children = [prompt.chatBox, prompt.btnTab] };
    }

    protected override void OnEnable() => Game.onTutorial = true;

    protected override void OnDisable() => Game.onTutorial = false;

    protected override void OnStart() =>
        chatBox.ShowText(text, () => Delay(ButtonDelay, () => btnTab.Active = true), delay: 0.2f);

    protected override void OnFrame()
    {
        // The scene ignores keys during a hint.
        if (btnTab.Active && Input.CanTap(btnTab) && Input.ConsumeKeyPress(Key.Enter))
            btnTab.Click();
    }

    void ClosePopup()
    {
        btnTab.IsInteractable = false;
        if (!leadsHome)
        {
            Node.FadeTo(0, 1).InRealTime().Then(() => Node.Destroy());
            return;
        }
        MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
    }
}
