namespace Tolvane.QV.Progression;

/// <summary>
/// The popup that draws three perks that the player doesn't have. The player can learn one of them or all. Draws are
/// limited per day.
/// </summary>
public sealed class PopupGetPerkUI : BasePopup
{
    const double SecondsBetweenCards = 0.5;
    const double RollSeconds = 3;
    const double SettleSeconds = 0.5;

    /// <summary>The time in seconds for which the player sees the drawn perks before the buttons react.</summary>
    const double ReadSeconds = 1;
    const float MainHeight = 160;
    const float OtherHeight = 128;
    const float PayHeight = 108;
    const int ReRollPack = 701;
    const int PerkPack = 501;

    /// <summary>Whether today's draw for watching a video was used.</summary>
    static readonly Stored<bool> hasWatchedVideo = Stored.ForDay("numbAdsReroll", false);

    /// <summary>
    /// The ID of the drawn perk on each card, or 0. It is stored until the player closes the popup, so that no draw is
    /// lost if the game is closed.
    /// </summary>
    static readonly Stored<int> drawnPerkIds = Stored.ForPlayer("rerollperk.drawn");

    readonly SlotRollPerkUI[] slotRollPerkUI =
    [
        .. Enumerable.Range(0, PerkUpgrade.PerksPerDraw).Select(static _ => new SlotRollPerkUI()),
    ];
    readonly Label lblDes = new("research_draw_hint", Style.Soft) { Width = 792, ShrinksToFit = true };
    readonly Label lblNumbPerk = new("research_owned", Style.Small);
    readonly PriceButton btnReroll = new("ReRoll") { Grow = 1, Name = TutorialTargets.ResearchDraw };
    readonly VideoButton btnAddRerollAds = new(AdsSource.ReRoll_Perk, "ReRoll") { Height = OtherHeight, Grow = 1 };

    /// <summary>The buttons that buy the selected perk, and the button that buys all drawn perks.</summary>
    readonly PriceButton btnGetOne = new("") { Height = PayHeight, Grow = 1 },
        btnGetOneVipToken =
            new("", new Price(Icons.Ticket, Numbers.Format(GameConstant.vipTokenUnlockPerk)))
            {
                Height = PayHeight,
                Grow = 1,
            },
        btnGetAll = new("research_list") { Height = OtherHeight };
    readonly Button? btnAddRerollIAP = MainController.CreatePackButton?.Invoke(ReRollPack, "research_buy_rolls");
    readonly Button? btnGetOneIAP;
    readonly Row slots;
    readonly Row payments;
    readonly GroupBox learn;
    readonly Row[] drawRows;
    readonly Column page;
    readonly List<ReSearchSkillModel> listPerkReroll = [];
    int curPerkSelect;

    /// <summary>Whether the drawn perks are visible.</summary>
    bool isRevealed;

    public PopupGetPerkUI()
    {
        btnGetOneIAP = MainController.CreatePackButton?.Invoke(
            PerkPack,
            "{0}",
            () => Numbers.Format(Selected?.skillID ?? 0)
        );
        for (var i = 0; i < slotRollPerkUI.Length; i++)
        {
            var index = i;
            slotRollPerkUI[i].Clicked = () => SelectPerk(index);
        }
        slots = new()
        {
            Gap = 24,
            HasEqualTextSizes = true,
            Children = Parts.Create<Node>([.. slotRollPerkUI]),
        };
        foreach (var pack in (Button?[])[btnAddRerollIAP, btnGetOneIAP])
            if (pack is not null)
            {
                pack.Height = pack == btnGetOneIAP ? PayHeight : OtherHeight;
                pack.Grow = 1;
            }
        payments = CreateLine(btnGetOne, btnGetOneVipToken, btnGetOneIAP);
        learn = new()
        {
            Padding = new(20, 12, 20, 18),
            Children =
            [
                new Column
                {
                    Gap = 12,
                    CrossAlign = null,
                    Children = [new Label("research_get", Style.Large), payments, btnGetAll],
                },
            ],
        };
        drawRows = [CreateLine(btnReroll), CreateLine(btnAddRerollAds, btnAddRerollIAP)];
        page = new()
        {
            Gap = 24,
            CrossAlign = null,
            Children = [slots, lblDes, learn, .. drawRows, lblNumbPerk],
        };
        btnReroll.Clicked = ReRollAction;
        btnAddRerollAds.Watched = ReRollADSAction;
        btnGetOne.Clicked = Get1PerkAction;
        btnGetOneVipToken.Clicked = Get1PerkByVipTokenAction;
        btnGetAll.Clicked = GetAllPerkAction;
    }

    ReSearchSkillModel? Selected => slotRollPerkUI[curPerkSelect].Perk;

    /// <summary>The perks on the drawn cards, without those that the player has already learned.</summary>
    List<ReSearchSkillModel> UnlearnedPerks => listPerkReroll.FindAll(static perk => !PerkUpgrade.IsLearned(perk));

    public override void OnBack() => CloseAction();

    protected override Widget Build() => new PopupFrame("research_title", CloseAction) { Body = page };

    static Row CreateLine(params ReadOnlySpan<Button?> buttons) =>
        new() { Gap = 24, Children = Parts.Create<Node>([.. buttons]) };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadUI;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadUI);
        ShowDrawnPerks();
    }

    void ShowDrawnPerks()
    {
        for (var i = 0; i < slotRollPerkUI.Length; i++)
            if (GameAssetDataManager.GetInstance().GetReSearchSkillWithID(drawnPerkIds[i]) is { } perk)
            {
                listPerkReroll.Add(perk);
                slotRollPerkUI[i].Show(perk);
            }
        isRevealed = listPerkReroll.Count > 0;
    }

    protected override void OnEnable() => ReloadUI();

    public void ReRollAction()
    {
        var draws = ReRollPerkDBAssetData.GetNumbRerollPerk();
        if (draws <= 0)
            return;
        ReRollPerkDBAssetData.SetReRollPerk(draws - 1);
        GetListPerk();
        // The page behind suggests new perks only while there are draws.
        PlayerEvents.Instance.RaiseMoneyChanged();
    }

    public void ReRollADSAction()
    {
        hasWatchedVideo.Value = true;
        GetListPerk();
    }

    void GetListPerk()
    {
        listPerkReroll.Clear();
        GameAssetDataManager.GetInstance().GetListRollResearchSkill(listPerkReroll, PerkUpgrade.PerksPerDraw);
        isRevealed = false;
        curPerkSelect = 0;
        slots.Name = TutorialTargets.ResearchDraw;
        for (var i = 0; i < slotRollPerkUI.Length; i++)
        {
            var perk = listPerkReroll.ElementAtOrDefault(i);
            drawnPerkIds[i] = perk?.skillID ?? 0;
            if (perk is not null)
                Run(slotRollPerkUI[i].RollNerPerk(perk, i * SecondsBetweenCards, RollSeconds));
            else
                slotRollPerkUI[i].LockPerk();
        }
        Run(ShowChoices());
        ReloadUI();
    }

    IEnumerator<Wait> ShowChoices()
    {
        yield return Wait.RealSeconds(listPerkReroll.Count * SecondsBetweenCards + RollSeconds + SettleSeconds);
        isRevealed = true;
        slots.Name = "";
        SelectPerk(0);
        // The buttons appear where the player has clicked to draw, so ignore the clicks of impatient players.
        SetButtonsTouchable(false);
        yield return Wait.RealSeconds(ReadSeconds);
        SetButtonsTouchable(true);
    }

    void SetButtonsTouchable(bool isTouchable)
    {
        foreach (var buttons in (Widget[])[learn, .. drawRows])
            buttons.IsTouchable = isTouchable;
    }

    public void SelectPerk(int index)
    {
        curPerkSelect = index;
        ReloadUI();
    }

    void ReloadUI()
    {
        var perks = UnlearnedPerks;
        var rolls = ReRollPerkDBAssetData.GetNumbRerollPerk();
        var rolling = listPerkReroll.Count > 0 && !isRevealed;
        // Select the last perk that is left, so that its prices are visible.
        if (isRevealed && perks is [var last])
            curPerkSelect = listPerkReroll.IndexOf(last);
        for (var i = 0; i < slotRollPerkUI.Length; i++)
        {
            slotRollPerkUI[i].IsSelected = isRevealed && i == curPerkSelect;
            slotRollPerkUI[i].ClaimPerk(slotRollPerkUI[i].Perk is { } perk && PerkUpgrade.IsLearned(perk));
        }
        // If the cards show all perks that the player lacks, another draw would show the same ones.
        var canDrawOthers = PerkUpgrade.Learned.Count + perks.Count < PerkUpgrade.PerkCount;
        btnReroll.Active = rolls > 0;
        btnAddRerollAds.Active = rolls <= 0 && !hasWatchedVideo.Value;
        btnAddRerollIAP?.Active = rolls <= 0 && canDrawOthers;
        btnReroll.IsInteractable = btnAddRerollAds.IsInteractable = !rolling && canDrawOthers;
        btnReroll.Prices = [new(Icons.Draws, Texts.Localize("remain", rolls))];
        var hasChoice = isRevealed && perks.Count > 0;
        var choosing = isRevealed && Selected is { } selected && !PerkUpgrade.IsLearned(selected);
        // The tutorial highlights the whole page, so that the player can choose any of the perks.
        page.Name = choosing ? TutorialTargets.ResearchGet : "";
        btnReroll.Text = isRevealed ? "ReRoll" : "research_draw";
        // Enter presses a primary button, which would replace the perks that are left.
        (btnReroll.Kind, btnReroll.Height) = hasChoice
            ? (ButtonKind.Secondary, OtherHeight)
            : (ButtonKind.Primary, MainHeight);
        payments.Active = choosing;
        btnGetAll.Active = isRevealed && perks.Count > 1;
        btnGetAll.Label.Values = [perks.Count];
        learn.Active = payments.Active || btnGetAll.Active;
        foreach (var line in drawRows)
            line.Active = line.ChildNodes.Any(static button => button.Active);
        ShowPrice(btnGetOne, PerkUpgrade.GetLearnPrice());
        ShowPrice(btnGetAll, PerkUpgrade.GetLearnPrice(Math.Max(1, perks.Count)));
        btnGetOneVipToken.IsAffordable = Player.goldenStar >= GameConstant.vipTokenUnlockPerk;
        lblDes.Text =
            PerkUpgrade.HasLearnedAll ? "alert_max_stats"
            : rolling ? "research_rolling"
            : choosing ? Selected!.description
            : hasChoice ? "research_choose"
            : rolls > 0 ? "research_draw_hint"
            : "research_no_rolls";
        lblNumbPerk.Values = [PerkUpgrade.Learned.Count, PerkUpgrade.PerkCount];
    }

    static void ShowPrice(PriceButton button, double points)
    {
        button.Prices = [new(Icons.Research, MPHelper.FormatGameMoney(points))];
        button.IsAffordable = Player.reSearchPoint >= points;
    }

    public void Get1PerkAction()
    {
        if (Selected is { } perk)
            ShowResult(PerkUpgrade.Learn(perk), [perk]);
    }

    public void Get1PerkByVipTokenAction()
    {
        if (Selected is { } perk)
            ShowResult(PerkUpgrade.LearnWithVipTokens(perk), [perk]);
    }

    public void GetAllPerkAction()
    {
        var perks = UnlearnedPerks;
        ShowResult(PerkUpgrade.Learn(perks), perks);
    }

    void ShowResult(UpgradeRefusal refusal, IReadOnlyList<ReSearchSkillModel> learned)
    {
        if (refusal != UpgradeRefusal.None)
        {
            HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        MainController.ShowPopupClaimListPerk(learned);
    }

    /// <summary>
    /// Closes the popup. If the player has drawn perks but hasn't learned any, asks first, because the draw would be
    /// wasted.
    /// </summary>
    public void CloseAction()
    {
        if (listPerkReroll.Count == 0 || UnlearnedPerks.Count < listPerkReroll.Count)
            EndDraw();
        else
            LossConfirmation.Ask(
                "msg_perk",
                "yes",
                isRevealed
                    ? UnlearnedPerks.Select(static perk => new ItemCell(perk.Picture, LossConfirmation.CellSize)
                    {
                        Rarity = Rarity.Epic,
                        Caption = perk.name,
                    })
                    : [],
                [],
                EndDraw
            );
    }

    void EndDraw()
    {
        for (var i = 0; i < slotRollPerkUI.Length; i++)
            drawnPerkIds[i] = 0;
        Close();
    }
}
