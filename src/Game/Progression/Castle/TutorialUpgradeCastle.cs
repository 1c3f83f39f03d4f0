namespace Tolvane.QV.Progression;

/// <summary>The last lesson: a stronger castle, and an ally on its tower. It ends with a present.</summary>
public sealed class TutorialUpgradeCastle : Lesson
{
    protected override int Counter => Player.Tutorial + 1;

    static CastleManager Castles => CastleManager.GetInstance();
    static int Level => Castles.curCastleModel?.level ?? 0;
    static bool HasAlly => Castles.curCastleDBModel is { leftHero1: > 0 } or { leftHero2: > 0 } or { rightHero1: > 0 } or { rightHero2: > 0 };

    /// <summary>For who has learned all else and still has the first castle.</summary>
    public static bool IsDue => !Game.onTutorial && Player is { Tutorial: 9, readyTutorial: 0 } && Opens.IsOpen(Feature.Upgrade) && Level == 1;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_20");
        yield return LeadTo(static () => Marked(LessonMarks.CastleUpgrade, LessonMarks.CastlePage), static () => Level > 1);
        if (Owned.listAllyHeroesDB.Count > 0 && !HasAlly)
        {
            yield return Say("tutorial_21");
            yield return LeadTo(static () => Marked(LessonMarks.EquipAlly, LessonMarks.AllySlot), static () => HasAlly);
        }
        Learned();
        PopupManager.Open<PopupFinishTutorialUI>();
    }
}

/// <summary>Thanks the player for having learned all that.</summary>
public sealed class PopupFinishTutorialUI : BasePopup
{
    const int Present = 10000;
    bool claimed;

    public override void OnBack() => ClaimAction();
    protected override Widget Build() => new PopupFrame("home_well_done")
    {
        Body = new Column { Gap = 24, Children = [new Label("finish_tutorial", Style.Large), new ItemCell(Signs.Coins) { Amount = MPHelper.FormatGameMoney(Present), Rarity = Rarity.Legendary }] },
        Buttons = [new PrimaryButton("claim") { Width = 384, Clicked = ClaimAction }],
    };

    public void ClaimAction()
    {
        if (claimed) return;
        claimed = true;
        Close();
        MainController.GetInstance().ShowPopupClaimItem([new BonusItems { bonusItemTypes = BonusItems.BonusItemType.Coins, numbItems = Present }], CurrencySource.EndCampaign);
    }
}
