namespace Tolvane.QV.Frame;

/// <summary>The tabs of the home screen, in the order of the tab bar.</summary>
public enum Tabbar
{
    Shop,
    Craft,
    Fight,
    Heroes,
    Upgrade,
    Endless,
}
