namespace Tolvane.QV.Modes;

/// <summary>
/// The endless tab of the home screen. It shows the progress of the run and the prizes of the round, and starts the
/// next battle.
/// </summary>
public sealed class EndlessHomeControl : Component
{
    /// <summary>The heights of the home screen's upper and lower bars. The background extends behind them.</summary>
    const float TopBarHeight = 170,
        BottomBarHeight = 182;
    const float PanelHeight = 650;
    const float PanelBottomMargin = BottomBarHeight + 40;
    const float CountSeconds = 1;

    readonly EndlessSquadPicture squadPicture = new()
    {
        Anchor = new(0.5f, 1),
        Margin = new(0, 0, 0, PanelBottomMargin + PanelHeight + 20),
    };
    readonly Label lblKM = new("endless_km", Style.Number with { Size = 96 })
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 306, 0, 0),
    };
    readonly Label lblHighestDistance = new("endless_best", Style.Body with { Size = 34 }) { Align = 0 };
    readonly Label lblTimePlay = new("endless_time", Style.Soft with { Size = 34 })
    {
        ShrinksToFit = true,
        PrefersTwoLines = true,
    };
    readonly CountDown timeCounter = new("endless_round", Style.Body with { Size = 34 });
    readonly Row countdownRow;
    readonly Label roundEndedLabel = new("endless_end", Style.Body);
    readonly Label hint = new("", Style.Soft with { Size = 34 }) { ShrinksToFit = true };
    readonly EndlessMilestones milestones = new();
    readonly PriceButton btnPrestige = new("prestige") { Width = 300, Height = 164 };
    readonly PrimaryButton btnGo = new("endless_go")
    {
        Height = 164,
        Grow = 1,
        TextSize = 72,
    };
    readonly PrimaryButton btnClaim = new("claim")
    {
        Height = 164,
        Grow = 1,
        TextSize = 72,
    };

    /// <summary>The frame in which the page was last hidden, or -1.</summary>
    int hiddenFrame = -1;

    EndlessHomeControl()
    {
        btnGo.Clicked = GoAction;
        btnClaim.Clicked = Claim;
        timeCounter.Ended = ReloadData;
        countdownRow = new() { Gap = 6, Children = [new Image(Icons.Time, 44), timeCounter] };
        btnPrestige.Clicked = PrestigeAction;
    }

    /// <summary>Registers the endless mode on the home screen, with its tab and its badge for prizes.</summary>
    public static void Register()
    {
        HomeEntries.Register(
            new(HomeSection.Endless, Feature.Endless)
            {
                GetClaimableCount = static () => EndlessRound.HasPrizes ? 1 : 0,
            }
        );
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene && Features.IsUnlocked(Feature.Endless))
                EndlessRound.StartNextRoundIfDue();
        };
        // Automatic changes at the start of a day don't count as the player's progress. Later ones do, and could
        // conflict with a newer save from another computer.
        NewDay.AddStartAction("endless", EndlessRound.StartNextRoundIfDue);
        CurrencyValue.ExpiryChecks[BonusItems.BonusItemType.EndlessToken] = static () => EndlessRound.HasPrizes;
        CurrencyValue.ExpiryTimes[BonusItems.BonusItemType.EndlessToken] = static () => EndlessRound.SecondsLeft;
        HomePrompts.RegisterAfterBattle<EndlessMode>(static () =>
        {
            // Opening the tab closes all popups. If it is already open, it may be showing the progress of the squad.
            if (Engine.Find<EndlessHomeControl>() is null)
                MainController.OpenFeature(Feature.Endless);
        });
    }

    /// <summary>Creates the page that the home screen shows in the tab for the endless mode.</summary>
    public static Widget Create()
    {
        var control = new EndlessHomeControl();
        return new()
        {
            Margin = new(0, -TopBarHeight, 0, -BottomBarHeight),
            Components = [control],
            Children =
            [
                new Scenery("scene/field-endless"),
                control.squadPicture,
                control.lblKM,
                new Ribbon("endless_title") { Anchor = new(0.5f, 0), Margin = new(0, 172, 0, 0) },
                new Button("?")
                {
                    Width = 116,
                    Height = 112,
                    TextSize = 72,
                    Anchor = new(1, 0),
                    Margin = new(0, 176, 40, 0),
                    Clicked = InfoAction,
                },
                control.CreatePanel(),
            ],
        };
    }

    Panel CreatePanel() =>
        new()
        {
            Width = 1000,
            Height = PanelHeight,
            Padding = new(44, 36, 44, 48),
            Anchor = new(0.5f, 1),
            Margin = new(0, 0, 0, PanelBottomMargin),
            Children =
            [
                new Column
                {
                    Gap = 24,
                    CrossAlign = null,
                    Children =
                    [
                        new Row
                        {
                            Gap = 16,
                            Children =
                            [
                                lblHighestDistance,
                                new Widget { Grow = 1, Children = [lblTimePlay] },
                                countdownRow,
                                roundEndedLabel,
                            ],
                        },
                        milestones,
                        hint,
                        new Row { Gap = 24, Children = [btnPrestige, btnGo, btnClaim] },
                    ],
                },
            ],
        };

    protected override void OnEnable()
    {
        ReloadData();
        if (!EndlessPrizes.Instance.AreFromServer)
            EndlessPrizes.Instance.Fetch(ReloadData);
        // A new day hides the page and shows it again in the same frame. Claiming the tokens would count as progress
        // before the game has looked for a newer save from another computer, or has loaded it.
        if (Time.FrameCount != hiddenFrame && !SaveChoice.IsDue)
            TryShowOfflineTokens();
    }

    protected override void OnDisable() => hiddenFrame = Time.FrameCount;

    /// <summary>
    /// Shows the progress that the squad has made while the player was away. Returns false if there is none.
    /// </summary>
    bool TryShowOfflineTokens()
    {
        if (EndlessOfflineProgress.FindPending() is not { } progress)
            return false;
        var startKm = EndlessRun.SavedRun.numbKm;
        var popup = PopupManager.Open<OfflineTokenPopup>();
        popup.Show(progress);
        popup.Closed += () =>
        {
            ReloadData();
            if (progress.CompletedKilometres > 0)
                Tween
                    .Custom(
                        lblKM,
                        CountSeconds,
                        u => lblKM.Values = [startKm + (int)(progress.CompletedKilometres * u)]
                    )
                    .InRealTime();
        };
        return true;
    }

    /// <summary>Updates all values on the page.</summary>
    public void ReloadData()
    {
        if (!Node.ActiveInHierarchy)
            return;
        EndlessRound.StartNextRoundIfDue();
        var run = EndlessRun.SavedRun;
        var isOver = EndlessRound.IsOver;
        lblKM.Values = [run.numbKm];
        lblHighestDistance.Values = [run.lastKmGo];
        lblTimePlay.Values = [MPHelper.FormatDuration(run.timePlay)];
        lblTimePlay.Active = run.timePlay > 0;
        squadPicture.Show();
        milestones.Show(EndlessPrizes.Instance.Tiers, run.lastKmGo);
        btnGo.Active = !isOver;
        btnClaim.Active = isOver;
        countdownRow.Active = !isOver;
        roundEndedLabel.Active = isOver;
        if (!isOver)
            timeCounter.SecondsLeft = EndlessRound.SecondsLeft;
        btnPrestige.IsInteractable = EndlessRun.CanPrestige && !isOver;
        btnPrestige.Prices = [new(Icons.Research, MPHelper.FormatGameMoney(EndlessRun.PrestigePoints))];
        if (isOver)
            hint.SetText("endless_round_claim");
        else if (EndlessRun.CanPrestige)
            hint.SetText("");
        else
            hint.SetText("prestige_from", EndlessRun.MinPrestigeKilometre);
    }

    // The player can use the tokens in the battle.
    void GoAction() =>
        RunAfterOfflineTokens(() =>
        {
            MainController.ShowPopupRaidLevel(new EndlessMode());
            // The player may change the squad in the popup.
            PopupManager.Top?.Closed += ReloadData;
        });

    // The kilometres that the squad has completed increase the research points.
    void PrestigeAction() => RunAfterOfflineTokens(() => NewRunConfirmation.AskPrestige(ReloadData));

    /// <summary>
    /// Runs <paramref name="action"/>. If the squad has made progress since the page was opened, for example while the
    /// computer was in sleep mode, the player claims it first.
    /// </summary>
    void RunAfterOfflineTokens(Action action)
    {
        if (!TryShowOfflineTokens())
            action();
        else
            PopupManager.Top!.Closed += () =>
            {
                // The round may have ended while the popup was open.
                if (!EndlessRound.IsOver)
                    action();
            };
    }

    void Claim()
    {
        var rewards = EndlessRound.Claim();
        ReloadData();
        EndlessPrizes.Instance.Fetch(ReloadData);
        MainController.GetInstance().ShowPopupRewards(rewards, "endless_anew");
    }

    static void InfoAction() =>
        MainController
            .GetInstance()
            .ShowAlert(
                "endless_title",
                $"{Texts.Localize("endless_help")}\n{Texts.Localize("endless_round_des")}\n{Texts.Localize("endless_points_des")}",
                Icons.EndlessToken
            );
}
