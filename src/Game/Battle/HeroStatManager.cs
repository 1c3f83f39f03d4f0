namespace Tolvane.QV.Battle;

/// <summary>Counts what the heroes do to enemies, to compare them.</summary>
public sealed class HeroStatManager
{
    public long totolDamage;

    public static HeroStatManager GetInstance() => Singletons.Get<HeroStatManager>();
}
