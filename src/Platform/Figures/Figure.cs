namespace Tolvane.QV.Platform;

/// <summary>
/// An animated character or object in the game world. Its drawing consists of slots, which are movable parts such as an
/// arm. Characters play the clips of a <see cref="Rig"/>. Objects without a rig, such as turrets and chests, are moved
/// with <see cref="SetSlotTransform"/>.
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

    /// <summary>
    /// Raised when a clip reaches one of its events, with the name of the event, such as "shot", "hit", "step" or
    /// "down".
    /// </summary>
    public event Action<string>? EventReached;

    void RaiseEvent(string name) => EventReached?.Invoke(name);

    /// <summary>
    /// The speed factor for all clips of the figure, where 1 is normal. 0 stops the animation at the current pose.
    /// </summary>
    public float PlaybackSpeed { get; set; } = 1;

    /// <summary>
    /// Whether the figure is animated in real time, so that it continues to move while a popup pauses the game.
    /// </summary>
    public bool UsesRealTime { get; set; }

    /// <summary>
    /// The name of the current animation clip, such as "walk". When a clip has ended, this is still its name until
    /// another one starts. Null if the figure has no clips.
    /// </summary>
    public string? CurrentClip => mainClip.Clip?.Name;

    /// <summary>
    /// Whether the current clip has ended. This is always false for a clip that loops, and always true for a figure
    /// without clips.
    /// </summary>
    public bool IsClipFinished => mainClip.IsFinished;

    /// <summary>
    /// Plays a clip, such as "walk". If it is already playing, it continues and only the speed changes. To restart it,
    /// call <see cref="Replay"/>.
    /// </summary>
    /// <param name="loop">Whether to loop the clip, or null to use the clip's own setting.</param>
    /// <param name="speed">The new <see cref="PlaybackSpeed"/>, or null to keep the current one.</param>
    public void Play(string clipName, bool? loop = null, float? speed = null)
    {
        PlaybackSpeed = speed ?? PlaybackSpeed;
        if (FindClip(clipName) is not { } animation)
            return;
        if (mainClip.Clip == animation && mainClip.Loop == (loop ?? animation.IsLoop) && !mainClip.IsFinished)
            mainClip.ClearQueue();
        else
            StartClip(animation, loop);
    }

    /// <summary>
    /// Plays a clip from the beginning, even if it is already playing. If <paramref name="loop"/> is null, the clip's
    /// own setting decides whether it loops.
    /// </summary>
    public void Replay(string clipName, bool? loop = null)
    {
        if (FindClip(clipName) is { } animation)
            StartClip(animation, loop);
    }

    /// <summary>
    /// Shows the pose at the given time of a clip and sets <see cref="PlaybackSpeed"/> to 0, so that the animation
    /// stops there. To continue, set it to a value above 0.
    /// </summary>
    public void FreezeAt(string clipName, float seconds)
    {
        if (FindClip(clipName) is not { } animation)
            return;
        mainClip.PlayNow(animation, animation.IsLoop, seconds * ProfileSpeed);
        PlaybackSpeed = 0;
        fadeProgress = 1;
        isPoseCurrent = false;
    }

    /// <summary>
    /// Plays a clip after the current one and those already in the queue. If the current clip loops, it stops at the
    /// end of its loop. If <paramref name="loop"/> is null, the new clip's own setting decides whether it loops.
    /// </summary>
    public void Queue(string clipName, bool? loop = null)
    {
        if (FindClip(clipName) is { } animation)
            mainClip.Enqueue(animation, loop ?? animation.IsLoop);
    }

    /// <summary>
    /// Plays a second clip on top of the main one, such as "hit" while the figure walks. It replaces the previous
    /// second clip. If <paramref name="clipName"/> is null, only stops the second clip.
    /// </summary>
    public void PlayOverlay(string? clipName, bool loop = false) =>
        overlayClip.PlayNow(clipName is null ? null : FindClip(clipName), loop);

    public bool HasClip(string clipName) => rig.Clips.ContainsKey(clipName);

    /// <summary>
    /// Returns the duration of a clip in seconds at normal speed, or 0 if the figure doesn't have the clip.
    /// </summary>
    public float GetClipSeconds(string clipName) =>
        FindClip(clipName) is { } animation ? animation.Length / ProfileSpeed : 0;

    /// <summary>
    /// Returns the time in seconds from the start of a clip to one of its events, such as "shot", at normal speed.
    /// Returns 0 if the clip doesn't have the event.
    /// </summary>
    public float GetSecondsToEvent(string clipName, string eventName)
    {
        foreach (var (seconds, name) in FindClip(clipName)?.Events ?? [])
            if (name == eventName)
                return seconds / ProfileSpeed;
        return 0;
    }

    /// <summary>
    /// Returns the <see cref="PlaybackSpeed"/> at which the steps of a clip match the speed of a moving figure, so that
    /// its feet don't slide on the ground. Returns 1 for clips without steps.
    /// </summary>
    /// <param name="clipName">The name of the clip, such as "walk".</param>
    /// <param name="worldUnitsPerSecond">The speed at which the figure moves.</param>
    public float GetWalkPlaybackSpeed(string clipName, float worldUnitsPerSecond) =>
        FindClip(clipName) is { TravelPerLoop: > 0 } animation
            ? worldUnitsPerSecond
                * animation.Length
                / (animation.TravelPerLoop * WorldUnitsPerSvgUnit * Math.Abs(Scale.X) * ProfileSpeed)
            : 1;

    float ProfileSpeed => profile?.Speed ?? 1;

    AnimationClip? FindClip(string clipName)
    {
        if (rig.Clips.TryGetValue(clipName, out var animation))
            return animation;
        Log.ErrorOnce($"Cannot play the clip '{clipName}', because {cutout.Key} doesn't have it");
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
        if (mainClip.Advance(seconds))
            StartFade(mainClip.Clip!);
        overlayClip.Advance(seconds);
        if (overlayClip.IsFinished)
            overlayClip.PlayNow(null, false);
        isPoseCurrent = false;
    }
}
