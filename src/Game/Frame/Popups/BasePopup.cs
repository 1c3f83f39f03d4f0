namespace Tolvane.QV.Frame;

/// <summary>
/// The base class of all popups. <c>README.md</c> in this folder shows an example. Define the content in
/// <see cref="Build"/>, and override the properties below to change the behaviour. To open a popup, use
/// <see cref="PopupManager"/>.
/// </summary>
public abstract class BasePopup : Component
{
    /// <summary>The time in seconds for which new popups and drawers ignore touches.</summary>
    internal const float IgnoreTouchSeconds = 0.35f;

    /// <summary>
    /// The maximum time in seconds that a new popup waits until no finger is on the screen. The player may hold a tablet
    /// with a thumb on its edge.
    /// </summary>
    const double MaxReleaseSeconds = 1;
    const float OpenSeconds = 0.22f;
    const float CloseSeconds = 0.2f;
    const float ClosedScale = 0.8f;

    readonly DimOverlay backdrop = new() { Alpha = 0 };
    Widget body = null!;
    TimeScaleRequest? pause;

    /// <summary>
    /// Creates the content of the popup: a <see cref="PopupFrame"/>, or another widget that fills the window. Called
    /// once, before the popup opens for the first time.
    /// </summary>
    protected abstract Widget Build();

    /// <summary>Whether the popup fills the window. If not, it appears in the middle of the darkened screen.</summary>
    public virtual bool FillsWindow => false;

    /// <summary>The colour of the layer that darkens the screen behind the popup.</summary>
    protected virtual Color BackdropColor => Style.BackdropColor;

    /// <summary>Whether game time stops while the popup is open. By default, popups pause only battles.</summary>
    public virtual bool PausesGame => Scenes.Current.Get<BaseGameController>() is { IsBattleInProgress: true };

    /// <summary>Whether closing only hides the popup. It then opens again with the same content.</summary>
    public virtual bool HidesOnClose => false;

    /// <summary>
    /// Whether the popup prevents a new day from starting in the game while it is open, because it offers something
    /// that belongs to the current day.
    /// </summary>
    public virtual bool DelaysNewDay => false;

    /// <summary>Whether the popup can't be closed, for example during a payment or an animation.</summary>
    public bool IsBusy { get; protected set; }

    /// <summary>Whether the popup is fading out.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>Raised once when the popup closes. All handlers are then removed.</summary>
    public event Action? Closed;

    /// <summary>Called when the back key is pressed while the popup is on top. Closes the popup.</summary>
    public virtual void OnBack() => Close();

    /// <summary>Whether the popup is visible and not fading out.</summary>
    internal bool IsOpen => Node.Active && !IsClosing;

    /// <summary>Whether the popup has only just opened and still ignores touches.</summary>
    internal bool IsNew => !body.IsTouchable;

    /// <summary>Creates a popup of the type <typeparamref name="T"/> with its content, but doesn't show it.</summary>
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

    /// <summary>Shows the popup above all others. If it is already open, only moves it to the front.</summary>
    internal void Open()
    {
        Node.MoveToFront();
        if (IsOpen)
            return;
        Input.ReleaseWidgets();
        // If the popup is still fading out, this restarts its components.
        Node.Active = false;
        Node.Active = true;
        IsClosing = false;
        body.IsTouchable = false;
        Run(EnableTouchesLater());
        if (PausesGame)
            pause = ScaleTime(0);
        Tween.Stop(body);
        body.Alpha = 0;
        body.UniformScale = FillsWindow ? 1 : ClosedScale;
        body.FadeTo(1, OpenSeconds / 2).InRealTime();
        if (!FillsWindow)
            body.ScaleTo(1, OpenSeconds).Eased(Ease.OutBack).InRealTime();
        // The home screen opens some popups while the castle gate still hides it.
        if (!MainController.GetInstance().IsScreenCovered)
            SoundManager.PlaySound(SoundManager.Open_Screen_sfx);
    }

    /// <summary>
    /// Enables the buttons of a new popup after a short time, if possible while no finger is on the screen. Otherwise a
    /// double tap could press one of them by mistake.
    /// </summary>
    IEnumerator<Wait> EnableTouchesLater()
    {
        // Start when the popup is shown. The frame until then may have taken long on a slow computer.
        yield return Wait.Frame;
        yield return Wait.RealSeconds(IgnoreTouchSeconds);
        yield return Wait.Until(static () => Input.Touches.Count == 0, MaxReleaseSeconds);
        body.IsTouchable = true;
    }

    /// <summary>
    /// Closes the popup and stops its routines, unless <see cref="IsBusy"/> is true. The screen below doesn't receive
    /// touches until the popup has faded out.
    /// </summary>
    public void Close()
    {
        if (IsBusy || !IsOpen)
            return;
        IsClosing = true;
        body.IsTouchable = false;
        Input.ReleaseWidgets();
        StopAllRoutines();
        pause?.End();
        Tween.Stop(body);
        body.FadeTo(0, CloseSeconds).InRealTime().Then(HideOrDestroy);
        if (!FillsWindow)
            body.ScaleTo(ClosedScale, CloseSeconds).Eased(Ease.InQuad).InRealTime();
        SoundManager.PlaySound(SoundManager.Close_sfx);
        var closed = Closed;
        Closed = null;
        closed?.Invoke();
    }

    void HideOrDestroy()
    {
        if (HidesOnClose)
            Node.Active = false;
        else
            Node.Destroy();
    }

    /// <summary>
    /// Fades the dark layer behind the popup in if <paramref name="isOnTop"/> is true, and out if it is false. Called
    /// in every frame.
    /// </summary>
    internal void UpdateBackdrop(bool isOnTop)
    {
        var step = Time.RealDeltaSeconds / CloseSeconds;
        backdrop.Alpha = Math.Clamp(backdrop.Alpha + (isOnTop && !FillsWindow ? step : -step), 0, 1);
    }
}
