namespace Tolvane.QV.Home;

/// <summary>The base class of tutorials that start on a tab of the home screen.</summary>
public abstract class TabTutorial : Tutorial
{
    /// <summary>Highlights the button of a tab and waits until the player has opened that tab.</summary>
    protected Wait LeadToTab(Tabbar tab) =>
        LeadToTab(tab, () => HomeController.instance?.curHomeTab == HomeController.GetHomeTab(tab));

    /// <summary>Highlights the button of a tab and waits until <paramref name="isOpen"/> returns true.</summary>
    protected Wait LeadToTab(Tabbar tab, Func<bool> isOpen)
    {
        // If the player pressed a button while the tutorial appeared, its popup now covers the tab bar.
        PopupManager.CloseAll();
        return HighlightUntil(() => Engine.Find<GameTabbar>()?.FindButton(tab), isOpen);
    }

    /// <summary>
    /// Highlights the button of the heroes tab until the player has opened the tab, then selects
    /// <paramref name="hero" /> there. If <paramref name="hero" /> is null, the selection stays unchanged.
    /// </summary>
    protected IEnumerator<Wait> LeadToHero(CharacterModel? hero)
    {
        // Wait until the page is visible. Before that, the player could still open another tab.
        yield return LeadToTab(Tabbar.Heroes, static () => Engine.Find<HeroHomeTab>() is not null);
        if (hero is not null)
            Engine.Find<HeroHomeTab>()?.Show(hero);
    }
}

/// <summary>
/// The tutorial about training. The player spends the coins of the first win on levels of the hero, because the next
/// stage has more enemies.
/// </summary>
public sealed class TutorialTrainHero : TabTutorial
{
    const int TargetLevel = 4;

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static bool IsDone => Hero is not { level: < TargetLevel } hero || !HeroUpgrade.CanLevelUp(hero);
    public static bool IsDue =>
        CanStart<TutorialTrainHero>() && StageId.NextToPlay.Number == 2 && Hero is { level: 1 } && !IsDone;

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_train1");
        yield return Wait.For(LeadToHero(Hero));
        yield return ShowText("tutorial_train2");
        yield return HighlightUntil(
            static () => FindWidget(TutorialTargets.LevelUpHero, TutorialTargets.TrainHero),
            static () => IsDone
        );
        yield return ShowFinalText("tutorial_train3");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.NextStageAction?.Invoke();
    }
}

/// <summary>
/// The tutorial about equipping a weapon that the player has just won. If the player skips it, the weapon is equipped
/// automatically.
/// </summary>
public sealed class TutorialEquipNewWeaponControl : TabTutorial
{
    // If the second hero has been unlocked in the meantime, the tutorial about the squad is next, unless that hero is
    // already in it.
    protected override int? TutorialStep =>
        !Features.IsUnlocked(Feature.SecondHero) ? 5
        : Squad.CanAddHero ? 6
        : 7;

    static CharacterModel? Hero => Squad.Members.FirstOrDefault();
    static ItemModel? BetterWeapon => Hero is { } hero ? HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) : null;

    /// <summary>Whether the hero already has the best weapon, so that the tutorial isn't needed.</summary>
    public static bool IsDone => BetterWeapon is null;

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_weapon1");
        yield return Wait.For(LeadToHero(Hero));
        yield return ShowText("tutorial_equip_weapon2", FindControl);
        yield return HighlightUntil(FindControl, static () => IsDone);
        MarkCompleted();
        yield return ShowFinalText("tutorial_fight");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.NextStageAction?.Invoke();
    }

    // The page selects the better weapon when it opens.
    static Widget? FindControl() => FindWidget(TutorialTargets.EquipWeapon, TutorialTargets.WeaponSlot);

    protected internal override void MarkCompleted()
    {
        base.MarkCompleted();
        HeroEquipment.ReplaceFirstGun();
        Engine.Find<FightTabController>()?.ShowSquad();
    }
}

/// <summary>
/// The tutorial about the first upgrade of a weapon. It starts once the workshop has been introduced and the player has
/// enough scrap.
/// </summary>
public sealed class TutorialUpgradeWeapon : TabTutorial
{
    static ItemModel? Weapon =>
        Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? HeroEquipment.FindEquipped(hero, ItemType.Weapon) : null;
    static bool IsDone => Weapon is not { level: 1 } weapon || Player.scrap < weapon.NextLevelPrice;
    public static bool IsDue =>
        CanStart<TutorialUpgradeWeapon>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !IsDone
        && Owned.GetItemsOfType(ItemType.Weapon).listItemModel.TrueForAll(static weapon => weapon.level == 1);

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_equip_weapon1");
        yield return LeadToTab(Tabbar.Craft);
        yield return ShowText("tutorial_weapon2", FindControl);
        yield return HighlightUntil(FindControl, static () => IsDone);
        yield return ShowFinalText("tutorial_weapon3");
    }

    static Widget? FindControl() =>
        FindWidget(TutorialTargets.UpgradeWeapon)
        ?? Array.Find(Engine.FindAll<WeaponUICell>(), static cell => cell.ActiveInHierarchy && cell.curItems == Weapon)
        ?? FindWidget(TutorialTargets.Bag);
}

/// <summary>
/// The tutorial about crafting. It gives the player a first recipe with everything that is needed to use it. If the new
/// item is better than the equipped one, the player also equips it.
/// </summary>
public sealed class TutorialCraftControl : TabTutorial
{
    /// <summary>
    /// The recipes that the tutorial can choose from. One of them improves the hero of any beginner. They are for
    /// charms and a rifle that fit every hero, and for armour of each class.
    /// </summary>
    static readonly int[] beginnerRecipes = [406, 404, 10, 201, 206, 215];
    internal static readonly Stored<bool> WasSeen = Stored.ForPlayer("craft.known", false);

    /// <summary>The ID of the recipe that the tutorial has added, or 0.</summary>
    static readonly Stored<int> givenRecipe = Stored.ForPlayer("craft.first");

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static CraftModel? Recipe => CraftManager.GetInstance().GetCraftModelByID(SelectRecipeId());

    static int SelectRecipeId()
    {
        if (givenRecipe.Value > 0)
            return givenRecipe.Value;
        var betterRecipe = Array.Find(beginnerRecipes, IsImprovement);
        if (betterRecipe > 0)
            return betterRecipe;
        // Without any recipe the workshop would be empty, so add one even if it doesn't improve the hero.
        return HasNoUsableRecipe ? beginnerRecipes[0] : 0;
    }

    /// <summary>Whether the player has no recipe that can still be used.</summary>
    static bool HasNoUsableRecipe =>
        !CraftManager.GetInstance().GetListCraftAll().Exists(static recipe => recipe.numbCraft > 0);

    static bool IsImprovement(int itemId) =>
        Hero is { } hero
        && Game.GetItemWithId(itemId) is { } item
        && HeroEquipment.Fits(item, hero)
        && CombatPower.CalculateWith(hero, item) > CombatPower.Calculate(hero);

    /// <summary>Whether the tutorial about crafting should start now.</summary>
    public static bool IsDue =>
        CanStart<TutorialCraftControl>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !WasSeen.Value
        && Recipe is { } recipe
        && (givenRecipe.Value == 0 || Crafting.GetCraftRefusal(recipe) is null);

    /// <summary>
    /// Gives the player the recipe of this tutorial, with the materials and coins to use it once, but doesn't start the
    /// tutorial. Does nothing if the tutorial has already given a recipe.
    /// </summary>
    public static void GiveFirstRecipe()
    {
        if (Recipe is { } recipe)
            GiveRecipe(recipe);
    }

    /// <summary>
    /// Gives the player a recipe, and the materials and coins to use it once. Does nothing if the tutorial has already
    /// given a recipe.
    /// </summary>
    static void GiveRecipe(CraftModel recipe)
    {
        if (givenRecipe.Value > 0)
            return;
        givenRecipe.Value = recipe.craftId;
        if (recipe.numbCraft == 0)
            Reward.Give([new(BonusItems.BonusItemType.Recipe, Id: recipe.craftId)], CurrencySource.Other);
        Crafting.AddMissingMaterials(recipe);
        Reward.Give([new(BonusItems.BonusItemType.Coins, recipe.coinCraft)], CurrencySource.Other);
    }

    protected override IEnumerator<Wait> RunSteps()
    {
        if (Recipe is not { } recipe)
            yield break;
        GiveRecipe(recipe);
        var uses = recipe.numbCraft;
        yield return ShowText("tutorial_craft1");
        yield return LeadToTab(Tabbar.Craft);
        yield return ShowText("tutorial_craft2");
        yield return HighlightUntil(
            () =>
                FindWidget(TutorialTargets.Craft)
                ?? Array.Find(
                    Engine.FindAll<ItemRecipeUI>(),
                    cell => cell.ActiveInHierarchy && cell.curRecipe == recipe
                ),
            () => recipe.numbCraft < uses || Crafting.GetCraftRefusal(recipe) is not null
        );
        WasSeen.Value = true;
        yield return HideUntil(static () =>
            !PopupManager.IsOpen<DetailCraftUI>() && !PopupManager.IsOpen<PopupCraftReward>()
        );
        var slot = Game.GetItemWithId(recipe.itemID)!.itemType;
        if (Hero is not { } hero || HeroEquipment.FindStrongerItem(hero, slot) is null)
            yield break;
        yield return ShowText("tutorial_craft3");
        yield return Wait.For(LeadToHero(hero));
        yield return HighlightUntil(
            () => FindWidget(TutorialTargets.EquipWeapon, HeroSlot.GetTutorialTargetName(slot)),
            () => HeroEquipment.FindStrongerItem(hero, slot) is null
        );
        yield return ShowFinalText("tutorial_fight");
    }
}

/// <summary>
/// The tutorial about the squad, in which the player adds the second hero in the popup before a battle. If the player
/// skips it, the hero is added automatically.
/// </summary>
public sealed class TutorialChangeTeamControl : Tutorial
{
    protected override int? TutorialStep => 7;
    static SquadUI? SquadPanel => Engine.Find<SquadUI>();

    /// <summary>
    /// Whether the player has the second hero, but hasn't completed or skipped this tutorial. The home screen may not
    /// have reached its step yet if the player is quick.
    /// </summary>
    public static bool IsDue =>
        Player.Tutorial == 6
        || (Player is { Tutorial: 4 or 5, readyTutorial: 1 } && Features.IsUnlocked(Feature.SecondHero));

    protected override IEnumerator<Wait> RunSteps()
    {
        if (SquadPanel is null)
            yield break;
        yield return ShowText("tutorial_change_team");
        yield return HighlightUntil(static () => FindButton("home_team"), static () => SquadPanel is { IsOpen: true });
        yield return HighlightUntil(
            static () => Array.Find(Engine.FindAll<HeroUICell>(), static cell => !cell.HasCheckMark),
            static () => SquadPanel is not { numbSlotHero: < 2 }
        );
        // If the player closes the game before this, the tutorial starts again.
        MarkCompleted();
        yield return HighlightUntil(
            static () => FindButton("squad_done"),
            static () => SquadPanel is not { IsOpen: true }
        );
    }

    protected internal override void MarkCompleted()
    {
        var squadSize = Squad.Members.Count();
        MissedTutorials.Apply();
        base.MarkCompleted();
        if (Squad.Members.Count() > squadSize)
            SquadPanel?.Reload();
    }
}

/// <summary>The tutorial about unlocking the first cannon.</summary>
public sealed class TutorialUnlockCannon : TabTutorial
{
    protected override int? TutorialStep => 10;

    /// <summary>Whether the player has a cannon, so that the tutorial isn't needed.</summary>
    public static bool IsDone => CannonManager.GetInstance().listCannonDBModel.Count > 0;

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_cannon1");
        yield return LeadToTab(Tabbar.Upgrade);
        yield return ShowText("tutorial_cannon2", FindControl);
        yield return HighlightUntil(FindControl, static () => IsDone);
        MarkCompleted();
    }

    static Widget? FindControl() => FindWidget(TutorialTargets.Cannon, TutorialTargets.CannonPage);
}

/// <summary>The tutorial about learning the first perk. It is skipped if the player can't pay for one.</summary>
public sealed class TutorialUnlockResearch : TabTutorial
{
    protected override int? TutorialStep => 9;

    /// <summary>Whether the player has a perk or can't get one, so that the tutorial isn't needed.</summary>
    public static bool IsDone =>
        PerkUpgrade.Learned.Count > 0
        || Player.reSearchPoint < PerkUpgrade.GetLearnPrice()
        || (ReRollPerkDBAssetData.GetNumbRerollPerk() == 0 && PopupManager.Top is not PopupGetPerkUI);

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_research1");
        yield return LeadToTab(Tabbar.Upgrade);
        yield return ShowText("tutorial_research2", FindControl);
        yield return HighlightUntil(FindControl, static () => IsDone);
        MarkCompleted();
    }

    static Widget? FindControl() =>
        FindWidget(
            TutorialTargets.ResearchGet,
            TutorialTargets.ResearchDraw,
            TutorialTargets.Research,
            TutorialTargets.ResearchPage
        );
}
