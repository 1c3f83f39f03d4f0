namespace Tolvane.QV.Battle;

/// <summary>Gets angry when it is hit hard: it rages, changes its look and goes on twice as fast.</summary>
public abstract class AngryGhost(string calmLook, string angryLook) : Enemy
{
    const string Angry = "angry";

    public bool isAngry { get; private set; }

    public override void SetEnemy(EnemyModel model)
    {
        isAngry = false;
        Body.Figure.SetSkin(calmLook);
        base.SetEnemy(model);
    }

    protected override void OnHitSurvived(bool crit)
    {
        if (isAngry || !crit && blood >= startBlood * 0.5)
            return;
        isAngry = true;
        Run(Rage());
    }

    IEnumerator<Wait> Rage()
    {
        yield return Wait.All(WaitUntilWalking());
        yield return Wait.All(ChangeLook(Angry, angryLook));
    }
}

/// <summary>Knocks politely as long as he is calm.</summary>
public sealed class DevuriMaleGhost() : AngryGhost("enemies/18-gentleman-ghost", "enemies/18-gentleman-ghost-angry")
{
    protected override string AttackClip => isAngry ? Attack : "knock";
}

public sealed class DevuriFemaleGhost() : AngryGhost("enemies/19-lady-ghost", "enemies/19-lady-ghost-red");
