namespace Tolvane.QV.Platform;

/// <summary>How loud sounds may be beside each other: music steps back for a fanfare, and effects of the field get softer in a crowd.</summary>
static class Mixer
{
    const float DuckedVolume = 0.25f;
    const float DuckSeconds = 0.2f;
    const float RestoreSeconds = 1;

    /// <summary>So many sounds at once leave each effect half of its power.</summary>
    const float HalfPowerCount = 5;

    /// <summary>Seconds in which effects get used to another crowd; at once, the whole mix would pump.</summary>
    const float AdaptSeconds = 0.2f;

    static float music = 1;
    static float effects = 1;

    /// <summary>Once a frame.</summary>
    public static void Advance(List<Sound> running)
    {
        var fanfare = running.Exists(static sound => sound is { IsPlaying: true, Cue.IsFanfare: true });
        music = Math.Clamp(
            music + (1 - DuckedVolume) * Time.RealDelta / (fanfare ? -DuckSeconds : RestoreSeconds),
            DuckedVolume,
            1
        );
        var heard = running.Count(static sound => sound is { IsPlaying: true, IsMusic: false });
        effects +=
            (MathF.Sqrt(HalfPowerCount / (HalfPowerCount + heard)) - effects)
            * Math.Min(1, Time.RealDelta / AdaptSeconds);
    }

    public static void Reset()
    {
        music = 1;
        effects = 1;
    }

    public static float GetGain(Sound sound) =>
        sound.IsMusic ? music
        : sound.IsBattleEffect ? effects
        : 1;
}
