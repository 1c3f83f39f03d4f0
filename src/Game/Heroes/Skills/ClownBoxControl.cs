namespace Tolvane.QV.Heroes;

/// <summary>
/// A box of the joker that blocks enemies until they have destroyed it. It turns red as it is damaged.
/// </summary>
public sealed class ClownBoxControl : Component, IObstacle
{
    const int InitialStrength = 9;
    const int DamagePerAttack = 1;
    const int DamageWithHeroHealth = 3;

    readonly Sprite sprBox = new(Art.Get("shots/clown-box"), 1.3f);

    /// <summary>The template of a box.</summary>
    public static readonly Template Box = new(
        "ClownBox",
        static () => new Node { Tag = "ClownClone", Components = [new CircleCollider(0.5f), new ClownBoxControl()] }
    );

    static readonly Template openingEffect = new(
        "OpenBox",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("shots/clown-box-open", 1.5f)
                    {
                        DurationSeconds = 0.8f,
                        ScaleRange = (0.7f, 1),
                        EaseOutPower = 12,
                    },
                    Effects.Arrival.Create(),
                ],
            }
    );

    /// <summary>The remaining strength. The box is destroyed at 0.</summary>
    public int numbAttack { get; private set; } = InitialStrength;

    /// <summary>Raised when enemies have destroyed the box.</summary>
    public event Action<ClownBoxControl>? Broken;
    public bool IsStanding => numbAttack > 0;

    protected override void OnCreate() => Node.Add(sprBox);

    protected override void OnEnable()
    {
        numbAttack = InitialStrength;
        sprBox.Tint = Color.White;
        SoundManager.PlaySoundAtPoint("clown-box", Node);
    }

    /// <summary>Damages the box by a fixed amount, regardless of the enemy's strength.</summary>
    public void EnemyAttack(double _damage = 0)
    {
        if (!IsStanding)
            return;
        numbAttack -= BattleMode.Current.HeroesHaveHealth ? DamageWithHeroHealth : DamagePerAttack;
        sprBox.Tint = Color.Mix(Palette.Red, Color.White, numbAttack / 10f);
        if (IsStanding)
            return;
        HideAndDestroy();
        Broken?.Invoke(this);
    }

    /// <summary>Replaces the box with a clone of the joker.</summary>
    public void SpawnClown(Loadout joker)
    {
        var at = Node.WorldPosition;
        Effects.Show(openingEffect, at);
        SoundManager.PlaySoundAtPoint("clown-box", Node);
        HideAndDestroy();
        Pools
            .Get("VFXPool")
            .Rent(ClownCloneControl.Clone, at, 0, Node.Parent)
            .GetRequired<ClownCloneControl>()
            .SetMainHero(joker);
    }

    void HideAndDestroy()
    {
        Node.Active = false;
        Node.Destroy(1);
    }
}
