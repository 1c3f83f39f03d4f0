namespace Tolvane.QV.Heroes;

public enum MainHeroStatus
{
    Idle = 1,
    Normal,
    Bulf,
    TiedUp,
    Stun,
    Die,
    Protected,
}

/// <summary>Somebody who defends the castle. Heroes and allies have their values, buffs, targets and skills in common.</summary>
public abstract class Fighter : Component
{
    readonly Hit[] skillData = [new(), new(), new()];
    private protected Node? stunObj;

    public CharacterModel? CurHero => heroData.curHero;
    public HeroData heroData { get; } = new();

    /// <summary>What the fighter can do now, buffs included.</summary>
    public HeroValues heroDataModel { get; } = new();
    public ITarget? targetEnemy { get; set; }
    public MainHeroStatus CurHeroStatus { get; set; } = MainHeroStatus.Normal;

    /// <summary>Seconds from shot to shot.</summary>
    public float shootInterval = 0.5f;

    protected Figure? Body { get; private set; }
    protected static CastleIngameController? Castle => CastleIngameController.GetInstance();
    public Vector2 bulletStartPos => Body?.MuzzlePosition ?? Node.WorldPosition;

    protected override void OnCreate() => FindParts();

    void FindParts()
    {
        if (Body is not null || Node.Find<Figure>() is not { } body)
            return;
        Body = body;
        stunObj = Node.Find("Stun");
        PrepareFigure(body);
    }

    /// <summary>The body is there.</summary>
    protected virtual void PrepareFigure(Figure body) { }

    /// <summary>Takes over who the fighter is and what he fights with.</summary>
    protected void SetLoadout(Loadout loadout)
    {
        FindParts();
        heroData.SetLoadout(loadout);
        heroDataModel.GetHeroData(heroData);
        UpdateShootInterval();
    }

    /// <summary>Fights an enemy whom nobody has pointed out; to be called as long as that goes on.</summary>
    public abstract void Fight(ITarget enemy);

    protected void AddBuff(SkillModel skill)
    {
        heroDataModel.AddBulfFromSkill(skill);
        if (skill.Kind == SkillKind.Active)
            Run(RemoveBulfActive(skill));
        UpdateShootInterval();
    }

    public IEnumerator<Wait> RemoveBulfActive(SkillModel skill)
    {
        yield return Wait.Seconds(skill.duaration);
        heroDataModel.RemoveBulfSkillActive(skill);
        UpdateShootInterval();
    }

    /// <summary>The fire rate has changed, or may have.</summary>
    protected void UpdateShootInterval() => shootInterval = 1 / heroDataModel.atkRate;

    /// <summary>The dead and the protected can't be stunned. The first of several stuns to end frees the fighter.</summary>
    public void StunHero(float time)
    {
        if (CurHeroStatus is MainHeroStatus.Die or MainHeroStatus.Protected)
            return;
        CurHeroStatus = MainHeroStatus.TiedUp;
        stunObj?.Active = true;
        Delay(
            time,
            () =>
            {
                if (CurHeroStatus == MainHeroStatus.TiedUp)
                    CurHeroStatus = MainHeroStatus.Normal;
                stunObj?.Active = false;
            }
        );
    }

    /// <summary>What a skill does at its present level.</summary>
    protected Hit GetSkillHit(SkillModel skill)
    {
        var data = skillData[Math.Clamp(skill.skillID, 1, 3) - 1];
        data._heroData = heroData;
        data.GetDataFromSkill(skill);
        return data;
    }
}
