namespace Tolvane.QV.Heroes;

public sealed partial class TouchSkillUIControl
{
    /// <summary>Taps that a busy finger makes in a second.</summary>
    const int TapsPerSecond = 5;

    public int Level => skill.level;
    public double DamagePerSecond => Damage * TapsPerSecond;
    public double Price => Math.Floor(LevelPrice.Calculate(skill.upgradePrice, skill.level));
    public MoneyType Currency => skill.moneyType;
    public double Balance => GetBalance(Player).Held;

    /// <summary>Buys the next level, or says what is missing.</summary>
    public void UpdateAction()
    {
        var (held, alert) = GetBalance(Player);
        if (held < Price)
        {
            MainController.GetInstance().ShowAlertAutoHide("", alert);
            return;
        }
        Pay(Player, Price);
        TouchSkillDBAccess.SaveData(++skill.level);
        PlayerManager.GetInstance().SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
    }

    (double Held, string Alert) GetBalance(PlayerDataModel player) =>
        Currency switch
        {
            MoneyType.Gem => (player.diamond, "alert_no_cash_upgrade"),
            MoneyType.Coin => (player.money, "alert_no_coins_upgrade"),
            MoneyType.ResearchPoint => (player.reSearchPoint, "alert_no_rp_upgrade"),
            MoneyType.Scrap => (player.scrap, "alert_no_scrap_upgrade"),
            _ => (player.token, "alert_no_token_upgrade"),
        };

    void Pay(PlayerDataModel player, double price)
    {
        const CurrencySpendSource use = CurrencySpendSource.UpgradeItem;
        switch (Currency)
        {
            case MoneyType.Gem:
                player.DecreaseDiamond((int)price, use);
                break;
            case MoneyType.Coin:
                player.DecreaseMoney(price, use);
                break;
            case MoneyType.ResearchPoint:
                player.DecreaseReSearchPoint(price, use);
                break;
            case MoneyType.Scrap:
                player.DecreaseScrap(price, use);
                break;
            default:
                player.DecreaseToken(price, use);
                break;
        }
    }
}
