namespace Tolvane.QV.Progression;

// What players see of a cannon.
public sealed partial class CannonModel
{
    const string Damage = "noto:collision";
    const string Slow = "noto:snowflake";
    static readonly string[] pictures =
    [
        "01-gun-turret",
        "02-missile-turret",
        "03-frost-turret",
        "04-flame-turret",
        "05-electric-trap",
        "06-strike-barrier",
    ];

    internal string Picture => "defences/" + pictures[Math.Clamp(id, 1, pictures.Length) - 1];

    /// <summary>Its damage counts in percent of the heroes' together.</summary>
    internal bool UsesTeamDamage => CurrentEvolution.damageType == DamageType.TeamPercent;

    /// <summary>What its description names.</summary>
    internal string MainValue => MPHelper.FormatValue(GetDamage(), UsesTeamDamage ? "%" : "");

    /// <summary>The one thing that it is built for: its name, a term with a place for the value, the value, and what a level adds.</summary>
    internal (string Name, string Term, string Value, string Gain) MainStat =>
        GetSlow() > 0
            ? ("slow", "cannon_slows", MPHelper.FormatPercent(GetSlow()), FormatGain(Growth.slow, "%"))
            : (
                "damage",
                UsesTeamDamage ? "cannon_team_damage" : "cannon_returns",
                MPHelper.FormatPercent(GetDamage()),
                FormatGain(Growth.damage, "%")
            );

    /// <summary>All that is more than nothing.</summary>
    internal IEnumerable<(Icon Sign, string Name, string Value, string Gain)> Stats =>
        new (Icon Sign, string Name, float Value, float Growth, string Unit)[]
        {
            (Damage, UsesTeamDamage ? "cannon_damage" : "cannon_return", GetDamage(), Growth.damage, "%"),
            (Icons.FireRate, "fire_rate", GetGunRatePerSecond(), Growth.atkRate, ""),
            (Slow, "slow", GetSlow(), Growth.slow, "%"),
            ("noto:dizzy", "stun", GetStun(), Growth.stun, Texts.Localize("skill_seconds")),
            (
                "noto:stopwatch",
                "cannon_duration",
                GetEffectDuration(),
                Growth.effectDuration,
                Texts.Localize("skill_seconds")
            ),
        }
            .Where(static stat => stat.Value > 0)
            .Select(static stat =>
                (stat.Sign, stat.Name, MPHelper.FormatValue(stat.Value, stat.Unit), FormatGain(stat.Growth, stat.Unit))
            );

    static string FormatGain(float growth, string unit) => growth > 0 ? MPHelper.FormatValue(growth, unit) : "";
}
