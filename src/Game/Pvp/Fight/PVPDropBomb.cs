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

    /// <summary>The number of seconds until the next bombs fall on the arena.</summary>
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
        Vector2 position = new(
            fight.RandomBetween(-PvpArena.HalfWidth, PvpArena.HalfWidth),
            fight.RandomBetween(PvpArena.Bottom, PvpArena.Top)
        );
        fight.Observer?.OnExplosiveThrown(PvpExplosive.Bomb, position, position, FallSeconds);
        fight.Schedule(
            FallSeconds,
            () =>
            {
                fight.Observer?.OnExploded(PvpExplosive.Bomb, position, Radius);
                foreach (var fighter in fight.FindFightersAround(position, Radius))
                    fighter.AttachByBloodPercent(bloodPercentDmg);
            }
        );
    }
}
