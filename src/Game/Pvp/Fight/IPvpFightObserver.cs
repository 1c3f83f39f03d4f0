namespace Tolvane.QV.Pvp;

/// <summary>The kinds of projectiles that explode in the arena.</summary>
public enum PvpExplosive
{
    Grenade,
    Snowball,
    Rocket,
    Bomb,
}

/// <summary>Receives the events of a fight in order to display them. An observer can't influence the result.</summary>
public interface IPvpFightObserver
{
    /// <summary>Called when a fighter has fired a weapon of any kind.</summary>
    void OnFired(HeroPvpInGameControl fighter) { }

    /// <summary>Called when a projectile has been fired that takes time to reach its target.</summary>
    void OnLaunched(PvpShot shot) { }

    /// <summary>Called when a fighter has lost hit points.</summary>
    void OnStruck(HeroPvpInGameControl fighter, double damage, bool critical) { }

    /// <summary>Called when a fighter has been defeated.</summary>
    void OnFell(HeroPvpInGameControl fighter) { }

    /// <summary>Called when a fighter starts to use a skill.</summary>
    void OnCast(HeroPvpInGameControl fighter) { }

    /// <summary>
    /// Called when an explosive has been thrown or dropped. It arrives after the given number of seconds.
    /// </summary>
    void OnThrown(PvpExplosive explosive, Vector2 from, Vector2 to, float seconds) { }

    /// <summary>Called when an explosive has exploded.</summary>
    void OnBurst(PvpExplosive explosive, Vector2 position, float radius) { }

    /// <summary>Called when snow covers the ground around a point for the given number of seconds.</summary>
    void OnSnow(Vector2 position, float seconds) { }

    /// <summary>Called when a fighter starts to fire a beam.</summary>
    /// <param name="direction">The direction and length of the beam in arena units.</param>
    void OnBeam(HeroPvpInGameControl fighter, Vector2 direction, float seconds) { }

    /// <summary>Called when a plane has been called to bomb the other side.</summary>
    /// <param name="side">The side that has called the plane.</param>
    void OnPlane(PvpHeroType side) { }

    /// <summary>Called when a box for the joker has appeared in the arena.</summary>
    void OnBox(PvpBox box) { }

    /// <summary>Called when a clone of the joker has appeared.</summary>
    void OnClone(HeroPvpInGameControl clone) { }
}
