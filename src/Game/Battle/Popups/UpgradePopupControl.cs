namespace Tolvane.QV.Battle;

/// <summary>Makes the squad stronger before the next try: its heroes, or the castle with its cannons and the player's taps.</summary>
public sealed class UpgradePopupControl : BasePopup
{
    const float Look = 0.2f;
    const float Top = 330;
    const float Chip = 190;

    readonly Choice tabs = new("home_heroes", "battle_tab_castle") { Grow = 1 };
    readonly CurrencyChip coins = new(Signs.Coins) { Width = Chip };
    readonly CurrencyChip scrap = new(Signs.Scrap) { Width = Chip };
    readonly CastlePage castle = new(inDrawer: false);
    readonly Grid squad = new() { Gap = Style.Gap };
    readonly Column tabCastle;

    public UpgradePopupControl()
    {
        tabCastle = new()
        {
            Gap = Style.Gap,
            Across = null,
            Children = [castle, new TouchSkillPanel()],
        };
        tabs.Changed = _ => ShowTab();
    }

    /// <summary>The tabs stay where they are, however much stands below them.</summary>
    protected override Widget Build() =>
        new PopupFrame("battle_upgrade", Close)
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, Top, 0, 0),
            Body = new Column
            {
                Gap = 30,
                Across = null,
                Children = [new Row { Gap = Style.Gap, Children = [tabs, coins, scrap] }, squad, tabCastle],
            },
        };

    HeroUpgradeCard[] Cards => [.. squad.All.OfType<HeroUpgradeCard>()];

    public void ShowTabCastle() => tabs.Chosen = 1;

    public void ShowTabHeroes() => tabs.Chosen = 0;

    protected override void OnStart() => Repeat(0, Look, ShowCoins);

    protected override void OnEnable()
    {
        squad.DestroyChildrenNow();
        foreach (var place in CastleIngameController.GetInstance()?.listMainHero ?? [])
            squad.Add(new HeroUpgradeCard(place));
        squad.Columns = Math.Clamp(Cards.Length, 1, 2);
        ShowTab();
    }

    void ShowTab()
    {
        squad.Active = tabs.Chosen == 0;
        tabCastle.Active = tabs.Chosen == 1;
    }

    void ShowCoins()
    {
        coins.Amount.Text = MPHelper.FormatGameMoney(Player.money);
        scrap.Amount.Text = MPHelper.FormatGameMoney(Player.scrap);
        foreach (var card in Cards)
            card.CheckUpgrade();
        IBargain[] bargains = [.. Cards, .. Cards.Select(static card => card.Weapon)];
        var best = bargains.MaxBy(static bargain => bargain.Worth);
        foreach (var bargain in bargains)
            bargain.IsBest = bargain == best && bargain.Worth > 0;
        castle.Refresh();
    }
}
