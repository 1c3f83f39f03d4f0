namespace Tolvane.QV.Home;

/// <summary>Begins on a tab of the home screen.</summary>
public abstract class TabLesson : Lesson
{
    protected Wait LeadTo(Tabbar tab) =>
        LeadTo(
            () => Stage.Find<GameTabbar>()?.ButtonOf(tab),
            () => HomeController.instance?.curHomeTab == HomeController.TabAt(tab)
        );

    /// <summary>To his page, whomever the player looked at last.</summary>
    protected IEnumerator<Wait> LeadTo(CharacterModel? hero)
    {
        yield return LeadTo(Tabbar.Heroes);
        yield return Watch(static () => Stage.Find<HeroHomeTab>() is not null);
        if (hero is not null)
            Stage.Find<HeroHomeTab>()?.Show(hero);
    }
}

/// <summary>Spends the coins of the first win on the hero, before he meets more zombies than he can stop.</summary>
public sealed class TutorialTrainHero : TabLesson
{
    const int Enough = 4;

    /// <summary>The counter knows nothing of it.</summary>
    protected override int Counter => Player.Tutorial;

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static bool Done => Hero is not { level: < Enough } hero || !HeroUpgrade.CanRaise(hero);
    public static bool IsDue =>
        IsWanted<TutorialTrainHero>() && StagePlace.Next.Number == 2 && Hero is { level: 1 } && !Done;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_train1");
        yield return Wait.All(LeadTo(Hero));
        yield return Say("tutorial_train2");
        yield return LeadTo(static () => Marked(LessonMarks.RaiseHero, LessonMarks.TrainHero), static () => Done);
        yield return Praise("tutorial_train3");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.LeadsOn?.Invoke();
    }
}

/// <summary>Puts the weapon that was just won into the hero's hands, if he fights better with it.</summary>
public sealed class TutorialEquipNewWeaponControl : TabLesson
{
    protected override int Counter => 5;

    public static bool Done =>
        Owned.GetMainHeroWithId(Player.mainHero) is not { } hero || HeroItems.Better(hero, ItemType.Weapon) is null;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_weapon1");
        yield return Wait.All(LeadTo(Owned.GetMainHeroWithId(Player.mainHero)));
        yield return Say("tutorial_equip_weapon2");
        // The popup offers the better weapon first.
        yield return LeadTo(static () => Marked(LessonMarks.EquipWeapon, LessonMarks.WeaponSlot), static () => Done);
        Learned();
        yield return Praise("tutorial_fight");
        PopupManager.Top?.Close();
        HomeController.instance?.ShowTab(Tabbar.Fight, true);
        TutorialManagerControl.LeadsOn?.Invoke();
    }
}

/// <summary>Makes the hero's weapon better for the first time, once the workshop is known and the scrap is there.</summary>
public sealed class TutorialUpgradeWeapon : TabLesson
{
    /// <summary>The counter knows nothing of it.</summary>
    protected override int Counter => Player.Tutorial;

    static ItemModel? Weapon =>
        Owned.GetMainHeroWithId(Player.mainHero) is { } hero ? HeroItems.Worn(hero, ItemType.Weapon) : null;
    static bool Done => Weapon is not { level: 1 } weapon || Player.scrap < weapon.NextPrice;
    public static bool IsDue =>
        IsWanted<TutorialUpgradeWeapon>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !Done
        && Owned.TypeList(ItemType.Weapon).listItemModel.TrueForAll(static weapon => weapon.level == 1);

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_equip_weapon1");
        yield return LeadTo(Tabbar.Craft);
        yield return Say("tutorial_weapon2");
        yield return LeadTo(
            static () =>
                Marked(LessonMarks.UpgradeWeapon)
                ?? Array.Find(
                    Stage.FindAll<WeaponUICell>(),
                    static cell => cell.ActiveInHierarchy && cell.curItems == Weapon
                )
                ?? Marked(LessonMarks.Bag),
            static () => Done
        );
        yield return Praise("tutorial_weapon3");
    }
}

/// <summary>Hands over a first recipe with its materials and what the hammer costs, and leads there. What comes of it is better than what the hero wears, if anything is, and he puts it on.</summary>
public sealed class TutorialCraftControl : TabLesson
{
    /// <summary>Recipes of which one helps every beginner: charms and a rifle for all, and armour of each class.</summary>
    static readonly int[] easy = [406, 404, 10, 201, 206, 215];
    internal static readonly Stored<bool> Known = Stored.Player("craft.known", false);

    /// <summary>The recipe that was handed over.</summary>
    static readonly Stored<int> given = Stored.Player("craft.first");

    /// <summary>The counter knows nothing of it.</summary>
    protected override int Counter => Player.Tutorial;

    static CharacterModel? Hero => Owned.GetMainHeroWithId(Player.mainHero);
    static CraftModel? Recipe =>
        CraftManager
            .GetInstance()
            .GetCraftModelByID(
                given.Value > 0 ? given.Value
                : Array.Find(easy, Helps) is > 0 and var better ? better
                : HasNone ? easy[0]
                : 0
            );

    /// <summary>For a hero who is past all these, the next one finds a charm, and the workshop isn't empty.</summary>
    static bool HasNone => !CraftManager.GetInstance().GetListCraftAll().Exists(static recipe => recipe.numbCraft > 0);

    static bool Helps(int id) =>
        Hero is { } hero
        && Game.GetItemWithId(id) is { } item
        && HeroItems.Fits(item, hero)
        && CombatPower.With(hero, item) > CombatPower.Of(hero);

    public static bool IsDue =>
        IsWanted<TutorialCraftControl>()
        && Player.Tutorial >= 5
        && SeenFeatures.IsIntroduced(Feature.Workshop)
        && !Known.Value
        && Recipe is { } recipe
        && (given.Value == 0 || Crafting.Refuse(recipe) is null);

    public static void GiveFirst()
    {
        if (Recipe is { } recipe)
            Give(recipe);
    }

    /// <summary>Once: the price, and of the rest what the player lacks.</summary>
    static void Give(CraftModel recipe)
    {
        if (given.Value > 0)
            return;
        given.Value = recipe.craftId;
        if (recipe.numbCraft == 0)
            Reward.Give([new(BonusItems.BonusItemType.Recipe, Id: recipe.craftId)], CurrencySource.Other);
        Crafting.Fill(recipe);
        Reward.Give([new(BonusItems.BonusItemType.Coins, recipe.coinCraft)], CurrencySource.Other);
    }

    protected override IEnumerator<Wait> Teach()
    {
        if (Recipe is not { } recipe)
            yield break;
        Give(recipe);
        var uses = recipe.numbCraft;
        yield return Say("tutorial_craft1");
        yield return LeadTo(Tabbar.Craft);
        yield return Say("tutorial_craft2");
        yield return LeadTo(
            () =>
                Marked(LessonMarks.Craft)
                ?? Array.Find(
                    Stage.FindAll<ItemRecipeUI>(),
                    cell => cell.ActiveInHierarchy && cell.curRecipe == recipe
                ),
            () => recipe.numbCraft < uses || Crafting.Refuse(recipe) is not null
        );
        Known.Value = true;
        yield return Watch(static () =>
            !PopupManager.Shows<DetailCraftUI>() && !PopupManager.Shows<PopupCraftReward>()
        );
        var slot = Game.GetItemWithId(recipe.itemID)!.itemType;
        if (Hero is not { } hero || HeroItems.Better(hero, slot) is null)
            yield break;
        yield return Say("tutorial_craft3");
        yield return Wait.All(LeadTo(hero));
        yield return LeadTo(
            () => Marked(LessonMarks.EquipWeapon, HeroSlot.MarkOf(slot)),
            () => HeroItems.Better(hero, slot) is null
        );
        yield return Praise("tutorial_fight");
    }
}

/// <summary>Puts the second hero beside the first, in the popup before a battle.</summary>
public sealed class TutorialChangeTeamControl : Lesson
{
    protected override int Counter => 7;
    static SquadUI? Squad => Stage.Find<SquadUI>();

    protected override IEnumerator<Wait> Teach()
    {
        if (Squad is null)
            yield break;
        yield return Say("tutorial_change_team");
        Learned();
        yield return LeadTo(static () => ButtonCalled("home_team"), static () => Squad is { IsOpen: true });
        yield return LeadTo(
            static () => Array.Find(Stage.FindAll<HeroUICell>(), static cell => !cell.Ticked),
            static () => Squad is not { numbSlotHero: < 2 }
        );
        yield return LeadTo(static () => ButtonCalled("squad_done"), static () => Squad is not { IsOpen: true });
    }
}

/// <summary>Leads to the first cannon.</summary>
public sealed class TutorialUnlockCannon : TabLesson
{
    protected override int Counter => 10;
    public static bool Done => CannonManager.GetInstance().listCannonDBModel.Count > 0;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_cannon1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return Say("tutorial_cannon2");
        yield return LeadTo(static () => Marked(LessonMarks.Cannon, LessonMarks.CannonPage), static () => Done);
        Learned();
    }
}

/// <summary>Leads to the first perk. Who can't pay for it any more has nothing to learn here.</summary>
public sealed class TutorialUnlockResearch : TabLesson
{
    protected override int Counter => 9;
    public static bool Done =>
        PerkUpgrade.Learned.Count > 0
        || Player.reSearchPoint < PerkUpgrade.Price()
        || ReRollPerkDBAssetData.GetNumbRerollPerk() == 0 && PopupManager.Top is not PopupGetPerkUI;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_research1");
        yield return LeadTo(Tabbar.Upgrade);
        yield return Say("tutorial_research2");
        yield return LeadTo(
            static () =>
                Marked(
                    LessonMarks.ResearchGet,
                    LessonMarks.ResearchDraw,
                    LessonMarks.Research,
                    LessonMarks.ResearchPage
                ),
            static () => Done
        );
        Learned();
    }
}
