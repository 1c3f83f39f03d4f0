namespace Tolvane.QV.Heroes;

/// <summary>
/// One skill of a hero in battle. Measures its cooldown and uses it when the player presses its button or, if automatic
/// skills are on, after a few seconds.
/// </summary>
public sealed class SkillInGameControl : Component, IDrag
{
    const float FirstCooldownSeconds = 5;
    const float MinCooldown = 0.2f;

    /// <summary>
    /// Times in seconds: the delay before a ready skill is used automatically, the interval between attempts, and the
    /// interval between checks of the player's setting.
    /// </summary>
    const float SecondsBeforeAutoUse = 5,
        SecondsBetweenAttempts = 1,
        SecondsBetweenSettingChecks = 3;

    /// <summary>The skill, or null before <see cref="SetSkillData"/>.</summary>
    public SkillModel? curSkill { get; private set; }

    /// <summary>The hero with this skill, or null before <see cref="SetSkillData"/>.</summary>
    public CharacterModel? curHero { get; private set; }
    MainHeroIngameController? _mainHeroIngame;
    float cooldownSeconds = FirstCooldownSeconds;
    double nextAutoUseTime = double.PositiveInfinity;

    /// <summary>Whether the skill has been ready at least once in this battle.</summary>
    public bool readyToUsed { get; private set; }

    /// <summary>Whether the skill is cooling down after it was used.</summary>
    public bool isUsedSkill { get; private set; }

    /// <summary>The remaining cooldown of the skill in seconds, or 0 if the skill is ready.</summary>
    public float SecondsLeft { get; private set; }

    /// <summary>
    /// The remaining fraction of the cooldown. It is 1 when the cooldown starts and 0 when the skill is ready.
    /// </summary>
    public float CooldownFraction => SecondsLeft > 0 ? SecondsLeft / cooldownSeconds : 0;

    /// <summary>The circle with which the player aims the skill.</summary>
    public required MoveAOESkillControl aoeSkill { get; init; }

    /// <summary>Whether the skill is ready and the hero can use it.</summary>
    internal bool CanUse =>
        readyToUsed && !isUsedSkill && !IsPassive && _mainHeroIngame.IfAlive() is { IsOutOfAction: false };
    bool IsPassive => curSkill is { Kind: SkillKind.Passive };

    /// <summary>
    /// Whether the player has to choose a target for the skill. If not, the skill is used as soon as its button is
    /// pressed.
    /// </summary>
    bool NeedsTarget => curSkill is { skillTypes: SkillType.CycleAoe or SkillType.Line };

    /// <summary>
    /// Assigns a skill and its hero. The skill is ready after five seconds, regardless of its cooldown.
    /// </summary>
    public void SetSkillData(SkillModel skill, CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        curSkill = skill;
        curHero = hero;
        _mainHeroIngame = mainHeroIngame;
        readyToUsed = false;
        isUsedSkill = false;
        nextAutoUseTime = double.PositiveInfinity;
        SecondsLeft = cooldownSeconds = FirstCooldownSeconds;
    }

    /// <summary>Starts the cooldown. Call it when the skill has been used.</summary>
    public void CoundownSkill()
    {
        var time = curSkill!.GetSkillCoolDown();
        isUsedSkill = true;
        nextAutoUseTime = double.PositiveInfinity;
        SecondsLeft = cooldownSeconds = time < 0 ? MinCooldown : time;
    }

    /// <summary>Ends the cooldown. The skill is ready in the next frame.</summary>
    public void ResetCooldown() => SecondsLeft = 0;

    protected override void OnFrame()
    {
        if (curSkill == null)
            return;
        if (!readyToUsed || isUsedSkill)
        {
            SecondsLeft -= Time.DeltaSeconds;
            if (SecondsLeft <= 0)
                BecomeReady();
        }
        else if (Time.GameSeconds >= nextAutoUseTime)
            TryAutoUse();
    }

    void BecomeReady()
    {
        SecondsLeft = 0;
        readyToUsed = true;
        isUsedSkill = false;
        if (!IsPassive)
            nextAutoUseTime = Time.GameSeconds + SecondsBeforeAutoUse;
    }

    void TryAutoUse()
    {
        // Check the setting each time, because the player can change it while the skill waits for an enemy.
        if (!BattleMode.Current.UsesSkillsAutomatically)
            nextAutoUseTime = Time.GameSeconds + SecondsBetweenSettingChecks;
        else if (!_mainHeroIngame!.AutoUsedSkill(curSkill!, this))
            nextAutoUseTime = Time.GameSeconds + SecondsBetweenAttempts;
    }

    /// <summary>
    /// Uses the skill, or lets the player aim it first. Called when the player presses the button. Does nothing if the
    /// skill is not ready.
    /// </summary>
    public void UsedSkill()
    {
        if (!CanUse || _mainHeroIngame is not { } hero)
            return;
        switch (curSkill!.skillTypes)
        {
            case SkillType.CycleAoe:
                aoeSkill.SetAoeSkillData(curSkill, this);
                break;
            case SkillType.BulfAll or SkillType.BulfOne:
                hero.UseSkillAt(default, curSkill, this);
                break;
            case SkillType.Line or SkillType.AOEBuyTime or SkillType.CallPlane:
                hero.UsedSkill(curSkill, default, this);
                break;
        }
    }

    /// <summary>
    /// Uses the skill at the mouse pointer, or on the nearest enemy if the pointer is not over the battlefield. Does
    /// nothing if the skill is not ready.
    /// </summary>
    public void UseAtPointer()
    {
        if (!NeedsTarget)
            UsedSkill();
        else if (
            (
                GetFieldPoint(Input.PointerPosition) ?? ListEnemyOnRange.instance?.GetNearestEnemy()?.Node.WorldPosition
            ) is
            { } at
        )
            UseAt(at);
    }

    static Vector2? GetFieldPoint(Vector2? pointer) =>
        pointer is { } mouse
        && Camera.Main?.PointFromScreen(mouse) is { Y: > Field.WallTop and < Field.FeetVisibleBelow } point
        && Math.Abs(point.X) <= Field.Width / 2
            ? Field.ClampTarget(point)
            : null;

    /// <summary>
    /// Uses the skill at <paramref name="targetPosition"/>, which is in world units, and starts the cooldown. Does
    /// nothing if the skill is not ready or the hero has fallen.
    /// </summary>
    internal void UseAt(Vector2 targetPosition)
    {
        if (CanUse)
            _mainHeroIngame!.UseSkillAt(targetPosition, curSkill!, this);
    }

    // A drag that begins on the button works like a press, so the player can drag the target circle or the arrow
    // straight out of the button.
    bool IDrag.AcceptsDrag(Vector2 _direction) => CanUse;

    void IDrag.OnDragStart(Touch _touch) => UsedSkill();
}
