using System.Runtime.CompilerServices;

namespace Tolvane.QV.Platform;

/// <summary>
/// An animation that changes a value of a node over time, such as <c>node.FadeTo(0, 0.3f).Eased(Ease.Linear)</c>. It
/// stops when the node is destroyed. An endless animation also stops when the node is deactivated.
/// </summary>
public sealed class Tween
{
    enum Repeat
    {
        None,
        Restart,
        BackAndForth,
    }

    static readonly List<Tween> running = [];

    readonly Node target;
    readonly float seconds;
    readonly Action<float> apply;
    Ease ease = Ease.OutQuad;
    Repeat repeat;
    Action? finished;

    /// <summary>
    /// The time in seconds since the start. An endless animation can run for days, for which a float isn't precise enough.
    /// </summary>
    double time;
    int loops = 1;
    bool usesRealTime;

    Tween(Node target, float seconds, Action<float> apply)
    {
        this.target = target;
        this.seconds = Math.Max(seconds, 1e-5f);
        this.apply = apply;
        running.Add(this);
    }

    /// <summary>Whether the animation has finished or has been stopped.</summary>
    public bool IsDone { get; private set; }

    /// <summary>
    /// Starts an animation that calls <paramref name="apply"/> every frame, with a progress from 0 to 1. It stops when
    /// <paramref name="target"/> is destroyed.
    /// </summary>
    /// <param name="apply">
    /// Receives the progress after the speed curve has been applied. "Back" curves go slightly beyond 0 or 1.
    /// </param>
    public static Tween Custom(Node target, float seconds, Action<float> apply) => new(target, seconds, apply);

    /// <summary>
    /// Sets the speed curve of this animation and returns the animation. The default is <see cref="Ease.OutQuad"/>,
    /// which slows down towards the end.
    /// </summary>
    public Tween Eased(Ease curve)
    {
        ease = curve;
        return this;
    }

    /// <summary>Delays the start of this animation by the given number of seconds and returns the animation.</summary>
    public Tween Delayed(float seconds)
    {
        time = -seconds;
        return this;
    }

    /// <summary>
    /// Makes this animation use real time, so that it continues while the game is paused. Returns the animation.
    /// </summary>
    public Tween InRealTime()
    {
        usesRealTime = true;
        return this;
    }

    /// <summary>
    /// Adds an action that is called when this animation has finished, but not if it is stopped earlier. Returns the
    /// animation.
    /// </summary>
    public Tween Then(Action action)
    {
        finished += action;
        return this;
    }

    /// <summary>
    /// Plays this animation <paramref name="playCount"/> times, or endlessly if that is -1. Returns the animation.
    /// </summary>
    public Tween Looped(int playCount = -1)
    {
        repeat = Repeat.Restart;
        loops = playCount;
        return this;
    }

    /// <summary>
    /// Plays this animation <paramref name="playCount"/> times, alternately forwards and backwards, or endlessly if
    /// that is -1. Returns the animation.
    /// </summary>
    public Tween BackAndForth(int playCount = -1)
    {
        repeat = Repeat.BackAndForth;
        loops = playCount;
        return this;
    }

    /// <summary>
    /// Stops the animation at its current value, without calling the actions added with <see cref="Then"/>.
    /// </summary>
    public void Stop() => IsDone = true;

    /// <summary>
    /// Skips to the end value of the animation and calls the actions added with <see cref="Then"/>. Does nothing if the
    /// animation has already finished or been stopped.
    /// </summary>
    public void Finish()
    {
        if (IsDone)
            return;
        IsDone = true;
        apply(1);
        finished?.Invoke();
    }

    /// <summary>
    /// Stops all animations of a node at their current values, without calling the actions added with
    /// <see cref="Then"/>.
    /// </summary>
    public static void Stop(Node target)
    {
        foreach (var tween in running)
            if (tween.target == target)
                tween.IsDone = true;
    }

    /// <summary>
    /// Stops all animations of a node and its descendants at their current values, without calling the actions added
    /// with <see cref="Then"/>.
    /// </summary>
    internal static void StopWithin(Node root)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].target.IsWithin(root))
                running[i].IsDone = true;
    }

    internal static void StopEndless(Node target)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].loops < 0 && running[i].target == target)
                running[i].IsDone = true;
    }

    internal static void Reset() => running.Clear();

    internal static void Advance()
    {
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
        {
            try
            {
                running[i].Step();
            }
            catch (Exception e)
            {
                running[i].IsDone = true;
                Log.Error($"An animation of '{running[i].target.Name}' failed: {e}");
            }
        }
        running.RemoveAll(static t => t.IsDone);
    }

    void Step()
    {
        if (IsDone)
            return;
        if (target.IsDestroyed)
        {
            IsDone = true;
            return;
        }
        time += usesRealTime ? Time.RealDeltaSeconds : Time.DeltaSeconds;
        if (time < 0)
            return;
        var round = (int)(time / seconds);
        if (loops < 0 || round < loops)
        {
            var u = (float)(time / seconds - round);
            apply(ApplyEase(ease, repeat == Repeat.BackAndForth && round % 2 == 1 ? 1 - u : u));
            return;
        }
        IsDone = true;
        apply(repeat == Repeat.BackAndForth && loops % 2 == 0 ? 0 : 1);
        finished?.Invoke();
    }

    /// <summary>
    /// Applies a speed curve to a <paramref name="progress"/> from 0 to 1 and returns the result. "Back" curves go
    /// slightly beyond 0 or 1.
    /// </summary>
    public static float ApplyEase(Ease ease, float progress)
    {
        var v = 1 - progress;
        return ease switch
        {
            Ease.Linear => progress,
            Ease.InQuad => progress * progress,
            Ease.InCubic => progress * progress * progress,
            Ease.OutCubic => 1 - v * v * v,
            Ease.OutQuart => 1 - v * v * v * v,
            Ease.InOutSine => (1 - MathF.Cos(progress * MathF.PI)) / 2,
            Ease.OutBack => 1 + 2.70158f * -v * v * v + 1.70158f * v * v,
            Ease.InBack => 2.70158f * progress * progress * progress - 1.70158f * progress * progress,
            Ease.OutBounce => GetBounceValue(progress),
            _ => 1 - v * v,
        };
    }

    static float GetBounceValue(float u) =>
        u switch
        {
            < 1 / 2.75f => 7.5625f * u * u,
            < 2 / 2.75f => 7.5625f * (u - 1.5f / 2.75f) * (u - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => 7.5625f * (u - 2.25f / 2.75f) * (u - 2.25f / 2.75f) + 0.9375f,
            _ => 7.5625f * (u - 2.625f / 2.75f) * (u - 2.625f / 2.75f) + 0.984375f,
        };
}

/// <summary>Animations of the position, size, rotation and opacity of a node. Times are in seconds.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector2 targetPosition, float seconds)
    {
        var from = node.Position;
        return Tween.Custom(node, seconds, u => node.Position = Vector2.Lerp(from, targetPosition, u));
    }

    public static Tween MoveToWorldPosition(this Node node, Vector2 targetPosition, float seconds)
    {
        var from = node.WorldPosition;
        return Tween.Custom(node, seconds, u => node.WorldPosition = Vector2.Lerp(from, targetPosition, u));
    }

    public static Tween ScaleTo(this Node node, float targetScale, float seconds)
    {
        var from = node.Scale;
        return Tween.Custom(node, seconds, u => node.Scale = Vector2.Lerp(from, new(targetScale, targetScale), u));
    }

    /// <summary>Rotates the node to an angle in degrees over the given time, and returns the animation.</summary>
    public static Tween RotateTo(this Node node, float targetDegrees, float seconds)
    {
        var from = node.Rotation;
        return Tween.Custom(node, seconds, u => node.Rotation = from + (targetDegrees - from) * u);
    }

    /// <summary>Fades the node to an opacity from 0 (invisible) to 1 (opaque), and returns the animation.</summary>
    public static Tween FadeTo(this Node node, float targetOpacity, float seconds)
    {
        var from = node.Alpha;
        return Tween.Custom(node, seconds, u => node.Alpha = from + (targetOpacity - from) * u);
    }

    /// <summary>The last animation that <see cref="Punch"/> has started for each node.</summary>
    static readonly ConditionalWeakTable<Node, Tween> punches = [];

    /// <summary>
    /// Makes the node grow and shrink a few times until it has its original size again, and returns the animation.
    /// <paramref name="growth"/> is the maximum size increase as a fraction, such as 0.1 for 10%.
    /// </summary>
    public static Tween Punch(this Node node, float growth, float seconds)
    {
        // If the previous animation is still playing, the node doesn't have its original size now.
        if (punches.TryGetValue(node, out var previous))
            previous.Finish();
        var normalScale = node.Scale;
        var punch = Tween
            .Custom(node, seconds, u => node.Scale = normalScale * (1 + growth * (1 - u) * MathF.Sin(u * MathF.PI * 3)))
            .Eased(Ease.Linear);
        punches.AddOrUpdate(node, punch);
        return punch;
    }
}
