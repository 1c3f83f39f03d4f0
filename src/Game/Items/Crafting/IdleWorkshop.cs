namespace Tolvane.QV.Items;

/// <summary>
/// The picture of the workshop for players without recipes. It shows the next recipes to win and the stages of their
/// bosses.
/// </summary>
sealed class IdleWorkshop : Widget
{
    const int BlueprintCount = 3;
    const float RoomWidth = 920;
    const float RoomHeight = 728;
    const float SheetWidth = 190;
    static readonly Color blueprintTint = "#6E6488";

    readonly Row blueprints = new()
    {
        Gap = 76,
        Anchor = new(0.5f, 0),
        Margin = new(0, 44, 0, 0),
    };

    public IdleWorkshop()
    {
        Width = RoomWidth;
        Height = RoomHeight;
        IsTouchable = false;
        Add(new Image("workshop/room", RoomWidth) { Height = RoomHeight });
        Add(new Image("workshop/anvil", 330) { Anchor = new(0.5f, 1), Margin = new(0, 0, 240, 26) });
        Add(new FigureView("pets/01-repair-drone", 2.4f) { Anchor = new(0.5f, 1), Margin = new(330, 0, 0, 60) });
        Add(blueprints);
    }

    public void Show()
    {
        blueprints.DestroyChildrenNow();
        foreach (var (recipe, stage) in GuardedRecipe.GetUpcoming().Take(BlueprintCount))
            blueprints.Add(
                new Column
                {
                    Gap = 2,
                    Width = SheetWidth,
                    Children =
                    [
                        new Image(GamePrefabsManager.GetInstance().GetImageRecipe(recipe)!, SheetWidth)
                        {
                            Tint = blueprintTint,
                        },
                        new Label("craft_guarded", Style.Value) { Values = [stage], ShrinksToFit = true },
                    ],
                }
            );
    }
}
