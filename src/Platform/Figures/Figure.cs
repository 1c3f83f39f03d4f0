namespace Tolvane.QV.Platform;

/// <summary>
/// An animated character or object in the game world. Its drawing consists of slots, which are movable parts such as an
/// arm. Characters play the clips of a <see cref="Rig"/>. Objects without a rig, such as turrets and chests, are moved
/// with <see cref="SetSlotOffset"/>.
/// </summary>
/// <remarks>
/// If a clip is missing, an error is logged and the call has no effect. Clips also play without a window, so tests
/// receive the same events.
/// </remarks>
public sealed partial class Figure : Node
{
    /// <summary>The size of a canvas unit in world units, for figures as large as in battle.</summary>
    const float WorldUnitsPerCanvasUnit = 18 / Screen.DesignHeight;

    readonly Playhead mainClip;
    readonly Playhead overlayClip;
    Cutout cutout;
    RigProfile? profile;
    Rig rig;
    Skeleton bones;

    /// <param name="key">The key of the drawing, such as "enemies/01-shambler".</param>
    /// <param name="name">The name of the node, or null for the file name of the drawing.</param>
    public Figure(string key, string? name = null)
        : base(name ?? Path.GetFileName(key))
    {
        mainClip = new(RaiseEvent);
        overlayClip = new(RaiseEvent);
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

    /// <summary>Raised when a clip reaches one of its events, such as "shot", "hit", "step" or "down".</summary>
    public event Action<string>? EventReached;

    void RaiseEvent(string name) => EventReached?.Invoke(name);

    /// <summary>The speed of all clips, where 1 is normal and 0 keeps the current pose.</summary>
    public float PlaybackSpeed { get; set; } = 1;

    /// <summary>Whether clips play in real time, so that they continue while a popup pauses the game.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>The name of the current clip, or null.</summary>
    public string? CurrentClip => mainClip.Clip?.Name;

    /// <summary>Whether the current clip has ended. Clips that loop never end.</summary>
    public bool IsClipFinished => mainClip.IsFinished;

    /// <summary>
    /// Plays a clip. If it is already playing, it continues and only the speed changes. To restart it, call
    /// <see cref="Replay"/>.
    /// </summary>
    /// <param name="loop">Whether to loop the clip, or null for its own setting.</param>
    /// <param name="speed">The new <see cref="PlaybackSpeed"/>, or null to keep the current one.</param>
    public void Play(string clip, bool? loop = null, float? speed = null)
    {
        PlaybackSpeed = speed ?? PlaybackSpeed;
        if (FindClip(clip) is not { } animation)
            return;
        if (mainClip.Clip == animation && mainClip.Loop == (loop ?? animation.IsLoop) && !mainClip.IsFinished)
            mainClip.ClearQueue();
        else
            StartClip(animation, loop);
    }

    /// <summary>Plays a clip from the beginning, even if it is already playing.</summary>
    public void Replay(string clip, bool? loop = null)
    {
        if (FindClip(clip) is { } animation)
            StartClip(animation, loop);
    }

    /// <summary>Shows the pose at the given time of a clip and keeps it, without raising events.</summary>
    public void FreezeAt(string clip, float seconds)
    {
        if (FindClip(clip) is not { } animation)
            return;
        mainClip.PlayNow(animation, animation.IsLoop, seconds * ProfileSpeed);
        PlaybackSpeed = 0;
        fadeProgress = 1;
        isPoseCurrent = false;
    }

    /// <summary>
    /// Plays a clip when the current one ends. If the current clip loops, it ends after the current loop.
    /// </summary>
    public void Queue(string clip, bool? loop = null)
    {
        if (FindClip(clip) is { } animation)
            mainClip.Enqueue(animation, loop ?? animation.IsLoop);
    }

    /// <summary>Plays a second clip on top of the main one, such as "hit" while walking. Null ends it.</summary>
    public void PlayOverlay(string? clip, bool loop = false) =>
        overlayClip.PlayNow(clip is null ? null : FindClip(clip), loop);

    public bool HasClip(string clip) => rig.Clips.ContainsKey(clip);

    /// <summary>Returns the duration of a clip in seconds at normal speed, or 0 if there is no such clip.</summary>
    public float GetClipSeconds(string clip) => FindClip(clip) is { } animation ? animation.Length / ProfileSpeed : 0;

    /// <summary>
    /// Returns the seconds from the start of a clip to one of its events at normal speed, or 0 if there is no such
    /// event.
    /// </summary>
    public float GetSecondsToEvent(string clip, string eventName)
    {
        foreach (var (seconds, name) in FindClip(clip)?.Events ?? [])
            if (name == eventName)
                return seconds / ProfileSpeed;
        return 0;
    }

    /// <summary>
    /// Returns the <see cref="PlaybackSpeed"/> at which the feet of a moving figure don't slide on the ground. Returns
    /// 1 for clips without steps.
    /// </summary>
    /// <param name="clip">The name of the clip, such as "walk".</param>
    /// <param name="unitsPerSecond">The speed of the figure in world units per second.</param>
    public float GetWalkingSpeed(string clip, float unitsPerSecond) =>
        FindClip(clip) is { TravelPerLoop: > 0 } animation
            ? unitsPerSecond
                * animation.Length
                / (animation.TravelPerLoop * WorldUnitsPerPageUnit * Math.Abs(Scale.X) * ProfileSpeed)
            : 1;

    float ProfileSpeed => profile?.Speed ?? 1;

    AnimationClip? FindClip(string clip)
    {
        if (rig.Clips.TryGetValue(clip, out var animation))
            return animation;
        Log.ErrorOnce($"Cannot play the clip '{clip}', because {cutout.Key} doesn't have it");
        return null;
    }

    void StartClip(AnimationClip clip, bool? loop)
    {
        StartFade(clip);
        mainClip.PlayNow(clip, loop ?? clip.IsLoop);
    }

    void Advance()
    {
        var seconds = (UsesRealTime ? Time.RealDeltaSeconds : Time.DeltaSeconds) * PlaybackSpeed * ProfileSpeed;
        if (seconds <= 0)
            return;
        fadeProgress = Math.Min(1, fadeProgress + seconds / fadeSeconds);
        if (mainClip.Step(seconds))
            StartFade(mainClip.Clip!);
        overlayClip.Step(seconds);
        if (overlayClip.IsFinished)
            overlayClip.PlayNow(null, false);
        isPoseCurrent = false;
    }
}
