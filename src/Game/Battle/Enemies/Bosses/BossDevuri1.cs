namespace Tolvane.QV.Battle;

/// <summary>A boss that walks to the castle and stops once on its way to roar.</summary>
public sealed class BossDevuri1 : Enemy
{
    /// <summary>The name of the animation in which the boss roars.</summary>
    public string showPower { get; init; } = "roar";

    /// <summary>The y-coordinate at which the boss roars at the latest.</summary>
    const float MiddleOfRoad = 2;
    double roarTime;
    bool hasRoared;

    public override void SetEnemy(EnemyModel model)
    {
        base.SetEnemy(model);
        hasRoared = false;
        roarTime = Time.GameSeconds + 10 + GameRandom.Range(1, 7);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (hasRoared || !IsWalking || !CanBeHit || (Time.GameSeconds < roarTime && Node.Position.Y > MiddleOfRoad))
            return;
        hasRoared = true;
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        // Set the status of a skill, so that the boss does nothing else until the roar ends.
        enemyStatus = EnemyStatus.UsedSkill;
        Halt();
        PlayOnce(showPower);
        SoundManager.PlaySoundAtPoint("boss-roar", Node);
        yield return Wait.Seconds(Body.Figure.GetClipSeconds(showPower) + 1);
        EnemyMove();
    }
}
