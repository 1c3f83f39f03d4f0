using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

// The tutorials and gifts after the first victory in certain stages. The home screen reads from the player's tutorial
// step which tutorial is next.
public sealed partial class StageWin
{
    const int UziId = 5;
    const int StarsForUzi = 8;
    const int ResearchGift = 500;

    /// <summary>
    /// Whether the player must return to the home screen for a tutorial before playing the next stage. If so, the popup
    /// has no button for the next stage.
    /// </summary>
    public bool MustReturnHome { get; private set; }

    /// <summary>
    /// Whether a tutorial is waiting on the home screen. After the first stage, the player learns there to spend the
    /// coins.
    /// </summary>
    public static bool IsTutorialDueAtHome => Player.readyTutorial == 1 || StageId.NextToPlay.Number == 2;

    /// <summary>
    /// The callback that shows a tutorial hint when the popup is complete, or null if there is no hint.
    /// </summary>
    public Action? ShowHint { get; private set; }

    void Teach()
    {
        if (Level.zoneId == 1)
            TeachFirstZone(Level.id);
        if (HasUnlocked(Feature.CityTax))
            ShowHint = BattleTutorials.ShowTutorialCityTax;
        if (HasUnlocked(Feature.Cannons))
            StartResearchTutorial(8, CannonManager.GetInstance().listCannonDBModel.Count > 0);
        if (HasUnlocked(Feature.Research))
            StartResearchTutorial(9, DevuriSaveGameManager.instance.listReSearchSkillModel.Count > 0);
        // This also applies if the player has restarted a stage instead of returning home.
        MustReturnHome = IsTutorialDueAtHome;
    }

    /// <summary>Returns whether this victory has unlocked the given game feature.</summary>
    bool HasUnlocked(Feature feature) => isFirst && Level.Number == Features.GetRequiredStages(feature);

    void TeachFirstZone(int stage)
    {
        if (isFirst && stage == 1)
            SetLesson(2, ready: false);
        // The tutorial for battle items appears only if the castle is damaged. Skip it if that hasn't happened by now.
        if (isFirst && stage == 3 && Player.Tutorial == 2)
            SetLesson(3, ready: false);
        if (stage == 1)
            return;
        if (isFirst && stage == 2)
        {
            Give(Kind.InGameSkill, 3);
            Give(Kind.InGameSkill, 2);
        }
        else if (Player.Tutorial == 3 && Stages.GetTotalStar() >= StarsForUzi)
            GiveWeapon();
        else if (HasUnlocked(Feature.SecondHero))
            GiveSecondHero(Owned.GetMainHeroWithId(1) is null ? 1 : 2);
    }

    /// <summary>
    /// Gives the player a new weapon. The tutorial about equipping weapons starts only if the first hero in the squad
    /// could have a better one, which may also come from a chest.
    /// </summary>
    void GiveWeapon()
    {
        Give(Kind.ItemWeapon, UziId);
        var hasBetter =
            Squad.Members.FirstOrDefault() is { } hero
            && HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is not null;
        SetLesson(hasBetter ? 4 : 5, ready: hasBetter);
        if (hasBetter)
            ShowHint = BattleTutorials.ShowTutorialNewWeapon;
    }

    /// <summary>
    /// Gives the player the hero with the given ID. The tutorial about the squad follows, unless a second hero from a
    /// chest is already in the squad.
    /// </summary>
    void GiveSecondHero(int heroId)
    {
        var isNew = GiveHero(heroId);
        if (Squad.Members.Count() < 2)
        {
            Player.readyTutorial = 1;
            if (isNew)
                ShowHint = BattleTutorials.ShowTutorialNewHero;
        }
        else if (Player.Tutorial == 5)
            SetLesson(7, ready: false);
    }

    /// <summary>
    /// Gives the player research points and starts <paramref name="tutorialStep"/>, the tutorial about spending them.
    /// If <paramref name="skipTutorial"/> is true, only marks this step as completed.
    /// </summary>
    void StartResearchTutorial(int tutorialStep, bool skipTutorial)
    {
        MissedTutorials.Apply();
        SetLesson(skipTutorial ? tutorialStep + 1 : tutorialStep, ready: !skipTutorial);
        if (skipTutorial)
            return;
        Give(new Reward(Kind.ResearchPoint, ResearchGift));
        ShowHint = BattleTutorials.ShowTutorialUnlockResearch;
    }

    static void SetLesson(int step, bool ready)
    {
        Player.Tutorial = step;
        Player.readyTutorial = ready ? 1 : 0;
    }
}
