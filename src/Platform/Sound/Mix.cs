namespace Tolvane.QV.Platform;

/// <summary>How loud sounds may be beside each other: music steps back for a fanfare.</summary>
static class Mix
{
    const float Behind = 0.25f, StepsBack = 0.2f, Returns = 1;

    static float music = 1;

    /// <summary>Once a frame.</summary>
    public static void Advance(List<Sound> running)
    {
        var fanfare = running.Exists(static sound => sound is { Playing: true, Cue.IsFanfare: true });
        music = Math.Clamp(music + (1 - Behind) * Time.RealDelta / (fanfare ? -StepsBack : Returns), Behind, 1);
    }
    public static void Reset() => music = 1;

    public static float Of(Sound sound) => sound.IsMusic ? music : 1;
}
