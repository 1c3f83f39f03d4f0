namespace Tolvane.QV.Home;

/// <summary>Begins on a tab of the home screen.</summary>
public abstract class TabLesson : Lesson
{
    protected Wait LeadTo(Tabbar tab) =>
        LeadTo(
            () => Engine.Find<GameTabbar>()?.FindButton(tab),
            () => HomeController.instance?.curHomeTab == HomeController.GetHomeTab(tab)
        );

    /// <summary>To his page, whomever the player looked at last.</summary>
    protected IEnumerator<Wait> LeadTo(CharacterModel? hero)
    {
        yield return LeadTo(Tabbar.Heroes);
        yield return HideUntil(static () => Engine.Find<HeroHomeTab>() is not null);
        if (hero is not null)
            Engine.Find<HeroHomeTab>()?.Show(hero);
    }
}

/// <summary>Spends the coins of the first win on the hero, before he meets more zombies than he can stop.</summary>
public sealed class TutorialTrainHero : TabLesson
{
    const int TargetLevel = 4;

    /// <summary>The counter knows nothing of it.</summary>
    protected override int TutorialStep => Player.Tutorial;

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static bool IsDone => Hero is not { level: < TargetLevel } hero || !HeroUpgrade.CanLevelUp(hero);
    public static bool IsDue =>
        IsWanted<TutorialTrainHero>() && StageId.NextToPlay.Number == 2 && Hero is { level: 1 } && !IsDone;

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_train1");
        yield return Wait.All(LeadTo(Hero));
        yield return ShowText("tutorial_train2");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.LevelUpHero, LessonTargets.TrainHero),
            static () => IsDone
        );
        yield return ShowFinalText("tutorial_train3");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.NextStageAction?.Invoke();
    }
}

/// <summary>Puts the weapon that was just won into the hero's hands, if he fights better with it.</summary>
public sealed class TutorialEquipNewWeaponControl : TabLesson
{
    protected override int TutorialStep => 5;

    public static bool IsDone =>
        Owned.GetMainHeroWithId(Player.mainHero) is not { } hero
        || HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is null;

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_weapon1");
        yield return Wait.All(LeadTo(Owned.GetMainHeroWithId(Player.mainHero)));
        yield return ShowText("tutorial_equip_weapon2");
        // The popup offers the better weapon first.
        yield return LeadTo(
            static () => FindTarget(LessonTargets.EquipWeapon, LessonTargets.WeaponSlot),
            static () => IsDone
        );
        MarkLearned();
        yield return ShowFinalText("tutorial_fight");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.NextStageAction?.Invoke();
    }
}

/// <summary>Makes the hero's weapon better for the first time, once the workshop is known and the scrap is there.</summary>
public sealed class TutorialUpgradeWeapon : TabLesson
{
    /// <summary>The counter knows nothing of it.</summary>
    protected override int TutorialStep => Player.Tutorial;

    static ItemModel? Weapon =>
        Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? HeroEquipment.FindEquipped(hero, ItemType.Weapon) : null;
    static bool IsDone => Weapon is not { level: 1 } weapon || Player.scrap < weapon.NextLevelPrice;
    public static bool IsDue =>
        IsWanted<TutorialUpgradeWeapon>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !IsDone
        && Owned.GetItemsOfType(ItemType.Weapon).listItemModel.TrueForAll(static weapon => weapon.level == 1);

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_equip_weapon1");
        yield return LeadTo(Tabbar.Craft);
        yield return ShowText("tutorial_weapon2");
        yield return LeadTo(
            static () =>
                FindTarget(LessonTargets.UpgradeWeapon)
                ?? Array.Find(
                    Engine.FindAll<WeaponUICell>(),
                    static cell => cell.ActiveInHierarchy && cell.curItems == Weapon
                )
                ?? FindTarget(LessonTargets.Bag),
            static () => IsDone
        );
        yield return ShowFinalText("tutorial_weapon3");
    }
}

/// <summary>Hands over a first recipe with its materials and what the hammer costs, and leads there. What comes of it is better than what the hero wears, if anything is, and he puts it on.</summary>
public sealed class TutorialCraftControl : TabLesson
{
    /// <summary>Recipes of which one helps every beginner: charms and a rifle for all, and armour of each class.</summary>
    static readonly int[] beginnerRecipes = [406, 404, 10, 201, 206, 215];
    internal static readonly Stored<bool> WasSeen = Stored.Player("craft.known", false);

    /// <summary>The recipe that was handed over.</summary>
    static readonly Stored<int> givenRecipe = Stored.Player("craft.first");

    /// <summary>The counter knows nothing of it.</summary>
    protected override int TutorialStep => Player.Tutorial;

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static CraftModel? Recipe =>
        CraftManager
            .GetInstance()
            .GetCraftModelByID(
                givenRecipe.Value > 0 ? givenRecipe.Value
                : Array.Find(beginnerRecipes, IsImprovement) is > 0 and var better ? better
                : HasNoRecipe ? beginnerRecipes[0]
                : 0
            );

    /// <summary>For a hero who is past all these, the next one finds a charm, and the workshop isn't empty.</summary>
    static bool HasNoRecipe =>
        !CraftManager.GetInstance().GetListCraftAll().Exists(static recipe => recipe.numbCraft > 0);

    static bool IsImprovement(int id) =>
        Hero is { } hero
        && Game.GetItemWithId(id) is { } item
        && HeroEquipment.Fits(item, hero)
        && CombatPower.CalculateWith(hero, item) > CombatPower.Calculate(hero);

    public static bool IsDue =>
        IsWanted<TutorialCraftControl>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !WasSeen.Value
        && Recipe is { } recipe
        && (givenRecipe.Value == 0 || Crafting.CheckCraft(recipe) is null);

    public static void GiveFirstRecipe()
    {
        if (Recipe is { } recipe)
            GiveRecipe(recipe);
    }

    /// <summary>Once: the price, and of the rest what the player lacks.</summary>
    static void GiveRecipe(CraftModel recipe)
    {
        if (givenRecipe.Value > 0)
            return;
        givenRecipe.Value = recipe.craftId;
        if (recipe.numbCraft == 0)
            Reward.Give([new(BonusItems.BonusItemType.Recipe, Id: recipe.craftId)], CurrencySource.Other);
        Crafting.BuyMissingMaterials(recipe);
        Reward.Give([new(BonusItems.BonusItemType.Coins, recipe.coinCraft)], CurrencySource.Other);
    }

    protected override IEnumerator<Wait> Teach()
    {
        if (Recipe is not { } recipe)
            yield break;
        GiveRecipe(recipe);
        var uses = recipe.numbCraft;
        yield return ShowText("tutorial_craft1");
        yield return LeadTo(Tabbar.Craft);
        yield return ShowText("tutorial_craft2");
        yield return LeadTo(
            () =>
                FindTarget(LessonTargets.Craft)
                ?? Array.Find(
                    Engine.FindAll<ItemRecipeUI>(),
                    cell => cell.ActiveInHierarchy && cell.curRecipe == recipe
                ),
            () => recipe.numbCraft < uses || Crafting.CheckCraft(recipe) is not null
        );
        WasSeen.Value = true;
        yield return HideUntil(static () =>
            !PopupManager.IsOpen<DetailCraftUI>() && !PopupManager.IsOpen<PopupCraftReward>()
        );
        var slot = Game.GetItemWithId(recipe.itemID)!.itemType;
        if (Hero is not { } hero || HeroEquipment.FindStrongerItem(hero, slot) is null)
            yield break;
        yield return ShowText("tutorial_craft3");
        yield return Wait.All(LeadTo(hero));
        yield return LeadTo(
            () => FindTarget(LessonTargets.EquipWeapon, HeroSlot.GetLessonTarget(slot)),
            () => HeroEquipment.FindStrongerItem(hero, slot) is null
        );
        yield return ShowFinalText("tutorial_fight");
    }
}

/// <summary>Puts the second hero beside the first, in the popup before a battle.</summary>
public sealed class TutorialChangeTeamControl : Lesson
{
    protected override int TutorialStep => 7;
    static SquadUI? Squad => Engine.Find<SquadUI>();

    protected override IEnumerator<Wait> Teach()
    {
        if (Squad is null)
            yield break;
        yield return ShowText("tutorial_change_team");
        MarkLearned();
        yield return LeadTo(static () => FindButton("home_team"), static () => Squad is { IsOpen: true });
        yield return LeadTo(
            static () => Array.Find(Engine.FindAll<HeroUICell>(), static cell => !cell.HasCheckMark),
            static () => Squad is not { numbSlotHero: < 2 }
        );
        yield return LeadTo(static () => FindButton("squad_done"), static () => Squad is not { IsOpen: true });
    }
}

/// <summary>Leads to the first cannon.</summary>
public sealed class TutorialUnlockCannon : TabLesson
{
    protected override int TutorialStep => 10;
    public static bool IsDone => CannonManager.GetInstance().listCannonDBModel.Count > 0;

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_cannon1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return ShowText("tutorial_cannon2");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.Cannon, LessonTargets.CannonPage),
            static () => IsDone
        );
        MarkLearned();
    }
}

/// <summary>Leads to the first perk. Who can't pay for it any more has nothing to learn here.</summary>
public sealed class TutorialUnlockResearch : TabLesson
{
    protected override int TutorialStep => 9;
    public static bool IsDone =>
        PerkUpgrade.Learned.Count > 0
        || Player.reSearchPoint < PerkUpgrade.GetLearnPrice()
        || ReRollPerkDBAssetData.GetNumbRerollPerk() == 0 && PopupManager.Top is not PopupGetPerkUI;

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_research1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return ShowText("tutorial_research2");
        yield return LeadTo(
            static () =>
                FindTarget(
                    LessonTargets.ResearchGet,
                    LessonTargets.ResearchDraw,
                    LessonTargets.Research,
                    LessonTargets.ResearchPage
                ),
            static () => IsDone
        );
        MarkLearned();
    }
}
