namespace Tolvane.QV.Tests;

/// <summary>A battle mode in which heroes can fall and return.</summary>
sealed class LivesMode : CampaignMode
{
    public const float Wait = 15;
    public const float SafeSeconds = 5;

    public static LivesMode Begin()
    {
        var mode = new LivesMode();
        BattleMode.Current = mode;
        return mode;
    }

    public int Defeats { get; private set; }
    public (int Damage, bool Critical) Boosts { get; set; } = (1, false);
    public override (int Damage, bool Critical) DamageBoost => Boosts;
    public override bool HeroesHaveHealth => true;
    public override (float, float)? Revival => (Wait, SafeSeconds);

    public override void OnSquadFell() => Defeats++;
}
