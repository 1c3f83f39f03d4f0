namespace Tolvane.QV.Frame;

/// <summary>Places on the tab bar of the home screen.</summary>
public enum Tabbar
{
    Shop,
    Craft,
    Fight,
    Heroes,
    Upgrade,
    Endless,
}
