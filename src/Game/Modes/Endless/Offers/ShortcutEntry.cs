namespace Tolvane.QV.Modes;

/// <summary>One shortcut in the list, with its destination, its tokens and the buttons to take it.</summary>
sealed class ShortcutEntry : Widget
{
    public const float EntryHeight = 226;

    /// <summary>Creates the entry of a shortcut.</summary>
    /// <param name="buttons">The buttons to take the shortcut.</param>
    public ShortcutEntry(int kilometre, bool isBest, params ReadOnlySpan<Button> buttons)
    {
        Height = EntryHeight;
        var destination = new Column
        {
            Gap = 6,
            Grow = 1,
            Children =
            [
                new Badge(Texts.Localize("skip_best")) { Radius = 26, Active = isBest },
                new Label("endless_km", Style.Number with { Size = 72 }) { Values = [kilometre], ShrinksToFit = true },
            ],
        };
        var tokens = new ItemCell(Icons.EndlessToken, 160)
        {
            Rarity = isBest ? Rarity.Legendary : Rarity.Epic,
            Amount = MPHelper.FormatGameMoney(DesignAsset.Get<EndlessAssetData>().GetTotalTokenOnKM(kilometre)),
        };
        Add(
            new Row
            {
                Gap = 20,
                Padding = new(20, 0),
                Children =
                [
                    destination,
                    tokens,
                    new Column
                    {
                        Width = 220,
                        Gap = 10,
                        CrossAlign = null,
                        Children = Parts.Create<Node>([.. buttons]),
                    },
                ],
            }
        );
    }
}
