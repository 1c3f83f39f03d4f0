namespace Tolvane.QV.Platform;

/// <summary>Plays clips one after the other and raises their events.</summary>
sealed class Playhead(Action<string> raiseEvent)
{
    readonly Queue<(AnimationClip Clip, bool Loop)> queue = [];
    int startCount;

    public AnimationClip? Clip { get; private set; }
    public bool Loop { get; private set; }

    /// <summary>The current playback position in the clip, in seconds.</summary>
    public double Time { get; private set; }

    /// <summary>
    /// Whether the current clip has ended, or there is no current clip. A clip that loops never ends.
    /// </summary>
    public bool IsFinished => Clip is null || (!Loop && Time >= Clip.Length);

    public void ClearQueue() => queue.Clear();

    /// <summary>
    /// Replaces the current clip and all queued clips with another one, which starts at
    /// <paramref name="startSeconds"/>. If <paramref name="clip"/> is null, stops the playback.
    /// </summary>
    public void PlayNow(AnimationClip? clip, bool loop, double startSeconds = 0)
    {
        queue.Clear();
        Start(clip, loop);
        Time = startSeconds;
    }

    /// <summary>
    /// Plays a clip when the current one and those already in the queue have ended. If there is no current clip, plays
    /// it immediately.
    /// </summary>
    public void Enqueue(AnimationClip clip, bool loop)
    {
        if (Clip is null)
            Start(clip, loop);
        else
            queue.Enqueue((clip, loop));
    }

    void Start(AnimationClip? clip, bool loop)
    {
        Clip = clip;
        Loop = loop;
        Time = 0;
        startCount++;
    }

    /// <summary>
    /// Advances the current clip by the given time and raises the events that it passes. Returns true if the clip has
    /// ended and the next one in the queue has started, otherwise false.
    /// </summary>
    /// <remarks>If an event starts another clip, the remaining time is ignored.</remarks>
    public bool Advance(double seconds)
    {
        var changed = false;
        while (Clip is { } clip && seconds > 0 && (!IsFinished || queue.Count > 0))
        {
            var started = startCount;
            var to = Math.Min(Time + seconds, clip.Length);
            seconds -= to - Time;
            var from = Time;
            Time = to;
            foreach (var (at, name) in clip.Events)
            {
                if (at < from || (at >= to && (to < clip.Length || from >= clip.Length)))
                    continue;
                raiseEvent(name);
                if (startCount != started)
                    return changed;
            }
            if (Time < clip.Length)
                break;
            if (queue.TryDequeue(out var queued))
            {
                Start(queued.Clip, queued.Loop);
                changed = true;
            }
            else if (Loop)
                Time = 0;
        }
        return changed;
    }
}
