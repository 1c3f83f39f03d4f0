namespace Tolvane.QV.Progression;

/// <summary>What an ally's next star takes, how likely it is to succeed, and the attempt.</summary>
public sealed class AlliesEvolutionControl : Widget
{
    const float Good = 80;
    const float Fair = 40;

    readonly HeroUICell[] materials;
    readonly Label lblSuccessRate = new("", new(56, Color.White, true)) { Literal = true };
    readonly Label lblAlert = new("", Style.Soft) { Align = 0, Fits = true };
    readonly VideoButton btnAds = new(
        AdsSource.Ally_Evolution,
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"+{AllyEvolution.VideoBonus}%")
    )
    {
        Width = 172,
        Height = 88,
    };
    readonly PriceButton btnEvolution = new("evolution") { Width = 300, Height = 150 };
    readonly Button btnMore = new("buy_more_allies") { Height = 64 };
    readonly List<CharacterModel> chosen = [];
    CharacterModel? ally;

    public AlliesEvolutionControl()
    {
        materials =
        [
            .. Enumerable
                .Range(0, AllyEvolution.MostMaterials)
                .Select(slot => new HeroUICell(150, showsStars: true, named: false)
                {
                    Missing = "game:character",
                    Clicked = () => ChooseMaterial(slot),
                }),
        ];
        btnAds.Watched = () =>
        {
            AllyEvolution.Bonus.Value = AllyEvolution.VideoBonus;
            UpgradeRateEvo();
        };
        btnEvolution.Clicked = EvolutionHeroAction;
        btnMore.Clicked = MainController.ShowPopupAlliesPack;
        var rate = new Column
        {
            Grow = 1,
            Gap = 2,
            Children = [new Label("success_rate", Style.Small), lblSuccessRate, btnAds],
        };
        Add(
            new Well
            {
                Padding = new(24, 14),
                Children =
                [
                    new Column
                    {
                        Gap = 8,
                        Across = null,
                        Children =
                        [
                            new Row
                            {
                                Height = 64,
                                Children = [new Widget { Grow = 1, Children = [lblAlert] }, btnMore],
                            },
                            new Row { Gap = 18, Children = [.. materials, rate, btnEvolution] },
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>After an attempt: whether it succeeded.</summary>
    public Action<bool>? Attempted { get; set; }

    public void SetAlly(CharacterModel evolving)
    {
        ally = evolving;
        chosen.Clear();
        Reload();
    }

    public void Reload()
    {
        if (ally is null)
            return;
        var free = AllyEvolution.Materials(ally).ToList();
        chosen.RemoveAll(material => !free.Contains(material));
        for (var i = 0; i < materials.Length; i++)
            if (chosen.ElementAtOrDefault(i) is { } material)
                materials[i].SetHeroData(material);
            else
                materials[i].Clear();
        Active = HeroUpgrade.Next(ally) is not null;
        // Who is sure of success isn't asked any more.
        (lblAlert.Text, lblAlert.Values) =
            chosen.Count > 0
                ? (
                    "ally_evolve_goes",
                    [
                        string.Join(
                            Texts.Of("item_and"),
                            chosen.Select(static one => $"{Texts.Of(one.name)} {Texts.Of("hero_level", one.level)}")
                        ),
                    ]
                )
            : free.Count > 0 ? ("allies_evo_notes", [])
            : ("ally_evolve_copies", (object[])[1]);
        btnMore.Active = free.Count == 0 && Opens.IsOpen(Feature.Offers);
        UpgradeRateEvo();
    }

    void UpgradeRateEvo()
    {
        if (ally is null || HeroUpgrade.Next(ally) is not { } next)
            return;
        var rate = AllyEvolution.Odds(ally, chosen);
        lblSuccessRate.Text = MPHelper.Percent(rate);
        lblSuccessRate.Color =
            rate > Good ? "#7BE04E"
            : rate > Fair ? "#FFA500"
            : "#F2554A";
        btnAds.Interactable = AllyEvolution.Bonus.Value == 0 && rate < 100;
        btnEvolution.Prices = [.. GemQuestion.Prices(next.goldEvolution, next.gemEvolution)];
        btnEvolution.Affordable = AllyEvolution.Missing(ally, chosen) == Refusal.None;
    }

    /// <summary>A tap on a chosen one lets him go again.</summary>
    void ChooseMaterial(int slot)
    {
        if (slot < chosen.Count)
        {
            chosen.RemoveAt(slot);
            Reload();
            return;
        }
        var others = AllyEvolution.Materials(ally!).Except(chosen).ToList();
        PopupManager
            .Open<ChooseFighterUI>()
            .Show(
                "sellect_allies_material",
                others,
                null,
                material =>
                {
                    chosen.Add(material);
                    Reload();
                },
                "ally_evolve_hint"
            );
    }

    public void EvolutionHeroAction()
    {
        var missing = AllyEvolution.Missing(ally!, chosen);
        var main = MainController.GetInstance();
        if (missing == Refusal.Locked)
            main.ShowAlert("", "allies_select_alert");
        else if (missing != Refusal.None)
            HeroUpgrade.Explain(missing);
        else if (AllyEvolution.Odds(ally!, chosen) is < 100 and var rate)
            LossQuestion.Ask(
                Texts.Of("allies_evo_alert", MPHelper.Short(rate)) + " " + Texts.Of("ally_evolve_hint"),
                "evolution",
                [.. LossQuestion.Money(btnEvolution.Prices), .. chosen.Select(HeroUICell.Asked)],
                [],
                EvolitionHero
            );
        else
            GemQuestion.AskUpgrade(
                ally!.name,
                HeroUpgrade.Next(ally)!.gemEvolution,
                HeroUpgrade.Next(ally)!.goldEvolution,
                EvolitionHero
            );
    }

    void EvolitionHero()
    {
        if (AllyEvolution.Missing(ally!, chosen) != Refusal.None)
            return;
        var success = AllyEvolution.Evolve(ally!, chosen);
        SetAlly(ally!);
        Attempted?.Invoke(success);
    }
}
