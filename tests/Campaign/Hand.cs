using System.Numerics;

namespace Tolvane.QV.Campaign;

enum Skilled
{
    None,
    Poor,
    Usual,
    Good,
}

/// <summary>
/// A person's hand in battle. A poor one presses a skill when it notices that it is ready, and its finger never leaves the crowd,
/// whoever stands at the wall. The usual one lets skills go over the thickest crowd, but a person who looks, decides and moves
/// the mouse needs more than a second each time. A good one is quick, saves a skill until a few are there to feel it, mends the
/// castle when it is hurt, and picks those who help the others. All use the repair kit and the bomb that they own when the castle
/// is in need, the poor one late.
/// </summary>
sealed class Hand(Skilled skilled)
{
    const int Crowd = 3;

    /// <summary>Heights on the field: who has come half of the way, and who is so near that every hero had better shoot at his own.</summary>
    const float Halfway = 0,
        Near = -1;

    /// <summary>How far from its middle a skill is expected to hit.</summary>
    const float Blast = 2;

    /// <summary>Where the circle lies beside the finger.</summary>
    static readonly Vector2 circle = new(-1, 2);
    static readonly string[] supporters = ["nurse", "leader", "drum-major", "flag-ghost", "spider"];

    /// <summary>Repairs come before the bomb.</summary>
    static readonly int[] rescues = [2, 3];

    readonly (double Glance, double Hold, double Pause) pace = skilled switch
    {
        Skilled.Good => (0.3, 3, 0.2),
        Skilled.Usual => (1.2, 2, 2),
        _ => (2, double.PositiveInfinity, 0),
    };

    /// <summary>The part of the castle below which he remembers what lies in the bar.</summary>
    readonly float need = skilled switch
    {
        Skilled.Good => 60,
        Skilled.Usual => 45,
        _ => 25,
    };
    double nextGlance;
    double nextHold;
    double letGo;
    Enemy? target;

    public void Act()
    {
        // A crate's prizes hold the battle until they are taken, and so do an offer that the finger met by chance and a lesson.
        if (Time.Scale == 0)
        {
            if (Engine.Find<AirdropClaimControl>() is { } crate)
                crate.ClaimAction();
            else if (PopupManager.Top is { } popup)
                popup.OnBack();
            else if (
                Engine
                    .FindAll<Button>()
                    .FirstOrDefault(static button => button.Text == "battle_skip" && button.ActiveInHierarchy) is
                { } skip
            )
                Input.Tap(skip);
        }
        else if (skilled == Skilled.None || ListEnemyOnRange.instance is not { listEnemy: var near })
            return;
        else if (Time.Now >= nextGlance && near.Exists(Targets.IsLive))
        {
            nextGlance = Time.Now + pace.Glance;
            if (UseItem() || UseSkill([.. near.Where(Targets.IsLive)]))
                target = null;
            else if (target is null && Time.Now >= nextHold)
                Hold(near);
        }
        else if (target is not null)
            Follow();
    }

    /// <summary>Only what he owns.</summary>
    bool UseItem()
    {
        if (CastleIngameController.GetInstance()!.GetBloodPecent() >= need)
            return false;
        if (
            Engine
                .FindAll<SupplyButton>()
                .Where(static button =>
                    rescues.Contains(button.Item.skillID)
                    && button.Item is { IsLocked: false, Stock: > 0, CooldownShare: 0 }
                )
                .MinBy(static button => button.Item.skillID)
            is not { } button
        )
            return false;
        Input.Tap(button);
        return true;
    }

    bool UseSkill(List<Enemy> near)
    {
        var thickest = Thickest(near)!;
        var crowded =
            skilled != Skilled.Good
            || near.Count >= Crowd
            || near.Exists(static enemy => IsBoss(enemy) || Height(enemy) < Halfway);
        if (!crowded)
            return false;
        // Any of them: one that can't be used at the moment must not keep the others waiting.
        if (Engine.FindAll<AllySkillIcon>().FirstOrDefault() is { } ally)
        {
            Input.Tap(ally.Node);
            return true;
        }
        var ready = Engine
            .FindAll<SkillInGameControl>()
            .Where(skill =>
                skill is { readyToUsed: true, isUsedSkill: false, curSkill.Kind: not SkillKind.Passive }
                && IsWorth(skill.curSkill, near)
            )
            .ToList();
        if (ready.Count == 0)
            return false;
        var chosen = ready[GameRandom.Range(0, ready.Count)];
        if (chosen.curSkill!.skillTypes is not (SkillType.Line or SkillType.CycleAoe))
            Input.Tap(chosen.Node);
        else
            Drag(
                chosen.Node,
                skilled == Skilled.Poor ? near.MinBy(Height)! : thickest,
                chosen.curSkill.skillTypes == SkillType.Line ? default : circle
            );
        return true;
    }

    /// <summary>Who plays well keeps what mends the castle until it is hurt.</summary>
    bool IsWorth(SkillModel skill, List<Enemy> near) =>
        skilled != Skilled.Good
        || skill.regainBulf + skill.armorBulf == 0
        || near.Exists(static enemy => Height(enemy) < Near);

    static void Drag(Node from, Enemy to, Vector2 beside)
    {
        Input.Press(from.PointToScreen(((Widget)from).Size / 2));
        Input.Move((to.GetCentre() - beside).OnScreen());
        Input.Release((to.GetCentre() - beside).OnScreen());
    }

    void Hold(List<Enemy> near)
    {
        target = skilled switch
        {
            Skilled.Good => Pick(near),
            Skilled.Usual => near.Where(Targets.IsLive).MinBy(Height),
            _ => Thickest(near),
        };
        if (target is null)
            return;
        letGo = Time.Now + pace.Hold;
        Input.Press(target.GetCentre().OnScreen());
    }

    /// <summary>
    /// One who supports the others, or the first while all are far: a finger reaches farther than heroes look. All of them fire where
    /// it rests, and against anybody else they aim better by themselves.
    /// </summary>
    static Enemy? Pick(List<Enemy> near)
    {
        var live = near.Where(Targets.IsLive).ToList();
        if (live.Exists(static enemy => Height(enemy) < Near))
            return null;
        return live.Find(static enemy => supporters.Contains(enemy._curEnemy!.name))
            ?? (live.TrueForAll(static enemy => Height(enemy) > Halfway) ? live.MinBy(Height) : null);
    }

    /// <summary>Whether somebody has come so near that every hero had better shoot at his own.</summary>
    static bool IsNeeded() => ListEnemyOnRange.instance!.listEnemy.Exists(static enemy => Height(enemy) < Near);

    static Enemy? Thickest(List<Enemy> near) =>
        near.Where(Targets.IsLive).MaxBy(enemy => (Around(enemy, near), -Height(enemy)));

    static int Around(Enemy enemy, List<Enemy> near) =>
        near.Count(other => Vector2.Distance(other.Node.WorldPosition, enemy.Node.WorldPosition) < Blast);

    static float Height(Enemy enemy) => enemy.Node.WorldPosition.Y;

    static bool IsBoss(Enemy enemy) => enemy._curEnemy is { enemyType: EnemyType.Boss };

    void Follow()
    {
        if (skilled == Skilled.Poor && !target.IsLive())
            target = Thickest(ListEnemyOnRange.instance!.listEnemy);
        if (target.IsLive() && Time.Now < letGo && !(skilled == Skilled.Good && IsNeeded()))
        {
            Input.Move(target.GetCentre().OnScreen());
            return;
        }
        Input.Release(Input.Touches.FirstOrDefault()?.Position ?? default);
        target = null;
        nextHold = Time.Now + pace.Pause;
    }
}

static class Glass
{
    public static Vector2 OnScreen(this Vector2 place) => Vector2.Transform(place, Camera.Main!.ScreenTransform);
}
