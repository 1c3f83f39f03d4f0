namespace Tolvane.QV.Heroes;

public sealed partial class TouchSkillUIControl
{
    /// <summary>The assumed number of taps per second, for <see cref="DamagePerSecond"/>.</summary>
    const int TapsPerSecond = 5;

    public int Level => skill.level;

    /// <summary>The damage per second if the player taps the battlefield five times per second.</summary>
    public double DamagePerSecond => DamagePerTap * TapsPerSecond;

    /// <summary>The price of the next level of the touch skill, in <see cref="Currency"/>.</summary>
    public double Price => Math.Floor(LevelPrice.Calculate(skill.upgradePrice, skill.level));

    /// <summary>The currency in which the player pays for levels of the touch skill.</summary>
    public MoneyType Currency => skill.moneyType;

    /// <summary>The amount of money that the player has in <see cref="Currency"/>.</summary>
    public double Balance => GetBalance(Player).Held;

    /// <summary>Buys the next level. If the player can't pay for it, shows a message.</summary>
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
        SoundManager.PlaySound(SoundManager.LevelUpItem);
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
        const CurrencySpendSource source = CurrencySpendSource.UpgradeItem;
        switch (Currency)
        {
            case MoneyType.Gem:
                player.DecreaseDiamond((int)price, source);
                break;
            case MoneyType.Coin:
                player.DecreaseMoney(price, source);
                break;
            case MoneyType.ResearchPoint:
                player.DecreaseReSearchPoint(price, source);
                break;
            case MoneyType.Scrap:
                player.DecreaseScrap(price, source);
                break;
            default:
                player.DecreaseToken(price, source);
                break;
        }
    }
}
