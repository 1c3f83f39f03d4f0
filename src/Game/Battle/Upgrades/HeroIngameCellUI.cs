namespace Tolvane.QV.Battle;

/// <summary>A fielded hero who can be raised in the middle of a battle, for what the mode asks.</summary>
public sealed class HeroIngameCellUI : Widget
{
    readonly HeroUICell imgHero = new(100, named: false);
    readonly Label lblCP = new("", Style.Body with { Size = 36 }) { Literal = true, Fits = true, Align = 0 };
    internal readonly PriceButton btnUpgrade = new("") { Kind = ButtonKind.Primary, Height = 98 };
    readonly Label caption = new("hero_dps_short", Style.Soft with { Size = 28 }) { Align = 0, Grow = 1, Fits = true };
    readonly TrainerButton autoUpgrade;
    MainHeroIngame? _mainHeroIngame;

    /// <param name="place">In the squad, for the trainer of that place.</param>
    public HeroIngameCellUI(int place = -1)
    {
        autoUpgrade = new(place);
        (Active, Width) = (false, 238);
        (btnUpgrade.Clicked, btnUpgrade.Holding) = (UpgradeHero, AutoUpgradeHero);
        btnUpgrade.Cost = () => totalGoldUpgrade;
        Add(new Column
        {
            Gap = 4, Across = null,
            Children = [new Row { Gap = 12, Children = [imgHero, new Column { Grow = 1, Across = null, Children = [new Row { Children = [caption, autoUpgrade] }, lblCP] }] }, btnUpgrade],
        });
    }

    public CharacterModel? curHero { get; private set; }
    /// <summary>Levels bought at once, in the endless mode.</summary>
    public int numbLevelUpgrade { get; private set; } = 1;
    static HeroPrices Prices => BattleMode.Current.HeroPrices;
    /// <summary>Nothing at the highest level, or for an empty place.</summary>
    internal double NextPrice => curHero is { } hero && !Prices.IsFull(hero) ? totalGoldUpgrade : 0;
    double totalGoldUpgrade => Prices.Price(curHero!, numbLevelUpgrade);

    public void SetHero(CharacterModel hero, MainHeroIngame place)
    {
        (curHero, _mainHeroIngame, Active) = (hero, place, true);
        imgHero.SetHeroData(hero);
        ReloadHeroData();
    }

    public void SetLevelUpgrade(int levels)
    {
        numbLevelUpgrade = levels;
        ReloadHeroData();
    }

    public void ReloadHeroData()
    {
        if (curHero is not { } hero) return;
        imgHero.ReloadData();
        var full = Prices.IsFull(hero);
        btnUpgrade.Text = full ? "max_level" : "";
        btnUpgrade.Prices = full ? [] : [new(Prices.Currency, MPHelper.FormatGameMoney(totalGoldUpgrade))];
        CheckUpgrade();
    }

    void ShowStrength()
    {
        if (_mainHeroIngame?.mainHeroController is not { heroData: var stats } fighter) return;
        lblCP.Text = MPHelper.FormatGameMoney(stats.GetHeroDPS() * (1 + Math.Max(0, fighter.bonusDamage) / 100));
    }

    /// <summary>Kills and coins come in all the time while the page is open.</summary>
    public void CheckUpgrade()
    {
        if (curHero == null) return;
        ShowStrength();
        autoUpgrade.Reload();
        caption.Text = autoUpgrade is { Active: true, TimeLeft: { Length: > 0 } left } ? left : "hero_dps_short";
        var affordable = totalGoldUpgrade <= Prices.Held() && !Prices.IsFull(curHero);
        if (btnUpgrade.Affordable != affordable) btnUpgrade.Affordable = affordable;
    }

    public void UpgradeHero() => Upgrade(explains: true);
    public void AutoUpgradeHero() => Upgrade(explains: false);

    void Upgrade(bool explains)
    {
        if (curHero is not { } hero) return;
        var refusal = Prices.Buy(hero, numbLevelUpgrade);
        if (refusal == Refusal.None)
        {
            _mainHeroIngame?.ReloadData();
            ReloadHeroData();
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        }
        else if (explains && refusal == Refusal.MaxLevel) MainController.GetInstance().ShowAlertAutoHide("", HeroUpgrade.ForMoreLevels(hero));
        else if (explains) Explain(refusal);
    }
    /// <summary>Lines that go by themselves: the battle goes on.</summary>
    internal static void Explain(Refusal refusal) => MainController.GetInstance().ShowAlertAutoHide("", refusal switch
    {
        Refusal.Gems => "alert_no_cash_unlock",
        Refusal.Tokens => "alert_no_token_upgrade",
        Refusal.ResearchPoints => "alert_no_rp_upgrade",
        _ => "alert_no_coins_upgrade",
    });
}
