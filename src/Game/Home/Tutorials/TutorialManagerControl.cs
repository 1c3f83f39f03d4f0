namespace Tolvane.QV.Home;

/// <summary>
/// Selects the tutorial for a visit of the home screen. If a tutorial continues in the next battle, opens the popup to
/// start that battle.
/// </summary>
public static class TutorialManagerControl
{
    const int SquadLesson = 6;

    public static void Register() =>
        HomePrompts.Register(HomePromptPriority.Lesson, static () => FindNextTutorial() is not null, CheckTutorial);

    /// <summary>Starts the next tutorial, if one is due.</summary>
    public static void CheckTutorial() => FindNextTutorial()?.Invoke();

    /// <summary>
    /// Returns the action that starts the next tutorial or opens the battle in which it continues, or null if there is
    /// none. Also marks tutorials that are no longer needed as completed.
    /// </summary>
    static Action? FindNextTutorial() =>
        Player switch
        {
            { readyTutorial: 1, Tutorial: 4 } when IsTabOpen(Tabbar.Heroes) => StartOrSkip(
                static () => new TutorialEquipNewWeaponControl(),
                TutorialEquipNewWeaponControl.IsDone
            ),
            { readyTutorial: 1, Tutorial: 5 } => ShowEquipHero,
            { readyTutorial: 1, Tutorial: 8 } when UpgradeTabController.HasUnlockedPage(Feature.Cannons) => StartOrSkip(
                static () => new TutorialUnlockCannon(),
                TutorialUnlockCannon.IsDone
            ),
            { readyTutorial: 1, Tutorial: 9 } when UpgradeTabController.HasUnlockedPage(Feature.Research) =>
                StartOrSkip(static () => new TutorialUnlockResearch(), TutorialUnlockResearch.IsDone),
            _ when IsTabOpen(Tabbar.Heroes) && TutorialTrainHero.IsDue => static () =>
                Tutorial.Begin(new TutorialTrainHero()),
            _ when IsTabOpen(Tabbar.Craft) && TutorialUpgradeWeapon.IsDue => static () =>
                Tutorial.Begin(new TutorialUpgradeWeapon()),
            _ when IsTabOpen(Tabbar.Craft) && TutorialCraftControl.IsDue => static () =>
                Tutorial.Begin(new TutorialCraftControl()),
            _ => NextStageAction,
        };

    static bool IsTabOpen(Tabbar tab) => Engine.Find<GameTabbar>() is { } bar && bar.IsTabOpen(tab);

    static Action? StartOrSkip(Func<Tutorial> createLesson, bool isDone)
    {
        if (!isDone)
            return () => Tutorial.Begin(createLesson());
        createLesson().MarkCompleted();
        return FindNextTutorial();
    }

    /// <summary>
    /// The action that opens the next stage after the first battle and after the first new weapon. Null at any other
    /// time.
    /// </summary>
    public static Action? NextStageAction =>
        Player switch
        {
            { zoneID: 1, stageID: 1, Tutorial: 2 } => static () => new StageId(1, 2).OpenBattlePopup(),
            { zoneID: 1, stageID: 3, Tutorial: 5 } => static () => new StageId(1, 4).OpenBattlePopup(),
            _ => null,
        };

    /// <summary>
    /// Adds the second hero, if necessary, and opens the popup before the next battle. The tutorial about the squad
    /// starts there.
    /// </summary>
    static void ShowEquipHero()
    {
        CheckHeroUnlock();
        Player.Tutorial = SquadLesson;
        StageId.NextToPlay.OpenBattlePopup();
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
