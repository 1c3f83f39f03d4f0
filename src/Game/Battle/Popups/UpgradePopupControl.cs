namespace Tolvane.QV.Battle;

/// <summary>Makes the squad stronger before the next try: its heroes, or the castle with its cannons and the player's taps.</summary>
public sealed class UpgradePopupControl : BasePopup
{
    const float Look = 0.2f, Height = 600;

    readonly Choice tabs = new("home_heroes", "battle_tab_castle") { Grow = 1 };
    readonly CurrencyChip coins = new(Signs.Coins);
    readonly HeroIngameCellUI[] cells = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new HeroIngameCellUI())];
    readonly CastlePage castle = new(cannonsInRow: 3);
    readonly Grid squad = new() { Gap = 24, Anchor = new(0.5f, 0.5f) };
    readonly Widget tabHeroes, tabCastle;

    public UpgradePopupControl()
    {
        tabHeroes = new Well { Height = Height, Children = [squad] };
        foreach (var cell in cells) squad.Add(cell);
        tabCastle = new Column { Gap = Style.Gap, Height = Height, Across = null, Children = [castle, new TouchSkillPanel()] };
        tabs.Changed = chosen => Show(castle: chosen == 1);
    }

    protected override Widget Build() => new PopupFrame("battle_upgrade", Close)
    {
        Body = new Column { Gap = Style.Gap, Across = null, Children = [new Row { Gap = Style.Gap, Children = [tabs, coins] }, tabHeroes, tabCastle] },
    };

    static IReadOnlyList<MainHeroIngame> Fielded => CastleIngameController.GetInstance()?.listMainHero ?? [];

    public void ShowTabCastle() => tabs.Chosen = 1;
    public void ShowTabHeroes() => tabs.Chosen = 0;

    protected override void OnStart() => Repeat(0, Look, ShowCoins);
    protected override void OnEnable()
    {
        squad.Columns = Math.Clamp(Fielded.Count, 1, 2);
        foreach (var (place, cell) in Fielded.Zip(cells)) cell.SetHero(place.mainHeroController!.CurHero!, place);
        Show(castle: tabs.Chosen == 1);
    }
    void Show(bool castle)
    {
        (tabHeroes.Active, tabCastle.Active) = (!castle, castle);
    }
    void ShowCoins()
    {
        coins.Amount.Text = MPHelper.FormatGameMoney(Player.money);
        foreach (var cell in cells) cell.CheckUpgrade();
        castle.Refresh();
    }
}
