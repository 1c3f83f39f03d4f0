namespace Tolvane.QV.Home;

/// <summary>The popup in which a new player chooses the first hero.</summary>
public sealed class ChoseHeroUI : Component;
