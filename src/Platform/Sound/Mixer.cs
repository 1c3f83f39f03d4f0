namespace Tolvane.QV.Platform;

/// <summary>
/// Balances sounds that play at the same time. The music becomes quieter during a fanfare, and battle effects become
/// quieter if there are many sounds.
/// </summary>
static class Mixer
{
    const float DuckedVolume = 0.25f;
    const float DuckSeconds = 0.2f;
    const float RestoreSeconds = 1;

    /// <summary>The number of simultaneous sounds at which each effect has half its power.</summary>
    const float HalfPowerCount = 5;

    /// <summary>
    /// The time in seconds in which effects adapt to the number of sounds. Sudden changes would be audible.
    /// </summary>
    const float AdaptSeconds = 0.2f;

    static float musicGain = 1;
    static float effectGain = 1;

    /// <summary>
    /// Adapts the volume of music and battle effects to the sounds that are currently playing. Called once per frame.
    /// </summary>
    public static void Advance(List<Sound> activeSounds)
    {
        var fanfare = activeSounds.Exists(static sound => sound is { IsPlaying: true, Cue.LowersMusic: true });
        musicGain = Math.Clamp(
            musicGain + (1 - DuckedVolume) * Time.RealDeltaSeconds / (fanfare ? -DuckSeconds : RestoreSeconds),
            DuckedVolume,
            1
        );
        var effectCount = activeSounds.Count(static sound => sound is { IsPlaying: true, IsMusic: false });
        effectGain +=
            (MathF.Sqrt(HalfPowerCount / (HalfPowerCount + effectCount)) - effectGain)
            * Math.Min(1, Time.RealDeltaSeconds / AdaptSeconds);
    }

    public static void Reset()
    {
        musicGain = 1;
        effectGain = 1;
    }

    /// <summary>
    /// Returns the volume factor of a sound, from 0 to 1. It is reduced for music during a fanfare, and for battle
    /// effects while there are many sounds.
    /// </summary>
    public static float GetGain(Sound sound) =>
        sound.IsMusic ? musicGain
        : sound.IsBattleEffect ? effectGain
        : 1;
}
