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
    /// <summary>Called each time a fighter has fired a weapon.</summary>
    void OnFired(HeroPvpInGameControl fighter) { }

    /// <summary>Called when a projectile has been fired that doesn't hit immediately, such as a rocket.</summary>
    void OnProjectileFired(PvpShot projectile) { }

    /// <summary>Called when a fighter has lost hit points, either by a normal or by a critical hit.</summary>
    void OnDamaged(HeroPvpInGameControl fighter, double damage, bool isCritical) { }

    /// <summary>Called when a fighter has been defeated.</summary>
    void OnDefeated(HeroPvpInGameControl fighter) { }

    /// <summary>Called when a fighter starts to use a skill.</summary>
    void OnSkillUsed(HeroPvpInGameControl fighter) { }

    /// <summary>
    /// Called when an explosive has been thrown or dropped. It flies from <paramref name="start"/> to
    /// <paramref name="target"/>, both in arena coordinates, and arrives after <paramref name="flightSeconds"/>.
    /// </summary>
    void OnExplosiveThrown(PvpExplosive explosive, Vector2 start, Vector2 target, float flightSeconds) { }

    /// <summary>
    /// Called when an explosive has exploded at a position in the arena, to show the explosion. The fight itself
    /// damages the fighters within <paramref name="radius"/> arena units.
    /// </summary>
    void OnExploded(PvpExplosive explosive, Vector2 position, float radius) { }

    /// <summary>
    /// Called when snow covers the ground around a position in the arena. The snow disappears after
    /// <paramref name="durationSeconds"/>.
    /// </summary>
    void OnSnowSpread(Vector2 position, float durationSeconds) { }

    /// <summary>
    /// Called when a fighter starts to fire a beam, which lasts for <paramref name="durationSeconds"/>. The direction
    /// and the length of <paramref name="beamVector"/> are those of the beam, in arena units.
    /// </summary>
    void OnBeamFired(HeroPvpInGameControl fighter, Vector2 beamVector, float durationSeconds) { }

    /// <summary>
    /// Called when a hero on <paramref name="callingSide"/> has used a skill that calls a plane. The plane then bombs
    /// the other side.
    /// </summary>
    void OnPlaneCalled(PvpHeroType callingSide) { }

    /// <summary>Called when a box has appeared in the arena. The joker's skill can turn it into a clone.</summary>
    void OnBoxAppeared(PvpBox box) { }

    /// <summary>Called when a clone of a hero has appeared in the arena.</summary>
    void OnCloneAppeared(HeroPvpInGameControl clone) { }
}
