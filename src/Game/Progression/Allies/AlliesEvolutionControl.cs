namespace Tolvane.QV.Progression;

/// <summary>
/// The panel on an ally's page for the next star. The player selects materials here, sees the chance of success and
/// starts the attempt.
/// </summary>
public sealed class AlliesEvolutionControl : Widget
{
    const float GoodChance = 80;
    const float FairChance = 40;

    readonly HeroUICell[] materials;
    readonly Label lblSuccessRate = new("", new(56, Color.White, true)) { IsLiteral = true };
    readonly Label lblAlert = new("", Style.Soft) { Align = 0, ShrinksToFit = true };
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
    readonly List<CharacterModel> selectedMaterials = [];
    CharacterModel? ally;

    public AlliesEvolutionControl()
    {
        materials =
        [
            .. Enumerable
                .Range(0, AllyEvolution.MaxMaterials)
                .Select(slot => new HeroUICell(150, showsStars: true, showsName: false)
                {
                    PlaceholderIcon = "game:character",
                    Clicked = () => ToggleMaterial(slot),
                }),
        ];
        btnAds.Watched = () =>
        {
            AllyEvolution.NextAttemptBonus.Value = AllyEvolution.VideoBonus;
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
            new GroupBox
            {
                Padding = new(24, 14),
                Children =
                [
                    new Column
                    {
                        Gap = 8,
                        CrossAlign = null,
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

    /// <summary>
    /// Called after the player has tried to evolve the ally. The argument is whether the ally got the new star.
    /// </summary>
    public Action<bool>? EvolutionAttempted { get; set; }

    public void SetAlly(CharacterModel newAlly)
    {
        ally = newAlly;
        selectedMaterials.Clear();
        Reload();
    }

    public void Reload()
    {
        if (ally is null)
            return;
        var available = AllyEvolution.GetMaterials(ally).ToList();
        // Never suggest giving away the stronger of two allies.
        var otherInCastle = AllyLineUp.AlliesBySlot.Values.FirstOrDefault(other =>
            other.charID == ally.charID
            && other.index != ally.index
            && other.level <= ally.level
            && other.evolutionLevel <= ally.evolutionLevel
        );
        selectedMaterials.RemoveAll(material => !available.Contains(material));
        for (var i = 0; i < materials.Length; i++)
            if (selectedMaterials.ElementAtOrDefault(i) is { } material)
                materials[i].SetHeroData(material);
            else
                materials[i].Clear();
        Active = HeroUpgrade.FindNextEvolution(ally) is not null;
        // If success is certain, there may be no confirmation that lists the allies to be lost, so name them here.
        if (selectedMaterials.Count > 0)
            lblAlert.SetText(
                "ally_evolve_goes",
                string.Join(Texts.Localize("item_and"), selectedMaterials.Select(GetNameWithLevel))
            );
        else if (available.Count > 0)
            lblAlert.SetText("allies_evo_notes");
        else if (otherInCastle is not null)
            lblAlert.SetText("ally_evolve_recall", GetNameWithLevel(otherInCastle));
        else
            lblAlert.SetText("ally_evolve_copies", 1);
        btnMore.Active = available.Count == 0 && otherInCastle is null && Features.IsUnlocked(Feature.Offers);
        UpgradeRateEvo();
    }

    static string GetNameWithLevel(CharacterModel ally) =>
        $"{Texts.Localize(ally.name)} {Texts.Localize("hero_level", ally.level)}";

    void UpgradeRateEvo()
    {
        if (ally is null || HeroUpgrade.FindNextEvolution(ally) is not { } next)
            return;
        var rate = AllyEvolution.GetSuccessChance(ally, selectedMaterials);
        lblSuccessRate.Text = MPHelper.FormatPercent(rate);
        lblSuccessRate.Color =
            rate > GoodChance ? "#7BE04E"
            : rate > FairChance ? "#FFA500"
            : "#F2554A";
        btnAds.IsInteractable = AllyEvolution.NextAttemptBonus.Value == 0 && rate < 100;
        btnEvolution.Prices = [.. PurchaseConfirmation.GetPrices(next.goldEvolution, next.gemEvolution)];
        btnEvolution.IsAffordable = AllyEvolution.GetEvolveRefusal(ally, selectedMaterials) == UpgradeRefusal.None;
    }

    /// <summary>
    /// Called when a slot for an ally to sacrifice is clicked. Removes the ally from the slot or, if the slot is empty,
    /// opens a list to select one.
    /// </summary>
    void ToggleMaterial(int slotIndex)
    {
        if (slotIndex < selectedMaterials.Count)
        {
            selectedMaterials.RemoveAt(slotIndex);
            Reload();
            return;
        }
        var candidates = AllyEvolution.GetMaterials(ally!).Except(selectedMaterials).ToList();
        PopupManager
            .Open<ChooseFighterUI>()
            .Show(
                "sellect_allies_material",
                candidates,
                null,
                material =>
                {
                    selectedMaterials.Add(material);
                    Reload();
                },
                "ally_evolve_hint"
            );
    }

    public void EvolutionHeroAction()
    {
        var refusal = AllyEvolution.GetEvolveRefusal(ally!, selectedMaterials);
        var main = MainController.GetInstance();
        if (refusal == UpgradeRefusal.Locked)
            main.ShowAlert("", "allies_select_alert");
        else if (refusal != UpgradeRefusal.None)
            HeroUpgrade.ShowRefusal(refusal);
        else if (AllyEvolution.GetSuccessChance(ally!, selectedMaterials) is < 100 and var rate)
            LossConfirmation.Ask(
                Texts.Localize("allies_evo_alert", MPHelper.FormatShort(rate))
                    + " "
                    + Texts.Localize("ally_evolve_hint"),
                "evolution",
                [
                    .. LossConfirmation.CreateMoneyCells(btnEvolution.Prices),
                    .. selectedMaterials.Select(HeroUICell.CreateForConfirmation),
                ],
                [],
                EvolitionHero
            );
        // The player may have mixed up the ally to evolve and the material.
        else if (selectedMaterials.Exists(material => material.level > ally!.level))
            LossConfirmation.Ask(
                Texts.Localize("ask_upgrade", Texts.Localize(ally!.name), Price.Format(btnEvolution.Prices)),
                "evolution",
                selectedMaterials.Select(HeroUICell.CreateForConfirmation),
                [HeroUICell.CreateForConfirmation(CreateEvolvedAlly(ally))],
                EvolitionHero
            );
        else
            PurchaseConfirmation.AskToUpgrade(
                ally!.name,
                HeroUpgrade.FindNextEvolution(ally)!.goldEvolution,
                HeroUpgrade.FindNextEvolution(ally)!.gemEvolution,
                EvolitionHero
            );
    }

    /// <summary>Returns a copy of the ally with one more star.</summary>
    static CharacterModel CreateEvolvedAlly(CharacterModel ally)
    {
        var evolved = ally.Copy();
        evolved.evolutionLevel++;
        return evolved;
    }

    void EvolitionHero()
    {
        if (AllyEvolution.GetEvolveRefusal(ally!, selectedMaterials) != UpgradeRefusal.None)
            return;
        var success = AllyEvolution.TryEvolve(ally!, selectedMaterials);
        SetAlly(ally!);
        EvolutionAttempted?.Invoke(success);
    }
}
