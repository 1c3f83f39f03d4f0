namespace Tolvane.QV.Battle;

public partial class Enemy
{
    readonly List<BuffInfo> _listBuff = [];

    /// <summary>One skill of its own side helps it in a life.</summary>
    public bool isGetBuffFromSkill;

    /// <summary>And it is enraged once: each time would double its strength again.</summary>
    bool isEnraged;

    /// <summary>With what the areas it has crossed add, in the order in which it crossed them.</summary>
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
        if (_listBuff.Find(buff => buff.EnemyId == area.BuffInfo.EnemyId) is { } known)
        {
            known.Stack++;
            return;
        }
        _listBuff.Add(area.BuffInfo);
        Body._buffController.ShowBuff(_listBuff);
    }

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

    public void RecoverHP(float percent)
    {
        blood = Math.Min(startBlood, blood + startBlood * percent / 100);
        Body.ShowHealth(HealthShare, first: false);
    }

    /// <summary>Heals and hurries it, and makes it twice as strong.</summary>
    public void BulfAll(float percent)
    {
        RecoverHP(percent);
        if (isEnraged || _curEnemy is not { } model)
            return;
        isEnraged = true;
        IncreaseSpeed(model, percent);
        model.damage *= 2;
    }

    /// <summary>At once, and also after each stop on its way.</summary>
    void IncreaseSpeed(EnemyModel model, float percent)
    {
        model.speed *= 1 + percent / 100;
        _moveObj?.moveSpeed *= 1 + percent / 100;
    }
}
