namespace Tolvane.QV.Platform;

/// <summary>Plays clips one after the other and raises their events.</summary>
sealed class Playhead(Action<string> raiseEvent)
{
    readonly Queue<(AnimationClip Clip, bool Loop)> queue = [];
    int startCount;

    public AnimationClip? Clip { get; private set; }
    public bool Loop { get; private set; }

    /// <summary>The current time within the clip, in seconds.</summary>
    public double Time { get; private set; }

    /// <summary>Whether the clip has ended or there is none. Clips that loop never end.</summary>
    public bool IsFinished => Clip is null || !Loop && Time >= Clip.Length;

    public void ClearQueue() => queue.Clear();

    /// <summary>Plays a clip immediately and clears the queue. Null stops the current clip.</summary>
    public void PlayNow(AnimationClip? clip, bool loop, double startTime = 0)
    {
        queue.Clear();
        Start(clip, loop);
        Time = startTime;
    }

    /// <summary>Plays a clip when those before it have ended.</summary>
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
    /// Advances the clip and raises every event that is passed. If an event starts another clip, the remaining time is
    /// ignored.
    /// </summary>
    /// <returns>Whether a queued clip has started.</returns>
    public bool Step(double seconds)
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
                if (at < from || at >= to && (to < clip.Length || from >= clip.Length))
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
