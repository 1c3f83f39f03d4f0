namespace Tolvane.QV.Frame;

/// <summary>
/// A screen that opens above the others; README.md beside this file shows how one is written. All about it stands in its
/// class: its look in <see cref="Build"/>, its rules in the properties below. <see cref="PopupManager"/> does the rest.
/// </summary>
public abstract class BasePopup : Component
{
    const double DeafSeconds = 0.35;
    const float OpenSeconds = 0.22f;
    const float CloseSeconds = 0.2f;
    const float ClosedScale = 0.8f;

    readonly DimOverlay backdrop = new() { Alpha = 0 };
    Widget body = null!;
    TimeScaleRequest? pause;

    /// <summary>Once, before it opens for the first time: a <see cref="PopupFrame"/>, or anything that fills the window.</summary>
    protected abstract Widget Build();

    /// <summary>A page fills the window. Anything else lies in the middle, and what is behind it is darkened.</summary>
    public virtual bool FillsWindow => false;

    /// <summary>How dark.</summary>
    protected virtual Color BackdropColor => Style.Backdrop;

    /// <summary>Game time stands still while it is open: in a fight always, unless the popup says that the fight goes on.</summary>
    public virtual bool PausesGame => Scenes.Current.Get<BaseGameController>() is { IsFight: true };

    /// <summary>Closing only hides it: it is shown again next time, as the player left it.</summary>
    public virtual bool HidesOnClose => false;

    /// <summary>It offers something of today: the next day begins only once the player has answered.</summary>
    public virtual bool DelaysNewDay => false;

    /// <summary>Something is being paid or shown: nobody closes the popup now, neither the back key nor its buttons.</summary>
    public bool IsBusy { get; protected set; }
    public bool IsClosing { get; private set; }

    /// <summary>For who opened it, and shows behind it what may have changed. Told once.</summary>
    public event Action? Closed;

    /// <summary>The back key was pressed while the popup lies on top.</summary>
    public virtual void OnBack() => Close();

    internal bool IsOpen => Node.Active && !IsClosing;

    internal static T Create<T>()
        where T : BasePopup, new()
    {
        var popup = new T();
        popup.body = popup.Build();
        popup.backdrop.Color = popup.BackdropColor;
        _ = new Widget(typeof(T).Name)
        {
            BlocksTouches = true,
            Active = false,
            Components = [popup],
            Children = [popup.backdrop, popup.body],
        };
        return popup;
    }

    internal void Open()
    {
        Node.MoveToFront();
        if (IsOpen)
            return;
        // Called back on its way out, it begins anew.
        Node.Active = false;
        Node.Active = true;
        IsClosing = false;
        body.Touchable = false;
        Run(Listen());
        if (PausesGame)
            pause = ScaleTime(0);
        Tween.Stop(body);
        body.Alpha = 0;
        body.UniformScale = FillsWindow ? 1 : ClosedScale;
        body.FadeTo(1, OpenSeconds / 2).RealTime();
        if (!FillsWindow)
            body.ScaleTo(1, OpenSeconds).Eased(Ease.OutBack).RealTime();
        SoundManager.PlaySound(SoundManager.Open_Screen_sfx);
    }

    /// <summary>The second tap of two, or a hand that still fights, was not meant for what has just opened.</summary>
    IEnumerator<Wait> Listen()
    {
        yield return Wait.RealSeconds(DeafSeconds);
        yield return Wait.Until(static () => Input.Touches.Count == 0);
        body.Touchable = true;
    }

    /// <summary>What it was still showing ends, and so do its touches; the screen below gets the next ones when it has gone.</summary>
    public void Close()
    {
        if (IsBusy || !IsOpen)
            return;
        IsClosing = true;
        body.Touchable = false;
        StopAllRoutines();
        pause?.End();
        Tween.Stop(body);
        body.FadeTo(0, CloseSeconds).RealTime().Then(Go);
        if (!FillsWindow)
            body.ScaleTo(ClosedScale, CloseSeconds).Eased(Ease.InQuad).RealTime();
        SoundManager.PlaySound(SoundManager.Close_sfx);
        var closed = Closed;
        Closed = null;
        closed?.Invoke();
    }

    void Go()
    {
        if (HidesOnClose)
            Node.Active = false;
        else
            Node.Destroy();
    }

    /// <summary>One sheet of darkness lies behind the top popup; when another takes its place it moves there.</summary>
    internal void UpdateBackdrop(bool onTop)
    {
        var step = Time.RealDelta / CloseSeconds;
        backdrop.Alpha = Math.Clamp(backdrop.Alpha + (onTop && !FillsWindow ? step : -step), 0, 1);
    }
}
