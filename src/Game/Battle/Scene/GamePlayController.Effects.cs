namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    const int MaxTexts = 50;

    /// <summary>So many numbers can be read at once; beyond them a hit must be large to get one.</summary>
    const int ReadableTexts = 10;
    const double Forgetting = 0.05;
    static readonly Vector2 BelowFaces = new(0, 0.5f);

    /// <summary>A part of the castle wall, and what was lost there last.</summary>
    sealed class WallSection
    {
        public TextDamage? DamageText { get; set; }
    }

    internal DamageTextLayout DamageTexts { get; } = new();
    double typicalDamage;
    readonly WallSection[] wall = [new(), new(), new(), new()];

    /// <param name="target">Who is hit; the hits on one target are joined into one number.</param>
    public void ShowTextDamage(double damage, bool isCrit, Vector2 pos, Enemy? target = null)
    {
        if (
            damage <= 0
            || target?.DamageText is { } last && last.TryAddHit(target, damage, isCrit)
            || !IsNotable(damage)
            || CreateDamageText(pos) is not { } text
        )
            return;
        text.Show(damage, isCrit, target);
        target?.DamageText = text;
    }

    /// <summary>The fuller the air is, the more of the usual hit it takes.</summary>
    bool IsNotable(double damage)
    {
        typicalDamage += (damage - typicalDamage) * Forgetting;
        return DamageTexts.Count < ReadableTexts || damage > typicalDamage * (DamageTexts.Count - ReadableTexts + 2);
    }

    public void ShowTextDamage(string content, bool isCrit, Vector2 pos) =>
        CreateDamageText(pos)?.Show(content, isCrit);

    /// <summary>What castle or heroes lose, where they are hit, so that everybody sees who does it. A crowd's blows on one stretch of the wall are joined.</summary>
    public void ShowDamageTaken(double damage, Vector2 pos)
    {
        var stretch = wall[Math.Clamp((int)((pos.X / Field.Width + 0.5f) * wall.Length), 0, wall.Length - 1)];
        if (
            stretch.DamageText is { } last && last.TryAddHit(stretch, damage, false)
            || CreateDamageText(pos - BelowFaces) is not { } text
        )
            return;
        text.ShowLoss(damage, stretch);
        stretch.DamageText = text;
    }

    TextDamage? CreateDamageText(Vector2 pos)
    {
        if (DamageTexts.Count >= MaxTexts || !PlayerPreferDefined.SHOW_DAMAGE.Value)
            return null;
        return Pools.Get("IngameItems").Rent(TextDamage.Template, pos + Vector2.UnitY).GetRequired<TextDamage>();
    }

    /// <summary>Shows that a hero has taken a buff: an effect on the hero and, for its time, an icon.</summary>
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

    public Node SpawnParticle(Template obj, Node parent)
    {
        var effect = Pools.Get("VFXPool").Rent(obj, parent.WorldPosition, 0, parent);
        Pools.Get("VFXPool").Return(effect, 1);
        return effect;
    }
}
