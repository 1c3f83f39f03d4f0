namespace Tolvane.QV.Battle;

/// <summary>A flag on the ground that strengthens all enemies that walk past it.</summary>
public sealed class DeathFlagSkillControl : Component
{
    const int FlagSkill = 6;
    const float FlagSeconds = 12;
    const float Radius = 1.8f;

    static readonly Template template = new(
        "DeathFlag",
        static () =>
            new Sprite(Art.Get("bosses/props/32-death-flag"), 1.3f)
            {
                Tag = "EnemyFlag",
                Origin = new(0.5f, 0.92f),
                Components = [new CircleCollider(Radius), new DeathFlagSkillControl()],
            }
    );

    DevuriSkillModel? skillModel;

    /// <summary>Plants a flag on the field for 12 seconds. Enemies that walk past the flag become stronger.</summary>
    public static void PlantFlag(Vector2 position)
    {
        var pool = Pools.Get("IngameItems");
        pool.Return(pool.Rent(template, position, 0, GamePlayController.instance?.FieldObjectsParent), FlagSeconds);
        SoundManager.PlaySoundAtPoint("flag-plant", position);
    }

    protected override void OnCreate() =>
        skillModel = GamePlaySourceManager.GetInstance().devuriSkillsAssetData.GetSkillWithID(FlagSkill);

    protected override void OnTriggerEnter(Collider other)
    {
        if (skillModel is { } skill && other.Tag == "Enemy" && other.Get<Enemy>() is { blood: > 0 } enemy)
            enemy.GetBuffFromSkill(skill);
    }
}
