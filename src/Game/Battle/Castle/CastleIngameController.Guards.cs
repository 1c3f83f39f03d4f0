namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int ShieldLevel = 4;
    const int TrapLevel = 8;
    const float ShieldBelow = 0.4f;

    /// <summary>So much a second gear, skills and allies heal at most; of a large castle gear and allies this part of its life.</summary>
    const double MaxBonusRegeneration = 100,
        MaxBonusRegenerationShare = 0.002;

    /// <summary>The part of a large castle that the best skill heals in one use.</summary>
    const double MaxSkillHealShare = 0.04;

    public Node? castleShield;
    public Node? castleLarva;
    public StrikeBarrierControl? _strikeBarrierControl;
    readonly List<Collider> trapped = [];

    /// <summary>Hit points a second that allies add.</summary>
    public float _additionRegenHP;
    public float regainBuff;
    public float regainBuffSkill;
    float counterTime;

    /// <summary>The part of a large castle that skills may heal now. It grows back between two uses, so only several healers ever miss some.</summary>
    double skillHealBudget = MaxSkillHealShare;
    bool isUsedShield;
    bool shieldEffect;

    public bool IsCastleHPDown => curBlood < maxCastleBlood;

    protected override void OnFrame()
    {
        if (!isFinishLoad || !IsPlaying)
            return;
        counterTime += Time.Delta;
        if (counterTime < 1)
            return;
        counterTime -= 1;
        Regenerate();
        if (curCastleModel.level >= ShieldLevel && curBlood <= maxCastleBlood * ShieldBelow && !isUsedShield)
            Run(UsedShield());
    }

    void Regenerate() => HealHP(GetBonusRegeneration(_additionRegenHP + regainBuff) + _castleLevel.regain);

    /// <summary>Of this second. Up to a certain life each point is a hit point. Larger castles gain as much more, and skills come on top of what gear and allies may heal.</summary>
    public double GetBonusRegeneration(double lasting)
    {
        if (maxCastleBlood <= SkillModel.LargeCastleHealth)
            return Math.Min(lasting + regainBuffSkill, MaxBonusRegeneration);
        var most = Math.Max(MaxBonusRegeneration, maxCastleBlood * MaxBonusRegenerationShare);
        skillHealBudget = Math.Min(MaxSkillHealShare, skillHealBudget + MaxBonusRegenerationShare);
        var skills = Math.Min(regainBuffSkill * SkillModel.RegainShare, skillHealBudget);
        skillHealBudget -= skills;
        return Math.Min(lasting * maxCastleBlood / SkillModel.LargeCastleHealth, most) + skills * maxCastleBlood;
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
        for (var bites = false; ; )
        {
            yield return Wait.Seconds(1);
            if (!IsPlaying)
                continue;
            var caught = Triggers.FindInBox(castleLarva.WorldPosition, new(12, 2), 0, "Enemy", trapped);
            if (caught.Count > 0 && !bites)
                SoundManager.PlaySoundAtPoint("larva", castleLarva);
            bites = caught.Count > 0;
            foreach (var one in caught)
                if (one.Tag == "Enemy")
                    one.Node.Get<Enemy>()?.AttackByLarvaTrap((curCastleModel.level - TrapLevel + 1) * 0.5f / 100);
        }
    }
}
