namespace Tolvane.QV.Pvp;

/// <summary>
/// The screen before a match. It shows the team, the heroes on the bench, the season and the button that starts a
/// fight.
/// </summary>
sealed class PvpTeamUI : Widget
{
    const float BenchSide = 142;
    const float CrowdedSide = 116;
    const int DefaultColumns = 6;
    const int CrowdedColumns = 7;

    readonly PvpTeamBoard board;
    readonly CurrencyChip energy;
    readonly CountDown nextEnergy = new("{0}", Style.Tiny);
    readonly Row refills;
    readonly Label lblNumbHero = new("pvp_team", Style.Large);
    readonly Label lblPower = new("item_power", Style.Soft);
    readonly Label lblHint = new("", Style.Soft)
    {
        Grow = 1,
        Align = 1,
        ShrinksToFit = true,
    };
    readonly Label lblSeasonName = new("pvp_season", Style.Body) { ShrinksToFit = true };
    readonly CountDown lblSeasonTime = new("{0}", Style.Body) { ShrinksToFit = true };
    readonly Label lblSeasonEnd = new("", Style.Small);
    readonly Widget bench = new();
    readonly Widget season;
    readonly Widget waiting = new LoadingDots();
    readonly PriceButton fight = new("pvp_fight")
    {
        Kind = ButtonKind.Primary,
        Height = 170,
        Grow = 1,
    };
    int shownHeroCount;

    public PvpTeamUI(PvpTeamBoard board, PvpPlayerUI player, Action back, Action start)
    {
        this.board = board;
        fight.Clicked = start;
        energy = new(Icons.Energy, onPlusClick: static () => PopupManager.Open<PvpPopupEnergyUI>())
        {
            Anchor = new(1, 0),
            Margin = new(0, 32, 40, 0),
            Width = 250,
        };
        player.Grow = 1;
        season = new Column
        {
            Gap = 4,
            CrossAlign = null,
            Active = false,
            Children =
            [
                new Row
                {
                    Gap = 10,
                    HasEqualTextSizes = true,
                    Children = [lblSeasonName, new Image(Icons.Time, 40) { BlocksTouches = false }, lblSeasonTime],
                },
                lblSeasonEnd,
            ],
        };
        Add(
            new ArrowButton(right: false, 116)
            {
                Clicked = back,
                Anchor = Vector2.Zero,
                Margin = new(28, 28, 0, 0),
            }
        );
        Add(new Ribbon("pvp_title", 470) { Anchor = new(0.5f, 0), Margin = new(0, 22, 0, 0) });
        Add(energy);
        Add(
            refills = new()
            {
                Gap = 8,
                Anchor = new(1, 0),
                Margin = new(0, 104, 60, 0),
                Children = [new Image(Icons.Time, 36) { BlocksTouches = false }, nextEnergy],
            }
        );
        Add(
            new Row
            {
                Gap = 16,
                Anchor = new(0.5f, 0),
                Width = 1000,
                Margin = new(0, 176, 0, 0),
                Children = [player, CreateSeasonPanel()],
            }
        );
        Add(
            new Panel
            {
                Anchor = new(0.5f, 1),
                Width = 1000,
                Margin = new(0, 0, 0, 30),
                Padding = new(44, 32, 44, 48),
                Children =
                [
                    new Column
                    {
                        Gap = 22,
                        CrossAlign = null,
                        Children =
                        [
                            new Row { Gap = 20, Children = [lblNumbHero, lblPower, lblHint] },
                            bench,
                            new Row { Gap = 18, Children = [.. CreateLinkButtons(), fight] },
                        ],
                    },
                ],
            }
        );
        board.Changed += Reload;
        lblSeasonTime.Ended = LoadNextSeason;
        Components = [new Clock(this)];
        Reload();
    }

    Panel CreateSeasonPanel() =>
        new()
        {
            Height = 188,
            Width = 464,
            Padding = new(24, 10, 24, 24),
            Children = [waiting, season],
        };

    static IEnumerable<Button> CreateLinkButtons()
    {
        yield return new IconButton("pets/05-golden-dragonet", "pet_title")
        {
            Width = 184,
            Height = 170,
            Clicked = static () => PopupManager.Open<PopupvpPetUI>(),
        };
        if (Features.IsUnlocked(Feature.SecretBoard))
            yield return new IconButton("noto:magnifying-glass-tilted-left", "secret_event_name")
            {
                Width = 184,
                Height = 170,
                Clicked = static () => PopupManager.Open<PopupSecretEventUI>(),
            };
    }

    /// <summary>
    /// Updates the team screen: the number of heroes in the team, the list of the others, the season and the player's
    /// energy.
    /// </summary>
    public void Reload()
    {
        lblNumbHero.Values = [board.Team.Team.Count, PvpTeamManager.MaxHeroes];
        ShowBench();
        ShowSeason();
        ShowEnergy();
    }

    void ShowBench()
    {
        bench.DestroyChildrenNow();
        shownHeroCount = Squad.OwnedHeroes.Count();
        CharacterModel[] benchHeroes = [.. Squad.OwnedHeroes.Where(hero => board.Team.FindCell(hero) is null)];
        lblHint.Text = benchHeroes.Length > 0 ? "pvp_drag" : "";
        lblPower.Values = [MPHelper.FormatGameMoney(board.Team.Team.Values.Sum(CombatPower.Calculate))];
        if (benchHeroes.Length == 0 && PvpManager.GetInstance().pvpUserModel is { } user)
        {
            bench.Add(new PvpStandingUI(user) { Height = BenchSide });
            return;
        }
        var isCrowded = benchHeroes.Length > DefaultColumns;
        bench.Add(
            new Grid
            {
                Columns = isCrowded ? CrowdedColumns : DefaultColumns,
                Gap = 12,
                HorizontalAlign = 0,
                Children = [.. benchHeroes.Select(hero => board.CreateTile(hero, isCrowded ? CrowdedSide : BenchSide))],
                Height = benchHeroes.Length > 0 ? null : BenchSide,
            }
        );
    }

    void LoadNextSeason() =>
        PvpManager
            .GetInstance()
            .GetSessionData(hasSeason =>
            {
                if (hasSeason && !IsDestroyed)
                    Reload();
            });

    void ShowSeason()
    {
        if (PvpManager.GetInstance().seasonInfoModel is not { } season)
            return;
        lblSeasonName.Values = [season.id];
        this.season.Active = true;
        waiting.Active = false;
        if (season.End is { } end)
            lblSeasonTime.SecondsLeft = (end - Now).TotalSeconds;
        ShowSeasonPrize();
    }

    /// <summary>Shows what happens when the season ends. Only players with a match in it get a prize.</summary>
    void ShowSeasonPrize()
    {
        var hasPlayed = PvpManager.GetInstance().pvpUserModel is { } user && user.win + user.lose > 0;
        lblSeasonEnd.Text = hasPlayed ? "pvp_season_end" : "pvp_season_join";
    }

    void ShowEnergy()
    {
        var refill = Refill.PvpEnergy;
        refill.Update();
        energy.AmountLabel.Text = refill.CountText;
        refills.Active = !refill.IsFull;
        if (!refill.IsFull)
            nextEnergy.SecondsLeft = refill.SecondsLeft;
        fight.Prices = [PvpMatchPrice.Price];
        fight.IsAffordable = PvpMatchPrice.CanPay && board.Team.Team.Count > 0;
    }

    /// <summary>Called when the player has paid something or received rewards.</summary>
    void HandleMoneyChange()
    {
        // The secret board opens above this screen, and its prizes include heroes.
        if (Squad.OwnedHeroes.Count() != shownHeroCount)
            ShowBench();
        ShowEnergy();
    }

    /// <summary>Called when the server has evaluated an earlier match.</summary>
    void HandleStandingChange()
    {
        ShowSeasonPrize();
        // The bench shows the standing only if there are no heroes in it. Keep the heroes, because the player may be
        // dragging one.
        if (bench.Find<PvpStandingUI>() is not null)
            ShowBench();
    }

    sealed class Clock(PvpTeamUI screen) : Component
    {
        protected override void OnCreate()
        {
            var arena = PvpManager.GetInstance();
            PlayerEvents.Instance.MoneyChanged += screen.HandleMoneyChange;
            arena.StandingChanged += screen.HandleStandingChange;
            AddCleanup(() =>
            {
                PlayerEvents.Instance.MoneyChanged -= screen.HandleMoneyChange;
                arena.StandingChanged -= screen.HandleStandingChange;
            });
        }

        protected override void OnEnable() => RunEverySecond(Update);

        void Update()
        {
            // Players can stay in the arena past midnight. The new day gives them energy.
            NewDay.TryStart();
            screen.ShowEnergy();
        }
    }
}
