namespace Tolvane.QV.Progression;

/// <summary>Formats the values of a skill, and what its next level changes.</summary>
static class SkillRows
{
    sealed record SkillStat(Icon Icon, string Name, Func<SkillModel, float> GetValue, string Unit = "")
    {
        /// <summary>Whether a smaller value is better, as for a cooldown.</summary>
        public bool IsLowerBetter { get; init; }
    }

    static readonly SkillStat[] displayedValues =
    [
        new(
            "noto:collision",
            "damage",
            static s =>
                s.callsClones ? s.CloneDamageFraction * 100
                : s.Kind == SkillKind.Passive ? 0
                : s.GetSkillDamage(),
            "%"
        ),
        new("noto:snowflake", "slow", static s => s.GetSkillSlow(), "%"),
        new("noto:snail", "slow_duration", static s => s.slow > 0 ? s.duaration : 0, "skill_seconds"),
        new("noto:dizzy", "stun", static s => s.GetSkillStun(), "skill_seconds"),
        new("noto:dashing-away", "knockback", static s => s.GetSkillRepel()),
        new("noto:bullseye", "range", static s => s.GetSkillRange()),
        // A passive skill doesn't hit enemies itself, so its damage is a bonus for the hero.
        new(
            "noto:flexed-biceps",
            "damage_crease",
            static s => s.GetSkillDamageBulf() + (s.Kind == SkillKind.Passive ? s.GetSkillDamage() : 0),
            "%"
        ),
        new(Icons.FireRate, "attack_speed", static s => s.AttackSpeedBonus, "%"),
        new("noto:shield", "armor", static s => s.GetSkillArmorBulf()),
        new("noto:red-heart", "blood", static s => s.GetSkillBloodBulf()),
        new("noto:mending-heart", "regain", static s => HasLargeCastle ? 0 : s.GetSkillRegainBulf()),
        new("noto:mending-heart", "regain_percent", static s => s.GetSkillRegainBulfPecent(), "%"),
        new("noto:bullseye", "hero_crit_rate", static s => s.GetSkillCritBulf(), "%"),
        new("noto:skull", "bonus_damage_kill", static s => s.GetKillBonus(1), "%"),
        new("noto:mending-heart", "skill_kill_heals", static s => s.HealingPerKill, "%"),
        new("noto:game-die", "skill_chance", static s => s.PassiveChance, "%"),
        new(
            "noto:castle",
            "castle_regain_pecent",
            static s => s.GetCastleRegainBuff() + (HasLargeCastle ? s.LargeCastleHealing : 0),
            "%"
        ),
        // For a skill that slows enemies, this is the same as "slow_duration".
        new("noto:hourglass-not-done", "duaration", static s => s.slow > 0 ? 0 : s.GetSkillDuration(), "skill_seconds"),
        new("noto:stopwatch", "cooldown", static s => s.GetSkillCoolDown(), "skill_seconds") { IsLowerBetter = true },
    ];

    static bool HasLargeCastle => Squad.TotalHealth > SkillModel.LargeCastleHealth;

    /// <summary>Creates a row for each stat of the skill that is above 0, such as damage or cooldown.</summary>
    public static IEnumerable<StatRow> Create(SkillModel skill) =>
        from value in displayedValues
        let current = value.GetValue(skill)
        where current > 0
        select new StatRow(value.Icon, value.Name, Format(current, value.Unit), FormatGain(skill, value, current))
        {
            LowerIsBetter = value.IsLowerBetter,
        };

    /// <summary>
    /// Returns all stats of the skill, such as damage and cooldown, as a single line of localised text.
    /// </summary>
    public static string FormatValues(SkillModel skill) =>
        string.Join(
            "   ",
            from value in displayedValues
            let current = value.GetValue(skill)
            where current > 0
            select $"{Texts.Localize(value.Name)} {Format(current, value.Unit)}"
        );

    static string FormatGain(SkillModel skill, SkillStat value, float current)
    {
        if (skill.level >= skill.maxLevel)
            return "";
        var next = skill.Copy();
        next.level++;
        var gain = value.GetValue(next) - current;
        return MathF.Abs(gain) < 0.005f || gain < 0 != value.IsLowerBetter
            ? ""
            : (gain < 0 ? "−" : "+") + Format(MathF.Abs(gain), value.Unit);
    }

    static string Format(float value, string unit) =>
        MPHelper.FormatValue(value, unit == "skill_seconds" ? Texts.Localize(unit) : unit);
}
