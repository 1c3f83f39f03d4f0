namespace Tolvane.QV.Modes;

/// <summary>How a boss's skill is shown.</summary>
static class BossSkill
{
    static readonly Color[] plates = ["#3F7BE0", "#3DAA4C", "#E0483E", "#8A5CD6", "#C0567E", "#7B69B8"];

    extension(SkillModel skill)
    {
        public Icon BossSign => Icon.OnPlate(skill.spritePath!, plates[(skill.skillID - 1) % plates.Length]);
        public string BossName => $"boss_skill_{skill.skillID}";
        public string BossText => $"boss_skill_des_{skill.skillID}";
    }
}
