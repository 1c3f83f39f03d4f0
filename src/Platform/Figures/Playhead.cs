namespace Tolvane.QV.Platform;

/// <summary>Clips that play one after another, and their events.</summary>
sealed class Playhead(Action<string> raise)
{
    readonly Queue<(AnimationClip Clip, bool Loop)> next = [];
    int round;

    public AnimationClip? Clip { get; private set; }
    public bool Loop { get; private set; }
    public double Time { get; private set; }

    /// <summary>A clip that does not loop keeps its last pose.</summary>
    public bool IsFinished => Clip is null || !Loop && Time >= Clip.Length;

    public void ClearQueue() => next.Clear();

    public void Set(AnimationClip? clip, bool loop, double at = 0)
    {
        next.Clear();
        Start(clip, loop);
        Time = at;
    }

    public void Add(AnimationClip clip, bool loop)
    {
        if (Clip is null)
            Start(clip, loop);
        else
            next.Enqueue((clip, loop));
    }

    void Start(AnimationClip? clip, bool loop)
    {
        Clip = clip;
        Loop = loop;
        Time = 0;
        round++;
    }

    /// <summary>Moves on. Each event is raised each time it is passed, however long the step; what a handler plays instead starts from its beginning.</summary>
    /// <returns>Whether a queued clip has begun.</returns>
    public bool Step(double seconds)
    {
        var changed = false;
        while (Clip is { } clip && seconds > 0 && (!IsFinished || next.Count > 0))
        {
            var started = round;
            var to = Math.Min(Time + seconds, clip.Length);
            seconds -= to - Time;
            var from = Time;
            Time = to;
            foreach (var (at, name) in clip.Events)
            {
                if (at < from || at >= to && (to < clip.Length || from >= clip.Length))
                    continue;
                raise(name);
                if (round != started)
                    return changed;
            }
            if (Time < clip.Length)
                break;
            if (next.TryDequeue(out var queued))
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
