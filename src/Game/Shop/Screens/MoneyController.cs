namespace Tolvane.QV.Shop;

/// <summary>
/// The part of the shop that sells gems for real money. The first purchase contains twice the normal amount.
/// </summary>
public sealed class MoneyController : Component
{
    const int PackCount = 6;
    const int Columns = 3;
    static readonly string[] chests =
    [
        "chests/chest-1-wooden-open",
        "chests/chest-3-silver-open",
        "chests/chest-8-legendary-open",
    ];

    /// <summary>The position and the size of each gem in the pictures of the small packs.</summary>
    static readonly (float X, float Y, float Size)[][] piles =
    [
        [(0, 0, 92)],
        [(-36, 6, 76), (32, -2, 88)],
        [(-56, 8, 72), (56, 8, 72), (0, -8, 92)],
    ];

    readonly TextPill lblX2Gem = new("shop_first_double", 32) { Anchor = new(0.5f, 0) };
    readonly Grid cells = new()
    {
        Columns = Columns,
        Gap = 17,
        RowGap = 14,
        StretchesCells = true,
    };

    public static Widget Create()
    {
        var shop = new MoneyController();
        return new Column
        {
            Gap = 16,
            CrossAlign = null,
            Components = [shop, new PurchaseWatcher(_ => shop.Fill())],
            Children = [new Widget { Children = [shop.lblX2Gem] }, shop.cells],
        };
    }

    protected override void OnCreate()
    {
        var purchases = IAPMoneyController.Instance();
        purchases.PaymentDeferred += Fill;
        AddCleanup(() => purchases.PaymentDeferred -= Fill);
        Fill();
    }

    void Fill()
    {
        var isDoubled = lblX2Gem.Active = InAppModel.IsFirstPurchaseDoubled;
        cells.DestroyChildrenNow();
        for (var packId = 1; packId <= PackCount; packId++)
        {
            var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(packId)!;
            cells.Add(
                new ShopCell(
                    CreateGemPile(packId - 1),
                    MPHelper.FormatWhole(pack.gem),
                    new PackButton(packId),
                    isNumber: true
                )
                {
                    BadgeText = GetBonusText(pack, isDoubled),
                }
            );
        }
    }

    /// <summary>
    /// Returns the text for the badge of a gem pack, such as "×2 +50" for doubled gems and 50 extra ones.
    /// <paramref name="isDoubled"/> is whether the pack contains twice the normal amount. Empty if there is no bonus.
    /// </summary>
    static string GetBonusText(InAppModel pack, bool isDoubled) =>
        $"{(isDoubled ? "×2" : "")} {(pack.gemBonusPack > 0 ? "+" + MPHelper.FormatWhole(pack.gemBonusPack) : "")}".Trim();

    static Widget CreateGemPile(int size) =>
        size >= piles.Length
            ? new Image(chests[size - piles.Length], 132) { Anchor = new(0.5f, 0.5f), BlocksTouches = false }
            : new()
            {
                Children =
                [
                    .. piles[size]
                        .Select(static gem => new Image("effects/gem", gem.Size)
                        {
                            Anchor = new(0.5f, 0.5f),
                            Position = new(gem.X, gem.Y),
                            BlocksTouches = false,
                        }),
                ],
            };
}
