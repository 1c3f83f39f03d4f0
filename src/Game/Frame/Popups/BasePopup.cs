namespace Tolvane.QV.Frame;

/// <summary>
/// A screen that opens above the others; README.md beside this file shows how one is written. All about it stands in its
/// class: its look in <see cref="Build"/>, its rules in the properties below. <see cref="PopupManager"/> does the rest.
/// </summary>
public abstract class BasePopup : Component
{
    const double DeafSeconds = 0.35;
    const float ArriveSeconds = 0.22f;
    const float LeaveSeconds = 0.2f;
    const float Smaller = 0.8f;

    readonly Dim veil = new() { Alpha = 0 };
    Widget body = null!;
    Pace? hold;

    /// <summary>Once, before it opens for the first time: a <see cref="PopupFrame"/>, or anything that fills the window.</summary>
    protected abstract Widget Build();

    /// <summary>A page fills the window. Anything else lies in the middle, and what is behind it is darkened.</summary>
    public virtual bool IsPage => false;

    /// <summary>How dark.</summary>
    protected virtual Color Veil => Style.Veil;

    /// <summary>Game time stands still while it is open: in a fight always, unless the popup says that the fight goes on.</summary>
    public virtual bool HoldsTime => Scenes.Current.Get<BaseGameController>() is { IsFight: true };

    /// <summary>Closing only hides it: it is shown again next time, as the player left it.</summary>
    public virtual bool IsKept => false;

    /// <summary>It offers something of today: the next day begins only once the player has answered.</summary>
    public virtual bool KeepsDay => false;

    /// <summary>Something is being paid or shown: nobody closes the popup now, neither the back key nor its buttons.</summary>
    public bool Busy { get; protected set; }
    public bool Closing { get; private set; }

    /// <summary>For who opened it, and shows behind it what may have changed. Told once.</summary>
    public event Action? Closed;

    /// <summary>The back key was pressed while the popup lies on top.</summary>
    public virtual void OnBack() => Close();

    internal bool IsOpen => Node.Active && !Closing;

    internal static T Make<T>()
        where T : BasePopup, new()
    {
        var popup = new T();
        popup.body = popup.Build();
        popup.veil.Color = popup.Veil;
        _ = new Widget(typeof(T).Name)
        {
            Solid = true,
            Active = false,
            Components = [popup],
            Children = [popup.veil, popup.body],
        };
        return popup;
    }

    internal void Open()
    {
        Node.ToFront();
        if (IsOpen)
            return;
        // Called back on its way out, it begins anew.
        Node.Active = false;
        Node.Active = true;
        Closing = false;
        body.Touchable = false;
        Run(Listen());
        if (HoldsTime)
            hold = PaceTime(0);
        Tween.Stop(body);
        body.Alpha = 0;
        body.Zoom = IsPage ? 1 : Smaller;
        body.FadeTo(1, ArriveSeconds / 2).RealTime();
        if (!IsPage)
            body.ScaleTo(1, ArriveSeconds).Eased(Ease.OutBack).RealTime();
        SoundManager.PlaySound(SoundManager.Open_Screen_sfx);
    }

    /// <summary>The second tap of two, or a hand that still fights, was not meant for what has just opened.</summary>
    IEnumerator<Wait> Listen()
    {
        yield return Wait.Real(DeafSeconds);
        yield return Wait.Until(static () => Input.Touches.Count == 0);
        body.Touchable = true;
    }

    /// <summary>What it was still showing ends, and so do its touches; the screen below gets the next ones when it has gone.</summary>
    public void Close()
    {
        if (Busy || !IsOpen)
            return;
        Closing = true;
        body.Touchable = false;
        StopAll();
        hold?.End();
        Tween.Stop(body);
        body.FadeTo(0, LeaveSeconds).RealTime().Then(Go);
        if (!IsPage)
            body.ScaleTo(Smaller, LeaveSeconds).Eased(Ease.InQuad).RealTime();
        SoundManager.PlaySound(SoundManager.Close_sfx);
        var closed = Closed;
        Closed = null;
        closed?.Invoke();
    }

    void Go()
    {
        if (IsKept)
            Node.Active = false;
        else
            Node.Destroy();
    }

    /// <summary>One sheet of darkness lies behind the top popup; when another takes its place it moves there.</summary>
    internal void Darken(bool onTop)
    {
        var step = Time.RealDelta / LeaveSeconds;
        veil.Alpha = Math.Clamp(veil.Alpha + (onTop && !IsPage ? step : -step), 0, 1);
    }
}
