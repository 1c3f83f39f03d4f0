using System.Numerics;

namespace Tolvane.QV.Progression;

/// <summary>The fielded heroes in a drawer over the skills, and the button that opens it.</summary>
public sealed class HeroIngameCells : Widget
{
    const float look = 0.5f, rise = 0.2f;

    readonly Widget drawer;

    public HeroIngameCells()
    {
        listHeroInGame = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new HeroIngameCellUI())];
        drawer = new Platform.Frame("ui/chip") { Anchor = Vector2.Zero, Margin = new(130, 1580, 0, 0), Width = 820, Height = 332, Active = false, Children = [new Row { Gap = 8, Children = [.. listHeroInGame] }] };
        Add(drawer);
        Add(new IconButton("game:upgrade") { Anchor = Vector2.Zero, Margin = new(17, 1690, 0, 0), Width = 96, Height = 96, Clicked = Toggle });
        Add(new Watch());
    }

    /// <summary>By the entries of the squad.</summary>
    public HeroIngameCellUI[] listHeroInGame { get; }

    public void Toggle()
    {
        drawer.Active = !drawer.Active;
        if (!drawer.Active) return;
        foreach (var cell in listHeroInGame) cell.ReloadHeroData();
        drawer.Position = new(0, drawer.Height!.Value);
        drawer.MoveTo(Vector2.Zero, rise).RealTime();
    }

    sealed class Watch : Component
    {
        protected override void OnStart() => Repeat(look, look, Check);
        void Check()
        {
            var cells = (HeroIngameCells)Node;
            if (cells.drawer.Active) foreach (var cell in cells.listHeroInGame) cell.CheckUpgrade();
        }
    }
}
