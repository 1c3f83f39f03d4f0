namespace Tolvane.QV.Battle;

/// <summary>The base class of widgets in which the player upgrades a hero during a battle.</summary>
public abstract class HeroUpgradeWidget : Widget
{
    internal readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected HeroUpgradeWidget()
    {
        btnUpgrade.Clicked = UpgradeHero;
        btnUpgrade.HoldAction = AutoUpgradeHero;
        btnUpgrade.GetPriceAndBalance = () => (totalGoldUpgrade, Prices.GetBalance());
    }

    /// <summary>The hero to upgrade, or null if the slot is empty.</summary>
    public CharacterModel? curHero { get; private set; }

    /// <summary>The number of levels to buy at once. It is always 1, except in the endless mode.</summary>
    public int numbLevelUpgrade { get; private set; } = 1;
    static HeroLevelPricing Prices => BattleMode.Current.HeroUpgradePrices;

    /// <summary>
    /// The price of the hero's next level. 0 if the hero has reached the maximum level, or if the slot is empty.
    /// </summary>
    internal double NextLevelPrice => curHero is null || IsMaxLevel ? 0 : Prices.GetPrice(curHero, 1);

    /// <summary>The price of the next <see cref="numbLevelUpgrade"/> levels. The slot must not be empty.</summary>
    private protected double totalGoldUpgrade => Prices.GetPrice(curHero!, numbLevelUpgrade);
    private protected static double Balance => Prices.GetBalance();
    private protected bool IsMaxLevel => Prices.IsMaxLevel(curHero!);

    /// <summary>Sets the hero to upgrade and the hero's <paramref name="slot"/> on the castle wall.</summary>
    public virtual void SetHero(CharacterModel hero, MainHeroIngame slot)
    {
        curHero = hero;
        _mainHeroIngame = slot;
        Active = true;
        ReloadHeroData();
    }

    /// <summary>Sets the number of levels to buy at once.</summary>
    public void SetLevelUpgrade(int levels)
    {
        numbLevelUpgrade = levels;
        ReloadHeroData();
    }

    /// <summary>Updates the widget after a change of the hero.</summary>
    public virtual void ReloadHeroData()
    {
        if (curHero is null)
            return;
        btnUpgrade.Text = IsMaxLevel ? "max_level" : "";
        btnUpgrade.Prices = IsMaxLevel ? [] : [new(Prices.Currency, MPHelper.FormatGameMoney(totalGoldUpgrade))];
        CheckUpgrade();
    }

    /// <summary>
    /// Updates the hero's strength and whether the player can pay for the upgrade. Called regularly, because both
    /// change during a battle.
    /// </summary>
    public void CheckUpgrade()
    {
        if (curHero is null)
            return;
        if (_mainHeroIngame?.mainHeroController is { } fighter)
            ShowDamagePerSecond(fighter);
        var affordable = totalGoldUpgrade <= Prices.GetBalance() && !IsMaxLevel;
        if (btnUpgrade.IsAffordable != affordable)
            btnUpgrade.IsAffordable = affordable;
    }

    /// <summary>
    /// Shows the current damage per second of <paramref name="fighter"/>, the hero on the castle wall.
    /// </summary>
    private protected abstract void ShowDamagePerSecond(MainHeroIngameController fighter);

    /// <summary>
    /// Returns the damage per second of a hero with the given attributes, including the bonus that
    /// <paramref name="fighter"/> has earned in this battle by defeating enemies.
    /// </summary>
    private protected static double GetDamagePerSecond(HeroData attributes, MainHeroIngameController fighter) =>
        attributes.GetHeroDPS() * (1 + Math.Max(0, fighter.bonusDamage) / 100);

    /// <summary>Buys the upgrade. If that isn't possible, a short message shows the reason.</summary>
    public void UpgradeHero() => Upgrade(numbLevelUpgrade, showsReason: true);

    /// <summary>Buys the upgrade, without a message if that isn't possible.</summary>
    public void AutoUpgradeHero() => Upgrade(numbLevelUpgrade, showsReason: false);

    /// <summary>
    /// Buys as many levels for the hero as <paramref name="budget"/> allows, and takes their price from the player's
    /// balance. If the budget is too small, buys one level anyway, as long as the balance is sufficient.
    /// </summary>
    internal void BuyAffordableLevels(double budget)
    {
        if (curHero is { } hero)
            Upgrade(Prices.GetAffordableLevels(hero, budget), showsReason: false);
    }

    void Upgrade(int levels, bool showsReason)
    {
        if (curHero is not { } hero)
            return;
        var refusal = Prices.Buy(hero, levels);
        if (refusal == UpgradeRefusal.None)
        {
            _mainHeroIngame?.ReloadData();
            ReloadHeroData();
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        }
        else if (showsReason && refusal == UpgradeRefusal.MaxLevel)
            MainController.GetInstance().ShowAlertAutoHide("", HeroUpgrade.GetMaxLevelHint(hero));
        else if (showsReason)
            ShowRefusalReason(refusal);
    }

    /// <summary>
    /// Shows a short message that explains why the player can't buy an upgrade. The message disappears automatically.
    /// </summary>
    internal static void ShowRefusalReason(UpgradeRefusal reason) =>
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                reason switch
                {
                    UpgradeRefusal.Gems => "alert_no_cash_unlock",
                    UpgradeRefusal.Tokens => "alert_no_token_upgrade",
                    UpgradeRefusal.ResearchPoints => "alert_no_rp_upgrade",
                    _ => "alert_no_coins_upgrade",
                }
            );
}
