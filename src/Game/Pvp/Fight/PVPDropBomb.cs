namespace Tolvane.QV.Pvp;

/// <summary>Bombs for everybody, again and again: no lead is safe, and nobody can hide.</summary>
sealed class PVPDropBomb(PvpFight fight)
{
    const int timeDrop = 20;
    const int Bombs = 100;
    const double Every = 0.08;
    const float bloodPercentDmg = 15;
    const float Radius = 2;
    const float Fall = 0.6f;

    int dropped;

    public int Left => timeDrop - fight.Seconds % timeDrop;

    public void Advance()
    {
        if (fight.Seconds / timeDrop <= dropped)
            return;
        dropped++;
        for (var i = 0; i < Bombs; i++)
            fight.After(i * Every, Drop);
    }

    void Drop()
    {
        Vector2 at = new(fight.Range(-PvpArena.Side, PvpArena.Side), fight.Range(PvpArena.Bottom, PvpArena.Top));
        fight.Watcher?.OnThrown(PvpThing.Bomb, at, at, Fall);
        fight.After(
            Fall,
            () =>
            {
                fight.Watcher?.OnBurst(PvpThing.Bomb, at, Radius);
                foreach (var one in fight.Around(at, Radius))
                    one.AttachByBloodPercent(bloodPercentDmg);
            }
        );
    }
}
