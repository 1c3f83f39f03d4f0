namespace Tolvane.QV.Battle;

/// <summary>The nuclear bomb, which hits all enemies on the field.</summary>
public sealed class NuclearBombControl() : FallingBomb("shots/bomb-nuclear", 1.5f)
{
    const float Radius = 10;

    /// <summary>
    /// The fixed part of the damage, and the time in seconds in which the heroes would do the other part. The second
    /// part keeps the bomb strong in later stages.
    /// </summary>
    const double Damage = 1_000_000,
        TeamSeconds = 15;
    static readonly Template bomb = CreateTemplate("NuclearBomb", static () => new NuclearBombControl());

    protected override float DriftDistance => 4.5f;

    /// <summary>Drops a nuclear bomb from a position above the field.</summary>
    public static void ShowNuclearBomb(Vector2 startPosition) => Drop(bomb, startPosition);

    protected override void Explode()
    {
        _heroDataModel.damage = Damage + TeamSeconds * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
        Effects.Show(NuclearBlast.Template, Node.WorldPosition);
        SoundManager.PlaySound("explosion-nuclear");
        Camera.Main?.Shake(0.35f, 0.9f);
        Targets.HitAround(Node.WorldPosition, Radius, _heroDataModel);
    }
}
