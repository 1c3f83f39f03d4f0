namespace Tolvane.QV.Progression;

/// <summary>
/// The heroes tab of the home screen, with one page for heroes and one for allies. Each page shows the selected fighter
/// above the list of all fighters.
/// </summary>
public sealed class HeroHomeTab : Component
{
    /// <summary>The distance by which the page extends under the top and bottom bars of the home screen.</summary>
    const float TopOverlap = 170,
        BottomOverlap = 182;
    const double WeaponDelay = 0.1;
    const double ArmorDelay = 0.3;
    const double ArtifactDelay = 0.5;
    const double EquipSeconds = 0.6;

    readonly HeroShowcase showcase = new();
    readonly Button btnAutoEquip = new("auto_equip") { Width = 340, Height = 120 };
    readonly PrimaryButton btnTrain = new("hero_train")
    {
        Width = 440,
        Height = 120,
        Name = TutorialTargets.TrainHero,
    };

    /// <summary>
    /// The buttons for a hero that the player doesn't have yet. They replace <see cref="btnAutoEquip"/> and
    /// <see cref="btnTrain"/>.
    /// </summary>
    readonly Button btnTrial = new("hero_trial") { Width = 340, Height = 120 },
        btnPack =
            new("hero_join")
            {
                Kind = ButtonKind.Primary,
                Width = 440,
                Height = 120,
            };

    /// <summary>The button that opens the skills of a hero that the player doesn't have yet.</summary>
    readonly EntryButton btnSkills = new("", "hero_skills")
    {
        Anchor = Vector2.Zero,
        Width = 164,
        Margin = new(10, 540, 0, 0),
        Label = { Width = 164, ShrinksToFit = true },
        Active = false,
    };
    readonly Grid listMainHero = new()
    {
        Columns = 4,
        Gap = 24,
        RowGap = 14,
        Padding = new(0, 16, 0, 16),
    };
    readonly SegmentedControl pages = new("home_heroes", "home_allies")
    {
        Width = 1000,
        Anchor = new(0.5f, 0),
        Margin = new(0, 176, 0, 0),
    };
    bool isAutoEquip;

    HeroHomeTab()
    {
        btnAutoEquip.Clicked = AutoEquipItem;
        btnTrain.Clicked = OpenDetail;
        btnTrial.Clicked = TrialAction;
        btnSkills.Button.Clicked = () => PopupManager.Open<SkillDetailUI>().SetSkillDetail(showcase.Hero!, 0);
        pages.Changed = _ => ReloadListItem();
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Heroes, Feature.Heroes) { GetClaimableCount = static () => ImprovableCount }
        );

    static int ImprovableCount => Squad.OwnedHeroes.Count(CanImprove);

    /// <summary>
    /// Returns whether the player can train a hero or give them better equipment now. Equipment counts only for heroes in
    /// the squad.
    /// </summary>
    static bool CanImprove(CharacterModel hero) =>
        CanTrain(hero) || (Squad.Members.Contains(hero) && HeroEquipment.HasBadge(hero));

    /// <summary>Returns whether the player can give a hero a new level, a new star or a better skill now.</summary>
    static bool CanTrain(CharacterModel hero) =>
        Squad.CanFight(hero)
        && (
            HeroUpgrade.CanEvolve(hero)
            || HeroUpgrade.CanLevelUp(hero)
            || hero.skillList.Exists(skill => HeroUpgrade.ShouldUpgradeSkill(hero, skill))
        );

    public static Widget Create()
    {
        var tab = new HeroHomeTab();
        var buttons = new Row
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Margin = new(0, HeroShowcase.PanelTop, 0, 0),
            Children = [tab.btnAutoEquip, tab.btnTrial, new Widget { Grow = 1 }, tab.btnTrain, tab.btnPack],
        };
        var list = new Panel
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Height = 682,
            Margin = new(0, 1012, 0, 0),
            Padding = new(10, 18, 10, 24),
            Children = [new ScrollView { Content = tab.listMainHero }],
        };
        return new()
        {
            Components = [tab],
            Children =
            [
                new Widget
                {
                    Margin = new(0, -TopOverlap, 0, -BottomOverlap),
                    Children = [tab.showcase, tab.btnSkills, tab.pages, buttons, list],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += ReloadUI;
        AddCleanup(() => PlayerEvents.Instance.ItemsChanged -= ReloadUI);
        PlayerEvents.Instance.MoneyChanged += UpdateAfterPayment;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= UpdateAfterPayment);
    }

    /// <summary>
    /// Called when one of the player's balances changes. If the player has just recruited the selected hero, reloads
    /// the list of heroes. Otherwise, updates the cards and all badges, because the player may now be able to improve
    /// other heroes.
    /// </summary>
    void UpdateAfterPayment()
    {
        if (btnPack.Active && OwnedFighters.Exists(IsShown))
            ReloadListItem();
        else if (Node.ActiveInHierarchy)
        {
            showcase.ReloadSlots();
            ReloadCells();
        }
    }

    bool IsShown(CharacterModel fighter) =>
        (fighter.charID, fighter.isSupport) == (showcase.Hero?.charID, showcase.Hero?.isSupport);

    protected override void OnEnable()
    {
        UpdateBadge();
        pages.SelectFirstWithBadge();
        ReloadListItem();
    }

    public void ShowHeroes() => pages.SelectedIndex = 0;

    public void Show(CharacterModel hero)
    {
        ShowHeroes();
        SelectHero(hero);
    }

    bool ShowsAllies => pages.SelectedIndex > 0;
    List<CharacterModel> OwnedFighters => ShowsAllies ? AllyLineUp.OwnedAllies : [.. Squad.OwnedHeroes];

    /// <summary>Rebuilds the list, with the player's fighters first, and restores the selection.</summary>
    public void ReloadListItem()
    {
        pages.Active = Owned.listAllyHeroesDB.Count > 0;
        var ownedFighters = OwnedFighters;
        var all = ShowsAllies ? Game.listSupportCharacter : Game.listMainCharacter;
        listMainHero.DestroyChildrenNow();
        foreach (
            var hero in ownedFighters.Concat(
                all.listCharacters.Where(hero => !ownedFighters.Exists(own => own.charID == hero.charID))
            )
        )
        {
            var cell = listMainHero.Add(new HeroUICell(216, showsStars: true) { ShowsCards = !ShowsAllies });
            cell.SetHeroData(hero);
            cell.NewBadgeText =
                hero.isSupport && Game.listNewAlliesID.Contains(hero.index) ? Texts.Localize("home_new") : "";
            cell.Clicked = () => SelectHero(cell.curHero!);
            UpdateBadge(cell);
        }
        // Select the hero that the player has just tried out, so that they can recruit it.
        var trialHero = Game.GetMainHeroWithId(Game.trialTestHero);
        if (showcase.Hero is null && !ShowsAllies && trialHero is not null && !Squad.IsOwned(trialHero))
            SelectHero(trialHero);
        else if (
            (
                ownedFighters.Find(hero => hero == showcase.Hero)
                ?? (btnPack.Active ? ownedFighters.Find(IsShown) : null)
                ?? GetDefaultHero(ownedFighters)
            ) is
            { } selected
        )
            SelectHero(selected);
    }

    /// <summary>
    /// Returns the entry of <paramref name="ownedFighters"/> to select when the page opens, or null if the list is
    /// empty. Prefers heroes that can be improved, and among them the one whose next level is the cheapest. Otherwise,
    /// players who follow the badges would spend all coins on the same hero. If no hero can be improved, returns the main
    /// hero.
    /// </summary>
    CharacterModel? GetDefaultHero(List<CharacterModel> ownedFighters) =>
        ShowsAllies
            ? ownedFighters.FirstOrDefault()
            : ownedFighters
                .OrderBy(static hero =>
                    (
                        !CanImprove(hero),
                        CanTrain(hero) ? HeroUpgrade.GetLevelPrice(hero) : 0,
                        hero.charID != Player.mainHero
                    )
                )
                .FirstOrDefault();

    public void SelectHero(CharacterModel hero)
    {
        showcase.Show(hero);
        UpdateTrainBadge();
        UpdateAutoEquip();
        var isOwned = Squad.IsOwned(hero);
        btnAutoEquip.Active = btnTrain.Active = isOwned;
        // The page of an ally describes its skill.
        btnTrial.Active = btnSkills.Active = !isOwned && !hero.isSupport;
        btnSkills.Button.Picture.Icon = SkillIcons.Get(hero, hero.skillList[0]);
        // The page of an ally shows how to get it.
        var pack = hero.isSupport ? OpenDetail : MainController.GetRecruitAction(hero);
        btnPack.Active = !isOwned && (pack is not null || Features.IsUnlocked(Feature.Shop));
        // If no pack contains the hero, offer the chests in the shop.
        btnPack.Clicked = pack ?? (static () => MainController.OpenFeature(Feature.Shop));
        btnPack.Text = pack is null ? "treasure_boxes" : "hero_join";
        btnPack.NewBadgeText = pack is null ? Squad.GetChestZoneText(hero) : "";
        foreach (var cell in listMainHero.ChildNodes.OfType<HeroUICell>())
            cell.IsSelected = cell.curHero == hero;
    }

    void TrialAction() => MainController.StartHeroTrial?.Invoke(showcase.Hero!);

    public void OpenDetail()
    {
        if (showcase.Hero is not { } hero)
            return;
        if (hero.isSupport)
        {
            var ally = PopupManager.Open<HeroSupportDetailUI>();
            ally.SetHeroData(hero);
            ally.Closed += () =>
            {
                // An evolution may have used up other allies.
                if (Squad.IsOwned(ally.curHero!))
                    ReloadListItem();
            };
            return;
        }
        var detail = PopupManager.Open<HeroDetailUI>();
        detail.SetHeroData(hero);
        detail.Closed += ReloadUI;
    }

    /// <summary>Updates the page after a change on another screen.</summary>
    void ReloadUI()
    {
        showcase.Reload();
        ReloadCells();
    }

    /// <summary>
    /// Updates the cells of all fighters, the badges of the heroes page and the training button, and the button for
    /// automatic equipment.
    /// </summary>
    void ReloadCells()
    {
        var ownedFighters = OwnedFighters;
        foreach (var cell in listMainHero.ChildNodes.OfType<HeroUICell>())
        {
            // The player may have recruited this fighter since the list was created.
            if (cell.curHero is { } hero && !ownedFighters.Contains(hero))
                cell.SetHeroData(ownedFighters.Find(own => own.charID == hero.charID) ?? hero);
            else
                cell.ReloadData();
            UpdateBadge(cell);
        }
        UpdateBadge();
        UpdateTrainBadge();
        UpdateAutoEquip();
    }

    /// <summary>
    /// Updates the badge on the button of the heroes page. It shows the number of heroes that can be improved.
    /// </summary>
    void UpdateBadge() => pages[0].BadgeText = ImprovableCount is > 0 and var count ? Numbers.Format(count) : "";

    /// <summary>Shows a badge on the training button if the selected hero can be trained.</summary>
    void UpdateTrainBadge() =>
        btnTrain.BadgeText = showcase.Hero is { isSupport: false } hero && CanTrain(hero) ? "!" : "";

    /// <summary>
    /// Enables the button for automatic equipment if <see cref="AutoEquipItem"/> would change something for the
    /// selected fighter.
    /// </summary>
    void UpdateAutoEquip() =>
        btnAutoEquip.IsInteractable =
            showcase.Hero is { } hero
            && (HeroEquipment.HasStrongerItem(hero) || HeroEquipment.SuggestItem(hero, ItemType.Weapon) is not null);

    /// <summary>
    /// Shows a badge on the cell of a hero that can be improved, and removes it from the cell of any other hero.
    /// </summary>
    static void UpdateBadge(HeroUICell cell) =>
        cell.BadgeText = cell.curHero is { isSupport: false } hero && CanImprove(hero) ? "!" : "";

    /// <summary>
    /// Equips the strongest free items on the selected hero, one slot after another. If a free gun would be stronger
    /// only after upgrades, opens the page to change the weapon instead.
    /// </summary>
    public void AutoEquipItem()
    {
        if (isAutoEquip || showcase.Hero is not { } hero)
            return;
        isAutoEquip = true;
        Delay(WeaponDelay, () => Equip(hero, ItemType.Weapon));
        Delay(ArmorDelay, () => Equip(hero, ItemType.Armor));
        Delay(ArtifactDelay, () => Equip(hero, ItemType.Artifact));
        Delay(
            EquipSeconds,
            () =>
            {
                // The new items may have made others stronger. For example, extra shots help slow guns most.
                foreach (var slot in (ItemType[])[ItemType.Weapon, ItemType.Armor, ItemType.Artifact])
                    Equip(hero, slot);
                isAutoEquip = false;
                // The player may have opened another screen in the meantime.
                if (
                    Node.ActiveInHierarchy
                    && PopupManager.Top is null
                    && showcase.Hero == hero
                    && HeroEquipment.SuggestItem(hero, ItemType.Weapon) is not null
                )
                    MainController.ShowPopupChangeItem(ItemType.Weapon, hero);
            }
        );
    }

    static void Equip(CharacterModel hero, ItemType slot)
    {
        if (HeroEquipment.FindStrongerItem(hero, slot) is not { } item)
            return;
        HeroEquipment.Equip(hero, item);
        SoundManager.PlaySound(SoundManager.Equip_sfx);
    }
}
