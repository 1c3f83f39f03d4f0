namespace Tolvane.QV.Platform;

/// <summary>
/// A character in the world, by the key of its drawing, such as "enemies/01-shambler". It stands on its position and
/// plays the clips of its rig; lengths and events are the same without a window. Things without a rig (turrets, chests,
/// flyers) are figures too: move their slots with <see cref="Bend"/>. Clips and slots that are missing leave it as it is.
/// </summary>
public sealed partial class Figure : Node
{
    /// <summary>World units for one canvas unit.</summary>
    const float CanvasUnit = 18 / Screen.DesignHeight;

    readonly Playhead main;
    readonly Playhead over;
    Cutout look;
    Role? role;
    Rig rig;
    Skeleton bones;

    public Figure(string key, string? name = null)
        : base(name ?? Path.GetFileName(key))
    {
        main = new(Raise);
        over = new(Raise);
        look = Cutout.Get(key);
        role = Cast.Of(key);
        rig = Cast.Rig(role);
        bones = new([.. look.Slots], rig, role);
        muzzle = role?.Muzzle ?? look.Muzzle;
        HasShadow = role is not null;
        Add(new Pulse());
        if (rig != Rig.None)
            Play("idle", true);
    }

    sealed class Pulse : Component
    {
        protected override void OnFrame() => ((Figure)Node).Advance();
    }

    /// <summary>Something named happened in a clip: "shot", "hit", "step", "down".</summary>
    public event Action<string>? Event;

    void Raise(string name) => Event?.Invoke(name);

    /// <summary>How fast all clips play; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Counts real time, for popups that stop the game.</summary>
    public bool RealTime { get; set; }

    /// <summary>Name of the clip that plays, or none.</summary>
    public string? Playing => main.Clip?.Name;

    /// <summary>Whether a clip that does not loop has come to its end.</summary>
    public bool Done => main.Done;

    /// <summary>
    /// Plays a clip now. One that still runs with the same loop flag goes on and only changes its speed; to start it
    /// again, play another in between or use <see cref="Replay"/>.
    /// </summary>
    /// <param name="loop">None: as the clip is meant.</param>
    /// <param name="speed">None: as before.</param>
    public void Play(string clip, bool? loop = null, float? speed = null)
    {
        Speed = speed ?? Speed;
        if (ClipOf(clip) is not { } found)
            return;
        if (main.Clip == found && main.Loop == (loop ?? found.Loop) && !main.Done)
            main.DropQueue();
        else
            Begin(found, loop);
    }

    public void Replay(string clip, bool? loop = null)
    {
        if (ClipOf(clip) is { } found)
            Begin(found, loop);
    }

    /// <summary>Stands still as at a moment of a clip, without events.</summary>
    public void Hold(string clip, float seconds)
    {
        if (ClipOf(clip) is not { } found)
            return;
        main.Set(found, found.Loop, seconds * Pace);
        Speed = 0;
        fade = 1;
        posed = false;
    }

    /// <summary>Plays a clip after the present one, or after the present round of a loop.</summary>
    public void Queue(string clip, bool? loop = null)
    {
        if (ClipOf(clip) is { } found)
            main.Add(found, loop ?? found.Loop);
    }

    /// <summary>Adds a clip on top of the main one, such as "hit" while walking; none ends it.</summary>
    public void Overlay(string? clip, bool loop = false) => over.Set(clip is null ? null : ClipOf(clip), loop);

    public bool Has(string clip) => rig.Clips.ContainsKey(clip);

    /// <summary>Seconds that a clip takes at speed 1; 0 when there is none.</summary>
    public float Length(string clip) => ClipOf(clip) is { } found ? found.Length / Pace : 0;

    /// <summary>Seconds until something named happens in a clip at speed 1; 0 when it never does.</summary>
    public float Moment(string clip, string name)
    {
        foreach (var (at, found) in ClipOf(clip)?.Events ?? [])
            if (found == name)
                return at / Pace;
        return 0;
    }

    /// <summary>The speed at which the feet of "walk" or "run" keep to the ground when the figure moves so many world units a second.</summary>
    public float SpeedFor(string clip, float pace) =>
        ClipOf(clip) is { Travel: > 0 } found
            ? pace * found.Length / (found.Travel * Unit * Math.Abs(Scale.X) * Pace)
            : 1;

    float Pace => role?.Speed ?? 1;

    Movement? ClipOf(string clip)
    {
        if (rig.Clips.TryGetValue(clip, out var found))
            return found;
        Log.ErrorOnce($"{look.Key} has no clip '{clip}'");
        return null;
    }

    void Begin(Movement clip, bool? loop)
    {
        StartFade(clip);
        main.Set(clip, loop ?? clip.Loop);
    }

    void Advance()
    {
        var seconds = (RealTime ? Time.RealDelta : Time.Delta) * Speed * Pace;
        if (seconds <= 0)
            return;
        fade = Math.Min(1, fade + seconds / fadeLength);
        if (main.Step(seconds))
            StartFade(main.Clip!);
        over.Step(seconds);
        if (over.Done)
            over.Set(null, false);
        posed = false;
    }
}
