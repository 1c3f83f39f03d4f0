namespace Tolvane.QV.Modes;

/// <summary>The icon and the localisation keys of a boss's skill.</summary>
static class BossSkill
{
    static readonly Color[] plates = ["#3F7BE0", "#3DAA4C", "#E0483E", "#8A5CD6", "#C0567E", "#7B69B8"];

    extension(SkillModel skill)
    {
        /// <summary>The icon of a boss's skill, on a coloured background.</summary>
        public Icon BossIcon => Icon.OnPlate(skill.spritePath!, plates[(skill.skillID - 1) % plates.Length]);

        /// <summary>The localisation key for the name of a boss's skill.</summary>
        public string BossNameKey => $"boss_skill_{skill.skillID}";

        /// <summary>The localisation key for the description of a boss's skill.</summary>
        public string BossDescriptionKey => $"boss_skill_des_{skill.skillID}";
    }
}
