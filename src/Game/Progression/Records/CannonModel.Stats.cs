namespace Tolvane.QV.Progression;

// The stats of a cannon as the player sees them.
public sealed partial class CannonModel
{
    const string DamageIcon = "noto:collision";
    const string SlowIcon = "noto:snowflake";

    /// <summary>Whether the cannon's damage is a percentage of the total damage of the heroes.</summary>
    internal bool UsesTeamDamage => CurrentEvolution.damageType == DamageType.TeamPercent;

    /// <summary>The cannon's damage as text, which is inserted into the description of the cannon.</summary>
    internal string FormattedDamage => MPHelper.FormatValue(GetDamage(), UsesTeamDamage ? "%" : "");

    /// <summary>
    /// The most important stat of the cannon. <c>Name</c> is the localisation key of its name, and <c>TextKey</c> that
    /// of a sentence with a placeholder for <c>Value</c>. <c>Gain</c> is what the next level adds, or an empty string
    /// if the stat doesn't grow.
    /// </summary>
    internal (string Name, string TextKey, string Value, string Gain) MainStat =>
        GetSlow() > 0
            ? ("slow", "cannon_slows", MPHelper.FormatPercent(GetSlow()), FormatGain(Growth.slow, "%"))
            : (
                "damage",
                UsesTeamDamage ? "cannon_team_damage" : "cannon_returns",
                MPHelper.FormatPercent(GetDamage()),
                FormatGain(Growth.damage, "%")
            );

    /// <summary>
    /// The stats of the cannon that are above 0, formatted for display. <c>Name</c> is a localisation key. <c>Gain</c>
    /// is what the next level adds, or an empty string if the stat doesn't grow.
    /// </summary>
    internal IEnumerable<(Icon Icon, string Name, string Value, string Gain)> Stats =>
        new (Icon Icon, string Name, float Value, float Growth, string Unit)[]
        {
            (DamageIcon, UsesTeamDamage ? "cannon_damage" : "cannon_return", GetDamage(), Growth.damage, "%"),
            (Icons.FireRate, "fire_rate", GetGunRatePerSecond(), Growth.atkRate, ""),
            (SlowIcon, "slow", GetSlow(), Growth.slow, "%"),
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
                (stat.Icon, stat.Name, MPHelper.FormatValue(stat.Value, stat.Unit), FormatGain(stat.Growth, stat.Unit))
            );

    static string FormatGain(float growth, string unit) => growth > 0 ? MPHelper.FormatValue(growth, unit) : "";
}
