namespace Tolvane.QV.Platform;

/// <summary>
/// A character in the world, by the key of its drawing, such as "enemies/01-shambler". It stands on its position and
/// plays the clips of its rig; lengths and events are the same without a window. Things without a rig (turrets, chests,
/// flyers) are figures too: move their slots with <see cref="SetSlotOffset"/>. Clips and slots that are missing leave it as it is.
/// </summary>
public sealed partial class Figure : Node
{
    /// <summary>World units for one canvas unit.</summary>
    const float WorldUnitsPerCanvasUnit = 18 / Screen.DesignHeight;

    readonly Playhead mainClip;
    readonly Playhead overlayClip;
    Cutout cutout;
    RigProfile? profile;
    Rig rig;
    Skeleton bones;

    public Figure(string key, string? name = null)
        : base(name ?? Path.GetFileName(key))
    {
        mainClip = new(Raise);
        overlayClip = new(Raise);
        cutout = Cutout.Get(key);
        profile = RigLibrary.FindProfile(key);
        rig = RigLibrary.GetRig(profile);
        bones = new([.. cutout.Slots], rig, profile);
        muzzle = profile?.Muzzle ?? cutout.Muzzle;
        HasShadow = profile is not null;
        Add(new FrameUpdater());
        if (rig != Rig.None)
            Play("idle", true);
    }

    sealed class FrameUpdater : Component
    {
        protected override void OnFrame() => ((Figure)Node).Advance();
    }

    /// <summary>Something named happened in a clip: "shot", "hit", "step", "down".</summary>
    public event Action<string>? Event;

    void Raise(string name) => Event?.Invoke(name);

    /// <summary>How fast all clips play; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Counts real time, for popups that stop the game.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Name of the clip that plays, or none.</summary>
    public string? CurrentClip => mainClip.Clip?.Name;

    /// <summary>Whether a clip that does not loop has come to its end.</summary>
    public bool IsClipFinished => mainClip.IsFinished;

    /// <summary>
    /// Plays a clip now. One that still runs with the same loop flag goes on and only changes its speed; to start it
    /// again, play another in between or use <see cref="Replay"/>.
    /// </summary>
    /// <param name="loop">None: as the clip is meant.</param>
    /// <param name="speed">None: as before.</param>
    public void Play(string clip, bool? loop = null, float? speed = null)
    {
        Speed = speed ?? Speed;
        if (FindClip(clip) is not { } found)
            return;
        if (mainClip.Clip == found && mainClip.Loop == (loop ?? found.IsLoop) && !mainClip.IsFinished)
            mainClip.ClearQueue();
        else
            StartClip(found, loop);
    }

    public void Replay(string clip, bool? loop = null)
    {
        if (FindClip(clip) is { } found)
            StartClip(found, loop);
    }

    /// <summary>Stands still as at a moment of a clip, without events.</summary>
    public void FreezeAt(string clip, float seconds)
    {
        if (FindClip(clip) is not { } found)
            return;
        mainClip.Set(found, found.IsLoop, seconds * ProfileSpeed);
        Speed = 0;
        fade = 1;
        isPoseCurrent = false;
    }

    /// <summary>Plays a clip after the present one, or after the present round of a loop.</summary>
    public void Queue(string clip, bool? loop = null)
    {
        if (FindClip(clip) is { } found)
            mainClip.Add(found, loop ?? found.IsLoop);
    }

    /// <summary>Adds a clip on top of the main one, such as "hit" while walking; none ends it.</summary>
    public void PlayOverlay(string? clip, bool loop = false) =>
        overlayClip.Set(clip is null ? null : FindClip(clip), loop);

    public bool HasClip(string clip) => rig.Clips.ContainsKey(clip);

    /// <summary>Seconds that a clip takes at speed 1; 0 when there is none.</summary>
    public float GetClipSeconds(string clip) => FindClip(clip) is { } found ? found.Length / ProfileSpeed : 0;

    /// <summary>Seconds until something named happens in a clip at speed 1; 0 when it never does.</summary>
    public float GetSecondsToEvent(string clip, string name)
    {
        foreach (var (at, found) in FindClip(clip)?.Events ?? [])
            if (found == name)
                return at / ProfileSpeed;
        return 0;
    }

    /// <summary>The speed at which the feet of "walk" or "run" keep to the ground when the figure moves so many world units a second.</summary>
    public float GetWalkingSpeed(string clip, float pace) =>
        FindClip(clip) is { TravelPerLoop: > 0 } found
            ? pace * found.Length / (found.TravelPerLoop * WorldUnitsPerPageUnit * Math.Abs(Scale.X) * ProfileSpeed)
            : 1;

    float ProfileSpeed => profile?.Speed ?? 1;

    AnimationClip? FindClip(string clip)
    {
        if (rig.Clips.TryGetValue(clip, out var found))
            return found;
        Log.ErrorOnce($"{cutout.Key} has no clip '{clip}'");
        return null;
    }

    void StartClip(AnimationClip clip, bool? loop)
    {
        StartFade(clip);
        mainClip.Set(clip, loop ?? clip.IsLoop);
    }

    void Advance()
    {
        var seconds = (UsesRealTime ? Time.RealDelta : Time.Delta) * Speed * ProfileSpeed;
        if (seconds <= 0)
            return;
        fade = Math.Min(1, fade + seconds / fadeLength);
        if (mainClip.Step(seconds))
            StartFade(mainClip.Clip!);
        overlayClip.Step(seconds);
        if (overlayClip.IsFinished)
            overlayClip.Set(null, false);
        isPoseCurrent = false;
    }
}
