namespace Tolvane.QV.Battle;

/// <summary>What bursts and glows around enemies for a moment.</summary>
static class EnemyEffects
{
    const float FireSeconds = 2.6f, FireWidth = 1.9f;

    static readonly Template call = new("SpawnEffect", static () => new Node
    {
        Children = [new Stamp("effects/target-circle", 2.6f) { Scale = new(1, 0.5f), Life = 1.1f, Grow = (0.3f, 1), Tint = "#C558FF" }],
    });

    public static void Die(Vector2 at, float height) => Effects.Show(Effects.EnemyDeath, at, height / 1.6f);
    /// <summary>The player's own finger has done it: that is seen, heard and felt.</summary>
    public static void DieByHand(Vector2 at, Node enemy)
    {
        Effects.Show(Effects.Triumph, at);
        SoundManager.PlaySoundAtPoint("star-small", enemy);
        Camera.Main?.Shake(0.05f, 0.15f);
    }
    public static void Call(Vector2 at) => Effects.Show(call, at);

    /// <summary>Flames along the edge of the castle that enemies meet.</summary>
    public static void BurnWall(Node castle)
    {
        var wall = castle.Get<Collider>()?.Bounds.Bottom ?? castle.WorldPosition.Y;
        for (var i = -2; i <= 2; i++) Pools.Get("VFXPool").Return(Effects.Show(Effects.FirePatch, new(i * FireWidth, wall - i % 2 * 0.15f), 1.2f), FireSeconds);
    }
}
