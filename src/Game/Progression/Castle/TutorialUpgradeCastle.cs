namespace Tolvane.QV.Progression;

/// <summary>The first better castle, and an ally in it. It is taught whenever the player first comes to the castle's page.</summary>
public sealed class TutorialUpgradeCastle : Lesson
{
    protected override int Counter => Player.Tutorial;

    static int Level => CastleUpgrade.Castle?.level ?? 0;

    public static bool IsDue => IsWanted<TutorialUpgradeCastle>() && !Game.onTutorial && Player.readyTutorial == 0 && Opens.IsOpen(Feature.Upgrade) && Level == 1;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_20");
        yield return LeadTo(static () => Marked(LessonMarks.CastleUpgrade, LessonMarks.CastlePage), static () => Level > 1);
        if (Owned.listAllyHeroesDB.Count > 0 && AllyLineUp.Standing.Count == 0)
        {
            yield return Say("tutorial_21");
            yield return LeadTo(static () => Marked(LessonMarks.EquipAlly, LessonMarks.AllySlot), static () => AllyLineUp.Standing.Count > 0);
        }
        yield return Praise("castle_hint");
    }
}

/// <summary>Thanks the player for having learned all that, once. It comes again until the present is taken.</summary>
public sealed class PopupFinishTutorialUI : BasePopup
{
    const int Present = 10000, LastLesson = 9;
    static readonly Stored<bool> given = Stored.Player("FinishTutorial", false);
    bool claimed;

    public static void Register() => Greetings.Register(GreetingRank.Lesson, static () => IsDue, static () => PopupManager.Open<PopupFinishTutorialUI>());
    static bool IsDue => !given.Value && Player is { Tutorial: >= LastLesson, readyTutorial: 0 } && CastleUpgrade.Castle is { level: > 1 } && CannonManager.GetInstance().listCannonDBModel.Count > 0 && DevuriSaveGameManager.instance.listReSearchSkillModel.Count > 0;

    public override void OnBack() => ClaimAction();
    protected override Widget Build() => new PopupFrame("home_well_done")
    {
        Body = new Column { Gap = 24, Children = [new Label("finish_tutorial", Style.Large), new ItemCell(Signs.Coins) { Amount = MPHelper.FormatGameMoney(Present), Rarity = Rarity.Legendary }] },
        Buttons = [new PrimaryButton("claim") { Width = 384, Clicked = ClaimAction }],
    };

    public void ClaimAction()
    {
        if (claimed) return;
        claimed = given.Value = true;
        Close();
        MainController.GetInstance().ShowPopupClaimItem([new BonusItems { bonusItemTypes = BonusItems.BonusItemType.Coins, numbItems = Present }], CurrencySource.EndCampaign);
    }
}
