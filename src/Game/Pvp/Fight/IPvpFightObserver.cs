namespace Tolvane.QV.Pvp;

/// <summary>What bursts in the arena.</summary>
public enum PvpExplosive
{
    Grenade,
    Snowball,
    Rocket,
    Bomb,
}

/// <summary>Hears what happens in a fight, to show it. The fight itself goes on the same without one.</summary>
public interface IPvpFightObserver
{
    /// <summary>A gun went off.</summary>
    void OnFired(HeroPvpInGameControl by) { }
    void OnLaunched(PvpShot shot) { }
    void OnStruck(HeroPvpInGameControl who, double damage, bool critical) { }
    void OnFell(HeroPvpInGameControl who) { }

    /// <summary>A skill begins.</summary>
    void OnCast(HeroPvpInGameControl by) { }
    void OnThrown(PvpExplosive thing, Vector2 from, Vector2 to, float seconds) { }
    void OnBurst(PvpExplosive thing, Vector2 at, float radius) { }

    /// <summary>Snow lies there for so long.</summary>
    void OnSnow(Vector2 at, float seconds) { }
    void OnBeam(HeroPvpInGameControl by, Vector2 way, float seconds) { }
    void OnPlane(PvpHeroType side) { }
    void OnBox(PvpBox box) { }

    /// <summary>A copy of the joker has come out of a box.</summary>
    void OnClone(HeroPvpInGameControl clone) { }
}
