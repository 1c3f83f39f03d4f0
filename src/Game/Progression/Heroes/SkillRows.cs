namespace Tolvane.QV.Progression;

/// <summary>The values of a skill, one row each, and what the next level changes.</summary>
static class SkillRows
{
    sealed record Value(Sign Sign, string Name, Func<SkillModel, float> Of, string Unit = "")
    {
        /// <summary>The less the better.</summary>
        public bool Shrinks { get; init; }
    }

    static readonly Value[] all =
    [
        new("noto:collision", "damage", static s => s.callsClones ? s.CloneShare * 100 : s.GetSkillDamage(), "%"),
        new("noto:snowflake", "slow", static s => s.GetSkillSlow(), "%"),
        new("noto:snail", "slow_duration", static s => s.slow > 0 ? s.duaration : 0, "skill_seconds"),
        new("noto:dizzy", "stun", static s => s.GetSkillStun(), "skill_seconds"),
        new("noto:dashing-away", "knockback", static s => s.GetSkillRepel()),
        new("noto:bullseye", "range", static s => s.GetSkillRange()),
        new("noto:flexed-biceps", "damage_crease", static s => s.GetSkillDamageBulf(), "%"),
        new(Signs.FireRate, "attack_speed", static s => s.GetSkillRateBulf(), "%"),
        new("noto:shield", "armor", static s => s.GetSkillArmorBulf()),
        new("noto:red-heart", "blood", static s => s.GetSkillBloodBulf()),
        new("noto:mending-heart", "regain", static s => HasLargeCastle ? 0 : s.GetSkillRegainBulf()),
        new("noto:mending-heart", "regain_percent", static s => s.GetSkillRegainBulfPecent(), "%"),
        new("noto:bullseye", "crit", static s => s.GetSkillCritBulf(), "%"),
        new("noto:skull", "bonus_damage_kill", static s => s.KillBonus(1), "%"),
        new("noto:mending-heart", "skill_kill_heals", static s => s.HealingPerKill, "%"),
        new("noto:game-die", "skill_chance", static s => s.PassiveChance, "%"),
        new(
            "noto:castle",
            "castle_regain_pecent",
            static s => s.GetCastleRegainBuff() + (HasLargeCastle ? s.LargeCastleRegain : 0),
            "%"
        ),
        new("noto:hourglass-not-done", "duaration", static s => s.GetSkillDuration(), "skill_seconds"),
        new("noto:stopwatch", "cooldown", static s => s.GetSkillCoolDown(), "skill_seconds") { Shrinks = true },
    ];

    static bool HasLargeCastle => Squad.Life > SkillModel.LargeCastle;

    public static IEnumerable<StatRow> Of(SkillModel skill) =>
        from value in all
        let now = value.Of(skill)
        where now > 0
        select new StatRow(value.Sign, value.Name, Write(now, value.Unit), Gain(skill, value, now))
        {
            GainIsGood = true,
        };

    /// <summary>All of them as one text.</summary>
    public static string Line(SkillModel skill) =>
        string.Join(
            "   ",
            from value in all
            let now = value.Of(skill)
            where now > 0
            select $"{Texts.Of(value.Name)} {Write(now, value.Unit)}"
        );

    static string Gain(SkillModel skill, Value value, float now)
    {
        if (skill.level >= skill.maxLevel)
            return "";
        var next = skill.Copy();
        next.level++;
        var gain = value.Of(next) - now;
        return MathF.Abs(gain) < 0.005f || gain < 0 != value.Shrinks
            ? ""
            : (gain < 0 ? "−" : "+") + Write(MathF.Abs(gain), value.Unit);
    }

    static string Write(float value, string unit) =>
        MPHelper.Value(value, unit == "skill_seconds" ? Texts.Of(unit) : unit);
}
