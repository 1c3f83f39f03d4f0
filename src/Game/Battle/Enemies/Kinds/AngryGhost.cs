namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of ghosts that become angry after a critical hit or when they lose half of their health. An angry
/// ghost changes its appearance and walks twice as fast.
/// </summary>
public abstract class AngryGhost(string calmLook, string angryLook) : Enemy
{
    const string AngryClip = "angry";

    /// <summary>Whether the ghost is angry.</summary>
    public bool isAngry { get; private set; }

    public override void SetEnemy(EnemyModel model)
    {
        isAngry = false;
        Body.Figure.SetSkin(calmLook);
        base.SetEnemy(model);
    }

    protected override void OnHitSurvived(bool isCritical)
    {
        if (isAngry || (!isCritical && blood >= startBlood * 0.5))
            return;
        isAngry = true;
        Run(Rage());
    }

    IEnumerator<Wait> Rage()
    {
        yield return Wait.For(WaitUntilWalking());
        yield return Wait.For(ChangeSkinAndSpeedUp(AngryClip, angryLook));
    }
}

/// <summary>A ghost whose attack looks like a knock on the wall until it is angry.</summary>
public sealed class DevuriMaleGhost() : AngryGhost("enemies/18-gentleman-ghost", "enemies/18-gentleman-ghost-angry")
{
    protected override string AttackAnimationName => isAngry ? DefaultAttackClip : "knock";
}

public sealed class DevuriFemaleGhost() : AngryGhost("enemies/19-lady-ghost", "enemies/19-lady-ghost-red");
