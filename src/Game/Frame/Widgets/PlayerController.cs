namespace Tolvane.QV.Frame;

/// <summary>
/// The bar with the player's balances. It shows different currencies on each tab, and updates when
/// <see cref="PlayerEvents.MoneyChanged"/> is raised.
/// </summary>
public sealed class PlayerController : Component
{
    readonly CurrencyChip goldObj;
    readonly CurrencyChip cashObj;
    readonly CurrencyChip vipTokenObj;
    readonly CurrencyChip scrapObj;
    readonly CurrencyChip researchObj;
    readonly CurrencyChip token;
    readonly CurrencyChip stamina;
    readonly (CurrencyChip Chip, Func<PlayerDataModel, double> Balance)[] balances;

    PlayerController() =>
        balances = [
            (
                goldObj = CreateChip(Icons.Coins, "coin", MainController.ShowPopupExchangeGem),
                static player => player.money
            ),
            (cashObj = CreateChip(Icons.Gems, "cash", MainController.ShowPopupMoney), static player => player.diamond),
            (vipTokenObj = CreateChip(Icons.Ticket, "Golden Star Balm"), static player => player.goldenStar),
            (scrapObj = CreateChip(Icons.Scrap, "scrap"), static player => player.scrap),
            (
                researchObj = CreateChip(Icons.Research, "research_point", MainController.ShowPopupBuyResearch),
                static player => player.reSearchPoint
            ),
            (
                token = CreateChip(Icons.EndlessToken, "token", MainController.ShowPopupExchangeToken),
                static player => player.token
            ),
            (stamina = CreateChip(Icons.Energy, "reward_stamina"), static player => player.stamina),
        ];

    /// <summary>
    /// Creates the bar that shows the player's balances on the home screen. At first, it shows those for the battle
    /// tab.
    /// </summary>
    public static Widget CreateCurrencyBar()
    {
        var bar = new PlayerController();
        bar.ShowTabFight();
        return new Row
        {
            Gap = 30,
            Components = [bar],
            Children = [.. bar.balances.Select(static balance => balance.Chip)],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += UpdatePlayerData;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= UpdatePlayerData);
        // Each language has its own decimal separator.
        Texts.LanguageChanged += UpdatePlayerData;
        AddCleanup(() => Texts.LanguageChanged -= UpdatePlayerData);
    }

    /// <summary>
    /// Creates the widget for a balance, with a tooltip that names the currency. The plus button calls
    /// <paramref name="openOffers"/>. There is none if the player hasn't unlocked the shop's offers yet.
    /// </summary>
    static CurrencyChip CreateChip(Icon icon, string nameKey, Action? openOffers = null) =>
        new(icon, onPlusClick: Features.IsUnlocked(Feature.Gems) ? openOffers : null)
        {
            Components = [new Tooltip(() => (nameKey, ""))],
        };

    protected override void OnEnable() => UpdatePlayerData();

    /// <summary>Updates the numbers of all balances.</summary>
    public void UpdatePlayerData()
    {
        foreach (var (chip, balance) in balances)
            chip.AmountLabel.Text = MPHelper.FormatGameMoney(balance(Player));
    }

    /// <summary>Shows the balances that belong to a tab of the home screen in the currency bar.</summary>
    public void ShowTab(HomeTab tab)
    {
        switch (tab)
        {
            case HomeTab.Heroes:
                ShowTabHeroes();
                break;
            case HomeTab.Craft:
                ShowBalances(cashObj, vipTokenObj, scrapObj);
                break;
            case HomeTab.Fight:
                ShowTabFight();
                break;
            case HomeTab.Upgrade:
                ShowBalances(cashObj, vipTokenObj, researchObj);
                break;
            case HomeTab.Shop:
                ShowBalances(goldObj, cashObj, researchObj);
                break;
            case HomeTab.Endless:
                ShowBalances(cashObj, researchObj, token);
                break;
        }
    }

    public void ShowTabHeroes() => ShowBalances(goldObj, vipTokenObj, scrapObj);

    /// <summary>
    /// Shows coins and gems. The third balance is stamina if battles cost it, otherwise VIP tokens if the player has
    /// any.
    /// </summary>
    public void ShowTabFight()
    {
        ShowBalances(goldObj, cashObj, vipTokenObj);
        vipTokenObj.Active = Player.goldenStar > 0 && !Stamina.IsNeeded;
        ShowStamina();
    }

    /// <summary>
    /// Shows coins, gems and research points in the currency bar, and hides the other balances. Called when the
    /// castle's page opens.
    /// </summary>
    public void ShowCastleBalances() => ShowBalances(goldObj, cashObj, researchObj);

    void ShowBalances(params ReadOnlySpan<CurrencyChip> visible)
    {
        foreach (var (chip, _) in balances)
            chip.Active = visible.Contains(chip);
    }

    /// <summary>
    /// Shows stamina in the currency bar, if battles cost stamina. It replaces scrap, research points and endless
    /// tokens.
    /// </summary>
    public void ShowStamina()
    {
        if (Stamina.IsNeeded)
            ShowInsteadOfLast(stamina);
    }

    void ShowInsteadOfLast(CurrencyChip visible)
    {
        foreach (var chip in (ReadOnlySpan<CurrencyChip>)[scrapObj, researchObj, token, stamina])
            chip.Active = chip == visible;
    }
}
