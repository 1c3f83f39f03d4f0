using Tabbar = Tolvane.QV.Home.GameTabbar.Tabbar;

namespace Tolvane.QV.Home;

/// <summary>Begins on a tab of the home screen.</summary>
public abstract class TabLesson : Lesson
{
    protected Wait LeadTo(Tabbar tab) => LeadTo(() => Stage.Find<GameTabbar>()?.ButtonOf(tab), () => HomeController.instance?.curHomeTab == HomeController.TabAt(tab));
}

/// <summary>Puts the weapon that was just won into the hero's hands, if he fights better with it.</summary>
public sealed class TutorialEquipNewWeaponControl : TabLesson
{
    protected override int Counter => 5;

    public static bool Done => Owned.GetMainHeroWithId(Player.mainHero) is not { } hero || HeroItems.Better(hero, ItemType.Weapon) is null;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_weapon1");
        yield return LeadTo(Tabbar.Heroes);
        yield return Say("tutorial_equip_weapon2");
        // The popup offers the better weapon first.
        yield return LeadTo(static () => Marked(LessonMarks.EquipWeapon, LessonMarks.WeaponSlot), static () => Done);
        Learned();
        yield return Praise("tutorial_fight");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.LeadsOn?.Invoke();
    }
}

/// <summary>Puts the second hero beside the first, in the popup before a battle.</summary>
public sealed class TutorialChangeTeamControl : Lesson
{
    protected override int Counter => 7;
    static SquadUI? Squad => Stage.Find<SquadUI>();

    protected override IEnumerator<Wait> Teach()
    {
        if (Squad is null) yield break;
        yield return Say("tutorial_change_team");
        Learned();
        yield return LeadTo(static () => ButtonCalled("home_team"), static () => Squad is { IsOpen: true });
        yield return LeadTo(static () => Array.Find(Stage.FindAll<HeroUICell>(), static cell => !cell.Ticked), static () => Squad is not { numbSlotHero: < 2 });
        yield return LeadTo(static () => ButtonCalled("squad_done"), static () => Squad is not { IsOpen: true });
    }
}

/// <summary>Leads to the first cannon.</summary>
public sealed class TutorialUnlockCannon : TabLesson
{
    protected override int Counter => 10;
    public static bool Done => CannonManager.GetInstance().listCannonDBModel.Count > 0;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_cannon1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return Say("tutorial_cannon2");
        yield return LeadTo(static () => Marked(LessonMarks.Cannon, LessonMarks.CannonPage), static () => Done);
        Learned();
    }
}

/// <summary>Leads to the first perk. Who can't pay for it any more has nothing to learn here.</summary>
public sealed class TutorialUnlockResearch : TabLesson
{
    protected override int Counter => 9;
    public static bool Done => PerkUpgrade.Owned.Count > 0 || Player.reSearchPoint < PerkUpgrade.Price() || ReRollPerkDBAssetData.GetNumbRerollPerk() == 0 && PopupManager.Top is not PopupGetPerkUI;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_research1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return Say("tutorial_research2");
        yield return LeadTo(static () => Marked(LessonMarks.ResearchGet, LessonMarks.ResearchDraw, LessonMarks.Research, LessonMarks.ResearchPage), static () => Done);
        Learned();
    }
}
