namespace Tolvane.QV.Modes;

/// <summary>Adds the boss hunt to the home screen.</summary>
public static class BossHunterHomeEntry
{
    const float PictureWidth = 560;
    const float FigureScale = 0.72f;
    const string BossFigure = "bosses/22-stone-golem";

    /// <summary>Registers the scenes of the boss hunt, and the entry on the home screen that opens it.</summary>
    public static void Register()
    {
        Scenes.Register(BossSceneControl.Scene, BossSceneControl.CreateScene);
        BattleMode.Register(
            BossHunterMode.HuntScene,
            static () => new BossHunterMode(BossHunterManager.GetInstance().curBossHunter)
        );
        HomeEntries.Register(
            new(
                HomeSection.Challenges,
                Feature.BossHunter,
                static () => MainController.GetInstance().goToScecen(BossSceneControl.Scene)
            )
            {
                GetClaimableCount = static () => BossHunterManager.HasUnlimitedHunts ? 0 : BossHunterManager.HuntsLeft,
                GetStatusText = GetStatusText,
                CreateScene = () => CreateScene(BossFigure),
            }
        );
    }

    static string GetStatusText() =>
        BossHunterManager.HasUnlimitedHunts ? ""
        : BossHunterManager.HuntsLeft > 0 ? Texts.Localize("boss_hunter_left", BossHunterManager.HuntsLeft)
        : Texts.Localize("boss_hunter_tomorrow");

    /// <summary>
    /// Creates the picture of a boss in its arena for an entry on the home screen. <paramref name="figureName"/> is the
    /// name of the boss's animated figure.
    /// </summary>
    internal static SceneStrip CreateScene(string figureName) =>
        new("scene/field-boss", PictureWidth)
        {
            Children = [new FigureView(figureName, FigureScale) { Anchor = new(1, 1), Margin = new(0, 0, 14, -90) }],
        };
}
