namespace Tolvane.QV.Progression;

/// <summary>
/// The page of an ally, with its stats, its skill, and the prices of its next level and star. If the player doesn't
/// have the ally, the page previews it with any number of stars.
/// </summary>
public sealed class HeroSupportDetailUI : FighterDetailUI
{
    const float PanelHeight = 1008;

    readonly ProgressBar level = new() { Label = { Text = "hero_level_of" } };
    readonly AllySkillRow allieSkillUI;
    readonly AlliesEvolutionControl evolution;
    readonly SegmentedControl _twAlliesEvolution = new([
        .. Enumerable.Range(1, 4).Select(static stars => string.Concat(Enumerable.Repeat("<sprite=9>", stars))),
    ]);
    readonly Button btnEquip = new("ally_send") { Width = 332, Height = 168 };
    readonly MoneyButton btnUpgrade = new(textKey: "level_up") { Height = 168, Grow = 1 };
    readonly Button btnMaxUpgrade = new("max_level")
    {
        Height = 168,
        Grow = 1,
        ReplacesOtherButton = true,
    };
    readonly Label hint = new("hero_hold", Style.Small);
    readonly Column upgradeArea;

    /// <summary>The button that offers a pack with this ally, if the player doesn't have it.</summary>
    readonly Button btnPacks = new("allies_pack") { Height = 128 };

    /// <summary>The ways to get this ally. Shown if the player doesn't have it.</summary>
    readonly Column sources;
    readonly Label lblDes = new("", Style.Body) { Align = 0 };
    readonly Panel panel;
    readonly HeroData _heroData = new();

    public HeroSupportDetailUI()
    {
        allieSkillUI = new() { Clicked = ShowSkill };
        evolution = new() { EvolutionAttempted = ShowAttempt };
        btnEquip.Clicked = EquipAction;
        btnUpgrade.Clicked = UpgradeHero;
        btnUpgrade.HoldAction = AutoUpgradeHero;
        btnMaxUpgrade.Clicked = evolution.EvolutionHeroAction;
        btnUpgrade.GetPriceAndBalance = () => (AllyUpgrade.GetLevelPrice(curHero!).Coins, Player.money);
        _twAlliesEvolution.Changed = star => OnSelectAlliesStar(star + 1);
        sources = new()
        {
            Gap = 22,
            CrossAlign = null,
            Children = [new Label("allies_free_way", Style.Soft), btnPacks],
        };
        upgradeArea = new()
        {
            Gap = 22,
            CrossAlign = null,
            Children =
            [
                evolution,
                new Column
                {
                    Gap = 14,
                    CrossAlign = null,
                    Children = [new Row { Gap = 24, Children = [btnEquip, btnUpgrade, btnMaxUpgrade] }, hint],
                },
            ],
        };
        panel = new()
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Margin = new(0, HeroShowcase.PanelTop, 0, 0),
            Padding = new(32, 40, 32, 40),
            Children =
            [
                new Column
                {
                    Gap = 22,
                    CrossAlign = null,
                    MainAlign = 0,
                    Children = [lblDes, level, stats, allieSkillUI, _twAlliesEvolution, sources, upgradeArea],
                },
            ],
        };
    }

    protected override Widget Build() =>
        new() { Children = [showcase, .. DetailScreen.CreateHeader(HomeTab.Shop, Close), panel] };

    bool IsOwned => Squad.IsOwned(curHero!);

    protected override void OnCreate()
    {
        var events = PlayerEvents.Instance;
        events.ItemsChanged += ReloadData;
        events.MoneyChanged += ReloadData;
        events.AlliesChanged += ReloadAlly;
        AddCleanup(() =>
        {
            events.ItemsChanged -= ReloadData;
            events.MoneyChanged -= ReloadData;
            events.AlliesChanged -= ReloadAlly;
        });
    }

    /// <summary>Updates the page. If the player has just recruited the previewed ally, shows the new ally.</summary>
    void ReloadAlly()
    {
        if (
            curHero is not null
            && !IsOwned
            && Owned.listSupportCharacter.listCharacters.Find(ally => ally.charID == curHero.charID) is { } recruit
        )
            SetHeroData(recruit);
        else
            ReloadData();
    }

    public void SetHeroData(CharacterModel ally)
    {
        curHero = ally;
        Game.listNewAlliesID.Remove(ally.index);
        if (!IsOwned)
            OnSelectAlliesStar(1);
        showcase.Show(curHero);
        evolution.SetAlly(curHero);
        ReloadData();
    }

    /// <summary>Previews an ally that the player doesn't have with the given number of stars.</summary>
    public void OnSelectAlliesStar(int starCount)
    {
        if (curHero is not { } ally || IsOwned)
            return;
        curHero = ally.Copy();
        curHero.isSupport = true;
        curHero.evolutionLevel = Math.Min(starCount, ally.evolutionList.Count);
        showcase.Show(curHero);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (curHero is not { } ally)
            return;
        var row = HeroUpgrade.GetEvolution(ally);
        var isOwned = IsOwned;
        var isMaxLevel = HeroUpgrade.IsMaxLevel(ally);
        showcase.Reload();
        _heroData.SetHeroModel(ally);
        stats.ShowAlly(_heroData, !isMaxLevel);
        level.Value = (float)ally.level / row.maxLevel;
        // An ally that has lost a star may be above the maximum level of its current star.
        if (ally.level > row.maxLevel)
            level.Label.SetText("hero_level", ally.level);
        else
            level.Label.SetText("hero_level_of", ally.level, row.maxLevel);
        allieSkillUI.SetSkillDetail(ally);
        upgradeArea.Active = isOwned;
        _twAlliesEvolution.Active = !isOwned;
        sources.Active = !isOwned;
        btnPacks.Clicked = isOwned ? null : MainController.GetRecruitAction(ally);
        btnPacks.Active = btnPacks.Clicked is not null;
        // Show the description only if there is no next star. If there is, its panel needs the space.
        var canEvolve = isOwned && HeroUpgrade.FindNextEvolution(ally) is not null;
        lblDes.Active = !canEvolve;
        lblDes.Text = ally.description;
        panel.Height = canEvolve ? PanelHeight : null;
        evolution.Reload();
        btnEquip.Text = AllyLineUp.FindSlot(ally) > 0 ? "ally_leave" : "ally_send";
        btnUpgrade.Active = !isMaxLevel;
        btnMaxUpgrade.Active = isMaxLevel;
        btnMaxUpgrade.IsInteractable = HeroUpgrade.FindNextEvolution(ally) is not null;
        hint.Alpha = isMaxLevel ? 0 : 1;
        var (coins, gems) = AllyUpgrade.GetLevelPrice(ally);
        btnUpgrade.SetPrice(gems > 0 ? gems : coins, inCoins: gems == 0);
    }

    public void UpgradeHero() =>
        PurchaseConfirmation.AskToUpgrade(
            curHero!.name,
            0,
            AllyUpgrade.GetLevelPrice(curHero!).Gems,
            () => ShowResult(AllyUpgrade.LevelUp(curHero!), showsReason: true)
        );

    /// <summary>Buys a level while the button is held. Shows no message if that isn't possible.</summary>
    public void AutoUpgradeHero()
    {
        if (!HeroUpgrade.IsMaxLevel(curHero!) && AllyUpgrade.GetLevelPrice(curHero!).Gems == 0)
            ShowResult(AllyUpgrade.LevelUp(curHero!), showsReason: false);
    }

    void EquipAction()
    {
        var ally = curHero!;
        if (AllyLineUp.FindSlot(ally) is > 0 and var slot)
            AllyLineUp.SetAlly(slot, null);
        else if (AllyLineUp.FirstEmptySlot is > 0 and var freeSlot)
        {
            AllyLineUp.SetAlly(freeSlot, ally);
            SoundManager.PlaySound(SoundManager.Equip_Ally_sfx);
        }
        else
            MainController.GetInstance().ShowAlert("", "ally_no_place");
    }

    void ShowAttempt(bool success)
    {
        var main = MainController.GetInstance();
        if (!success)
        {
            SoundManager.PlaySound("refuse");
            main.ShowAlert(
                "evo_fail",
                Texts.Localize("ally_evolve_failed", Texts.Localize(curHero!.name), curHero.evolutionLevel)
            );
            return;
        }
        // The ally already has the new star, so create a copy without it for the animation.
        var oldAlly = curHero!.Copy();
        oldAlly.isSupport = true;
        oldAlly.index = curHero.index;
        oldAlly.evolutionLevel = curHero.evolutionLevel - 1;
        ShowEvolution(oldAlly, curHero, static () => true);
    }

    void ShowSkill()
    {
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(curHero!, 0);
        popup.SkillUpgraded = ReloadData;
    }
}

/// <summary>The row that shows an ally's skill with its cooldown, or the star that unlocks it.</summary>
sealed class AllySkillRow : Pressable
{
    readonly SkillCell cell = new("ui/lock", 128) { BlocksTouches = false };
    readonly Label name = new("", Style.Body with { Size = 36 })
    {
        Align = 0,
        ShrinksToFit = true,
        Grow = 1,
    };
    readonly Label conditionText = new("", Style.Soft);
    readonly Label des = new("", Style.Soft) { Align = 0 };

    public AllySkillRow() =>
        Add(
            new Row
            {
                Gap = 24,
                Children =
                [
                    cell,
                    new Column
                    {
                        Grow = 1,
                        CrossAlign = null,
                        Gap = 4,
                        Children = [new Row { Gap = 16, Children = [name, conditionText] }, des],
                    },
                ],
            }
        );

    public void SetSkillDetail(CharacterModel ally)
    {
        var skill = ally.skillList[0];
        var isUnlocked = HeroUpgrade.IsSkillUnlocked(ally, skill);
        cell.Icon = SkillIcons.Get(ally, skill);
        cell.IsLocked = !isUnlocked;
        cell.Level = isUnlocked ? skill.level : 0;
        name.Text = skill.name;
        des.Text = skill.description;
        conditionText.Text = isUnlocked
            ? Texts.Localize("ally_skill_every", MPHelper.FormatShort(skill.GetSkillCoolDown()))
            : Texts.Localize("allies_skill_alert", skill.characterEvolution);
    }
}
