namespace Tolvane.QV.Heroes;

/// <summary>A box of the joker's that enemies have to beat to pieces; it reddens as it weakens.</summary>
public sealed class ClownBoxControl : Component, IObstacle
{
    const int Strength = 9;
    const int Loss = 1;
    const int LossInEarnest = 3;

    readonly Sprite sprBox = new(Art.Get("shots/clown-box"), 1.3f);

    public static readonly Template Box = new(
        "ClownBox",
        static () => new Node { Tag = "ClownClone", Components = [new CircleCollider(0.5f), new ClownBoxControl()] }
    );

    static readonly Template opening = new(
        "OpenBox",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("shots/clown-box-open", 1.5f)
                    {
                        Duration = 0.8f,
                        ScaleRange = (0.7f, 1),
                        EaseOutPower = 12,
                    },
                    Effects.Arrival.Create(),
                ],
            }
    );

    public int numbAttack { get; private set; } = Strength;

    /// <summary>The enemies have broken it.</summary>
    public event Action<ClownBoxControl>? Broken;
    public bool IsStanding => numbAttack > 0;

    protected override void OnCreate() => Node.Add(sprBox);

    protected override void OnEnable()
    {
        numbAttack = Strength;
        sprBox.Tint = Color.White;
        SoundManager.PlaySoundAtPoint("clown-box", Node);
    }

    public void EnemyAttack(double _damage = 0)
    {
        if (!IsStanding)
            return;
        numbAttack -= BattleMode.Current.HeroesHaveHealth ? LossInEarnest : Loss;
        sprBox.Tint = Color.Mix(Palette.Red, Color.White, numbAttack / 10f);
        if (IsStanding)
            return;
        Vanish();
        Broken?.Invoke(this);
    }

    /// <summary>A copy of the hero takes the place of the box.</summary>
    public void SpawnClown(Loadout joker)
    {
        var at = Node.WorldPosition;
        Effects.Show(opening, at);
        SoundManager.PlaySoundAtPoint("clown-box", Node);
        Vanish();
        Pools.Get("VFXPool").Rent(ClownCloneControl.Clone, at).GetRequired<ClownCloneControl>().SetMainHero(joker);
    }

    void Vanish()
    {
        Node.Active = false;
        Node.Destroy(1);
    }
}
