namespace Tolvane.QV.Heroes;

public enum MainHeroStatus { Idle = 1, Normal, Bulf, TiedUp, Stun, Die, Protected }

/// <summary>A main hero fighting on the castle.</summary>
public class MainHeroIngameController : Component
{
    public CharacterModel? CurHero { get; protected set; }
    public readonly HeroData heroData = new();
    public double curBlood;
    public MainHeroStatus CurHeroStatus { get; protected set; } = MainHeroStatus.Normal;
    public bool isUsedSkill;

    public virtual void SetMainHero(CharacterModel hero)
    {
        CurHero = hero;
        heroData.SetHeroModel(hero);
        curBlood = heroData.GetHeroBlood();
    }
    public void EnemyAttack(double damage, float stun, Enemy? enemy) { }
    public void StunHero(float time) { }
    public void TiedUpHero(float time) { }
    public void RecoverHP(float percent) { }
    public void RealoadData() { }
    public virtual void UsedPassiveSkill(SkillModel skill, CharacterModel? hero) { }
}
