namespace Tolvane.QV.Items;

/// <summary>
/// The page with the player's recipes, which can be filtered by type or by class. Recipes that can be used now are
/// first.
/// </summary>
public sealed class ListItemRecipeUI : Component
{
    static readonly CharacterType[] classes =
    [
        CharacterType.All,
        CharacterType.Assault,
        CharacterType.Spy,
        CharacterType.Engineer,
    ];

    readonly ScrollList<CraftModel> list = new(
        static () => new ItemRecipeUI(),
        new(ItemRecipeUI.CellWidth, ItemRecipeUI.CellHeight)
    )
    {
        Columns = 4,
        Gap = 20,
        Padding = new(0, 18, 0, 0),
    };
    readonly SegmentedControl kinds = new(ListItemTabController.TypeIcons) { Grow = 1 };
    readonly Button byClass = new("All", "game:plain-arrow") { Width = 300 };
    readonly Label none = new("craft_no_recipes", Style.Large) { Width = 800 };

    /// <summary>The button that opens the quests, where the player gets the first recipes.</summary>
    readonly Button quests = new("home_quests", "noto:scroll") { Width = 384, Height = 128 };
    readonly IdleWorkshop workshop = new();
    readonly Column emptyPage;

    /// <summary>Whether daily quests are the only source of recipes, because no later boss has one.</summary>
    bool onlyFromDailyQuests;

    ListItemRecipeUI()
    {
        emptyPage = new()
        {
            Gap = 36,
            Anchor = new(0.5f, 0.4f),
            Children = [workshop, none, quests],
        };
        quests.Clicked = ShowQuests;
    }

    /// <summary>The index of the selected type of item. 0 means all types.</summary>
    public int curTabType { get; private set; }
    public CharacterType characterType { get; private set; } = CharacterType.All;

    public static Widget Create()
    {
        var recipes = new ListItemRecipeUI();
        recipes.kinds.Changed = recipes.SelectRecipeType;
        // This option stays selected while the list is filtered by class. Another click removes the filter.
        recipes.kinds[0].Clicked = () => recipes.SelectRecipeType(0);
        recipes.byClass.Clicked = recipes.SelectNextClass;
        return new()
        {
            Components = [recipes],
            Children =
            [
                ListItemTabController.CreatePage(
                    new Row { Gap = 24, Children = [recipes.kinds, recipes.byClass] },
                    recipes.list,
                    recipes.emptyPage
                ),
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += UpdateAfterChange;
        AddCleanup(() => PlayerEvents.Instance.ItemsChanged -= UpdateAfterChange);
    }

    /// <summary>
    /// Updates the list after a recipe was used or sold. Shows all recipes, because none may be left for the filter.
    /// </summary>
    void UpdateAfterChange()
    {
        if (curTabType == 0 && characterType == CharacterType.All)
        {
            ReloadItem();
            return;
        }
        kinds.SelectedIndex = 0;
        SelectRecipeType(0);
    }

    protected override void OnEnable() => ReloadItem();

    /// <summary>Shows the recipes for one type of item, for all classes.</summary>
    public void SelectRecipeType(int typeIndex)
    {
        curTabType = typeIndex;
        SelectRecipeCharacterType(CharacterType.All);
    }

    void SelectNextClass()
    {
        var next = classes[(Array.IndexOf(classes, characterType) + 1) % classes.Length];
        kinds.SelectedIndex = 0;
        SelectRecipeCharacterType(next);
    }

    public void SelectRecipeCharacterType(CharacterType type)
    {
        characterType = type;
        byClass.Text = type.ToString();
        ReloadItem();
        list.Offset = 0;
    }

    public void ReloadItem()
    {
        var recipes = CraftManager.GetInstance();
        recipes.CheckCanCraftItem();
        list.Items = GetUsableRecipes(
            curTabType switch
            {
                1 => recipes.GetListCraftWeapon(),
                2 => recipes.GetListCraftArmor(),
                3 => recipes.GetListCraftArtifact(),
                4 => recipes.GetListCraftMaterial(),
                _ => recipes
                    .GetListCraftAll()
                    .Where(recipe => characterType == CharacterType.All || recipe.characterType == characterType),
            }
        );
        emptyPage.Active = list.Items.Count == 0;
        var hasNoRecipes = !recipes.GetListCraftAll().Exists(static recipe => recipe.numbCraft > 0);
        // When no boss has a recipe left, the quests of the story are finished, too.
        onlyFromDailyQuests = hasNoRecipes && !GuardedRecipe.GetUpcoming().Any();
        none.Text =
            !hasNoRecipes ? "craft_no_filter"
            : onlyFromDailyQuests ? "craft_recipes_daily"
            : "craft_no_recipes";
        workshop.Active = hasNoRecipes;
        if (hasNoRecipes)
            workshop.Show();
        quests.Active = hasNoRecipes && HomeEntries.Find(Feature.Quests) is { IsAvailable: true };
    }

    void ShowQuests()
    {
        HomeEntries.Find(Feature.Quests)?.Visit();
        if (onlyFromDailyQuests)
            (PopupManager.Top as QuestPanel)?.SelectDailyQuestPage();
    }

    /// <summary>
    /// Returns those of the given recipes that have uses left. Recipes for which the player has all materials are
    /// first.
    /// </summary>
    public static List<CraftModel> GetUsableRecipes(IEnumerable<CraftModel> recipes) =>
        [
            .. recipes
                .Where(static recipe => recipe.numbCraft > 0)
                .OrderByDescending(static recipe => recipe.canCraft)
                .ThenByDescending(static recipe => recipe.numbCraft),
        ];
}
