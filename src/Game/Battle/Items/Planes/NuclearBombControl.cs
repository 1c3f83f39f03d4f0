namespace Tolvane.QV.Battle;

/// <summary>The bomb that clears the field.</summary>
public sealed class NuclearBombControl() : FallingBomb("shots/bomb-nuclear", 1.5f)
{
    const float Radius = 10;

    /// <summary>Hit points, and seconds of the team's work: it clears the field at any stage.</summary>
    const double Damage = 1_000_000,
        TeamSeconds = 15;
    static readonly Template bomb = CreateTemplate("NuclearBomb", static () => new NuclearBombControl());

    protected override float DriftDistance => 4.5f;

    public static void ShowNuclearBomb(Vector2 from) => Drop(bomb, from);

    protected override void Burst()
    {
        _heroDataModel.damage = Damage + TeamSeconds * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
        Effects.Show(NuclearBlast.Template, Node.WorldPosition);
        SoundManager.PlaySound("explosion-nuclear");
        Camera.Main?.Shake(0.35f, 0.9f);
        Targets.HitAround(Node.WorldPosition, Radius, _heroDataModel);
    }
}
