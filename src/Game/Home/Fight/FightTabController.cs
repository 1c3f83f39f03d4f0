namespace Tolvane.QV.Home;

/// <summary>
/// The battle tab, on which the home screen opens. It shows the squad in front of a city, the next stage of the
/// campaign and the groups with all other features.
/// </summary>
public sealed class FightTabController : Component
{
    const float SquadBottom = 508;
    const float SkyTop = 130;
    const float SkyBottom = 620;

    /// <summary>The positions and sizes of the heroes, relative to the centre. The first hero is in front.</summary>
    static readonly (float X, float Up, float Size)[] heroPositions =
    [
        (-4, 0, 1.3f),
        (-174, 22, 1.06f),
        (198, 22, 1.06f),
        (-344, 46, 1),
    ];

    readonly Widget squad = new() { Components = [new TurkeyAnimControl("victory", "reload", "attack")] };
    readonly PointingHand handLevelTutorial = new() { Anchor = new(0.5f, 1), Margin = new(500, 0, 0, 10) };

    static bool IsNewPlayer => Player is { zoneID: 1, stageID: 0 };

    public static Widget Create()
    {
        var fight = new FightTabController();
        var page = new Widget
        {
            Components = [fight],
            Children = [fight.squad, EventBirds.Create(SkyTop, SkyBottom), MenuHomeTabControl.Create()],
        };
        if (IsNewPlayer)
            page.Add(new DimOverlay());
        page.Add(GameModeCampaignHomeControl.Create());
        if (IsNewPlayer)
            page.Add(fight.handLevelTutorial);
        return page;
    }

    /// <summary>Shows the heroes that are in the squad.</summary>
    public void ShowSquad()
    {
        squad.DestroyChildrenNow();
        // Add the heroes at the back first, so that those in front cover them.
        foreach (var (hero, (x, up, size)) in Squad.Members.Zip(heroPositions).Reverse())
            squad
                .Add(new HeroOutGameUI(size) { Anchor = new(0.5f, 1), Margin = new(x * 2, 0, 0, SquadBottom + up) })
                .setHeroData(hero);
    }

    protected override void OnEnable() => ShowSquad();

    protected override void OnFrame() => handLevelTutorial.Active = PopupManager.Top is null;
}
