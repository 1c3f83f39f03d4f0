namespace Tolvane.QV.Battle;

/// <summary>The castle in battle: its hit points, and the heroes who stand on it.</summary>
public sealed partial class CastleIngameController : Component
{
    public static CastleIngameController? _instance { get => field.Alive(); private set; }
    public static CastleIngameController? GetInstance() => _instance;

    public double blood, curBlood, maxCastleBlood;
    /// <summary>Damage a second of all heroes together.</summary>
    public double heroDPS;
    public float _additionRegenHP;
    public bool isFinishLoad;
    public readonly List<MainHeroIngame> listMainHero = [];

    protected override void OnCreate() => _instance = this;

    public void EnemyAttack(ThornBullet enemyBullet) { }
    public void EnemyAttack(double damage, float stun, Enemy? enemy) { }
    public void CastleDPSDamage(float damage, float time) { }
    public float GetBloodPecent() => 100;
    public double GetCurCastleBlood() => curBlood;
    public double GetTeamBlood() => maxCastleBlood;
    public bool IsCastleHPDown() => curBlood < maxCastleBlood;
    public void IncreaseAdditionRegenHP(float value) => _additionRegenHP = value;
    public void RemoveAdditionRegenHP() => _additionRegenHP = 0;
    public void ResetWarningImage() { }
    public double GetHeroHelpCoinsUpgrade() => 10000;

    public void AttackAllHero(double damage, float stun, Enemy? enemy) { }
    public void StunAllHero(float time) { }
    public void TiedUpHero(float time) { }
    public void BulfFromSkill(SkillModel skill, CharacterModel hero) { }
    public void SetBuffForAllies(SkillModel skill) { }
    public void BulfFromAlly(SkillModel skill) { }
    public void SkillBulfActiveFromAllies(SkillModel skill) { }
    public void UsedSkillSupport(SkillModel skill, HeroDataModel heroData) { }
    public void HealFromHero(float bloodPecent) { }
    public void HealHP(double hpRecover) { }
    public MainHeroIngame? GetRandomMainHero() => listMainHero.Count == 0 ? null : Chance.Pick(listMainHero);
    public void CheckEndBossEvent() { }
}
