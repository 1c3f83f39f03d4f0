namespace Tolvane.QV.Battle;

/// <summary>Shows what ails an enemy: stars over its head when stunned, ice, flames or poison on its body. Made when first needed.</summary>
sealed class StatusEffectView(Figure figure, float height) : Node("Ailments")
{
    readonly Node?[] effects = new Node?[Enum.GetValues<StatusEffect>().Length];
    const float TypicalHeight = 1.6f;
    Node? stars;

    public void ShowStars(bool shown)
    {
        if (!shown && stars is null)
            return;
        (stars ??= Add(CreateScaled(Effects.StunStars, height * 0.95f))).Active = shown;
    }

    public void Show(StatusEffect condition)
    {
        if (figure.StatusEffect == condition)
            return;
        effects[(int)figure.StatusEffect]?.Active = false;
        figure.StatusEffect = condition;
        if (condition != StatusEffect.None)
            (effects[(int)condition] ??= Add(CreateEffect(condition))).Active = true;
    }

    Node CreateEffect(StatusEffect condition) =>
        condition switch
        {
            StatusEffect.Frozen => CreateScaled(Effects.IceTrap, 0.15f),
            StatusEffect.Burning => CreateScaled(Effects.FirePatch, 0.05f),
            StatusEffect.Poisoned => CreateScaled(Effects.PoisonDrip, height * 0.7f),
            _ => new("Mark"),
        };

    /// <summary>Drawn for a common zombie; bosses have larger ones.</summary>
    Node CreateScaled(Template effect, float at)
    {
        var mark = effect.Create();
        mark.Position = new(0, at);
        mark.UniformScale = height / TypicalHeight * 0.7f;
        return mark;
    }
}
