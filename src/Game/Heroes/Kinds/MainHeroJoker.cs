namespace Tolvane.QV.Heroes;

/// <summary>
/// A hero that places boxes on the field. They block enemies, and the first skill turns them into clones of the hero.
/// </summary>
public sealed class MainHeroJoker : MainHeroIngameController
{
    const int MaxBoxes = 10;
    const float MinBoxY = -1.5f;
    const float MaxBoxY = 6.5f;

    readonly List<ClownBoxControl> listClownBox = [];

    /// <summary>
    /// The number of boxes on the field, as a label for the button of the first skill. It is at the top left, because
    /// the remaining cooldown is shown at the bottom.
    /// </summary>
    public Label lblNumbBox { get; } =
        new("{0}/{1}", new(30, Color.White, true)) { Anchor = Vector2.Zero, Values = [0, MaxBoxes] };

    protected override void OnStart()
    {
        Run(RegisterEnemyDieEvent(OnEnemyKill));
        Run(SpawnClownBoxStartGame());
    }

    /// <summary>Places one box for each star of the hero.</summary>
    IEnumerator<Wait> SpawnClownBoxStartGame()
    {
        yield return Wait.Seconds(0.5);
        for (var i = 0; i < CurHero!.evolutionLevel; i++)
        {
            AddBox(new(GameRandom.Range(-2.5f, 2.5f), GameRandom.Range(-1f, 4f)));
            yield return Wait.Seconds(0.2);
        }
    }

    /// <summary>Called when an enemy has died. Places a box there if this hero has killed it.</summary>
    public void OnEnemyKill(int heroID, Enemy enemyKill)
    {
        var at = enemyKill.Node.WorldPosition;
        if (heroID == CurHero!.charID && at.Y is > MinBoxY and < MaxBoxY && listClownBox.Count < MaxBoxes)
            AddBox(at);
    }

    void AddBox(Vector2 position)
    {
        var box = ClownBoxControl.Box.Create(FieldObjectsParent, position).GetRequired<ClownBoxControl>();
        box.Broken += RemoveClownBox;
        listClownBox.Add(box);
        ShowBoxCount();
    }

    /// <summary>Removes a box from the list. Called when enemies have destroyed it.</summary>
    public void RemoveClownBox(ClownBoxControl clowbBox)
    {
        listClownBox.Remove(clowbBox);
        ShowBoxCount();
    }

    void ShowBoxCount() => lblNumbBox.Values = [listClownBox.Count, MaxBoxes];

    protected override bool WouldHaveEffect(SkillModel skill) => skill.skillID != 1 || listClownBox.Count > 0;

    protected override bool Cast(SkillModel skill, Vector2 _targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        PlaySkillAnimation(1);
        SpawnClownBox();
        return true;
    }

    void SpawnClownBox()
    {
        foreach (var box in listClownBox)
            box.SpawnClown(heroData.Loadout!);
        if (HasSecondSkill)
            AddBoxBuff(CurHero!.skillList[1], listClownBox.Count);
        listClownBox.Clear();
        ShowBoxCount();
    }

    /// <summary>
    /// Increases the hero's damage for the duration of <paramref name="skill"/>. Each of the
    /// <paramref name="boxCount"/> boxes on the battlefield adds the same percentage.
    /// </summary>
    void AddBoxBuff(SkillModel skill, int boxCount) =>
        AddBuff(
            new()
            {
                Kind = SkillKind.Active,
                duaration = skill.GetSkillDuration(),
                inreaseDamage = skill.GetSkillDamage() * boxCount,
            }
        );
}
