namespace Tolvane.QV.Battle;

/// <summary>Shows what ails an enemy: stars over its head when stunned, ice, flames or poison on its body. Made when first needed.</summary>
sealed class Ailments(Figure figure, float height) : Node("Ailments")
{
    readonly Node?[] marks = new Node?[Enum.GetValues<Condition>().Length];
    const float UsualHeight = 1.6f;
    Node? stars;

    public void ShowStars(bool shown)
    {
        if (!shown && stars is null)
            return;
        (stars ??= Add(Placed(Effects.StunStars, height * 0.95f))).Active = shown;
    }

    public void Show(Condition condition)
    {
        if (figure.Condition == condition)
            return;
        marks[(int)figure.Condition]?.Active = false;
        figure.Condition = condition;
        if (condition != Condition.None)
            (marks[(int)condition] ??= Add(Mark(condition))).Active = true;
    }

    Node Mark(Condition condition) =>
        condition switch
        {
            Condition.Frozen => Placed(Effects.IceTrap, 0.15f),
            Condition.Burning => Placed(Effects.FirePatch, 0.05f),
            Condition.Poisoned => Placed(Effects.PoisonDrip, height * 0.7f),
            _ => new("Mark"),
        };

    /// <summary>Drawn for a common zombie; bosses have larger ones.</summary>
    Node Placed(Template effect, float at)
    {
        var mark = effect.Make();
        mark.Position = new(0, at);
        mark.Zoom = height / UsualHeight * 0.7f;
        return mark;
    }
}
