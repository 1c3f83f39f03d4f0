namespace Tolvane.QV.Heroes;

/// <summary>One skill in battle: it charges, and is used by the player or, if he wants that, by itself.</summary>
public sealed class SkillInGameControl : Component, IDrag
{
    const float StartCharge = 5;
    const float MinCooldown = 0.2f;

    /// <summary>Seconds before a ready skill is used by itself, between two attempts, and between two looks at the switch.</summary>
    const float AutoWait = 5,
        AutoRetry = 1,
        AutoLook = 3;

    public SkillModel? curSkill { get; private set; }
    public CharacterModel? curHero { get; private set; }
    MainHeroIngameController? _mainHeroIngame;
    float chargeSeconds = StartCharge;
    double nextAutoUse = double.PositiveInfinity;
    bool usesAutomatically;

    /// <summary>Charged for the first time in this battle.</summary>
    public bool readyToUsed { get; private set; }

    /// <summary>Cooling down.</summary>
    public bool isUsedSkill { get; private set; }

    /// <summary>Seconds until the skill can be used, and the part of the charge that they are.</summary>
    public float Left { get; private set; }
    public float CooldownShare => Left > 0 ? Left / chargeSeconds : 0;

    /// <summary>Shows where a skill will strike while the player drags.</summary>
    public required MoveAOESkillControl aoeSkill { get; init; }

    bool CanUse => readyToUsed && !isUsedSkill && !IsPassive && _mainHeroIngame.IfAlive() is { IsIncapacitated: false };
    bool IsPassive => curSkill is { Kind: SkillKind.Passive };

    /// <summary>The player chooses where it goes.</summary>
    bool IsAimed => curSkill is { skillTypes: SkillType.CycleAoe or SkillType.Line };

    /// <summary>Whatever its cool-down, a skill is ready five seconds after the battle began.</summary>
    public void SetSkillData(SkillModel skill, CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        curSkill = skill;
        curHero = hero;
        _mainHeroIngame = mainHeroIngame;
        readyToUsed = false;
        isUsedSkill = false;
        nextAutoUse = double.PositiveInfinity;
        Left = chargeSeconds = StartCharge;
    }

    /// <summary>The skill has been used.</summary>
    public void CoundownSkill()
    {
        var time = curSkill!.GetSkillCoolDown();
        isUsedSkill = true;
        nextAutoUse = double.PositiveInfinity;
        Left = chargeSeconds = time < 0 ? MinCooldown : time;
    }

    /// <summary>Ready in the next frame.</summary>
    public void ResetCooldown() => Left = 0;

    protected override void OnFrame()
    {
        if (curSkill == null)
            return;
        if (!readyToUsed || isUsedSkill)
        {
            Left -= Time.Delta;
            if (Left <= 0)
                BecomeReady();
        }
        else if (Time.Now >= nextAutoUse)
            TryAutoUse();
    }

    void BecomeReady()
    {
        Left = 0;
        readyToUsed = true;
        isUsedSkill = false;
        usesAutomatically = false;
        if (!IsPassive)
            nextAutoUse = Time.Now + AutoWait;
    }

    void TryAutoUse()
    {
        usesAutomatically |= BattleMode.Current.UsesSkillsAutomatically;
        if (!usesAutomatically)
            nextAutoUse = Time.Now + AutoLook;
        else if (!_mainHeroIngame!.AutoUsedSkill(curSkill!, this))
            nextAutoUse = Time.Now + AutoRetry;
    }

    /// <summary>The player presses the button.</summary>
    public void UsedSkill()
    {
        if (!CanUse || _mainHeroIngame is not { } hero)
            return;
        switch (curSkill!.skillTypes)
        {
            case SkillType.Line:
                hero.UsedSkill(curSkill, default, this);
                break;
            case SkillType.CycleAoe:
                aoeSkill.SetAoeSkillData(curSkill, this);
                break;
            case SkillType.BulfAll or SkillType.BulfOne:
                CastleIngameController.GetInstance()?.BulfFromSkill(curSkill, curHero!);
                CoundownSkill();
                break;
            case SkillType.AOEBuyTime or SkillType.CallPlane:
                hero.UsedSkill(curSkill, default, null);
                CoundownSkill();
                break;
        }
    }

    /// <summary>The player presses the skill's key: one that is aimed goes to the mouse on the field, or else to the nearest enemy.</summary>
    public void UseAtPointer()
    {
        if (!IsAimed)
            UsedSkill();
        else if (
            CanUse
            && (
                GetFieldPoint(Input.PointerPosition) ?? ListEnemyOnRange.instance?.GetNearestEnemy()?.Node.WorldPosition
            )
                is { } at
        )
            _mainHeroIngame!.UseSkillAt(at, curSkill!, this);
    }

    static Vector2? GetFieldPoint(Vector2? pointer) =>
        pointer is { } mouse && Camera.Main?.PointFromScreen(mouse) is { } place && place.Y > Field.WallTop
            ? place
            : null;

    /// <summary>The player lets go of the target circle. A hero who has fallen meanwhile keeps the skill.</summary>
    internal void UseOnTarget(Vector2 target)
    {
        if (!CanUse)
            return;
        _mainHeroIngame!.UsedSkill(curSkill!, target, null);
        CoundownSkill();
    }

    /// <summary>Circle and arrow can be dragged right out of the button. Other skills begin with the same gesture.</summary>
    bool IDrag.AcceptsDrag(Vector2 _way) => CanUse;

    void IDrag.OnDragStart(Touch _touch) => UsedSkill();
}
