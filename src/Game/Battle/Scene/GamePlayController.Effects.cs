namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    const int MaxTexts = 50;

    /// <summary>The number of damage texts up to which every hit gets one. Beyond it, only large hits do.</summary>
    const int MaxUnfilteredTexts = 10;
    const double DamageSmoothing = 0.05;
    static readonly Vector2 LossTextOffset = new(0, 0.5f);

    internal DamageTextLayout DamageTexts { get; } = new();

    /// <summary>A running average of the damage per hit.</summary>
    double typicalDamage;

    /// <summary>The sections of the castle wall, as targets for <see cref="DamageTexts"/>.</summary>
    readonly object[] wallSections = [new(), new(), new(), new()];

    /// <summary>
    /// Shows the damage of a hit, if the player has enabled damage texts. While many texts are visible, only large hits
    /// get one.
    /// </summary>
    /// <param name="pos">The position of the hit, in world units.</param>
    /// <param name="target">The enemy that was hit, or null. Hits on the same enemy are added up in one number.</param>
    public void ShowTextDamage(double damage, bool isCrit, Vector2 pos, Enemy? target = null)
    {
        if (damage > 0 && !DamageTexts.TryAddHit(target, damage, isCrit) && ShouldShowDamage(damage))
            CreateDamageText(pos)?.Show(damage, isCrit, target);
    }

    /// <summary>
    /// Returns whether the damage of a hit is high enough to be shown as a number on the field. The more numbers are
    /// visible, the higher it must be. Also updates the average damage, so call it only once per hit.
    /// </summary>
    bool ShouldShowDamage(double damage)
    {
        typicalDamage += (damage - typicalDamage) * DamageSmoothing;
        return DamageTexts.Count < MaxUnfilteredTexts
            || damage > typicalDamage * (DamageTexts.Count - MaxUnfilteredTexts + 2);
    }

    /// <summary>Shows a short message on the field, in the style of a damage text.</summary>
    public void ShowTextDamage(string content, bool isCrit, Vector2 pos) =>
        CreateDamageText(pos)?.Show(content, isCrit);

    /// <summary>
    /// Shows the damage that the castle or a hero has taken as a number on the field. Hits on the same section of the
    /// castle wall are added up in one number.
    /// </summary>
    /// <param name="position">The position of the hit, in world units.</param>
    public void ShowDamageTaken(double damage, Vector2 position)
    {
        var section = wallSections[
            Math.Clamp((int)((position.X / Field.Width + 0.5f) * wallSections.Length), 0, wallSections.Length - 1)
        ];
        if (!DamageTexts.TryAddHit(section, damage, isCrit: false))
            CreateDamageText(position - LossTextOffset)?.ShowDamageTaken(damage, section);
    }

    TextDamage? CreateDamageText(Vector2 pos)
    {
        if (DamageTexts.Count >= MaxTexts || !PlayerPreferDefined.SHOW_DAMAGE.Value)
            return null;
        return Pools.Get("IngameItems").Rent(TextDamage.Template, pos + Vector2.UnitY).GetRequired<TextDamage>();
    }

    /// <summary>
    /// Shows that a hero has received a buff: an effect on the hero, and an icon for as long as the buff lasts.
    /// </summary>
    /// <param name="target">The node of the hero who receives the buff.</param>
    /// <param name="hero">The hero who has cast the buff, or null.</param>
    public void MainHeroTakeBuff(Node target, SkillModel skill, CharacterModel? hero)
    {
        hud.Buffs.AddBuff(skill, hero);
        if (skill.prefabPath is { Length: > 0 } path && Art.Exists(path))
            SpawnParticle(GetBuffEffect(path), target);
    }

    static readonly Dictionary<string, Template> buffEffects = [];

    static Template GetBuffEffect(string picture)
    {
        if (!buffEffects.TryGetValue(picture, out var effect))
            buffEffects[picture] = effect = new(picture, () => new Sprite(Art.Get(picture), 1.6f));
        return effect;
    }

    /// <summary>Shows an effect on a node for one second.</summary>
    public Node SpawnParticle(Template obj, Node parent)
    {
        var effect = Pools.Get("VFXPool").Rent(obj, parent.WorldPosition, 0, parent);
        Pools.Get("VFXPool").Return(effect, 1);
        return effect;
    }
}
