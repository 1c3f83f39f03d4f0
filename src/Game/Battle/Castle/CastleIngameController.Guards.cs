namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int ShieldLevel = 4;
    const int TrapLevel = 8;
    const float ShieldBelow = 0.4f;

    /// <summary>So much a second gear, skills and allies heal at most; of a large castle gear and allies this part of its life.</summary>
    const double MostBonusRegain = 100,
        MostBonusShare = 0.002;

    /// <summary>The part of a large castle that the best skill heals in one use.</summary>
    const double BestUse = 0.04;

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
    double skillsMayHeal = BestUse;
    bool isUsedShield;
    bool shieldEffect;

    public bool IsCastleHPDown => curBlood < maxCastleBlood;

    protected override void OnFrame()
    {
        if (!isFinishLoad || !Playing)
            return;
        counterTime += Time.Delta;
        if (counterTime < 1)
            return;
        counterTime -= 1;
        Regain();
        if (curCastleModel.level >= ShieldLevel && curBlood <= maxCastleBlood * ShieldBelow && !isUsedShield)
            Run(UsedShield());
    }

    void Regain() => HealHP(BonusRegain(_additionRegenHP + regainBuff) + _castleLevel.regain);

    /// <summary>Of this second. Up to a certain life each point is a hit point. Larger castles gain as much more, and skills come on top of what gear and allies may heal.</summary>
    public double BonusRegain(double lasting)
    {
        if (maxCastleBlood <= SkillModel.LargeCastle)
            return Math.Min(lasting + regainBuffSkill, MostBonusRegain);
        var most = Math.Max(MostBonusRegain, maxCastleBlood * MostBonusShare);
        skillsMayHeal = Math.Min(BestUse, skillsMayHeal + MostBonusShare);
        var skills = Math.Min(regainBuffSkill * SkillModel.RegainShare, skillsMayHeal);
        skillsMayHeal -= skills;
        return Math.Min(lasting * maxCastleBlood / SkillModel.LargeCastle, most) + skills * maxCastleBlood;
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
            if (!Playing)
                continue;
            var caught = Triggers.Box(castleLarva.WorldPosition, new(12, 2), 0, "Enemy", trapped);
            if (caught.Count > 0 && !bites)
                SoundManager.PlaySoundAtPoint("larva", castleLarva);
            bites = caught.Count > 0;
            foreach (var one in caught)
                if (one.Tag == "Enemy")
                    one.Node.Get<Enemy>()?.AttackByLarvaTrap((curCastleModel.level - TrapLevel + 1) * 0.5f / 100);
        }
    }
}
