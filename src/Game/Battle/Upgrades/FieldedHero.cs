namespace Tolvane.QV.Battle;

/// <summary>A fielded hero who can be raised in the middle of a battle, for what the mode asks. Each place shows him in its own way.</summary>
public abstract class FieldedHero : Widget
{
    internal readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary };
    MainHeroIngame? _mainHeroIngame;

    protected FieldedHero()
    {
        btnUpgrade.Clicked = UpgradeHero;
        btnUpgrade.Holding = AutoUpgradeHero;
        btnUpgrade.Cost = () => (totalGoldUpgrade, Prices.Held());
    }

    public CharacterModel? curHero { get; private set; }

    /// <summary>Levels bought at once, in the endless mode.</summary>
    public int numbLevelUpgrade { get; private set; } = 1;
    static HeroPrices Prices => BattleMode.Current.HeroPrices;

    /// <summary>Of a single level. Nothing at the highest, or for an empty place.</summary>
    internal double NextPrice => curHero is null || IsFull ? 0 : Prices.Price(curHero, 1);
    private protected double totalGoldUpgrade => Prices.Price(curHero!, numbLevelUpgrade);
    private protected static double Held => Prices.Held();
    private protected bool IsFull => Prices.IsFull(curHero!);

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
        btnUpgrade.Text = IsFull ? "max_level" : "";
        btnUpgrade.Prices = IsFull ? [] : [new(Prices.Currency, MPHelper.FormatGameMoney(totalGoldUpgrade))];
        CheckUpgrade();
    }

    /// <summary>Kills and coins come in all the time while the page is open.</summary>
    public void CheckUpgrade()
    {
        if (curHero is null)
            return;
        if (_mainHeroIngame?.mainHeroController is { } fighter)
            ShowStrength(fighter);
        var affordable = totalGoldUpgrade <= Prices.Held() && !IsFull;
        if (btnUpgrade.Affordable != affordable)
            btnUpgrade.Affordable = affordable;
    }

    private protected abstract void ShowStrength(MainHeroIngameController fighter);

    /// <summary>His damage in a second, with what his kills have added.</summary>
    private protected static double Strength(HeroData stats, MainHeroIngameController fighter) =>
        stats.GetHeroDPS() * (1 + Math.Max(0, fighter.bonusDamage) / 100);

    public void UpgradeHero() => Upgrade(numbLevelUpgrade, explains: true);

    public void AutoUpgradeHero() => Upgrade(numbLevelUpgrade, explains: false);

    /// <summary>As many levels as this part of the purse pays for.</summary>
    internal void Train(double budget)
    {
        if (curHero is { } hero)
            Upgrade(Prices.Most(hero, budget), explains: false);
    }

    void Upgrade(int levels, bool explains)
    {
        if (curHero is not { } hero)
            return;
        var refusal = Prices.Buy(hero, levels);
        if (refusal == Refusal.None)
        {
            _mainHeroIngame?.ReloadData();
            ReloadHeroData();
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        }
        else if (explains && refusal == Refusal.MaxLevel)
            MainController.GetInstance().ShowAlertAutoHide("", HeroUpgrade.ForMoreLevels(hero));
        else if (explains)
            Explain(refusal);
    }

    /// <summary>Lines that go by themselves: the battle goes on.</summary>
    internal static void Explain(Refusal refusal) =>
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                refusal switch
                {
                    Refusal.Gems => "alert_no_cash_unlock",
                    Refusal.Tokens => "alert_no_token_upgrade",
                    Refusal.ResearchPoints => "alert_no_rp_upgrade",
                    _ => "alert_no_coins_upgrade",
                }
            );
}
