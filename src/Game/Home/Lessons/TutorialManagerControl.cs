namespace Tolvane.QV.Home;

/// <summary>Decides what is taught on a visit of the home screen: what a won battle has made ready, or the battle to which a lesson leads on.</summary>
public static class TutorialManagerControl
{
    const int SquadLesson = 6;

    public static void Register() =>
        Greetings.Register(GreetingRank.Lesson, static () => Next is not null, CheckTutorial);

    public static void CheckTutorial() => Next?.Invoke();

    /// <summary>A lesson on a page that is not there yet waits for it, and one that has nothing to teach is over.</summary>
    static Action? Next =>
        Player switch
        {
            { readyTutorial: 1, Tutorial: 4 } when Has(Tabbar.Heroes) => Teach(
                static () => new TutorialEquipNewWeaponControl(),
                TutorialEquipNewWeaponControl.Done
            ),
            { readyTutorial: 1, Tutorial: 5 } => ShowEquipHero,
            { readyTutorial: 1, Tutorial: 8 } when UpgradeTabController.Has(Feature.Cannons) => Teach(
                static () => new TutorialUnlockCannon(),
                TutorialUnlockCannon.Done
            ),
            { readyTutorial: 1, Tutorial: 9 } when UpgradeTabController.Has(Feature.Research) => Teach(
                static () => new TutorialUnlockResearch(),
                TutorialUnlockResearch.Done
            ),
            _ when Has(Tabbar.Heroes) && TutorialTrainHero.IsDue => static () => Lesson.Begin(new TutorialTrainHero()),
            _ when Has(Tabbar.Craft) && TutorialUpgradeWeapon.IsDue => static () =>
                Lesson.Begin(new TutorialUpgradeWeapon()),
            _ when Has(Tabbar.Craft) && TutorialCraftControl.IsDue => static () =>
                Lesson.Begin(new TutorialCraftControl()),
            _ => LeadsOn,
        };

    static bool Has(Tabbar tab) => Stage.Find<GameTabbar>() is { } bar && bar.Has(tab);

    static Action? Teach(Func<Lesson> lesson, bool done)
    {
        if (!done)
            return () => Lesson.Begin(lesson());
        lesson().Learned();
        return Next;
    }

    /// <summary>After the first battle, and after the first new weapon, the next stage offers itself.</summary>
    public static Action? LeadsOn =>
        Player switch
        {
            { zoneID: 1, stageID: 1, Tutorial: 2 } => static () => new StagePlace(1, 2).Prepare(),
            { zoneID: 1, stageID: 3, Tutorial: 5 } => static () => new StagePlace(1, 4).Prepare(),
            _ => null,
        };

    /// <summary>The popup before the next battle teaches the rest.</summary>
    static void ShowEquipHero()
    {
        CheckHeroUnlock();
        Player.Tutorial = SquadLesson;
        StagePlace.Next.Prepare();
    }

    static void CheckHeroUnlock()
    {
        var heroes = Owned.listMainCharacter.listCharacters;
        if (heroes.Count == 1)
            Reward.Give(
                [new(BonusItems.BonusItemType.MainHero, Id: heroes[0].charID == 1 ? 2 : 1)],
                CurrencySource.Other
            );
    }
}
