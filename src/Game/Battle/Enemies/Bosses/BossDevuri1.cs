namespace Tolvane.QV.Battle;

/// <summary>A boss on foot that stops once on its way to roar.</summary>
public sealed class BossDevuri1 : Enemy
{
    public string showPower { get; init; } = "roar";

    /// <summary>Whoever is quick roars here, before his time.</summary>
    const float MiddleOfRoad = 2;
    double roarsAt;
    bool roars;

    public override void SetEnemy(EnemyModel model)
    {
        base.SetEnemy(model);
        roars = false;
        roarsAt = Time.Now + 10 + Chance.Range(1, 7);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (roars || !IsWalking || !CanBeHit || Time.Now < roarsAt && Node.Position.Y > MiddleOfRoad)
            return;
        roars = true;
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        // As during a skill: nothing else begins meanwhile.
        enemyStatus = EnemyStatus.UsedSkill;
        Halt();
        Act(showPower);
        SoundManager.PlaySoundAtPoint("boss-roar", Node);
        yield return Wait.Seconds(Body.Figure.Length(showPower) + 1);
        EnemyMove();
    }
}
