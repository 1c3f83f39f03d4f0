namespace Tolvane.QV.Modes;

/// <summary>
/// The popup of the boss event, with its tiers, the ranking of the round and the prizes for boss points.
/// </summary>
public sealed class BossTabUI : BasePopup
{
    const float BossHeight = 280;
    const float ListHeight = 560;
    const float OwnRankHeight = 128;
    const float PictureWidth = 560;

    static readonly Icon damageIcon = "noto:collision";

    readonly SegmentedControl listTigerToggle = new([
        .. BossWaveManager.Tiers.Select(static tier => Texts.Localize("boss_siege_tier", tier.id)),
    ]);
    readonly SegmentedControl pages = new("boss_siege_ranking", "boss_siege_exchange");
    readonly Widget bossPicture = new();
    readonly Label description = new("boss_siege_tier_des", Style.Soft) { ShrinksToFit = true };
    readonly CountDown lblTimeCounter = new("", Style.Value);
    readonly Label lblBossPoint = new("boss_siege_have_points", Style.Value);
    readonly Label lblTicket = new("boss_siege_have_tickets", Style.Value);
    readonly CountDown lblTimeCounterTicket = new("boss_siege_next_ticket", Style.Body);
    readonly ScrollList<TopUserModel> topCell = new(
        static () => new TopCellUI(static () => damageIcon),
        new(0, OwnRankHeight)
    )
    {
        Gap = 12,
    };
    readonly Label emptyNote = new("rank_empty", Style.Large) { Anchor = new(0.5f, 0.5f) };
    readonly Widget lblMyRank = new() { Height = OwnRankHeight };
    readonly Column ranking;
    readonly ListBossExchangeItemUI listBossExchangeItemUI;
    readonly PriceButton btnGoObj = new("boss_fight", new Price(Icons.BossTicket, "1"))
    {
        Kind = ButtonKind.Primary,
        Height = 150,
        Width = 600,
        TextSize = 56,
    };

    public BossTabUI()
    {
        ranking = new()
        {
            Gap = 12,
            CrossAlign = null,
            Children = [new Widget { Height = ListHeight, Children = [topCell, emptyNote] }, lblMyRank],
        };
        listBossExchangeItemUI = new(ShowPoints) { Height = ListHeight + OwnRankHeight + 12 };
        listTigerToggle.Changed = _ => ShowSelectedTier();
        pages.Changed = _ => ShowPage();
        lblTimeCounter.Ended = RefreshRound;
        btnGoObj.Clicked = FightBossAction;
        listTigerToggle.SelectedIndex = Game.bossTier - 1;
    }

    static BossEventServerControl Round => BossEventServerControl.GetInstance();

    protected override Widget Build() =>
        new PopupFrame("boss_siege_title", Close)
        {
            Padding = new(56, 92, 56, 84),
            Body = new Column
            {
                Gap = 18,
                CrossAlign = null,
                Children =
                [
                    listTigerToggle,
                    CreateBossCard(),
                    description,
                    pages,
                    new Widget { Children = [ranking, listBossExchangeItemUI] },
                    new Column { Gap = 8, Children = [lblTimeCounterTicket, btnGoObj] },
                ],
            },
        };

    Platform.Frame CreateBossCard()
    {
        static Row CreateFact(Icon icon, Label label) =>
            new() { Gap = 12, Children = [new Image(icon, 56) { BlocksTouches = false }, label] };
        var facts = new Column
        {
            Gap = 10,
            CrossAlign = 1,
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, 28, 0),
            Children =
            [
                CreateFact(Icons.Time, lblTimeCounter),
                CreateFact(Icons.BossPoints, lblBossPoint),
                CreateFact(Icons.BossTicket, lblTicket),
            ],
        };
        return new("ui/cell-legendary")
        {
            Height = BossHeight,
            Children =
            [
                new Mask
                {
                    Margin = new(20, 20, 20, 26),
                    Children = [new SceneStrip("scene/field-boss", PictureWidth), bossPicture, facts],
                },
            ],
        };
    }

    protected override void OnStart()
    {
        Round.OnGetBossEventServerSuccess += LoadListTop;
        PlayerEvents.Instance.AccountChanged += HandleAccountChange;
        AddCleanup(() =>
        {
            Round.OnGetBossEventServerSuccess -= LoadListTop;
            PlayerEvents.Instance.AccountChanged -= HandleAccountChange;
        });
        ShowSelectedTier();
        ShowPage();
        RefreshRound();
        RunEverySecond(CounterTimeTicket);
    }

    /// <summary>Shows the description of the selected difficulty tier and a picture of one of its bosses.</summary>
    void ShowSelectedTier()
    {
        description.Values = BossWaveManager.Tiers[listTigerToggle.SelectedIndex].DescriptionValues;
        bossPicture.DestroyChildrenNow();
        bossPicture.Add(
            new FigureView(
                EnemyTemplates.FindFigureName(
                    EnemyTemplates.LeaderIds[(listTigerToggle.SelectedIndex + 1) % EnemyTemplates.LeaderIds.Length]
                )!,
                1
            )
            {
                FigureHeight = BossHeight + 60,
                Anchor = new(0, 0),
                Margin = new(60, 16, 0, 0),
            }
        );
    }

    void ShowPage()
    {
        ranking.Active = pages.SelectedIndex == 0;
        listBossExchangeItemUI.Active = pages.SelectedIndex == 1;
        ShowPoints();
    }

    void ShowPoints()
    {
        lblBossPoint.Values = [MPHelper.FormatGameMoney(BossPointDBAssetData.GetBossPoint())];
        pages[1].BadgeText = BossExchange.IsFirstExchange ? "−50%" : "";
    }

    /// <summary>
    /// Updates the page and requests the current round of the boss event from the server. Called when the page opens and
    /// when the countdown has ended.
    /// </summary>
    void RefreshRound()
    {
        LoadListTop();
        Round.ReloadDataFromServer();
    }

    void HandleAccountChange()
    {
        LoadListTop();
        Run(RequestRank());
    }

    /// <summary>Sends the player's damage to a new account, and requests the ranking that contains it.</summary>
    static IEnumerator<Wait> RequestRank()
    {
        yield return Wait.For(SaveGameTolvaneManager.WaitForFirstUpload());
        Round.ReloadDataFromServer();
    }

    /// <summary>Shows the phase of the event and the ranking.</summary>
    void LoadListTop()
    {
        var (phase, secondsLeft) = Round.CurrentPhase;
        var state = Round.IsRoundKnown ? Round.bossEventServerModel : null;
        btnGoObj.Active = phase == BossEventPhase.Running;
        lblTimeCounter.Text = phase switch
        {
            BossEventPhase.Running => "{0}",
            BossEventPhase.Coming => "start_on",
            _ => state is null ? "–" : "event_end",
        };
        if (secondsLeft > 0)
            lblTimeCounter.SecondsLeft = secondsLeft;
        topCell.Items =
        [
            .. (state?.topList ?? []).Select(static entry => new TopUserModel
            {
                rank = entry.rank,
                point = (long)entry.damage,
                fbToken = entry.fbToken ?? "",
                country = entry.locale ?? "",
                userName = entry.userName ?? "",
            }),
        ];
        emptyNote.Active = topCell.Items.Count == 0;
        emptyNote.Text =
            state is not null ? "rank_empty"
            : Http.IsServerReachable ? "rank_failed"
            : "no_internet";
        lblMyRank.DestroyChildrenNow();
        lblMyRank.Add(
            TopCellUI.CreateOwnRow(
                damageIcon,
                BossEventServerAssetData.GetBossEventTotalDMG(),
                Math.Max(0, state?.rank ?? 0),
                LoginAction
            )
        );
    }

    static void LoginAction() =>
        SignIn.RequestSignIn(
            "rank_alert",
            static isSignedIn =>
            {
                if (!isSignedIn)
                    MainController.GetInstance().ShowAlert("", "account_sign_in_failed");
            }
        );

    void CounterTimeTicket()
    {
        // Players can stay on this page past midnight. The new day gives them tickets.
        NewDay.TryStart();
        var refill = Refill.BossTickets;
        if (Http.IsServerReachable)
            refill.Update();
        lblTicket.Values = [refill.CountText];
        btnGoObj.IsAffordable = BossTicketDBAssetData.GetBossTicket() > 0;
        lblTimeCounterTicket.Active = !refill.IsFull && Http.IsServerReachable;
        if (lblTimeCounterTicket.Active)
            lblTimeCounterTicket.SecondsLeft = refill.SecondsLeft;
    }

    void FightBossAction()
    {
        if (Round.CurrentPhase.Phase != BossEventPhase.Running)
            LoadListTop();
        else if (BossTicketDBAssetData.GetBossTicket() > 0)
            PopupManager.Open<PopupSelectBossUI>().ShowPopupBoss(listTigerToggle.SelectedIndex + 1);
        else
            PopupManager.Open<PopupOutTicketUI>().ResourceReceived = FightBossAction;
    }
}
