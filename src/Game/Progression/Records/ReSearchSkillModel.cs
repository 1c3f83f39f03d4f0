namespace Tolvane.QV.Progression;

/// <summary>The formula for the prices of a perk's levels, see <see cref="ReSearchSkillModel.GetRPUpgrade"/>.</summary>
public enum PerkUpgradeType
{
    G1,
    G2,
    G3,
}

/// <summary>The value that a perk improves.</summary>
public enum ReSearchSkillType
{
    Gold,
    BaseDamage,
    Pistol,
    Smg,
    Shotgun,
    Assault,
    Sniper,
    Scifi,
    HeadShot,
    Missile,
    Token,
    CityTax,
    ReasearchPointPrestige,
    HeroCostUpgrade,
    BossChangeIncrease,
    AttackSpeed,
    EndlessDieTime,
    EndlessProtectTime,
    EndlessSkipLevel,
    NoThing,
}

/// <summary>A perk, which is a permanent bonus. The player learns and upgrades it with research points.</summary>
[Within(0)]
public sealed class ReSearchSkillModel
{
    public int skillID;
    public string name = "";
    public string description = "";
    public ReSearchSkillType skillType;
    public string sprItem = "";

    /// <summary>The background colour of the icon.</summary>
    public string plate = "#9A5BE8";

    /// <summary>The bonus at level 1, and the amount that each further level adds.</summary>
    [Within(0, 100)]
    public float percentUp,
        percentUpUpgrade;

    /// <summary>The base price of a level in research points.</summary>
    public int reSearchPointUpgrade;

    /// <summary>The maximum level, or 0 if there is none.</summary>
    public int maxLevel;
    public PerkUpgradeType upgradeType;

    /// <summary>
    /// The database row with the perk's level. For copies, and for perks that the player hasn't learned, it is a
    /// temporary row that is never saved.
    /// </summary>
    [SQLite.Ignore]
    public ReSearchSkillSaveModel SavedRow { get; private set; } = new();

    /// <summary>The saved level, limited to <see cref="maxLevel"/>.</summary>
    public int curLevel
    {
        get => CapLevel(SavedRow.level);
        set => SavedRow.level = value;
    }

    internal Icon Picture => Icon.OnPlate(sprItem, plate);

    /// <summary>The current level, or 1 if the perk isn't learned yet.</summary>
    internal int Level => Math.Max(1, curLevel);
    internal bool IsMaxLevel => maxLevel > 0 && curLevel >= maxLevel;

    /// <summary>The bonus that the perk gives at its current level. <see cref="FormatBonus"/> adds the unit.</summary>
    internal float Bonus => GetBonus(Level);

    internal float GetBonus(int level) => percentUp + percentUpUpgrade * (level - 1);

    /// <summary>Returns a bonus of this perk as localised text with its unit, such as percent or seconds.</summary>
    internal string FormatBonus(float bonus) =>
        MPHelper.FormatValue(
            bonus,
            skillType switch
            {
                ReSearchSkillType.EndlessDieTime or ReSearchSkillType.EndlessProtectTime => Texts.Localize(
                    "skill_seconds"
                ),
                ReSearchSkillType.EndlessSkipLevel => Texts.Localize("research_levels"),
                _ => "%",
            }
        );

    internal string BonusText => "+" + FormatBonus(Bonus);

    public ReSearchSkillModel Copy() => WithRow(new() { skillID = skillID, level = SavedRow.level });

    /// <summary>Returns a copy of the perk that stores its level in the given database row.</summary>
    internal ReSearchSkillModel WithRow(ReSearchSkillSaveModel savedRow)
    {
        var copy = (ReSearchSkillModel)MemberwiseClone();
        copy.SavedRow = savedRow;
        return copy;
    }

    /// <summary>
    /// Returns the research points for the step from the given level to the next. Use -1 for the current level.
    /// </summary>
    public double GetRPUpgrade(int level)
    {
        if (level == -1)
            level = curLevel;
        return upgradeType switch
        {
            PerkUpgradeType.G1 => (double)level * reSearchPointUpgrade * (level + 1) * 0.5,
            PerkUpgradeType.G2 => LevelPrice.Calculate(reSearchPointUpgrade, level),
            _ => Math.Pow(2, level - 1) * reSearchPointUpgrade,
        };
    }

    /// <summary>Returns the given level, limited to the maximum level of the perk if it has one.</summary>
    internal int CapLevel(int level) => maxLevel > 0 ? Math.Min(level, maxLevel) : level;
}
