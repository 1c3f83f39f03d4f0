namespace Tolvane.QV.Home;

public sealed partial class GameTabbar
{
    /// <summary>Places on the tab bar.</summary>
    public enum Tabbar { Shop, Craft, Fight, Heroes, Upgrade, Endless }
}
