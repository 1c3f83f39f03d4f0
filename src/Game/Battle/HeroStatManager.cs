namespace Tolvane.QV.Battle;

/// <summary>Adds up the damage done by the heroes, to compare different squads.</summary>
public sealed class HeroStatManager
{
    /// <summary>The total damage done since the value was last reset.</summary>
    public long totolDamage;

    public static HeroStatManager GetInstance() => Singletons.Get<HeroStatManager>();
}
