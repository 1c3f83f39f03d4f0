namespace Tolvane.QV.Frame;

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
