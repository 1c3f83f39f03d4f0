namespace Tolvane.QV.Progression;

/// <summary>
/// The popup that draws a new perk in exchange for an old one. The player sees both before choosing, and the research
/// points spent on the old perk count for the new one.
/// </summary>
public sealed class PopupChangePerkUI : BasePopup
{
    const double RollSeconds = 2.5;
    const double SettleSeconds = 0.5;

    /// <summary>The width of the cells in the confirmation. It has room for the long names of perks.</summary>
    const float ConfirmationCellSize = 216;

    /// <summary>
    /// The ID of the perk that was drawn in exchange for the perk with the given ID, or 0. It is stored until the
    /// player has chosen one of the two, so that no paid draw is lost if the game is closed.
    /// </summary>
    static readonly Stored<int> drawnPerkIds = Stored.ForPlayer("rerollperk.change");

    readonly SlotRollPerkUI curPerk = new();
    readonly SlotRollPerkUI rollPerk = new();
    readonly Label lblCur = new("hero_level", Style.Soft);
    readonly Label lblRoll = new("hero_level", Style.Soft);

    /// <summary>Says what the drawn perk improves.</summary>
    readonly Label lblDes = new("", Style.Soft) { Width = 792, ShrinksToFit = true };
    readonly Button btnKeep = new("research_keep") { Grow = 1 };
    readonly Button btnTake = new PrimaryButton("research_take") { Grow = 1, IgnoresEnter = true };
    readonly MoneyButton btnReroll = new(GameConstant.reRollCash, textKey: "research_again") { Grow = 1 };
    ReSearchSkillModel curRSSkillModel = null!;
    ReSearchSkillModel? newResearchSkill;

    public PopupChangePerkUI()
    {
        curPerk.Clicked = rollPerk.Clicked = null;
        btnKeep.Clicked = Keep;
        btnTake.Clicked = SelectAction;
        btnReroll.Clicked = ReRollAction;
        btnKeep.Height = btnTake.Height = 128;
    }

    public override void OnBack() => Keep();

    protected override Widget Build() =>
        new PopupFrame("research_change")
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 40,
                        Children =
                        [
                            CreateCardColumn(curPerk, lblCur),
                            new RightArrow(),
                            CreateCardColumn(rollPerk, lblRoll),
                        ],
                    },
                    lblDes,
                    btnReroll,
                ],
            },
            Buttons = [btnKeep, btnTake],
        };

    static Column CreateCardColumn(Widget card, Widget label) => new() { Gap = 12, Children = [card, label] };

    /// <summary>
    /// Returns the price in gems to draw a perk in exchange for <paramref name="oldPerk"/>. It is 0 if the player has
    /// already paid, but neither taken nor rejected the drawn perk, because the game was closed.
    /// </summary>
    public static int GetPrice(ReSearchSkillModel oldPerk) =>
        drawnPerkIds[oldPerk.skillID] == 0 ? GameConstant.reRollCash : 0;

    public void SetReSearchSkill(ReSearchSkillModel perk)
    {
        curRSSkillModel = perk;
        curPerk.Show(perk, perk.Level);
        lblCur.Values = [perk.Level];
        // If the player lacks only one perk, another draw would return the same one.
        btnReroll.Active = PerkUpgrade.Learned.Count + 1 < PerkUpgrade.PerkCount;
        if (
            GameAssetDataManager.GetInstance().GetReSearchSkillWithID(drawnPerkIds[perk.skillID]) is { } drawn
            && !PerkUpgrade.IsLearned(drawn)
        )
            Show(drawn);
        else
            // Either nothing has been drawn yet, or the player has learned the drawn perk in the meantime.
            Run(RollPerk(GetPrice(perk)));
    }

    /// <summary>
    /// Draws a new perk at random, shows it with an animation, and then charges the player <paramref name="gems"/>. The
    /// old perk stays until the player accepts the new one.
    /// </summary>
    IEnumerator<Wait> RollPerk(int gems)
    {
        // The player pays for another draw to see a different perk.
        if (GameAssetDataManager.GetInstance().GetNewResearchSkill(newResearchSkill) is not { } drawn)
        {
            Close();
            yield break;
        }
        IsBusy = true;
        Show(null);
        yield return Wait.For(rollPerk.RollNerPerk(drawn, SettleSeconds, RollSeconds));
        if (gems > 0)
            Player.DecreaseDiamond(gems, CurrencySpendSource.ReRollPerk);
        drawnPerkIds[curRSSkillModel.skillID] = drawn.skillID;
        Show(drawn);
        yield return Wait.RealSeconds(SettleSeconds);
        IsBusy = false;
    }

    void Show(ReSearchSkillModel? drawn)
    {
        newResearchSkill = drawn;
        lblDes.Text = drawn?.description ?? "research_rolling";
        btnKeep.IsInteractable = btnTake.IsInteractable = btnReroll.IsInteractable = lblRoll.Active = drawn is not null;
        if (drawn is null)
            return;
        var level = PerkUpgrade.GetExchangedLevel(curRSSkillModel, drawn);
        rollPerk.Show(drawn, level);
        lblRoll.Values = [level];
    }

    public void ReRollAction()
    {
        if (!IsBusy)
            PurchaseConfirmation.AskToBuy(
                "research_again",
                GameConstant.reRollCash,
                () => Run(RollPerk(GameConstant.reRollCash))
            );
    }

    public void SelectAction()
    {
        if (IsBusy || IsClosing || newResearchSkill is not { } perk)
            return;
        var level = PerkUpgrade.GetExchangedLevel(curRSSkillModel, perk);
        // Levels that were bought with VIP tokens aren't converted.
        if (curRSSkillModel.SavedRow.spared > 0 && level < curRSSkillModel.Level)
            LossConfirmation.Ask(
                "research_take_ask",
                "research_take",
                [CreateForConfirmation(curRSSkillModel, curRSSkillModel.Level)],
                [CreateForConfirmation(perk, level)],
                Exchange
            );
        else
            Exchange();

        void Exchange()
        {
            PerkUpgrade.Exchange(curRSSkillModel, perk);
            ShowPerkDetails(PerkUpgrade.Learned.First(own => own.skillID == perk.skillID));
        }
    }

    static ItemCell CreateForConfirmation(ReSearchSkillModel perk, int level) =>
        new(perk.Picture, ConfirmationCellSize)
        {
            Rarity = Rarity.Epic,
            Caption = perk.name,
            Level = level,
        };

    public void Keep()
    {
        if (!IsBusy && !IsClosing)
            ShowPerkDetails(curRSSkillModel);
    }

    void ShowPerkDetails(ReSearchSkillModel perk)
    {
        drawnPerkIds[curRSSkillModel.skillID] = 0;
        Close();
        PopupManager.Open<PopupDetailPerkUI>().SetReSearchSkill(perk);
    }
}
