namespace Tolvane.QV.Battle;

/// <summary>A skill of an enemy, with its effects on other enemies or on the heroes.</summary>
[Within(0)]
public sealed class DevuriSkillModel
{
    public DevuriSkillType skillType;
    public int skillID;
    public string skillName = "";
    public string? skillEffectPrefabs;
    public float cooldown;
    public float speedUp;
    public float bloodUp;
    public float armorUp;
    public float damageUp;
    public float range;
    public float bloodTranfer;
    public float damagePecent;
    public float stuns;
    public int numbEnemy;
    public string? enemySpawn;
}
