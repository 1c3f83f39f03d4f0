namespace Tolvane.QV.Events;

/// <summary>
/// An offer of the catcher pack, which catches festival creatures automatically. Hidden once the player has bought it.
/// </summary>
sealed class CatcherOffer : Widget
{
    internal const int PackId = 4001;

    public CatcherOffer()
    {
        var texts = new Column
        {
            Gap = 2,
            CrossAlign = 0,
            Grow = 1,
            Children =
            [
                new Label("pack_catcher", Style.Body) { Align = 0 },
                new Label("pack_catcher_des", Style.Small) { Align = 0 },
            ],
        };
        Add(
            new GroupBox
            {
                Padding = new(24, 10, 16, 10),
                Children =
                [
                    new Row { Gap = 16, Children = [texts, new PackButton(PackId) { Width = 210, Height = 92 }] },
                ],
            }
        );
        Components = [new PurchaseWatcher(_ => Active = IsOffered)];
        Active = IsOffered;
    }

    static bool IsOffered => !XmasEventDBAssetData.HasCatcher;
}
