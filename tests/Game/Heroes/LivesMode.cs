namespace Tolvane.QV.Tests;

/// <summary>A battle in which heroes fall and return.</summary>
sealed class LivesMode : CampaignMode
{
    public const float Wait = 15;
    public const float Safe = 5;

    public static LivesMode Begin()
    {
        var mode = new LivesMode();
        BattleMode.Current = mode;
        return mode;
    }

    public int Defeats { get; private set; }
    public (int Damage, bool Critical) Boosts { get; set; } = (1, false);
    public override (int Damage, bool Critical) Boost => Boosts;
    public override bool HeroesFall => true;
    public override (float, float)? Rebirth => (Wait, Safe);

    public override void SquadFell() => Defeats++;
}
