namespace Tolvane.QV.Progression;

public enum PerkUpgradeType
{
    G1,
    G2,
    G3,
}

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

/// <summary>A perk: a lasting bonus bought and raised with research points.</summary>
[Within(0)]
public sealed class ReSearchSkillModel
{
    public int skillID;
    public string name = "";
    public string description = "";
    public ReSearchSkillType skillType;
    public string sprItem = "";

    /// <summary>The colour behind its symbol.</summary>
    public string plate = "#9A5BE8";

    [Within(0, 100)]
    public float percentUp,
        percentUpUpgrade;
    public int reSearchPointUpgrade;
    public int maxLevel;
    public PerkUpgradeType upgradeType;

    /// <summary>What of it is saved. A design, and a rival's, has such a row of its own.</summary>
    [SQLite.Ignore]
    public ReSearchSkillSaveModel SavedRow { get; private set; } = new();

    /// <summary>Levels beyond the cap do not count.</summary>
    public int curLevel
    {
        get => CapLevel(SavedRow.level);
        set => SavedRow.level = value;
    }

    internal Icon Picture => Icon.OnPlate(sprItem, plate);

    /// <summary>1 also for a perk that nobody owns yet.</summary>
    internal int Level => Math.Max(1, curLevel);
    internal bool IsMaxLevel => maxLevel > 0 && curLevel >= maxLevel;

    /// <summary>The bonus at the current level.</summary>
    internal float Bonus => BonusAt(Level);

    internal float BonusAt(int level) => percentUp + percentUpUpgrade * (level - 1);

    /// <summary>A bonus of this kind in its unit, in the player's language.</summary>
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

    /// <summary>The one that this row means.</summary>
    internal ReSearchSkillModel WithRow(ReSearchSkillSaveModel row)
    {
        var copy = (ReSearchSkillModel)MemberwiseClone();
        copy.SavedRow = row;
        return copy;
    }

    /// <summary>Research points for the step from this level to the next; -1 stands for the current level.</summary>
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

    /// <summary>A cap of 0 is none.</summary>
    internal int CapLevel(int level) => maxLevel > 0 ? Math.Min(level, maxLevel) : level;
}
