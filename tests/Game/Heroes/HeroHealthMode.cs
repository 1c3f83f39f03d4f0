namespace Tolvane.QV.Tests;

/// <summary>A battle mode in which heroes can fall and return.</summary>
sealed class HeroHealthMode : CampaignMode
{
    public const float RevivalSeconds = 15;
    public const float ProtectedSeconds = 5;

    public static HeroHealthMode Activate()
    {
        var mode = new HeroHealthMode();
        BattleMode.Current = mode;
        return mode;
    }

    public int Defeats { get; private set; }
    public (int Factor, bool IsCritical) Boosts { get; set; } = (1, false);
    public override (int Factor, bool IsCritical) DamageBoost => Boosts;
    public override bool HeroesHaveHealth => true;
    public override (float, float)? Revival => (RevivalSeconds, ProtectedSeconds);

    public override void OnSquadDefeated() => Defeats++;
}
