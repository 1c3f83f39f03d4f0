namespace Tolvane.QV.Battle;

/// <summary>A fielded hero who can be raised in the middle of a battle, for what the mode asks. Each place shows him in its own way.</summary>
public abstract class FieldedHero : Widget
{
    internal readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected FieldedHero()
    {
        btnUpgrade.Clicked = UpgradeHero;
        btnUpgrade.HoldAction = AutoUpgradeHero;
        btnUpgrade.PriceAndBalance = () => (totalGoldUpgrade, Prices.GetBalance());
    }

    public CharacterModel? curHero { get; private set; }

    /// <summary>Levels bought at once, in the endless mode.</summary>
    public int numbLevelUpgrade { get; private set; } = 1;
    static HeroLevelPricing Prices => BattleMode.Current.HeroPrices;

    /// <summary>Of a single level. Nothing at the highest, or for an empty place.</summary>
    internal double NextPrice => curHero is null || IsMaxLevel ? 0 : Prices.Price(curHero, 1);
    private protected double totalGoldUpgrade => Prices.Price(curHero!, numbLevelUpgrade);
    private protected static double Balance => Prices.GetBalance();
    private protected bool IsMaxLevel => Prices.IsMaxLevel(curHero!);

    public virtual void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        curHero = hero;
        _mainHeroIngame = place;
        Active = true;
        ReloadHeroData();
    }

    public void SetLevelUpgrade(int levels)
    {
        numbLevelUpgrade = levels;
        ReloadHeroData();
    }

    public virtual void ReloadHeroData()
    {
        if (curHero is null)
            return;
        btnUpgrade.Text = IsMaxLevel ? "max_level" : "";
        btnUpgrade.Prices = IsMaxLevel ? [] : [new(Prices.Currency, MPHelper.FormatGameMoney(totalGoldUpgrade))];
        CheckUpgrade();
    }

    /// <summary>Kills and coins come in all the time while the page is open.</summary>
    public void CheckUpgrade()
    {
        if (curHero is null)
            return;
        if (_mainHeroIngame?.mainHeroController is { } fighter)
            ShowStrength(fighter);
        var affordable = totalGoldUpgrade <= Prices.GetBalance() && !IsMaxLevel;
        if (btnUpgrade.Affordable != affordable)
            btnUpgrade.Affordable = affordable;
    }

    private protected abstract void ShowStrength(MainHeroIngameController fighter);

    /// <summary>His damage in a second, with what his kills have added.</summary>
    private protected static double GetDamagePerSecond(HeroData stats, MainHeroIngameController fighter) =>
        stats.GetHeroDPS() * (1 + Math.Max(0, fighter.bonusDamage) / 100);

    public void UpgradeHero() => Upgrade(numbLevelUpgrade, explains: true);

    public void AutoUpgradeHero() => Upgrade(numbLevelUpgrade, explains: false);

    /// <summary>As many levels as this part of the purse pays for.</summary>
    internal void UpgradeWithin(double budget)
    {
        if (curHero is { } hero)
            Upgrade(Prices.GetAffordableLevels(hero, budget), explains: false);
    }

    void Upgrade(int levels, bool explains)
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
        else if (explains && refusal == UpgradeRefusal.MaxLevel)
            MainController.GetInstance().ShowAlertAutoHide("", HeroUpgrade.GetMaxLevelHint(hero));
        else if (explains)
            ShowRefusal(refusal);
    }

    /// <summary>Lines that go by themselves: the battle goes on.</summary>
    internal static void ShowRefusal(UpgradeRefusal refusal) =>
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                refusal switch
                {
                    UpgradeRefusal.Gems => "alert_no_cash_unlock",
                    UpgradeRefusal.Tokens => "alert_no_token_upgrade",
                    UpgradeRefusal.ResearchPoints => "alert_no_rp_upgrade",
                    _ => "alert_no_coins_upgrade",
                }
            );
}
