using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>The services that belong to no other feature.</summary>
static class ShopServices
{
    const int NoAds = 7, FirstAllies = 201, AllyKinds = 9, Copies = 3;

    public static IEnumerable<int> AllyPacks => Enumerable.Range(FirstAllies, AllyKinds);

    public static void Register()
    {
        PackServices.Register(new(NoAds) { Sign = "noto:muted-speaker" });
        foreach (var pack in AllyPacks)
        {
            Reward[] three = [new(Kind.AllyHero, Copies, pack - FirstAllies + 1)];
            PackServices.Register(new(pack) { Brings = () => three });
        }
        foreach (var pass in (int[])[100, 5000, 5001]) PackServices.Register(new(pass) { Does = static () => Player.vipLevel = Math.Max(Player.vipLevel, PlayerDataModel.VipLevel), Lasts = true, Sign = "noto:crown" });
    }
}
