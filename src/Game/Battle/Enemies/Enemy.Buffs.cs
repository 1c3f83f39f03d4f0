namespace Tolvane.QV.Battle;

public partial class Enemy
{
    readonly List<BuffInfo> _listBuff = [];

    /// <summary>Whether the enemy has already received a buff from a skill. Each enemy receives only one.</summary>
    public bool isGetBuffFromSkill;

    /// <summary>
    /// Whether the enemy is already enraged. This happens only once, because each time doubles its damage.
    /// </summary>
    bool isEnraged;

    /// <summary>
    /// The enemy's armour, including the armour from buff areas that it has entered. Areas of the same kind of enemy
    /// count only once.
    /// </summary>
    float Armour
    {
        get
        {
            var armour = _curEnemy?.armor ?? 0;
            foreach (var buff in _listBuff)
                if (buff.Buff == BuffType.Armor)
                    armour +=
                        buff.ValueType == BuffValueType.PureValue ? buff.BuffValue : armour * buff.BuffValue / 100;
            return armour;
        }
    }

    void ApplyAreaBuff(EnemyBuff? area)
    {
        if (area is null)
            return;
        if (_listBuff.Find(buff => buff.EnemyId == area.BuffInfo.EnemyId) is { } existing)
        {
            existing.Stack++;
            return;
        }
        _listBuff.Add(area.BuffInfo);
        Body._buffController.ShowBuff(_listBuff);
    }

    /// <summary>Applies the buff of another enemy's skill, unless the enemy has already received one.</summary>
    public void GetBuffFromSkill(DevuriSkillModel skill)
    {
        if (isGetBuffFromSkill || _curEnemy is not { } model)
            return;
        isGetBuffFromSkill = true;
        RecoverHP(skill.bloodUp);
        IncreaseSpeed(model, skill.speedUp);
        model.damage += skill.damageUp;
        model.armor += skill.armorUp;
        if (skill.armorUp > 0)
            Body._buffController.ShowArmorBuff();
    }

    /// <summary>Heals the enemy by a percentage of its full health.</summary>
    public void RecoverHP(float percent)
    {
        blood = Math.Min(startBlood, blood + startBlood * percent / 100);
        Body.UpdateHealthBar(HealthFraction, canAppear: false);
    }

    /// <summary>
    /// Heals and accelerates the enemy by a percentage, and doubles its damage. Only the healing works more than once.
    /// </summary>
    public void BulfAll(float percent)
    {
        RecoverHP(percent);
        if (isEnraged || _curEnemy is not { } model)
            return;
        isEnraged = true;
        IncreaseSpeed(model, percent);
        model.damage *= 2;
    }

    /// <summary>
    /// Increases the speed of the enemy by a percentage. <paramref name="model"/> contains the enemy's attributes and
    /// is changed too, so that the enemy is still faster after a stop.
    /// </summary>
    void IncreaseSpeed(EnemyModel model, float percent)
    {
        model.speed *= 1 + percent / 100;
        _moveObj?.moveSpeed *= 1 + percent / 100;
    }
}
