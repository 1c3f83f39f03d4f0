namespace Tolvane.QV.Battle;

/// <summary>A strip of wires across the field that hurts whoever stands on it, twice a second.</summary>
public sealed class ElectricTrapControl() : CannonDevice(5)
{
    const float Pause = 0.5f;
    static readonly Vector2 collider2dSize = new(9, 1.5f);

    readonly List<Collider> caught = [];

    public static Node Template() => new("ElectricTrap")
    {
        Position = new(0, 0.5f),
        Components = [new ElectricTrapControl()],
        Children = [new Sprite(Art.Get("defences/05-electric-trap-floor"), collider2dSize.X)],
    };

    public override void ReloadCannonData()
    {
        base.ReloadCannonData();
        StopAll();
        Run(Zap());
    }

    IEnumerator<Wait> Zap()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            foreach (var touched in Triggers.Box(Node.WorldPosition, collider2dSize, 0, "Enemy", caught))
            {
                if (touched is not { Tag: "Enemy", Destroyed: false } || touched.Get<Enemy>() is not { } enemy) continue;
                Effects.Show(Effects.Impact(Element.Electric), enemy.Middle(), 0.8f);
                enemy.AttachByHero(_heroDataModel, true, false);
            }
        }
    }
}
