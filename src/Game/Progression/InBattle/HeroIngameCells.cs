using System.Numerics;

namespace Tolvane.QV.Progression;

/// <summary>The fielded heroes and their weapons in two drawers over the skills, each with a button that opens it.</summary>
public sealed class HeroIngameCells : Widget
{
    const float look = 0.5f, rise = 0.2f;

    readonly Widget heroes, weapons;

    public HeroIngameCells()
    {
        listHeroInGame = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new HeroIngameCellUI())];
        listWeaponInGame = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new WeaponInGameUI())];
        heroes = Drawer("game:upgrade", 1690, listHeroInGame, Toggle);
        weapons = Drawer("game:mp5", 1580, listWeaponInGame, ToggleWeapons);
        Add(new Watch());
    }

    /// <summary>By the entries of the squad.</summary>
    public HeroIngameCellUI[] listHeroInGame { get; }
    public WeaponInGameUI[] listWeaponInGame { get; }

    /// <summary>What lies under the open drawers and would look out at their sides.</summary>
    public Widget? Covered { get; init; }

    Widget Drawer(Sign sign, float top, IEnumerable<Widget> cells, Action toggle)
    {
        Add(new IconButton(sign) { Anchor = Vector2.Zero, Margin = new(17, top, 0, 0), Width = 96, Height = 96, Clicked = toggle });
        return Add(new Platform.Frame("ui/chip") { Anchor = Vector2.Zero, Margin = new(130, 1580, 0, 0), Width = 820, Height = 332, Active = false, Children = [new Row { Gap = 8, Children = [.. cells] }] });
    }

    public void Toggle() => Open(heroes, weapons);
    public void ToggleWeapons() => Open(weapons, heroes);

    void Open(Widget drawer, Widget other)
    {
        (drawer.Active, other.Active) = (!drawer.Active, false);
        if (Covered is { } covered) (covered.Alpha, covered.Touchable) = drawer.Active ? (0, false) : (1, true);
        if (!drawer.Active) return;
        foreach (var cell in listHeroInGame) cell.ReloadHeroData();
        foreach (var cell in listWeaponInGame) cell.ReloadData();
        drawer.Position = new(0, drawer.Height!.Value);
        drawer.MoveTo(Vector2.Zero, rise).RealTime();
    }

    sealed class Watch : Component
    {
        protected override void OnStart() => Repeat(look, look, Check);
        void Check()
        {
            var cells = (HeroIngameCells)Node;
            if (cells.heroes.Active) foreach (var cell in cells.listHeroInGame) cell.CheckUpgrade();
        }
    }
}
