namespace Tolvane.QV.Battle;

/// <summary>A boss on foot that stops once on its way to roar.</summary>
public sealed class BossDevuri1 : Enemy
{
    public string showPower { get; init; } = "roar";

    /// <summary>Whoever is quick roars here, before his time.</summary>
    const float MiddleOfRoad = 2;
    double roarTime;
    bool hasRoared;

    public override void SetEnemy(EnemyModel model)
    {
        base.SetEnemy(model);
        hasRoared = false;
        roarTime = Time.Now + 10 + GameRandom.Range(1, 7);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (hasRoared || !IsWalking || !CanBeHit || Time.Now < roarTime && Node.Position.Y > MiddleOfRoad)
            return;
        hasRoared = true;
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        // As during a skill: nothing else begins meanwhile.
        enemyStatus = EnemyStatus.UsedSkill;
        Halt();
        PlayOnce(showPower);
        SoundManager.PlaySoundAtPoint("boss-roar", Node);
        yield return Wait.Seconds(Body.Figure.GetClipSeconds(showPower) + 1);
        EnemyMove();
    }
}
