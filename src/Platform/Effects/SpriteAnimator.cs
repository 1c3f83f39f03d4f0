namespace Tolvane.QV.Platform;

/// <summary>
/// One state of a <see cref="SpriteAnimator"/>: what the object looks like when a part (0 to 1) of it has passed.
/// <c>new(0.3f, (node, u) => node.Zoom = u) { Next = "idle" }</c>
/// </summary>
public sealed record Motion(float Seconds, Action<Node, float> Apply)
{
    public bool Loop { get; init; }
    /// <summary>The state that follows by itself.</summary>
    public string? Next { get; init; }
    /// <summary>What is called at a second of the state, once each time it is passed.</summary>
    public (float At, Action Call)[] Events { get; init; } = [];
}

/// <summary>Plays movements by name. A state that is missing means that nothing moves.</summary>
public sealed class SpriteAnimator : Component
{
    double time;
    int round;

    public Dictionary<string, Motion> States { get; init; } = [];
    /// <summary>Which state a trigger starts; without an entry, the one of its own name.</summary>
    public Dictionary<string, string> Triggers { get; init; } = [];
    /// <summary>The state played each time the object appears.</summary>
    public string? First { get; init; }
    /// <summary>Counts real time, as popups do.</summary>
    public bool RealTime { get; init; }
    public float Speed { get; set; } = 1;
    public string? Playing { get; private set; }
    public bool Done => Playing is null || !States[Playing].Loop && time >= States[Playing].Seconds;

    public float Length(string state) => States.TryGetValue(state, out var motion) ? motion.Seconds : 0;
    public IEnumerable<(string Name, float Seconds)> Clips => States.Select(static s => (s.Key, s.Value.Seconds));

    /// <summary>Plays a state from its start, also when it plays already.</summary>
    public void Play(string state)
    {
        (Playing, time) = (States.ContainsKey(state) ? state : null, 0);
        round++;
        if (Playing is not null) States[Playing].Apply(Node, 0);
    }
    public void Replay() { if (Playing is { } state) Play(state); }
    public void SetTrigger(string trigger) => Play(Triggers.GetValueOrDefault(trigger, trigger));
    public void Stop() => Playing = null;

    protected override void OnEnable() { if (First is { } first) Play(first); }
    protected override void OnFrame() => Advance((RealTime ? Time.RealDelta : Time.Delta) * Speed);

    void Advance(double seconds)
    {
        while (seconds > 0 && Playing is { } state && !Done)
        {
            var (motion, started, from) = (States[state], round, time);
            time = Math.Min(time + seconds, motion.Seconds);
            seconds -= time - from;
            motion.Apply(Node, motion.Seconds > 0 ? (float)(time / motion.Seconds) : 1);
            foreach (var (at, call) in motion.Events)
            {
                if (at < from || at >= time && (at > time || time < motion.Seconds)) continue;
                call();
                if (round != started || Playing is null) return;
            }
            if (time < motion.Seconds) return;
            if (motion.Next is { } next) Play(next);
            else if (motion is { Loop: true, Seconds: > 0 }) time = 0;
        }
    }
}
