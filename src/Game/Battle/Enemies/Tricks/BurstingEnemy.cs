namespace Tolvane.QV.Battle;

/// <summary>Imps live in it: they come out when it falls, wherever that is.</summary>
public sealed class BurstingEnemy : Enemy
{
    const int Imp = 16;
    const int Litter = 3;

    protected override bool HandleFatalHit(int killer)
    {
        // They stand on the field before it is gone, or a last wave would count as beaten.
        for (var i = 0; i < Litter; i++)
            Summons.Spawn(Node.WorldPosition, i, Imp);
        return false;
    }
}
