namespace Tolvane.QV.Battle;

/// <summary>One of the many small bombs that a bomber drops.</summary>
public sealed class BombAirPlaneUI() : FallingBomb("shots/bomb-air", 0.8f)
{
    const float Radius = 2;
    const double Damage = 800;
    const double TeamSeconds = 0.3;
    static readonly Template bomb = CreateTemplate("PlaneBomb", static () => new BombAirPlaneUI());

    protected override float DriftDistance => 3;

    /// <summary>Drops a bomb from a position above the field.</summary>
    public static void DropBomb(Vector2 startPosition) => Drop(bomb, startPosition);

    protected override void Explode()
    {
        _heroDataModel.damage = BombDamage.CalculateDamage(Damage, TeamSeconds);
        Effects.Show(Effects.Explosion, Node.WorldPosition, 1.5f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        Camera.Main?.Shake(0.08f, 0.2f);
        Targets.HitAround(Node.WorldPosition, Radius, _heroDataModel);
    }
}
