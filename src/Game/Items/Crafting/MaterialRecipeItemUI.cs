namespace Tolvane.QV.Items;

/// <summary>What a recipe needs of one thing, and how much of it there is: green when it is enough.</summary>
sealed class MaterialRecipeItemUI : Widget
{
    const float Side = 152;

    public MaterialRecipeItemUI(
        Sign? picture,
        Rarity rarity,
        string name,
        string about,
        int held,
        int needed,
        Action? clicked = null
    )
    {
        Width = Side + 12;
        Add(
            new ItemCell(picture, Side)
            {
                Anchor = new(0.5f, 0),
                Rarity = rarity,
                Caption = name,
                Clicked = clicked,
            }
        );
        Add(
            new Label($"{held}/{needed}", Style.Value with { Color = held < needed ? "#FF8A7A" : "#A8F06A" })
            {
                Literal = true,
                Anchor = new(0.5f, 0),
                Margin = new(0, Side - 46, 0, 0),
            }
        );
        Add(new Tip(() => (name, about)));
    }

    public static MaterialRecipeItemUI Of(CraftModel recipe) =>
        new(
            GamePrefabsManager.GetInstance().GetImageRecipe(recipe) ?? "",
            (Rarity)recipe.gameItemType,
            "recipe",
            "reward_recipe_des",
            recipe.numbCraft,
            1
        );

    public static MaterialRecipeItemUI Of(CraftItem line)
    {
        var item = Game.GetItemWithId(line.itemId);
        var source = item?.itemType == ItemType.Material ? "\n" + Texts.Of("craft_more_materials") : "";
        return new(
            item?.sprItem ?? "",
            (Rarity)(item?.gameItemType ?? 0),
            line.itemName,
            Texts.Of(item?.description ?? "") + source,
            CraftManager.GetInstance().Held(line.itemId),
            line.numbItem,
            item is null ? null : () => MainController.GetInstance().ShowPopupItemDetail(Reward.Of(item))
        );
    }
}
