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

    static readonly Stored<bool> knowsAuto = Stored.Player("Tut_Auto_Tapper", false);

    /// <summary>The hints' panels; the lessons register them. A hint without a panel is left out.</summary>
    public static readonly Dictionary<BattleHint, Func<Widget?>> Hints = new()
    {
        [BattleHint.HeroSkill] = TutorialUsedSkillHero.Template,
        [BattleHint.UsedSkill] = TutorialUsedItemInGame.Template,
        [BattleHint.UpgradeHero] = TutorialUpgradeHero.Template,
        [BattleHint.AutoTapper] = TutorialAutoTapper.Template,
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

    static bool Playing => GamePlayController.instance is { gameStatus: GameStatus.Play };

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
        if (!knowsAuto.Value && stage is { zoneID: 2, id: 5 })
            Run(ShowTutorialAutoTapper());
        else
            Run(ShowNew());
    }

    /// <summary>The first crate is a present.</summary>
    static IEnumerator<Wait> FreeAirdrop()
    {
        yield return Wait.Seconds(15);
        AirDropManager.Free.Value = true;
        InGameSkillManager.instance?.UsedSkill(1);
    }

    /// <summary>When the first wave is on the road.</summary>
    static IEnumerator<Wait> ShowNew()
    {
        yield return Wait.Seconds(6);
        if (Playing)
            Show(BattleHint.UpgradeHero);
    }

    static IEnumerator<Wait> ShowTutorialAutoTapper()
    {
        yield return Wait.Seconds(25);
        if (!Playing)
            yield break;
        Show(BattleHint.AutoTapper);
        knowsAuto.Value = true;
    }
}
