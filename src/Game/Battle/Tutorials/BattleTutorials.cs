namespace Tolvane.QV.Battle;

/// <summary>The topics of the tutorial hints in battle.</summary>
public enum BattleHint
{
    HeroSkill,
    BattleItems,
    UpgradeHero,
    NewHero,
    UpgradeWeapon,
    NewWeapon,
    UnlockResearch,
    AutoTapper,
    CityTax,
}

/// <summary>Shows tutorial hints in the campaign stages that introduce something new.</summary>
public sealed class BattleTutorials(CastleIngameController castle, LevelSaveModel stage) : Component
{
    /// <summary>
    /// The sorting order of hints. During the battle they are below popups, after a victory above them.
    /// </summary>
    const int HintOrder = 30,
        PrizeHintOrder = 110;

    static readonly Stored<bool> hasSeenAutoTapper = Stored.ForPlayer("Tut_Auto_Tapper", false);

    /// <summary>
    /// The functions that create the panel of each hint. A hint is skipped if it has no function here, or if the
    /// function returns null.
    /// </summary>
    public static readonly Dictionary<BattleHint, Func<Widget?>> Hints = new()
    {
        [BattleHint.HeroSkill] = TutorialUsedSkillHero.Create,
        [BattleHint.BattleItems] = TutorialUsedItemInGame.Create,
        [BattleHint.UpgradeHero] = TutorialUpgradeHero.Create,
        [BattleHint.AutoTapper] = TutorialAutoTapper.Create,
    };

    public static void ShowTutorialNewHero() => Show(BattleHint.NewHero);

    public static void ShowTutorialNewWeapon() => Show(BattleHint.NewWeapon);

    public static void ShowTutorialUnlockResearch() => Show(BattleHint.UnlockResearch);

    public static void ShowTutorialCityTax() => Show(BattleHint.CityTax);

    /// <summary>
    /// Shows a tutorial hint. Returns false if the hint isn't available or the player doesn't need it.
    /// </summary>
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

    /// <summary>Waits for 15 seconds, then sends a supply plane with a gift for the player.</summary>
    static IEnumerator<Wait> FreeAirdrop()
    {
        yield return Wait.Seconds(15);
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance?.UsedSkill(1);
    }

    /// <summary>
    /// Waits for six seconds, then shows the hint about upgrading heroes if the battle is still running.
    /// </summary>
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
