using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

// What single stages teach and give on their first win. The tutorial counter tells the home screen what comes next.
public sealed partial class StageWin
{
    const int Uzi = 5;
    const int StarsForUzi = 8;
    const int ResearchGift = 500;
    const int HeroCase = 13;

    /// <summary>The home screen is the next step, so it is the only way on.</summary>
    public bool LeadsHome { get; private set; }

    /// <summary>What the drone says about it at the end.</summary>
    public Action? ShowHint { get; private set; }

    void Teach()
    {
        if (Level.zoneId == 1)
            TeachFirstZone(Level.id);
        if (HasOpened(Feature.CityTax))
            ShowHint = BattleLessons.ShowTutorialCityTax;
        if (HasOpened(Feature.Cannons))
            TeachResearch(8, CannonManager.GetInstance().listCannonDBModel.Count > 0);
        if (HasOpened(Feature.Research))
            TeachResearch(9, DevuriSaveGameManager.instance.listReSearchSkillModel.Count > 0);
    }

    /// <summary>With this very win.</summary>
    bool HasOpened(Feature feature) => isFirst && Level.Number == Features.GetUnlockStage(feature);

    void TeachFirstZone(int stage)
    {
        if (isFirst && stage == 1)
        {
            SetLesson(2, ready: false);
            // There the coins are put to use.
            LeadsHome = true;
        }
        // Whoever defends well never meets the lesson on battle items.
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
        else if (HasOpened(Feature.SecondHero))
            GiveSecondHero(Player.mainHero == 1 ? 2 : 1);
    }

    /// <summary>Whose hero has found a better one by now has nothing to learn from it.</summary>
    void GiveWeapon()
    {
        Give(Kind.ItemWeapon, Uzi);
        var helps =
            Owned.GetMainHeroWithId(Player.mainHero) is { } hero
            && HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is { itemID: Uzi };
        SetLesson(helps ? 4 : 5, ready: helps);
        if (helps)
            LeadHome(BattleLessons.ShowTutorialNewWeapon);
    }

    /// <summary>Who has him already needs no lesson, and gets more than one card of him.</summary>
    void GiveSecondHero(int hero)
    {
        if (Owned.GetMainHeroWithId(hero) is not null)
        {
            Give(Kind.Treasure, HeroCase);
            if (Player.Tutorial == 5)
                SetLesson(7, ready: false);
            return;
        }
        Give(Kind.MainHero, hero);
        Player.readyTutorial = 1;
        LeadHome(BattleLessons.ShowTutorialNewHero);
    }

    /// <summary>Who owns one already skips the lesson.</summary>
    void TeachResearch(int lesson, bool known)
    {
        SetLesson(known ? lesson + 1 : lesson, ready: !known);
        if (known)
            return;
        Give(new Reward(Kind.ResearchPoint, ResearchGift));
        LeadHome(BattleLessons.ShowTutorialUnlockResearch);
    }

    static void SetLesson(int counter, bool ready)
    {
        Player.Tutorial = counter;
        Player.readyTutorial = ready ? 1 : 0;
    }

    void LeadHome(Action why)
    {
        LeadsHome = true;
        ShowHint = why;
    }
}
