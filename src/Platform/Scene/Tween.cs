namespace Tolvane.QV.Platform;

/// <summary>
/// The speed curve of an animation. "In" curves start slowly, "Out" curves end slowly, and "Back" curves swing beyond
/// the start or end value.
/// </summary>
public enum Ease
{
    OutQuad,
    Linear,
    InQuad,
    InCubic,
    OutCubic,
    OutQuart,
    InOutSine,
    OutBack,
    InBack,
    OutBounce,
}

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
    float time;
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

    /// <summary>Starts an animation of any value.</summary>
    /// <param name="apply">
    /// Called every frame with the progress after easing, from 0 to 1. "Back" curves go slightly beyond.
    /// </param>
    public static Tween Custom(Node target, float seconds, Action<float> apply) => new(target, seconds, apply);

    /// <summary>Sets the speed curve. The default is <see cref="Ease.OutQuad"/>.</summary>
    public Tween Eased(Ease curve)
    {
        ease = curve;
        return this;
    }

    /// <summary>Delays the start by the given number of seconds.</summary>
    public Tween Delayed(float delay)
    {
        time = -delay;
        return this;
    }

    /// <summary>Runs the animation in real time, so that it continues while the game is paused.</summary>
    public Tween InRealTime()
    {
        usesRealTime = true;
        return this;
    }

    /// <summary>
    /// Adds an action that is called when the animation has finished, but not if it is stopped earlier.
    /// </summary>
    public Tween Then(Action action)
    {
        finished += action;
        return this;
    }

    /// <summary>Repeats the animation from the start.</summary>
    /// <param name="times">The number of times to play it, or -1 to repeat it endlessly.</param>
    public Tween Looped(int times = -1)
    {
        repeat = Repeat.Restart;
        loops = times;
        return this;
    }

    /// <summary>Repeats the animation, alternately forwards and backwards.</summary>
    /// <param name="times">
    /// The number of times to play it, where each direction counts as one, or -1 to repeat it endlessly.
    /// </param>
    public Tween BackAndForth(int times = -1)
    {
        repeat = Repeat.BackAndForth;
        loops = times;
        return this;
    }

    /// <summary>Stops the animation at its current value.</summary>
    public void Stop() => IsDone = true;

    /// <summary>
    /// Ends the animation immediately at a progress of 1 and calls the actions added with <see cref="Then"/>.
    /// </summary>
    public void Finish()
    {
        if (IsDone)
            return;
        IsDone = true;
        apply(1);
        finished?.Invoke();
    }

    /// <summary>Stops all animations of a node.</summary>
    public static void Stop(Node target)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.target, target))
                tween.IsDone = true;
    }

    /// <summary>Stops all animations of a node and its descendants.</summary>
    internal static void StopWithin(Node root)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].target.IsWithin(root))
                running[i].IsDone = true;
    }

    internal static void StopEndless(Node target)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].loops < 0 && ReferenceEquals(running[i].target, target))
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
            var u = time / seconds - round;
            apply(ApplyEase(ease, repeat == Repeat.BackAndForth && round % 2 == 1 ? 1 - u : u));
            return;
        }
        IsDone = true;
        apply(repeat == Repeat.BackAndForth && loops % 2 == 0 ? 0 : 1);
        finished?.Invoke();
    }

    /// <summary>Returns the progress after easing.</summary>
    /// <param name="u">The progress before easing, from 0 to 1.</param>
    public static float ApplyEase(Ease ease, float u)
    {
        var v = 1 - u;
        return ease switch
        {
            Ease.Linear => u,
            Ease.InQuad => u * u,
            Ease.InCubic => u * u * u,
            Ease.OutCubic => 1 - v * v * v,
            Ease.OutQuart => 1 - v * v * v * v,
            Ease.InOutSine => (1 - MathF.Cos(u * MathF.PI)) / 2,
            Ease.OutBack => 1 + 2.70158f * -v * v * v + 1.70158f * v * v,
            Ease.InBack => 2.70158f * u * u * u - 1.70158f * u * u,
            Ease.OutBounce => GetBounceValue(u),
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
    public static Tween MoveTo(this Node node, Vector2 to, float seconds)
    {
        var from = node.Position;
        return Tween.Custom(node, seconds, u => node.Position = Vector2.Lerp(from, to, u));
    }

    public static Tween MoveToWorldPosition(this Node node, Vector2 to, float seconds)
    {
        var from = node.WorldPosition;
        return Tween.Custom(node, seconds, u => node.WorldPosition = Vector2.Lerp(from, to, u));
    }

    public static Tween ScaleTo(this Node node, float to, float seconds)
    {
        var from = node.Scale;
        return Tween.Custom(node, seconds, u => node.Scale = Vector2.Lerp(from, new(to, to), u));
    }

    /// <summary>Rotates the node to an angle in degrees.</summary>
    public static Tween RotateTo(this Node node, float to, float seconds)
    {
        var from = node.Rotation;
        return Tween.Custom(node, seconds, u => node.Rotation = from + (to - from) * u);
    }

    /// <summary>Changes the opacity of the node to a value from 0 to 1.</summary>
    public static Tween FadeTo(this Node node, float to, float seconds)
    {
        var from = node.Alpha;
        return Tween.Custom(node, seconds, u => node.Alpha = from + (to - from) * u);
    }

    /// <summary>Enlarges the node for a moment, then lets it swing back to its size.</summary>
    /// <param name="growth">The maximum growth as a fraction of the size.</param>
    public static Tween Punch(this Node node, float growth, float seconds)
    {
        var normalScale = node.Scale;
        return Tween
            .Custom(node, seconds, u => node.Scale = normalScale * (1 + growth * (1 - u) * MathF.Sin(u * MathF.PI * 3)))
            .Eased(Ease.Linear);
    }
}
