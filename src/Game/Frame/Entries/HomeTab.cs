namespace Tolvane.QV.Frame;

/// <summary>
/// The tabs of the home screen. <see cref="Nothing"/> means that no tab is open. <see cref="Tabbar"/> contains the same
/// tabs in the order in which the player sees them.
/// </summary>
public enum HomeTab
{
    Heroes,
    Craft,
    Fight,
    Shop,
    Upgrade,
    Endless,
    Nothing,
}
