using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>Registers the packs that belong to research, and the actions that open them from other screens.</summary>
static class ResearchPacks
{
    const int PointsPack = 500;
    const int PerkPack = 501;
    const int RedrawPack = 701;

    /// <summary>
    /// The minimum value of the research points in wins. It is enough for two perks. The first purchase is worth twice
    /// as much.
    /// </summary>
    const int MinWins = 200;

    public static void Register()
    {
        MainController.ShowPopupBuyResearch = static () =>
            MainController
                .GetInstance()
                .ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(PointsPack)!);
        MainController.CreatePackButton = static (pack, text, choice) => new PackButton(pack, text, choice);
        PackServices.Register(
            new(PointsPack)
            {
                GetRewards = static _ =>
                {
                    var isFirstPurchase = !IAPMoneyController.IsBought(PointsPack);
                    return
                    [
                        new Reward(Kind.ResearchPoint, PerkUpgrade.GetPackPoints(isFirstPurchase)).WorthAtLeast(
                            isFirstPurchase ? 2 * MinWins : MinWins
                        ),
                    ];
                },
            }
        );
        PackServices.Register(new(PerkPack) { Apply = PerkUpgrade.AddPurchasedPerk, Icon = Icons.Research });
        PackServices.Register(
            new(RedrawPack) { Apply = static _ => ReRollPerkDBAssetData.AddPurchasedDraws(), Icon = Icons.Draws }
        );
    }
}
