namespace Tolvane.QV.Platform;

/// <summary>How loud sounds may be beside each other: music steps back for a fanfare, and effects of the field get softer in a crowd.</summary>
static class Mix
{
    const float Behind = 0.25f;
    const float StepsBack = 0.2f;
    const float Returns = 1;

    /// <summary>So many sounds at once leave each effect half of its power.</summary>
    const float Crowd = 5;

    /// <summary>Seconds in which effects get used to another crowd; at once, the whole mix would pump.</summary>
    const float Glide = 0.2f;

    static float music = 1;
    static float effects = 1;

    /// <summary>Once a frame.</summary>
    public static void Advance(List<Sound> running)
    {
        var fanfare = running.Exists(static sound => sound is { Playing: true, Cue.IsFanfare: true });
        music = Math.Clamp(music + (1 - Behind) * Time.RealDelta / (fanfare ? -StepsBack : Returns), Behind, 1);
        var heard = running.Count(static sound => sound is { Playing: true, IsMusic: false });
        effects += (MathF.Sqrt(Crowd / (Crowd + heard)) - effects) * Math.Min(1, Time.RealDelta / Glide);
    }

    public static void Reset()
    {
        music = 1;
        effects = 1;
    }

    public static float Of(Sound sound) =>
        sound.IsMusic ? music
        : sound.IsOfField ? effects
        : 1;
}
