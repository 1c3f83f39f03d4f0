using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>What the scholars sell, and the way from their page to the till.</summary>
static class ResearchPacks
{
    const int Points = 500;
    const int OnePerk = 501;
    const int Draws = 701;

    /// <summary>Two perks, where each costs more than the pack was made for.</summary>
    const int Wins = 200;

    public static void Register()
    {
        MainController.ShowPopupBuyResearch = static () =>
            MainController
                .GetInstance()
                .ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(Points)!);
        MainController.SellPack = static (pack, word, choice) => new PackButton(pack, word, choice);
        PackServices.Register(
            new(Points)
            {
                Brings = static _ =>
                    [
                        new Reward(
                            Kind.ResearchPoint,
                            PerkUpgrade.PackPoints(first: !IAPMoneyController.IsBought(Points))
                        ).AtLeast(Wins),
                    ],
            }
        );
        PackServices.Register(new(OnePerk) { Does = PerkUpgrade.LearnBought, Sign = Signs.Research });
        PackServices.Register(new(Draws) { Does = static _ => ReRollPerkDBAssetData.AddBought(), Sign = Signs.Draws });
    }
}
