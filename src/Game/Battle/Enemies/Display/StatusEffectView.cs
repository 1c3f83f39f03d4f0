namespace Tolvane.QV.Battle;

/// <summary>
/// The display of an enemy's status effects, such as ice, flames or poison, and of the stars above a stunned enemy.
/// </summary>
sealed class StatusEffectView(Figure figure, float height) : Node("Ailments")
{
    readonly Node?[] effects = new Node?[Enum.GetValues<StatusEffect>().Length];
    const float TypicalHeight = 1.6f;
    Node? stars;

    /// <summary>Shows or hides the stars above a stunned enemy. This doesn't stun the enemy.</summary>
    public void SetStunStarsVisible(bool isVisible)
    {
        if (!isVisible && stars is null)
            return;
        (stars ??= Add(CreateScaledEffect(Effects.StunStars, height * 0.95f))).Active = isVisible;
    }

    /// <summary>
    /// Shows a status effect in place of the previous one. <see cref="StatusEffect.None"/> removes it.
    /// </summary>
    public void Show(StatusEffect effect)
    {
        if (figure.StatusEffect == effect)
            return;
        effects[(int)figure.StatusEffect]?.Active = false;
        figure.StatusEffect = effect;
        if (effect != StatusEffect.None)
            (effects[(int)effect] ??= Add(CreateEffect(effect))).Active = true;
    }

    Node CreateEffect(StatusEffect effect) =>
        effect switch
        {
            StatusEffect.Frozen => CreateScaledEffect(Effects.IceTrap, 0.15f),
            StatusEffect.Burning => CreateScaledEffect(Effects.FirePatch, 0.05f),
            StatusEffect.Poisoned => CreateScaledEffect(Effects.PoisonDrip, height * 0.7f),
            _ => new("Mark"),
        };

    /// <summary>
    /// Returns the node of a new effect, scaled to the height of the enemy and placed
    /// <paramref name="heightAboveGround"/> world units above the ground. The caller must add the node to this view.
    /// </summary>
    Node CreateScaledEffect(Template effectTemplate, float heightAboveGround)
    {
        var node = effectTemplate.Create();
        node.Position = new(0, heightAboveGround);
        node.UniformScale = height / TypicalHeight * 0.7f;
        return node;
    }
}
