using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>What the scholars sell, and the way from their page to the till.</summary>
static class ResearchPacks
{
    const int PointsPack = 500;
    const int PerkPack = 501;
    const int RedrawPack = 701;

    /// <summary>Two perks, where each costs more than the pack was made for.</summary>
    const int MinWins = 200;

    public static void Register()
    {
        MainController.ShowPopupBuyResearch = static () =>
            MainController
                .GetInstance()
                .ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(PointsPack)!);
        MainController.CreatePackButton = static (pack, word, choice) => new PackButton(pack, word, choice);
        PackServices.Register(
            new(PointsPack)
            {
                GetRewards = static _ =>
                    [
                        new Reward(
                            Kind.ResearchPoint,
                            PerkUpgrade.GetPackPoints(first: !IAPMoneyController.IsBought(PointsPack))
                        ).AtLeastWins(MinWins),
                    ],
            }
        );
        PackServices.Register(new(PerkPack) { Apply = PerkUpgrade.LearnPurchased, Icon = Icons.Research });
        PackServices.Register(
            new(RedrawPack) { Apply = static _ => ReRollPerkDBAssetData.AddBought(), Icon = Icons.Draws }
        );
    }
}
