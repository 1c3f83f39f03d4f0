namespace Tolvane.QV.Battle;

/// <summary>Contains the damage done by the heroes, which the developer tools show to compare squads.</summary>
public sealed class HeroStatManager
{
    /// <summary>The total damage done since the value was last reset.</summary>
    public long totolDamage;

    public static HeroStatManager GetInstance() => Singletons.Get<HeroStatManager>();
}
