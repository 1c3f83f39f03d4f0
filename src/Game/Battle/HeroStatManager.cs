namespace Tolvane.QV.Battle;

/// <summary>
/// Contains the damage done to enemies, except by the lava trap, the strike barrier and exploding enemies. The
/// developer tools show it.
/// </summary>
public sealed class HeroStatManager
{
    /// <summary>The total damage done since the value was last reset.</summary>
    public long totolDamage;

    public static HeroStatManager GetInstance() => Singletons.Get<HeroStatManager>();
}
