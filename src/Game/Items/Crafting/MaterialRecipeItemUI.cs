namespace Tolvane.QV.Items;

/// <summary>
/// The cell of a material in a recipe. It shows the available and the required number, in green if there is enough.
/// </summary>
sealed class MaterialRecipeItemUI : Widget
{
    const float CellSize = 152;

    public MaterialRecipeItemUI(
        Icon? picture,
        Rarity rarity,
        string name,
        string description,
        int available,
        int required,
        Action? clicked = null
    )
    {
        Width = CellSize + 12;
        Add(
            new ItemCell(picture, CellSize)
            {
                Anchor = new(0.5f, 0),
                Rarity = rarity,
                Caption = name,
                Clicked = clicked,
            }
        );
        Add(
            new Label(
                $"{available}/{required}",
                Style.Value with
                {
                    Color = available < required ? "#FF8A7A" : "#A8F06A",
                }
            )
            {
                IsLiteral = true,
                Anchor = new(0.5f, 0),
                Margin = new(0, CellSize - 46, 0, 0),
            }
        );
        Add(new Tooltip(() => (name, description)));
    }

    public static MaterialRecipeItemUI Create(CraftModel recipe) =>
        new(
            GamePrefabsManager.GetInstance().GetImageRecipe(recipe) ?? "",
            (Rarity)recipe.gameItemType,
            "recipe",
            "reward_recipe_des",
            recipe.numbCraft,
            1
        );

    public static MaterialRecipeItemUI Create(CraftItem material)
    {
        var item = Game.GetItemWithId(material.itemId);
        var source = item?.itemType == ItemType.Material ? "\n" + Texts.Localize("craft_more_materials") : "";
        return new(
            item?.sprItem ?? "",
            (Rarity)(item?.gameItemType ?? 0),
            material.itemName,
            Texts.Localize(item?.description ?? "") + source,
            CraftManager.GetInstance().GetAvailableUnits(material.itemId),
            material.numbItem,
            item is null ? null : () => MainController.GetInstance().ShowPopupItemDetail(Reward.From(item))
        );
    }
}
