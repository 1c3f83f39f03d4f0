using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>Registers the effects of packs that belong to no other feature.</summary>
static class ShopServices
{
    const int NoAdsPack = 7;
    const int FirstAllyPack = 201;
    const int AllyPackCount = 9;
    const int CopiesPerPack = 3;

    /// <summary>The IDs of the packs that sell allies.</summary>
    public static IEnumerable<int> AllyPackIds => Enumerable.Range(FirstAllyPack, AllyPackCount);

    /// <summary>
    /// Creates the picture of the VIP packs, the first hero with a crown, for a frame of the given
    /// <paramref name="height"/>.
    /// </summary>
    static Widget CreateVipPicture(float height) =>
        new()
        {
            Children =
            [
                new FigureView("heroes/01-punker")
                {
                    FigureHeight = height * 0.9f,
                    Anchor = new(0.5f, 1),
                    Margin = new(0, 0, 0, height * 0.03f),
                },
                new Image("noto:crown", height * 0.36f) { Anchor = new(0.5f, 0), BlocksTouches = false },
            ],
        };

    public static void Register()
    {
        RewardKinds.GetPackContents = static id => ListIAPManager.GetInstance().GetInAppModelWithPackID(id)?.Contents;
        PackServices.Register(new(NoAdsPack) { Icon = "ui/no-ads" });
        foreach (var pack in AllyPackIds)
        {
            Reward[] allies = [new(Kind.AllyHero, CopiesPerPack, pack - FirstAllyPack + 1)];
            PackServices.Register(new(pack) { GetRewards = _ => allies });
        }
        foreach (
            var (pack, picture) in (ReadOnlySpan<(int, string)>)
                [(40, "crate"), (41, "cart"), (42, "train"), (43, "treasury")]
        )
            PackServices.Register(new(pack) { Icon = $"supplies/supply-{picture}" });
        foreach (var packId in (int[])[100, 5000, 5001])
            PackServices.Register(
                new(packId)
                {
                    Apply = static _ => Player.vipLevel = Math.Max(Player.vipLevel, PlayerDataModel.MinVipLevel),
                    IsPermanent = true,
                    CreatePicture = CreateVipPicture,
                }
            );
    }
}
