using System.Numerics;

namespace Tolvane.QV.Campaign;

enum Skilled { None, Poor, Good }

/// <summary>
/// A person's hand in battle. A poor one presses skills late and now and then holds a finger on whoever is in front. A good
/// one is quick, opens the fight beyond the guns' reach and picks those who help the others.
/// </summary>
sealed class Hand(Skilled skilled)
{
    const int Crowd = 3;
    const float Near = -1;
    static readonly string[] supporters = ["nurse", "leader", "drum-major", "flag-ghost", "spider"];

    readonly double glance = skilled == Skilled.Good ? 0.3 : 0.8, hold = skilled == Skilled.Good ? 3 : 2, rest = skilled == Skilled.Good ? 0.2 : 4;
    double nextGlance, nextHold, letGo;
    Enemy? target;

    public void Act()
    {
        // A crate's prizes hold the battle until they are taken, and so does an offer that the finger met by chance.
        if (Time.Scale == 0)
        {
            if (Stage.Find<AirdropClaimControl>() is { } crate) crate.ClaimAction(); else PopupManager.Top?.OnBack();
        }
        else if (skilled == Skilled.None) return;
        else if (target is not null) Follow();
        else if (Time.Now >= nextGlance && ListEnemyOnRange.instance is { listEnemy: { Count: > 0 } near })
        {
            nextGlance = Time.Now + glance;
            if (!PressSkill(near) && Time.Now >= nextHold) Hold(near);
        }
    }

    bool PressSkill(List<Enemy> near)
    {
        if (skilled == Skilled.Good && near.Count < Crowd && !near.Exists(IsBoss)) return false;
        var ready = Stage.FindAll<SkillInGameControl>().FirstOrDefault(static skill => skill is { readyToUsed: true, isUsedSkill: false, curSkill.Kind: not SkillKind.Passive });
        if ((ready?.Node ?? Stage.FindAll<AllySkillSign>().FirstOrDefault()?.Node) is not { } sign) return false;
        Input.Tap(sign);
        return true;
    }

    void Hold(List<Enemy> near)
    {
        target = skilled == Skilled.Good ? Pick(near) : near.Where(Targets.IsLive).MinBy(Height);
        if (target is null) return;
        letGo = Time.Now + hold;
        Input.Press(target.Middle().OnScreen());
    }
    /// <summary>One who supports the others, or else the first one whom the heroes don't reach by themselves. With somebody at the wall they aim better.</summary>
    static Enemy? Pick(List<Enemy> near)
    {
        var live = near.Where(Targets.IsLive).ToList();
        if (live.Exists(static enemy => Height(enemy) < Near)) return null;
        if (live.Find(static enemy => supporters.Contains(enemy._curEnemy!.name)) is { } supporter) return supporter;
        return live.Exists(static enemy => Stage.FindAll<MainHeroAuto>().Any(hero => hero.targetEnemy == enemy)) ? null : live.MinBy(Height);
    }
    /// <summary>Whether somebody has come so near that every hero had better shoot at his own.</summary>
    static bool IsNeeded() => ListEnemyOnRange.instance!.listEnemy.Exists(static enemy => Height(enemy) < Near);
    static float Height(Enemy enemy) => enemy.Node.WorldPosition.Y;
    static bool IsBoss(Enemy enemy) => enemy._curEnemy is { enemyType: EnemyType.Boss };

    void Follow()
    {
        if (target.IsLive() && Time.Now < letGo && !(skilled == Skilled.Good && IsNeeded())) { Input.Move(target.Middle().OnScreen()); return; }
        Input.Release(Input.Touches.FirstOrDefault()?.At ?? default);
        (target, nextHold) = (null, Time.Now + rest);
    }
}

static class Glass
{
    public static Vector2 OnScreen(this Vector2 place) => Vector2.Transform(place, Camera.Main!.ToScreen);
}
