namespace Tolvane.QV.Battle;

/// <summary>What enemies shoot and throw.</summary>
public class ThornBullet : Component
{
    public double damage;
    public float stun, dpsDamage, dpsTime;
}
