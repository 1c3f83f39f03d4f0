using System.Reflection;

namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of all visual effects, arranged in rows and repeated.</summary>
sealed class EffectSamples : ISamples
{
    const int ColumnCount = 5;

    public void AddSamples()
    {
        Gallery.Add("effects/all", CreateAllEffects, 1.38f);
        Gallery.Add("effects/lines", CreateLines, 0.5f);
    }

    static Node CreateAllEffects()
    {
        var elements = Enum.GetValues<Element>();
        var effects = elements
            .Select(Effects.GetMuzzleFlash)
            .Concat(elements.Select(Effects.GetImpact))
            .Concat(
                typeof(Effects)
                    .GetFields(BindingFlags.Public | BindingFlags.Static)
                    .Select(static f => f.GetValue(null))
                    .OfType<Template>()
            )
            .ToArray();
        var field = CreateField();
        for (var i = 0; i < effects.Length; i++)
            field.Add(
                new Node
                {
                    Position = new(i % ColumnCount * 2 - 4, 7.6f - i / ColumnCount * 2.3f),
                    Components = [new ReplayedEffect(effects[i])],
                }
            );
        return field;
    }

    static Node CreateLines()
    {
        var field = CreateField();
        Figure hero = field.Add(new Figure("heroes/06-x-06") { Position = new(-3, -6) });
        Figure foe = field.Add(
            new Figure("enemies/14-sumo") { Position = new(3, 4), StatusEffect = StatusEffect.Frozen }
        );
        field.Add(new Lightning().Connect(hero, foe));
        var curve = field.Add(
            new Polyline(0.5f)
            {
                IsSmooth = true,
                Picture = Art.Get("effects/heal-cross"),
                TileLength = 0.5f,
                ScrollSpeed = 2,
            }
        );
        curve.SetPoints(new(-4, 6), new(-1, 3), new(1, 6), new(4, 0));
        var beam = field.Add(
            new Polyline(0.4f)
            {
                EndWidthRatio = 0.2f,
                Color = Palette.Ice,
                EndColor = Palette.Violet.MultiplyAlpha(0.3f),
            }
        );
        beam.SetPoints(new(-3, -3), new(4, -1));
        var rocket = field.Add(
            new Node
            {
                Position = new(-4, -8),
                Children = [new Trail(0.3f, Palette.Gold, 0.4f), Effects.Smoke.Create()],
            }
        );
        rocket.MoveTo(new(4, -3), 0.7f).Eased(Ease.Linear);
        var ghost = field.Add(new Figure("heroes/05-reaper") { Position = new(-3, 0), HasGhostTrail = true });
        ghost.MoveTo(new(2, 0), 0.7f).Eased(Ease.Linear);
        return field;
    }

    static Node CreateField() => new() { Children = [new Sprite(Art.Get("scene/field-01-1"), 10.125f)] };

    sealed class ReplayedEffect(Template effect) : Component
    {
        const double Interval = 0.45;
        Node? last;

        protected override void OnStart() =>
            Repeat(
                0,
                Interval,
                () =>
                {
                    // Don't restart an effect that is still playing. Some never end.
                    if (last is not { ActiveInHierarchy: true })
                        last = Effects.Show(effect, Node.WorldPosition, parent: Node);
                }
            );
    }
}
