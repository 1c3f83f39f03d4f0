namespace Tolvane.QV.Pvp;

/// <summary>A box that the joker's skill turns into a clone.</summary>
public sealed class PvpBox(Vector2 position)
{
    public Vector2 Position => position;

    /// <summary>
    /// Whether the box has been removed from the arena, because it became a clone or because the joker was defeated.
    /// </summary>
    public bool IsRemoved { get; internal set; }
}

/// <summary>
/// A hero whose skill turns boxes into clones. The joker starts with up to three boxes, depending on the hero's stars,
/// and gets another one whenever one of the joker's targets is defeated.
/// </summary>
public sealed class PvpHeroJoker : HeroPvpInGameControl
{
    const double FirstBoxDelay = 0.5;
    const double BoxInterval = 0.2;
    const int StarsPerBox = 2;
    static readonly Vector2[] boxPositions = [new(0.5f, 3), new(0.5f, 6.5f), new(0.5f, 9)];

    readonly List<PvpBox> listClownBox = [];
    readonly List<PvpHeroJokerClone> listClownClone = [];
    readonly HashSet<HeroPvpInGameControl> pastTargets = [];

    protected override float SkillAnimationSeconds => 2.8f;

    protected override double GetCooldown(SkillModel _skill) => 4;

    internal override void StartFight()
    {
        base.StartFight();
        var count = Math.Min(boxPositions.Length, (CurHero.evolutionLevel + StarsPerBox - 1) / StarsPerBox);
        for (var i = 0; i < count; i++)
        {
            var position = boxPositions[i];
            Fight.Schedule(
                FirstBoxDelay + i * BoxInterval,
                () => AddBox(heroType == PvpHeroType.Player ? position : position with { X = -position.X }),
                this
            );
        }
    }

    protected override void OnNewTarget(HeroPvpInGameControl target) => pastTargets.Add(target);

    internal override void OneOpponentDie(HeroPvpInGameControl defeated)
    {
        if (!IsDead && pastTargets.Remove(defeated))
            AddBox(defeated.Position);
    }

    void AddBox(Vector2 position)
    {
        var box = new PvpBox(position);
        listClownBox.Add(box);
        Fight.Observer?.OnBoxAppeared(box);
    }

    protected override float Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        Fight.Schedule(
            SkillAnimationSeconds / 4,
            () =>
            {
                foreach (var box in listClownBox)
                {
                    box.IsRemoved = true;
                    var clone = PvpHeroJokerClone.Spawn(Fight, this, box.Position, skill);
                    listClownClone.Add(clone);
                }
                listClownBox.Clear();
            },
            this
        );
        return SkillAnimationSeconds / 2;
    }

    /// <summary>Removes the joker's boxes and clones from the arena, too.</summary>
    protected override void OnHeroDie()
    {
        foreach (var box in listClownBox)
            box.IsRemoved = true;
        foreach (var clone in listClownClone)
            clone.Vanish();
        base.OnHeroDie();
    }
}

/// <summary>A weakened copy of the joker that fights for a few seconds.</summary>
public sealed class PvpHeroJokerClone : HeroPvpInGameControl
{
    double start;
    double end;

    public override bool IsClone => true;
    public override bool MustBeRemoved => IsDead || Fight.CurrentTime >= end;

    /// <summary>The remaining fraction of the clone's lifetime, from 1 to 0.</summary>
    public float TimeFractionLeft => (float)Math.Clamp((end - Fight.CurrentTime) / (end - start), 0, 1);

    /// <summary>
    /// Creates a weakened clone of <paramref name="joker"/>, adds it to the fight at the given position in arena
    /// coordinates, and returns it. The clone disappears after the duration of <paramref name="skill"/>.
    /// </summary>
    internal static PvpHeroJokerClone Spawn(PvpFight fight, PvpHeroJoker joker, Vector2 position, SkillModel skill)
    {
        var data = new HeroData();
        // Clones have only the joker's weapon, without the other equipment and without bonuses from pets.
        data.SetLoadout(
            joker.heroData.Loadout! with
            {
                Hero = ClownCloneControl.CreateCloneData(joker.CurHero),
                Items = [.. joker.heroData.listItems.Take(1)],
            }
        );
        var clone = new PvpHeroJokerClone
        {
            start = fight.CurrentTime,
            end = fight.CurrentTime + skill.GetSkillDuration(),
        };
        clone.Initialize(fight, joker.heroType, position, data);
        fight.AddClone(clone);
        fight.Observer?.OnCloneAppeared(clone);
        return clone;
    }

    internal override void StartFight() { }

    /// <summary>Ends the clone's lifetime immediately, so that it is removed from the arena.</summary>
    internal void Vanish() => end = Math.Min(end, Fight.CurrentTime);
}
