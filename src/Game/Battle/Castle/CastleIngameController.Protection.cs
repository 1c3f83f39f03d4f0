namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int ShieldLevel = 4;
    const int TrapLevel = 8;
    const float ShieldHealthFraction = 0.4f;

    /// <summary>
    /// The maximum number of hit points that gear, allies and skills restore per second, and the maximum share of a
    /// large castle's health that gear and allies restore per second.
    /// </summary>
    const double MaxBonusRegeneration = 100,
        MaxBonusRegenerationFraction = 0.002;

    /// <summary>The maximum share of a large castle's health that skills restore at once.</summary>
    const double MaxSkillHealFraction = 0.04;

    /// <summary>The node of the shield around the castle.</summary>
    public Node? castleShield;

    /// <summary>The node of the lava trap in front of the wall, or null if the battle has no trap.</summary>
    public Node? castleLarva;

    /// <summary>
    /// The strike barrier, which reflects damage to enemies. It is active only if the player has unlocked it.
    /// </summary>
    public StrikeBarrierControl? _strikeBarrierControl;
    readonly List<Collider> trapped = [];

    /// <summary>The number of hit points that allies restore per second.</summary>
    public float _additionRegenHP;

    /// <summary>The number of hit points that the heroes and their gear restore per second.</summary>
    public float regainBuff;

    /// <summary>The number of hit points that the active support skill restores per second.</summary>
    public float regainBuffSkill;
    float counterTime;

    /// <summary>
    /// The share of a large castle's health that skills can still restore. It refills slowly, by
    /// <see cref="MaxBonusRegenerationFraction"/> per second, so several healers at a time can use it up.
    /// </summary>
    double skillHealBudget = MaxSkillHealFraction;
    bool isUsedShield;
    bool shieldEffect;

    /// <summary>Whether the castle is damaged.</summary>
    public bool IsCastleHPDown => curBlood < maxCastleBlood;

    protected override void OnFrame()
    {
        if (!isFinishLoad || !IsPlaying)
            return;
        counterTime += Time.DeltaSeconds;
        if (counterTime < 1)
            return;
        counterTime--;
        Regenerate();
        if (curCastleModel.level >= ShieldLevel && curBlood <= maxCastleBlood * ShieldHealthFraction && !isUsedShield)
            Run(UsedShield());
    }

    void Regenerate() => HealHP(ConsumeBonusRegeneration(_additionRegenHP + regainBuff) + _castleLevel.regain);

    /// <summary>
    /// Returns the number of hit points that gear, allies and skills restore in one second. Also uses up a part of what
    /// skills can heal, so call it only once per second.
    /// </summary>
    /// <param name="passiveRegeneration">
    /// The number of hit points that gear and allies restore per second in a small castle. Castles with more than
    /// <see cref="SkillModel.LargeCastleHealth"/> hit points heal proportionally more.
    /// </param>
    public double ConsumeBonusRegeneration(double passiveRegeneration)
    {
        if (maxCastleBlood <= SkillModel.LargeCastleHealth)
            return Math.Min(passiveRegeneration + regainBuffSkill, MaxBonusRegeneration);
        var maximum = Math.Max(MaxBonusRegeneration, maxCastleBlood * MaxBonusRegenerationFraction);
        skillHealBudget = Math.Min(MaxSkillHealFraction, skillHealBudget + MaxBonusRegenerationFraction);
        var skillFraction = Math.Min(regainBuffSkill * SkillModel.RegainFraction, skillHealBudget);
        skillHealBudget -= skillFraction;
        return Math.Min(passiveRegeneration * maxCastleBlood / SkillModel.LargeCastleHealth, maximum)
            + skillFraction * maxCastleBlood;
    }

    /// <summary>Protects the castle from all damage for a few seconds. Runs once per battle.</summary>
    IEnumerator<Wait> UsedShield()
    {
        isUsedShield = shieldEffect = true;
        castleShield?.Active = true;
        SoundManager.PlaySound("castle-shield");
        yield return Wait.Seconds((curCastleModel.level - ShieldLevel) * 0.5 + 2);
        shieldEffect = false;
        castleShield?.Active = false;
    }

    /// <summary>Damages all enemies in front of the wall once per second.</summary>
    IEnumerator<Wait> LarvaTrap()
    {
        castleLarva!.Active = true;
        for (var hadTargets = false; ; )
        {
            yield return Wait.Interval(1);
            if (!IsPlaying)
                continue;
            var targets = Triggers.FindInBox(castleLarva.WorldPosition, new(12, 2), 0, "Enemy", trapped);
            if (targets.Count > 0 && !hadTargets)
                SoundManager.PlaySoundAtPoint("larva", castleLarva);
            hadTargets = targets.Count > 0;
            foreach (var target in targets)
                if (target.Tag == "Enemy")
                    target.Node.Get<Enemy>()?.AttackByLarvaTrap((curCastleModel.level - TrapLevel + 1) * 0.5f / 100);
        }
    }
}
