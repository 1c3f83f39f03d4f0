using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

// The tutorials and gifts after the first victory in certain stages. The home screen reads from the player's tutorial
// step which tutorial is next.
public sealed partial class StageWin
{
    const int UziId = 5;
    const int StarsForUzi = 8;
    const int ResearchGift = 500;
    const int HeroChestId = 13;

    /// <summary>
    /// Whether the player must return to the home screen for a tutorial before playing the next stage. If so, the popup
    /// has no button for the next stage.
    /// </summary>
    public bool MustReturnHome { get; private set; }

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
    }

    /// <summary>Returns whether this victory has unlocked the given game feature.</summary>
    bool HasUnlocked(Feature feature) => isFirst && Level.Number == Features.GetRequiredStages(feature);

    void TeachFirstZone(int stage)
    {
        if (isFirst && stage == 1)
        {
            SetLesson(2, ready: false);
            // On the home screen, the player learns to spend the coins.
            MustReturnHome = true;
        }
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
    /// Gives the player a new weapon. The tutorial about equipping it starts only if it is the best weapon for the
    /// player's main hero.
    /// </summary>
    void GiveWeapon()
    {
        Give(Kind.ItemWeapon, UziId);
        var isBetter =
            Owned.GetMainHeroWithId(Player.mainHero) is { } hero
            && HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is { itemID: UziId };
        SetLesson(isBetter ? 4 : 5, ready: isBetter);
        if (isBetter)
            LeadHome(BattleTutorials.ShowTutorialNewWeapon);
    }

    /// <summary>
    /// Gives the player the hero with the given ID, and starts the tutorial about a second hero if only one is in the
    /// squad. A player who already has this hero gets a chest with hero cards instead.
    /// </summary>
    void GiveSecondHero(int heroId)
    {
        if (Owned.GetMainHeroWithId(heroId) is not null)
        {
            Give(Kind.Treasure, HeroChestId);
            if (Player.Tutorial == 5)
            {
                // The tutorial isn't needed if the second hero already fights.
                MustReturnHome = Squad.CanAddHero;
                SetLesson(MustReturnHome ? 5 : 7, ready: MustReturnHome);
            }
            return;
        }
        Give(Kind.MainHero, heroId);
        // A hero from a chest may already have taken the second place in the squad, and the third one is still locked.
        if (Squad.Members.Count() > 1)
        {
            if (Player.Tutorial == 5)
                SetLesson(7, ready: false);
            return;
        }
        Player.readyTutorial = 1;
        LeadHome(BattleTutorials.ShowTutorialNewHero);
    }

    /// <summary>
    /// Gives the player research points and starts <paramref name="tutorialStep"/>, the tutorial about spending them.
    /// If <paramref name="skipTutorial"/> is true, only marks this step as completed.
    /// </summary>
    void StartResearchTutorial(int tutorialStep, bool skipTutorial)
    {
        SetLesson(skipTutorial ? tutorialStep + 1 : tutorialStep, ready: !skipTutorial);
        if (skipTutorial)
            return;
        Give(new Reward(Kind.ResearchPoint, ResearchGift));
        LeadHome(BattleTutorials.ShowTutorialUnlockResearch);
    }

    static void SetLesson(int step, bool ready)
    {
        Player.Tutorial = step;
        Player.readyTutorial = ready ? 1 : 0;
    }

    void LeadHome(Action showHint)
    {
        MustReturnHome = true;
        ShowHint = showHint;
    }
}
