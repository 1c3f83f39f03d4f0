namespace Tolvane.QV.Frame;

/// <summary>The tabs of the home screen. <see cref="Nothing"/> means that no tab is open.</summary>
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
