namespace Tolvane.QV.Items;

/// <summary>All recipes, grouped by type of item and by class of hero.</summary>
public sealed class CraftManager
{
    public readonly ListCraftRecipeModel listCraftWeaponModel;
    public readonly ListCraftRecipeModel listCraftArmorModel;
    public readonly ListCraftRecipeModel listCraftArtifactModel;
    public readonly ListCraftRecipeModel listCraftMaterialModel;
    public readonly ListCraftRecipeModel listCraftKnightModel;
    public readonly ListCraftRecipeModel listCraftArcherModel;
    public readonly ListCraftRecipeModel listCraftMageModel;
    public readonly ListCraftRecipeModel listCraftAllModel;

    /// <summary>The number of recipes that the player can use now, not counting those for materials.</summary>
    public int numbCanCraft;

    public CraftManager()
    {
        var texts = GameTextAssets.GetInstance();
        listCraftWeaponModel = Load(texts.game_craft_weapon_recipe);
        listCraftArmorModel = Load(texts.game_craft_armor_recipe);
        listCraftArtifactModel = Load(texts.game_craft_artifact_recipe);
        listCraftMaterialModel = Load(texts.game_craft_material_recipe);
        listCraftAllModel = new()
        {
            listCraftModel =
            [
                .. listCraftWeaponModel.listCraftModel,
                .. listCraftArmorModel.listCraftModel,
                .. listCraftArtifactModel.listCraftModel,
                .. listCraftMaterialModel.listCraftModel,
            ],
        };
        listCraftKnightModel = GetForClass(CharacterType.Assault);
        listCraftArcherModel = GetForClass(CharacterType.Spy);
        listCraftMageModel = GetForClass(CharacterType.Engineer);
    }

    public static CraftManager GetInstance() => Singletons.Get<CraftManager>();

    public List<CraftModel> GetListCraftWeapon() => listCraftWeaponModel.listCraftModel;

    public List<CraftModel> GetListCraftArmor() => listCraftArmorModel.listCraftModel;

    public List<CraftModel> GetListCraftArtifact() => listCraftArtifactModel.listCraftModel;

    public List<CraftModel> GetListCraftMaterial() => listCraftMaterialModel.listCraftModel;

    public List<CraftModel> GetListCraftAll() => listCraftAllModel.listCraftModel;

    public CraftModel? GetCraftModelByID(int craftID) =>
        craftID switch
        {
            <= 200 => GetCraftWithID(listCraftWeaponModel, craftID),
            <= 400 => GetCraftWithID(listCraftArmorModel, craftID),
            <= 600 => GetCraftWithID(listCraftArtifactModel, craftID),
            <= 1000 => GetCraftWithID(listCraftMaterialModel, craftID),
            _ => null,
        };

    public CraftModel? GetCraftWithID(ListCraftRecipeModel listCraftModel, int craftID) =>
        listCraftModel.listCraftModel.Find(recipe => recipe.craftId == craftID);

    /// <summary>
    /// Updates which recipes the player can use now. Only materials are checked, not coins. Recipes for materials are
    /// left out.
    /// </summary>
    public void CheckCanCraftItem()
    {
        numbCanCraft = 0;
        checkCanCraftListItem(GetListCraftWeapon());
        checkCanCraftListItem(GetListCraftArmor());
        checkCanCraftListItem(GetListCraftArtifact());
    }

    public void checkCanCraftListItem(List<CraftModel> listCraftItem)
    {
        foreach (var recipe in listCraftItem.Where(recipe => recipe.numbCraft > 0))
        {
            recipe.canCraft = recipe.listCraftItems.Count > 0 && recipe.listCraftItems.TrueForAll(CheckMaterialCraft);
            if (recipe.canCraft)
                numbCanCraft++;
        }
    }

    /// <summary>Returns whether the player has enough of a material.</summary>
    public bool CheckMaterialCraft(CraftItem material) =>
        GetAvailableUnits(material.itemId) >= Math.Max(1, material.numbItem);

    /// <summary>
    /// Returns how many units of a material the player has. For weapons, armour and artifacts, returns the number of
    /// unequipped copies.
    /// </summary>
    public int GetAvailableUnits(int itemID)
    {
        var rows = Owned.GetItemCraftWithID(itemID);
        return rows.Count == 1 ? rows[0].numb : rows.Count;
    }

    static ListCraftRecipeModel Load(TextAsset text)
    {
        var recipes = FileUtils.LoadJsonFileWithtextAsset<ListCraftRecipeModel>(text);
        foreach (var recipe in recipes.listCraftModel)
            recipe.SavedRow = Owned.GetCraftDBModel(recipe.craftId);
        recipes.SortListCraftModel();
        return recipes;
    }

    ListCraftRecipeModel GetForClass(CharacterType type) =>
        new() { listCraftModel = GetListCraftAll().FindAll(recipe => recipe.characterType == type) };
}
