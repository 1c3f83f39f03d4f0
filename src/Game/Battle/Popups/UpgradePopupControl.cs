namespace Tolvane.QV.Battle;

/// <summary>
/// The popup in which the player buys upgrades before the next attempt. One tab is for the heroes, the other for the
/// castle, the cannons and the player's taps.
/// </summary>
public sealed class UpgradePopupControl : BasePopup
{
    const float RefreshInterval = 0.2f;
    const float TopMargin = 330;
    const float ChipWidth = 190;

    readonly SegmentedControl tabs = new("home_heroes", "battle_tab_castle") { Grow = 1 };
    readonly CurrencyChip coins = new(Icons.Coins) { Width = ChipWidth };
    readonly CurrencyChip scrap = new(Icons.Scrap) { Width = ChipWidth };
    readonly CastlePage castle = new(inDrawer: false);
    readonly Grid squad = new() { Gap = Style.DefaultGap };
    readonly Column tabCastle;

    public UpgradePopupControl()
    {
        tabCastle = new()
        {
            Gap = Style.DefaultGap,
            CrossAlign = null,
            Children = [castle, new TouchSkillPanel()],
        };
        tabs.Changed = _ => ShowTab();
    }

    protected override Widget Build() =>
        new PopupFrame("battle_upgrade", Close)
        {
            // Anchored to the top, so that the tabs don't move when the height of the content changes.
            Anchor = new(0.5f, 0),
            Margin = new(0, TopMargin, 0, 0),
            Body = new Column
            {
                Gap = 30,
                CrossAlign = null,
                Children = [new Row { Gap = Style.DefaultGap, Children = [tabs, coins, scrap] }, squad, tabCastle],
            },
        };

    HeroUpgradeCard[] Cards => [.. squad.ChildNodes.OfType<HeroUpgradeCard>()];

    /// <summary>Opens the tab for the castle.</summary>
    public void ShowTabCastle() => tabs.SelectedIndex = 1;

    /// <summary>Opens the tab for the heroes.</summary>
    public void ShowTabHeroes() => tabs.SelectedIndex = 0;

    protected override void OnStart() => Repeat(0, RefreshInterval, ShowCoins);

    protected override void OnEnable()
    {
        squad.DestroyChildrenNow();
        foreach (var slot in CastleIngameController.GetInstance()?.listMainHero ?? [])
            squad.Add(new HeroUpgradeCard(slot));
        squad.Columns = Math.Clamp(Cards.Length, 1, 2);
        ShowTab();
    }

    void ShowTab()
    {
        squad.Active = tabs.SelectedIndex == 0;
        tabCastle.Active = tabs.SelectedIndex == 1;
    }

    void ShowCoins()
    {
        coins.AmountLabel.Text = MPHelper.FormatGameMoney(Player.money);
        scrap.AmountLabel.Text = MPHelper.FormatGameMoney(Player.scrap);
        foreach (var card in Cards)
            card.CheckUpgrade();
        IUpgradeOffer[] offers = [.. Cards, .. Cards.Select(static card => card.Weapon)];
        var best = offers.MaxBy(static offer => offer.EstimatedDamageGain);
        foreach (var offer in offers)
            offer.IsRecommended = offer == best && offer.EstimatedDamageGain > 0;
        castle.Refresh();
    }
}
