namespace Tolvane.QV.Battle;

/// <summary>Counts what the heroes' shots do, to compare weapons.</summary>
public sealed class HeroStatManager
{
    public long totolDamage;

    public static HeroStatManager GetInstance() => Singletons.Get<HeroStatManager>();
}
