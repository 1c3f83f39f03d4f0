namespace Tolvane.QV.Heroes;

/// <summary>Ice that breaks out of the ground and stays for a while.</summary>
public sealed class MageSkill1Control : Component
{
    const float LargestRange = 8, Melting = 4;

    public static readonly Template Area = new("FrozenGround", static () => new Node
    {
        Children = [new Stamp("effects/ice-trap", 2) { Life = Melting, Grow = (0.2f, 1), Haste = 12, FadesFrom = 0.8f }, new FrameSprite("effects/ice-burst", 2.4f, 0.5f)],
        Components = [new MageSkill1Control()],
    });

    public void ShowAoeSkillData(HeroDataModel hit)
    {
        Node.Zoom = Math.Min(LargestRange, hit.atkRange);
        SoundManager.PlaySoundAtPoint("ice-freeze", Node);
        Targets.HitAround(Node.WorldPosition, Node.Zoom, hit, Condition.Frozen);
        Node.Destroy(Melting);
    }
}
