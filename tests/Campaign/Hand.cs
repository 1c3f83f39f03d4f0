namespace Tolvane.QV.Campaign;

/// <summary>A person's hand in battle: it presses skills that are ready, and now and then holds a finger on the worst enemy.</summary>
sealed class Hand
{
    const double Glance = 0.7, hold = 2, Rest = 4;
    /// <summary>Above are the buttons.</summary>
    const float Top = 6;
    double nextGlance, nextHold = Rest, letGo;
    Enemy? target;

    public void Act()
    {
        // A crate's prizes hold the battle until they are taken.
        if (Time.Scale == 0) Stage.Find<AirdropClaimControl>()?.ClaimAction();
        else if (target is not null) Follow();
        else if (Time.Now >= nextGlance && Enemies is { Count: > 0 } near)
        {
            nextGlance = Time.Now + Glance;
            if (!PressSkill() && Time.Now >= nextHold) Hold(near);
        }
    }

    static List<Enemy>? Enemies => ListEnemyOnRange.instance?.listEnemy;

    static bool PressSkill()
    {
        var ready = Stage.FindAll<SkillInGameControl>().FirstOrDefault(static skill => skill is { readyToUsed: true, isUsedSkill: false });
        if (ready is not null) Input.Tap(ready.Node);
        return ready is not null;
    }

    void Hold(List<Enemy> near)
    {
        target = near.Where(static enemy => enemy.IsLive() && enemy.Node.WorldPosition.Y < Top).MaxBy(static enemy => enemy._curEnemy!.damage * (enemy.Node.WorldPosition.Y < 0 ? 3 : 1));
        if (target is null) return;
        letGo = Time.Now + hold;
        Input.Press(target.Node.OnScreen(default));
    }
    void Follow()
    {
        if (target.IsLive() && Time.Now < letGo) { Input.Move(target.Node.OnScreen(default)); return; }
        Input.Release(Input.Touches.FirstOrDefault()?.At ?? default);
        (target, nextHold) = (null, Time.Now + Rest);
    }
}
