namespace Tolvane.QV.Modes;

public sealed class BossEventModel
{
    public double blood;
    public List<BossTierModel> listTiger = [];
}

public sealed class BossTierModel
{
    public int id;
    public double bloodFactor, bossPoint, bossDamage, bossFactor, bossDmgFactor, baseBlood;
}
