namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int ShieldLevel = 4, TrapLevel = 8;
    const float MostBonusRegain = 100, ShieldBelow = 0.4f;

    readonly List<Collider> trapped = [];
    /// <summary>Hit points a second that allies add.</summary>
    public float _additionRegenHP;
    public float regainBuff, regainBuffSkill;
    float counterTime;
    bool isUsedShield, shieldEffect;

    public bool IsCastleHPDown => curBlood < maxCastleBlood;

    protected override void OnFrame()
    {
        if (!isFinishLoad || !Playing) return;
        counterTime += Time.Delta;
        if (counterTime < 1) return;
        counterTime = 0;
        Regain();
        if (curCastleModel.level >= ShieldLevel && curBlood <= maxCastleBlood * ShieldBelow && !isUsedShield) Run(UsedShield());
    }

    void Regain()
    {
        var bonus = regainBuffSkill + _additionRegenHP + regainBuff;
        curBlood = Math.Min(maxCastleBlood, curBlood + Math.Min(bonus, MostBonusRegain) + _castleLevel.regain);
        ShowBlood();
    }

    /// <summary>Once in a battle.</summary>
    IEnumerator<Wait> UsedShield()
    {
        isUsedShield = shieldEffect = true;
        castleShield?.Active = true;
        SoundManager.PlaySound("castle-shield");
        yield return Wait.Seconds((curCastleModel.level - ShieldLevel) * 0.5 + 2);
        shieldEffect = false;
        castleShield?.Active = false;
    }

    IEnumerator<Wait> LarvaTrap()
    {
        castleLarva!.Active = true;
        for (var bites = false; curBlood > 0;)
        {
            yield return Wait.Seconds(1);
            var caught = Triggers.Box(castleLarva.WorldPosition, new(12, 2), 0, "Enemy", trapped);
            if (caught.Count > 0 && !bites) SoundManager.PlaySoundAtPoint("larva", castleLarva);
            bites = caught.Count > 0;
            foreach (var one in caught)
                if (one.Tag == "Enemy") one.Node.Get<Enemy>()?.AttackByLarvaTrap((curCastleModel.level - TrapLevel + 1) * 0.5f / 100);
        }
    }
}
