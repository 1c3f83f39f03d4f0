namespace Tolvane.QV.Home;

/// <summary>The ways to gifts, quests and offers at both sides of the city.</summary>
public sealed class MenuHomeTabControl : Component
{
    const float Slide = 0.35f, Hidden = 200;

    static readonly Stored<bool> seen = Stored.Run("IsLoad", false);

    readonly Column left = Side(0), right = Side(1);

    static MainController Main => MainController.GetInstance();
    static Column Side(float x) => new() { Gap = 20, Anchor = new(x, 0), Margin = new(24, 40, 24, 0) };

    public static Widget Template()
    {
        var menu = new MenuHomeTabControl();
        menu.Fill();
        return new() { Components = [menu], Children = [menu.left, menu.right] };
    }

    void Fill()
    {
        left.Add(StarRewardUI.Template()).Add(new ShowHideFunctionControl(Feature.StarLadder));
        left.Add(CratesNumUI.Template(static () => HomeController.instance?.ShowTab(GameTabbar.Tabbar.Shop, true))).Add(new ShowHideFunctionControl(Feature.Shop));
        Add(right, "noto:world-map", "home_map", () => Stage.Find<GameModeCampaignHomeControl>()?.CampaignAction());
        Add(right, "noto:gear", "settings", Main.ShowPopupSettings);
    }

    static EntryButton Add(Column side, Sign sign, string word, Action open) => side.Add(new EntryButton(sign, word, open));

    protected override void OnEnable()
    {
        CheckQuests();
        // It moves only for who comes back to it.
        if (seen.Value) SlideIn();
        seen.Value = true;
    }
    protected override void OnDestroy() => seen.Value = false;

    static void CheckQuests()
    {
        var quests = DailyQuestManager.GetInstance();
        quests.CheckQuest(DailyQuestType.Login, 1);
        quests.CheckQuestKillDevuri();
        quests.CheckQuestKillBossDevuri();
        quests.CheckQuestKmIdle();
        quests.CheckQuestCampaign();
    }
    void SlideIn() => Tween.Custom(Node, Slide, u => (left.Position, right.Position) = (new(Hidden * (u - 1), 0), new(Hidden * (1 - u), 0))).Eased(Ease.OutCubic).RealTime();
}
