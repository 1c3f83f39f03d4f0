namespace Tolvane.QV.Modes;

/// <summary>The bosses who can be hunted, in their order.</summary>
public sealed class ListBossModel
{
    public List<BossHunterModel> listBossModel = [];
}

[Within(0)]
public sealed class BossHunterModel
{
    public int bossID;

    /// <summary>Terms.</summary>
    public string bossName = "",
        bossDescription = "";

    /// <summary>His values at each level, from 1.</summary>
    public List<BossModel> listBossModel = [];

    /// <summary>The level that is looked at or fought.</summary>
    public int curLevel = 1;

    /// <summary>Stages that must be won before he shows up.</summary>
    public int levelRequest;

    /// <summary>What he always knows; the rest he chooses anew for each battle.</summary>
    public int ownSkill;
    public List<SkillModel> skillList = [];

    /// <summary>False while he is still to come.</summary>
    public bool unlock;

    public BossModel CurrentStats => listBossModel[curLevel - 1];
}

[Within(0)]
public sealed class BossModel
{
    public float blood;
    public float damage;
    public float armor;

    /// <summary>All hit points of one wave.</summary>
    public float minWaveBlood,
        maxWaveBlood;
    public int numbSkill;
    public int coinRefund;
    public int gemRefund;

    /// <summary>Percent.</summary>
    public float commonPrizeRate,
        rarePrizeRate,
        epicPrizeRate,
        legendDaryPrizeRate;
}
