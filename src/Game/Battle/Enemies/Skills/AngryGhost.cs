namespace Tolvane.QV.Battle;

/// <summary>Gets angry when it is hit hard: it rages, changes its look and goes on twice as fast.</summary>
public abstract class AngryGhost(string calmLook, string angryLook) : Enemy
{
    const string Angry = "angry";

    public bool isAngry { get; private set; }

    public override void SetEnemy(EnemyModel model)
    {
        isAngry = false;
        Body.Figure.Skin(calmLook);
        base.SetEnemy(model);
    }

    public override bool AttachByHero(HeroDataModel? model, bool isSkill, bool isRocket) => CheckAngry(base.AttachByHero(model, isSkill, isRocket));
    public override bool AttachByHero(HeroDataModel? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) =>
        CheckAngry(base.AttachByHero(model, direction, isSkill, ignoreFallback, heroID));
    public override void AttachByHero(HeroDataModel? model, bool isSkill, float damageBasePercent)
    {
        base.AttachByHero(model, isSkill, damageBasePercent);
        CheckAngry(false);
    }
    public override void AttachByEffect(HeroDataModel? model, bool isSkill)
    {
        base.AttachByEffect(model, isSkill);
        CheckAngry(false);
    }
    public override void AttackByLarvaTrap(float bloodPercent)
    {
        base.AttackByLarvaTrap(bloodPercent);
        CheckAngry(false);
    }

    bool CheckAngry(bool isCrit)
    {
        if (isAngry || blood <= 0 || !isCrit && blood >= startBlood * 0.5) return isCrit;
        isAngry = true;
        Run(Rage());
        return isCrit;
    }

    IEnumerator<Wait> Rage()
    {
        yield return Wait.All(UntilWalking());
        yield return Wait.All(Change(Angry, angryLook));
    }
}

/// <summary>Knocks politely as long as he is calm.</summary>
public sealed class DevuriMaleGhost() : AngryGhost("enemies/18-gentleman-ghost", "enemies/18-gentleman-ghost-angry")
{
    protected override string Swing => isAngry ? Attack : "knock";
}
public sealed class DevuriFemaleGhost() : AngryGhost("enemies/19-lady-ghost", "enemies/19-lady-ghost-red");
