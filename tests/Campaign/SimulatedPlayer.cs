using System.Numerics;

namespace Tolvane.QV.Campaign;

/// <summary>The skill of a simulated player in battle.</summary>
enum PlayerSkill
{
    /// <summary>Only closes popups and collects crates.</summary>
    None,

    /// <summary>Reacts slowly and always aims at the densest crowd, even if an enemy has reached the castle.</summary>
    Poor,

    /// <summary>Uses skills on the densest crowd and aims at the nearest enemy from time to time.</summary>
    Usual,

    /// <summary>Reacts quickly, saves skills for crowds and bosses, and aims at enemies that support others.</summary>
    Good,
}

/// <summary>
/// The simulated input of a player in battle: using skills and items, aiming by touch and closing popups.
/// </summary>
sealed class SimulatedPlayer(PlayerSkill skilled)
{
    const int CrowdSize = 3;

    /// <summary>
    /// Heights on the field in world units: the middle of the road, and the height below which heroes should choose
    /// their own targets because an enemy is close.
    /// </summary>
    const float HalfwayHeight = 0,
        NearHeight = -1;

    /// <summary>The assumed radius of a skill's effect in world units.</summary>
    const float SkillRadius = 2;

    /// <summary>The offset of a skill's target circle from the finger in world units.</summary>
    static readonly Vector2 circleOffset = new(-1, 2);
    static readonly string[] supporters = ["nurse", "leader", "drum-major", "flag-ghost", "spider"];

    /// <summary>The skill IDs of the repair kit and the bomb, in the order of use.</summary>
    static readonly int[] rescueItems = [2, 3];

    /// <summary>Times in seconds: between two decisions, for aiming at an enemy, and before aiming again.</summary>
    readonly (double Glance, double Hold, double Pause) pace = skilled switch
    {
        PlayerSkill.Good => (0.3, 3, 0.2),
        PlayerSkill.Usual => (1.2, 2, 2),
        _ => (2, double.PositiveInfinity, 0),
    };

    /// <summary>The percentage of the castle's life below which the player uses an item.</summary>
    readonly float itemThreshold = skilled switch
    {
        PlayerSkill.Good => 60,
        PlayerSkill.Usual => 45,
        _ => 25,
    };
    double nextGlance;
    double nextHold;
    double holdEnd;
    Enemy? target;

    /// <summary>Makes the player act. Call this once per frame.</summary>
    public void Act()
    {
        // The rewards of a crate, offers and tutorials pause the battle until they are closed.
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
                skip.Clicked!();
        }
        else if (skilled == PlayerSkill.None || ListEnemyOnRange.instance is not { listEnemy: var near })
            return;
        else if (Time.GameSeconds >= nextGlance && near.Exists(Targets.IsValidTarget))
        {
            nextGlance = Time.GameSeconds + pace.Glance;
            if (UseItem() || UseSkill([.. near.Where(Targets.IsValidTarget)]))
                target = null;
            else if (target is null && Time.GameSeconds >= nextHold)
                StartAiming(near);
        }
        else if (target is not null)
            KeepAiming();
    }

    /// <summary>
    /// Uses a repair kit or bomb if the castle needs help and the player owns one. Returns whether an item was used.
    /// </summary>
    bool UseItem()
    {
        if (CastleIngameController.GetInstance()!.GetBloodPecent() >= itemThreshold)
            return false;
        if (
            Engine
                .FindAll<BattleItemButton>()
                .Where(static button =>
                    rescueItems.Contains(button.Item.skillID)
                    && button.Item is { IsLocked: false, Stock: > 0, CooldownFractionLeft: 0 }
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
        var thickest = FindDensestCrowd(near)!;
        var crowded =
            skilled != PlayerSkill.Good
            || near.Count >= CrowdSize
            || near.Exists(static enemy => IsBoss(enemy) || GetHeight(enemy) < HalfwayHeight);
        if (!crowded)
            return false;
        if (Engine.FindAll<AllySkillIcon>().FirstOrDefault() is { } ally)
        {
            Input.Tap(ally.Node);
            return true;
        }
        var ready = Engine
            .FindAll<SkillInGameControl>()
            .Where(skill =>
                skill is { readyToUsed: true, isUsedSkill: false, curSkill.Kind: not SkillKind.Passive }
                && IsWorthUsing(skill.curSkill, near)
            )
            .ToList();
        if (ready.Count == 0)
            return false;
        // Choose at random, so that a skill that cannot be used right now does not block the others.
        var chosen = ready[GameRandom.Range(0, ready.Count)];
        if (chosen.curSkill!.skillTypes is not (SkillType.Line or SkillType.CycleAoe))
            Input.Tap(chosen.Node);
        else
            DragSkill(
                chosen.Node,
                skilled == PlayerSkill.Poor ? near.MinBy(GetHeight)! : thickest,
                chosen.curSkill.skillTypes == SkillType.Line ? default : circleOffset
            );
        return true;
    }

    /// <summary>
    /// Returns whether it is the right time to use a skill. A good player saves healing and armour until an
    /// enemy is close.
    /// </summary>
    bool IsWorthUsing(SkillModel skill, List<Enemy> near) =>
        skilled != PlayerSkill.Good
        || skill.regainBulf + skill.armorBulf == 0
        || near.Exists(static enemy => GetHeight(enemy) < NearHeight);

    static void DragSkill(Node from, Enemy to, Vector2 beside)
    {
        Input.Press(from.PointToScreen(((Widget)from).Size / 2));
        Input.Move((to.GetCentre() - beside).ToScreen());
        Input.Release((to.GetCentre() - beside).ToScreen());
    }

    void StartAiming(List<Enemy> near)
    {
        target = skilled switch
        {
            PlayerSkill.Good => FindTargetToAimAt(near),
            PlayerSkill.Usual => near.Where(Targets.IsValidTarget).MinBy(GetHeight),
            _ => FindDensestCrowd(near),
        };
        if (target is null)
            return;
        holdEnd = Time.GameSeconds + pace.Hold;
        Input.Press(target.GetCentre().ToScreen());
    }

    /// <summary>
    /// Returns the enemy that a good player aims at, or null to let the heroes choose their own targets. All heroes
    /// shoot where the player aims, even beyond their range. So it is worth aiming at enemies that support others, or
    /// at the first enemy while all are far away.
    /// </summary>
    static Enemy? FindTargetToAimAt(List<Enemy> near)
    {
        var live = near.Where(Targets.IsValidTarget).ToList();
        if (live.Exists(static enemy => GetHeight(enemy) < NearHeight))
            return null;
        return live.Find(static enemy => supporters.Contains(enemy._curEnemy!.name))
            ?? (live.TrueForAll(static enemy => GetHeight(enemy) > HalfwayHeight) ? live.MinBy(GetHeight) : null);
    }

    /// <summary>Returns whether an enemy is so close that heroes should choose their own targets.</summary>
    static bool IsEnemyNearCastle() =>
        ListEnemyOnRange.instance!.listEnemy.Exists(static enemy => GetHeight(enemy) < NearHeight);

    /// <summary>Returns the enemy with the most other enemies around it, or null if there are no enemies.</summary>
    static Enemy? FindDensestCrowd(List<Enemy> near) =>
        near.Where(Targets.IsValidTarget).MaxBy(enemy => (CountNeighbours(enemy, near), -GetHeight(enemy)));

    static int CountNeighbours(Enemy enemy, List<Enemy> near) =>
        near.Count(other => Vector2.Distance(other.Node.WorldPosition, enemy.Node.WorldPosition) < SkillRadius);

    static float GetHeight(Enemy enemy) => enemy.Node.WorldPosition.Y;

    static bool IsBoss(Enemy enemy) => enemy._curEnemy is { enemyType: EnemyType.Boss };

    void KeepAiming()
    {
        if (skilled == PlayerSkill.Poor && !target.IsValidTarget())
            target = FindDensestCrowd(ListEnemyOnRange.instance!.listEnemy);
        if (
            target.IsValidTarget()
            && Time.GameSeconds < holdEnd
            && !(skilled == PlayerSkill.Good && IsEnemyNearCastle())
        )
        {
            Input.Move(target.GetCentre().ToScreen());
            return;
        }
        Input.Release(Input.Touches.FirstOrDefault()?.Position ?? default);
        target = null;
        nextHold = Time.GameSeconds + pace.Pause;
    }
}

static class ScreenPositions
{
    public static Vector2 ToScreen(this Vector2 place) => Vector2.Transform(place, Camera.Main!.ScreenTransform);
}
