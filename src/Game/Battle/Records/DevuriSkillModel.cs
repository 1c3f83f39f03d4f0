namespace Tolvane.QV.Battle;

/// <summary>A skill of an enemy, with its effects on other enemies or on the heroes.</summary>
[Within(0)]
public sealed class DevuriSkillModel
{
    public DevuriSkillType skillType;
    public int skillID;
    public string skillName = "";
    public string? skillEffectPrefabs;

    /// <summary>The time between two uses in seconds.</summary>
    public float cooldown;

    /// <summary>The percentage by which other enemies become faster.</summary>
    public float speedUp;

    /// <summary>The percentage of their full health by which other enemies are healed.</summary>
    public float bloodUp;

    /// <summary>The armour that is added to other enemies.</summary>
    public float armorUp;

    /// <summary>The damage that is added to the attacks of other enemies.</summary>
    public float damageUp;

    /// <summary>The radius in world units in which other enemies are affected.</summary>
    public float range;
    public float bloodTranfer;

    /// <summary>The damage of the skill, as a percentage of the enemy's normal damage.</summary>
    public float damagePecent;
    public float stuns;

    /// <summary>The number of enemies that the skill summons.</summary>
    public int numbEnemy;

    /// <summary>The ID of the enemies that the skill summons.</summary>
    public string? enemySpawn;
}
