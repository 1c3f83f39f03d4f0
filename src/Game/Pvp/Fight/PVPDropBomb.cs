namespace Tolvane.QV.Pvp;

/// <summary>
/// Drops a volley of bombs on the whole arena at regular intervals. They hit both teams, which keeps fights short.
/// </summary>
sealed class PVPDropBomb(PvpFight fight)
{
    const int timeDrop = 20;
    const int BombsPerVolley = 100;
    const double BombInterval = 0.08;
    const float bloodPercentDmg = 15;
    const float Radius = 2;
    const float FallSeconds = 0.6f;

    int volleysDropped;

    /// <summary>The time until the next volley in seconds.</summary>
    public int SecondsLeft => timeDrop - fight.ElapsedSeconds % timeDrop;

    public void Advance()
    {
        if (fight.ElapsedSeconds / timeDrop <= volleysDropped)
            return;
        volleysDropped++;
        for (var i = 0; i < BombsPerVolley; i++)
            fight.Schedule(i * BombInterval, Drop);
    }

    void Drop()
    {
        Vector2 at = new(
            fight.RandomBetween(-PvpArena.HalfWidth, PvpArena.HalfWidth),
            fight.RandomBetween(PvpArena.Bottom, PvpArena.Top)
        );
        fight.Observer?.OnThrown(PvpExplosive.Bomb, at, at, FallSeconds);
        fight.Schedule(
            FallSeconds,
            () =>
            {
                fight.Observer?.OnBurst(PvpExplosive.Bomb, at, Radius);
                foreach (var one in fight.FindAround(at, Radius))
                    one.AttachByBloodPercent(bloodPercentDmg);
            }
        );
    }
}
