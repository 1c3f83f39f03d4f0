using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    /// <summary>Won with three stars in this run: a good moment to be asked for a rating.</summary>
    static readonly Stored<bool> happy = Stored.Run("player_happy", false);

    WinPay pay = null!;

    void GrantRewards()
    {
        pay = WinPay.Of(currentLevel, numbStar, isBetterResult, EnemyWaveManager.Instance?.Earned ?? 0);
        Give(new(Kind.Coins, pay.Coins), new(Kind.Gem, pay.Gems), new(Kind.Scrap, pay.Scrap));
        if (pay.StarScrap > 0) ShowThreeStarScrap(pay.StarScrap);
        if (numbStar == 3) happy.Value = true;

        ShowPercent(pay.Percent);
        perk.Show();
    }

    void GiveFirstWinGifts()
    {
        if (currentLevel.treasureKey > 0) Give(Kind.Treasure, currentLevel.treasureKey);
        if (currentLevel.itemID > 0) Give(Kind.ItemWeapon, currentLevel.itemID);
        if (currentLevel.heroID > 0) Give(Kind.MainHero, currentLevel.heroID);
    }

    void Give(Kind kind, int id) => Give(new Reward(kind, Id: id));
    void Give(params Reward[] rewards)
    {
        foreach (var gift in Reward.Give(rewards, CurrencySource.EndCampaign))
            if (Array.Find(listItemEndGame, static cell => !cell.Active) is { } free)
            {
                free.Active = true;
                free.Show(gift);
            }
    }
}
