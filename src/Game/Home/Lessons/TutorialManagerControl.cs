using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// Decides what speaks to the player on a visit of the home screen: the lesson that a won battle has made ready, else the
/// daily gift, once after each start of the game.
/// </summary>
public sealed class TutorialManagerControl : Component
{
    /// <summary>Once after each start of the game.</summary>
    static readonly Stored<bool> unasked = Stored.Run("GameStartOver", true);
    const int SquadLesson = 6, WeekGifts = 7, AllGifts = 30;

    public void CheckTutorial()
    {
        if (Player.readyTutorial != 1 || !Teach()) OfferGift();
    }

    /// <summary>False when there is nothing to teach now. A lesson on a tab that is not there yet waits for it.</summary>
    bool Teach()
    {
        switch (Player.Tutorial)
        {
            case 4 when HomeTabUI.HasPage(HomeTab.Heroes): return Begin(new TutorialEquipNewWeaponControl(), TutorialEquipNewWeaponControl.Done, 5);
            case 5:
                Delay(0.5, ShowEquipHero);
                return true;
            case 8 when HomeTabUI.HasPage(HomeTab.Upgrade): return Begin(new TutorialUnlockCannon(), TutorialUnlockCannon.Done, 9);
            case 9 when HomeTabUI.HasPage(HomeTab.Upgrade): return Begin(new TutorialUnlockResearch(), TutorialUnlockResearch.Done, 10);
            default: return false;
        }
    }
    static bool Begin(Lesson lesson, bool known, int next)
    {
        if (known) Lesson.Learned(next); else Lesson.Begin(lesson);
        return true;
    }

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
        if (heroes.Count != 1) return;
        var other = heroes[0].charID == 1 ? 2 : 1;
        GameItemManager.GetInstance().ClaimBonusItem(new() { bonusItemTypes = Kind.MainHero, itemID = other, itemRank = 1, numbItems = 1 }, false, CurrencySource.Other);
    }

    void OfferGift()
    {
        if (!Opens.IsOpen(Feature.DailyGift) || !LoginDBAccess.GetLoginClaim() || !unasked.Value) return;
        unasked.Value = false;
        if (Player.gift7day < WeekGifts) Delay(1.5, static () => MainController.ShowPopup7DayGift?.Invoke());
        else if (Player.gift7day < AllGifts) Delay(1, static () => MainController.ShowPopupDailyGift?.Invoke());
    }
}
