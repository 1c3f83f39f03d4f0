using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    const float ScrapGrowth = 1.06f, FirstScrap = 200;
    const double LeastScrap = 50;

    /// <summary>Won with three stars in this run: a good moment to be asked for a rating.</summary>
    static readonly Stored<bool> happy = Stored.Run("player_happy", false);

    double coinBonus;

    /// <summary>Reckoned in single precision throughout.</summary>
    public static double ScrapFor(LevelModel level) => MathF.Floor(MathF.Pow(ScrapGrowth, level.Number - 1) * FirstScrap);

    /// <summary>The part that every win pays; the whole comes with the third star.</summary>
    public static double RegularScrap(double scrap) => Math.Max(LeastScrap, scrap / 10);

    void GrantRewards()
    {
        var percent = ReSearchSkillManager.GetInstance().GetPrecenBonusCoins() + DevuriSubscriptionManager.GetInstance().GetPercentBonusCoins();
        coinBonus = (EnemyWaveManager.Instance?.Earned ?? 0) + currentLevel.GetBonusCoins(numbStar);
        coinBonus += percent * coinBonus / 100;
        var scrap = ScrapFor(currentLevel);
        scrap += scrap * DevuriSubscriptionManager.GetInstance().GetPercentBonusScrap() / 100;
        var gems = isBetterResult ? currentLevel.GetBonusGem(numbStar) : 0;
        var thirdStar = isBetterResult && numbStar == 3;
        var allScrap = RegularScrap(scrap) + (thirdStar ? scrap : 0);
        if (thirdStar) ShowThreeStarScrap(scrap);
        if (numbStar == 3) happy.Value = true;

        itemCoins.ShowMoney(coinBonus);
        itemGems.ShowMoney(gems);
        itemScraps.ShowMoney(allScrap);
        ShowPercent(percent);
        Player.IncreaseMoney(coinBonus, CurrencySource.EndCampaign);
        Player.IncreaseDiamond(gems, CurrencySource.EndCampaign);
        Player.IncreaseScrap(allScrap, CurrencySource.EndCampaign);
        perk.Show();
    }

    void GiveFirstWinGifts()
    {
        if (currentLevel.treasureKey > 0) Give(Kind.Treasure, currentLevel.treasureKey);
        if (currentLevel.itemID > 0) Give(Kind.ItemWeapon, currentLevel.itemID, "Gun");
        if (currentLevel.heroID > 0) Give(Kind.MainHero, currentLevel.heroID, "Main Hero");
    }

    ItemEndGameRewardUI? FreeCell => Array.Find(listItemEndGame, static cell => !cell.Active);

    void Give(Kind kind, int id, string name = "")
    {
        var gift = new BonusItems { bonusItemTypes = kind, itemID = id, numbItems = 1, itemName = name };
        FreeCell?.ShowItemBonus(gift);
        GameItemManager.GetInstance().ClaimBonusItem(gift, false, CurrencySource.Other);
    }
    void GiveBattleItem(int id)
    {
        var gift = new BonusItems { bonusItemTypes = Kind.InGameSkill, itemID = id, numbItems = 1 };
        FreeCell?.ShowItemBonus(gift);
        Reward.Give([Reward.Of(gift)], CurrencySource.Other);
    }
}
