namespace Tolvane.QV.Progression;

/// <summary>Draws three perks that the player doesn't own. He learns one of them, or all; draws are few a day.</summary>
public sealed class PopupGetPerkUI : BasePopup
{
    const double Between = 0.5;
    const double RollSeconds = 3;
    const double Settles = 0.5;
    const float MainTall = 160;
    const float OtherTall = 128;
    const float PayTall = 108;
    const int ReRollPack = 701;
    const int PerkPack = 501;

    /// <summary>The day's draw for a video is used up.</summary>
    static readonly Stored<bool> watched = Stored.Daily("numbAdsReroll", false);

    readonly SlotRollPerkUI[] slotRollPerkUI =
    [
        .. Enumerable.Range(0, PerkUpgrade.Offered).Select(static _ => new SlotRollPerkUI()),
    ];
    readonly Label lblDes = new("research_draw_hint", Style.Soft) { Width = 792 };
    readonly Label lblNumbPerk = new("research_owned", Style.Small);
    readonly PriceButton btnReroll = new("ReRoll") { Grow = 1, Name = LessonMarks.ResearchDraw };
    readonly VideoButton btnAddRerollAds = new(AdsSource.ReRoll_Perk, "ReRoll") { Height = OtherTall, Grow = 1 };

    /// <summary>Ways to pay for the chosen one, and for all that lie there.</summary>
    readonly PriceButton btnGetOne = new("") { Height = PayTall, Grow = 1 },
        btnGetOneVipToken =
            new("", new Price(Signs.Ticket, Numbers.Of(GameConstant.vipTokenUnlockPerk)))
            {
                Height = PayTall,
                Grow = 1,
            },
        btnGetAll = new("research_list") { Height = OtherTall };
    readonly Button? btnAddRerollIAP = MainController.SellPack?.Invoke(ReRollPack, "research_buy_rolls");
    readonly Button? btnGetOneIAP;
    readonly Row slots;
    readonly Row payments;
    readonly Well learn;
    readonly Row[] ways;
    readonly Column page;
    readonly List<ReSearchSkillModel> listPerkReroll = [];
    int curPerkSelect;

    /// <summary>The drawn ones lie open.</summary>
    bool open;

    public PopupGetPerkUI()
    {
        btnGetOneIAP = MainController.SellPack?.Invoke(PerkPack, "{0}", () => Numbers.Of(Selected?.skillID ?? 0));
        for (var i = 0; i < slotRollPerkUI.Length; i++)
        {
            var index = i;
            slotRollPerkUI[i].Clicked = () => SelectPerk(index);
        }
        slots = new()
        {
            Gap = 24,
            IsEven = true,
            Children = Parts.Create<Node>([.. slotRollPerkUI]),
        };
        foreach (var pack in (Button?[])[btnAddRerollIAP, btnGetOneIAP])
            if (pack is not null)
            {
                pack.Height = pack == btnGetOneIAP ? PayTall : OtherTall;
                pack.Grow = 1;
            }
        payments = Line(btnGetOne, btnGetOneVipToken, btnGetOneIAP);
        learn = new()
        {
            Padding = new(20, 12, 20, 18),
            Children =
            [
                new Column
                {
                    Gap = 12,
                    Across = null,
                    Children = [new Label("research_get", Style.Large), payments, btnGetAll],
                },
            ],
        };
        ways = [Line(btnReroll), Line(btnAddRerollAds, btnAddRerollIAP)];
        page = new()
        {
            Gap = 24,
            Across = null,
            Children = [slots, lblDes, learn, .. ways, lblNumbPerk],
        };
        btnReroll.Clicked = ReRollAction;
        btnAddRerollAds.Watched = ReRollADSAction;
        btnGetOne.Clicked = Get1PerkAction;
        btnGetOneVipToken.Clicked = Get1PerkByVipTokenAction;
        btnGetAll.Clicked = GetAllPerkAction;
    }

    ReSearchSkillModel? Selected => slotRollPerkUI[curPerkSelect].Perk;
    List<ReSearchSkillModel> Left => listPerkReroll.FindAll(static perk => !PerkUpgrade.IsLearned(perk));

    public override void OnBack() => CloseAction();

    protected override Widget Build() => new PopupFrame("research_title", CloseAction) { Body = page };

    static Row Line(params ReadOnlySpan<Button?> buttons) =>
        new() { Gap = 24, Children = Parts.Create<Node>([.. buttons]) };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadUI;
        Until(() => PlayerEvents.Instance.MoneyChanged -= ReloadUI);
    }

    protected override void OnEnable() => ReloadUI();

    public void ReRollAction()
    {
        if (ReRollPerkDBAssetData.GetNumbRerollPerk() is not (> 0 and var left))
            return;
        ReRollPerkDBAssetData.SetReRollPerk(left - 1);
        GetListPerk();
    }

    public void ReRollADSAction()
    {
        watched.Value = true;
        GetListPerk();
    }

    void GetListPerk()
    {
        listPerkReroll.Clear();
        GameAssetDataManager.GetInstance().GetListRollResearchSkill(listPerkReroll, PerkUpgrade.Offered);
        open = false;
        curPerkSelect = 0;
        slots.Name = LessonMarks.ResearchDraw;
        for (var i = 0; i < slotRollPerkUI.Length; i++)
            if (i < listPerkReroll.Count)
                Run(slotRollPerkUI[i].RollNerPerk(listPerkReroll[i], i * Between, RollSeconds));
            else
                slotRollPerkUI[i].LockPerk();
        Run(ShowChoices());
        ReloadUI();
    }

    IEnumerator<Wait> ShowChoices()
    {
        yield return Wait.Real(listPerkReroll.Count * Between + RollSeconds + Settles);
        open = true;
        slots.Name = "";
        SelectPerk(0);
    }

    public void SelectPerk(int index)
    {
        curPerkSelect = index;
        ReloadUI();
    }

    void ReloadUI()
    {
        var left = Left;
        var rolls = ReRollPerkDBAssetData.GetNumbRerollPerk();
        var rolling = listPerkReroll.Count > 0 && !open;
        for (var i = 0; i < slotRollPerkUI.Length; i++)
        {
            slotRollPerkUI[i].Chosen = open && i == curPerkSelect;
            slotRollPerkUI[i].ClaimPerk(slotRollPerkUI[i].Perk is { } perk && PerkUpgrade.IsLearned(perk));
        }
        btnReroll.Active = rolls > 0;
        btnAddRerollAds.Active = rolls <= 0 && !watched.Value;
        btnAddRerollIAP?.Active = rolls <= 0;
        btnReroll.Interactable = btnAddRerollAds.Interactable = !rolling && !PerkUpgrade.HasAll;
        btnReroll.Prices = [new(Signs.Draws, Texts.Of("remain", rolls))];
        var choosing = open && Selected is { } chosen && !PerkUpgrade.IsLearned(chosen);
        // A lesson lets the player choose among all cards.
        page.Name = choosing ? LessonMarks.ResearchGet : "";
        btnReroll.Text = open ? "ReRoll" : "research_draw";
        (btnReroll.Kind, btnReroll.Height) = choosing
            ? (ButtonKind.Secondary, OtherTall)
            : (ButtonKind.Primary, MainTall);
        payments.Active = choosing;
        btnGetAll.Active = open && left.Count > 1;
        btnGetAll.Word.Values = [left.Count];
        learn.Active = payments.Active || btnGetAll.Active;
        foreach (var line in ways)
            line.Active = line.All.Any(static button => button.Active);
        Price(btnGetOne, PerkUpgrade.Price());
        Price(btnGetAll, PerkUpgrade.Price(Math.Max(1, left.Count)));
        btnGetOneVipToken.Affordable = Player.goldenStar >= GameConstant.vipTokenUnlockPerk;
        lblDes.Text =
            PerkUpgrade.HasAll ? "alert_max_stats"
            : rolling ? "research_rolling"
            : choosing ? "research_choose"
            : rolls > 0 ? "research_draw_hint"
            : "research_no_rolls";
        lblNumbPerk.Values = [PerkUpgrade.Learned.Count, PerkUpgrade.All];
    }

    static void Price(PriceButton button, double points)
    {
        button.Prices = [new(Signs.Research, MPHelper.FormatGameMoney(points))];
        button.Affordable = Player.reSearchPoint >= points;
    }

    public void Get1PerkAction()
    {
        if (Selected is { } perk)
            Answer(PerkUpgrade.Learn(perk), [perk]);
    }

    public void Get1PerkByVipTokenAction()
    {
        if (Selected is { } perk)
            Answer(PerkUpgrade.LearnForVipTokens(perk), [perk]);
    }

    public void GetAllPerkAction()
    {
        var left = Left;
        Answer(PerkUpgrade.Learn(left), left);
    }

    void Answer(Refusal refusal, IReadOnlyList<ReSearchSkillModel> learned)
    {
        if (refusal != Refusal.None)
        {
            HeroUpgrade.Explain(refusal);
            return;
        }
        MainController.ShowPopupClaimListPerk(learned);
    }

    /// <summary>Whether the draw was spent or watched for: who takes nothing of it is asked first.</summary>
    public void CloseAction()
    {
        if (listPerkReroll.Count == 0 || Left.Count < listPerkReroll.Count)
            Close();
        else
            LossQuestion.Ask(
                "msg_perk",
                "yes",
                open
                    ? Left.Select(static perk => new ItemCell(perk.Picture, LossQuestion.Side)
                    {
                        Rarity = Rarity.Epic,
                        Caption = perk.name,
                    })
                    : [],
                [],
                Close
            );
    }
}
