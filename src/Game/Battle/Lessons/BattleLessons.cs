namespace Tolvane.QV.Battle;

/// <summary>What a lesson in battle is about.</summary>
public enum BattleHint
{
    HeroSkill,
    UsedSkill,
    UpgradeHero,
    NewHero,
    UpgradeWeapon,
    NewWeapon,
    UnlockResearch,
    AutoTapper,
    CityTax,
}

/// <summary>Speaks up in a stage of the campaign where something is new.</summary>
public sealed class BattleLessons(CastleIngameController castle, LevelSaveModel stage) : Component
{
    /// <summary>Hints for the fight lie below popups, those about its prizes above them.</summary>
    const int HintOrder = 30,
        PrizeHintOrder = 110;

    static readonly Stored<bool> hasSeenAutoTapper = Stored.Player("Tut_Auto_Tapper", false);

    /// <summary>The hints' panels; the lessons register them. A hint without a panel is left out.</summary>
    public static readonly Dictionary<BattleHint, Func<Widget?>> Hints = new()
    {
        [BattleHint.HeroSkill] = TutorialUsedSkillHero.Create,
        [BattleHint.UsedSkill] = TutorialUsedItemInGame.Create,
        [BattleHint.UpgradeHero] = TutorialUpgradeHero.Create,
        [BattleHint.AutoTapper] = TutorialAutoTapper.Create,
    };

    public static void ShowTutorialNewHero() => Show(BattleHint.NewHero);

    public static void ShowTutorialNewWeapon() => Show(BattleHint.NewWeapon);

    public static void ShowTutorialUnlockResearch() => Show(BattleHint.UnlockResearch);

    public static void ShowTutorialCityTax() => Show(BattleHint.CityTax);

    /// <summary>False when there is nothing to say about it.</summary>
    public static bool Show(BattleHint hint)
    {
        if (Hints.GetValueOrDefault(hint)?.Invoke() is not { } panel)
            return false;
        Scenes.Current.Add(
            new Canvas("Hint")
            {
                SortingOrder = GamePlayController.instance is { gameStatus: GameStatus.Win }
                    ? PrizeHintOrder
                    : HintOrder,
                Children = [panel],
            }
        );
        return true;
    }

    static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play };

    protected override void OnStart()
    {
        if (TutorialUsedSkillHero.IsDue)
            Show(BattleHint.HeroSkill);
        if (
            Player.Tutorial == 2
            && stage is { zoneID: 1, id: 3 }
            && GameStageManager.GetInstance().GetGameStage(1, 3) is null or { numbStar: 0 }
        )
        {
            castle.isTutorialItem = true;
            Run(FreeAirdrop());
        }
        if (!hasSeenAutoTapper.Value && stage is { zoneID: 2, id: 5 })
            Run(ShowTutorialAutoTapper());
        else
            Run(ShowUpgradeHint());
    }

    /// <summary>The first crate is a present.</summary>
    static IEnumerator<Wait> FreeAirdrop()
    {
        yield return Wait.Seconds(15);
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance?.UsedSkill(1);
    }

    /// <summary>When the first wave is on the road.</summary>
    static IEnumerator<Wait> ShowUpgradeHint()
    {
        yield return Wait.Seconds(6);
        if (IsPlaying)
            Show(BattleHint.UpgradeHero);
    }

    static IEnumerator<Wait> ShowTutorialAutoTapper()
    {
        yield return Wait.Seconds(25);
        if (!IsPlaying)
            yield break;
        Show(BattleHint.AutoTapper);
        hasSeenAutoTapper.Value = true;
    }
}
