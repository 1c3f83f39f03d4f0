namespace Tolvane.QV.Pvp;

/// <summary>The popup that sells arena points, which pay for pets and for the secret board.</summary>
public sealed class PvpPunchPackUI : BasePopup
{
    internal const int PackId = 704;
    internal const int PointsInPack = 300;

    protected override Widget Build()
    {
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(PackId)!;
        return new PopupFrame(pack.Title, Close)
        {
            Components =
            [
                new PurchaseWatcher(purchasedPack =>
                {
                    if (purchasedPack == pack)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = Style.DefaultGap,
                Children =
                [
                    new ItemCell(Icons.PvpPoints, 220) { Amount = $"+{PointsInPack}", Rarity = Rarity.Epic },
                    new Label(pack.description),
                ],
            },
            Buttons = [new PackButton(PackId) { Height = 128, Grow = 1 }],
        };
    }
}
