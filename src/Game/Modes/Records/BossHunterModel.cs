namespace Tolvane.QV.Modes;

/// <summary>The bosses that can be hunted.</summary>
public sealed class ListBossModel
{
    public List<BossHunterModel> listBossModel = [];
}

/// <summary>A boss that can be hunted.</summary>
[Within(0)]
public sealed class BossHunterModel
{
    public int bossID;

    /// <summary>The localisation keys of the name and the description.</summary>
    public string bossName = "",
        bossDescription = "";

    /// <summary>The values of the boss at each level. The first entry is level 1.</summary>
    public List<BossModel> listBossModel = [];

    /// <summary>The level that the player has selected.</summary>
    public int curLevel = 1;

    /// <summary>The number of campaign stages that the player must win to unlock the boss.</summary>
    public int levelRequest;

    /// <summary>
    /// The ID of the skill that the boss always has. The others are selected at random for each battle.
    /// </summary>
    public int ownSkill;

    /// <summary>The skills for the current battle.</summary>
    public List<SkillModel> skillList = [];

    /// <summary>Whether the boss is available. False for bosses that are only announced.</summary>
    public bool unlock;

    /// <summary>The health, damage and other values of the boss at the level that the player has selected.</summary>
    public BossModel CurrentStats => listBossModel[curLevel - 1];
}

/// <summary>The values of a boss at one level.</summary>
[Within(0)]
public sealed class BossModel
{
    /// <summary>The health of the boss.</summary>
    public float blood;

    /// <summary>The damage of the boss. All enemies of a wave together cause about the same.</summary>
    public float damage;
    public float armor;

    /// <summary>The limits for the total health of a wave.</summary>
    public float minWaveBlood,
        maxWaveBlood;

    /// <summary>The number of skills that the boss uses in a battle.</summary>
    public int numbSkill;

    /// <summary>
    /// The coins for defeating the boss, before <see cref="BossHuntResult.CalculateCoins"/> adapts them to the player's
    /// progress.
    /// </summary>
    public int coinRefund;

    /// <summary>The gems for defeating the boss.</summary>
    public int gemRefund;

    /// <summary>The chances of a bonus reward of each rarity, in percent.</summary>
    public float commonPrizeRate,
        rarePrizeRate,
        epicPrizeRate,
        legendDaryPrizeRate;
}
