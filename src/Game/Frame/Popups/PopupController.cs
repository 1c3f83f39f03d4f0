namespace Tolvane.QV.Frame;

/// <summary>Opens and closes a popup with its movement and sound. Movements follow real time, so they also play in a pause.</summary>
public sealed class PopupController : Component
{
    public enum PoopupType { PopupCenter = 1, PopupFullScene, PopupScaleHeight, PopupBottom, NoAnim }

    const float ShowSeconds = 0.22f, HideSeconds = 0.3f, GoneAfter = 0.5f;

    public PoopupType curPopupType { get; init; } = PoopupType.PopupCenter;
    /// <summary>Whether closing destroys the popup or only hides it for the next time.</summary>
    public bool _destroy { get; init; } = true;
    public bool Closing { get; private set; }

    Routine? hiding;

    /// <summary>Shows a popup as its kind asks for; one without a controller is simply there.</summary>
    public static void Open(Node popup)
    {
        if (popup.Get<PopupController>() is { } controller) controller.ShowPopup();
        else popup.Active = true;
    }

    public void ShowPopup()
    {
        Node.Active = true;
        Stop(hiding);
        Closing = false;
        Arrive();
        SoundManager.PlaySound(SoundManager.Open_Screen_sfx);
    }

    public void ClosePopup()
    {
        SoundManager.PlaySound(SoundManager.Close_sfx);
        if (curPopupType == PoopupType.NoAnim) { HidePopup(); return; }
        Closing = true;
        Leave();
        Stop(hiding);
        hiding = Run(HideLater());
    }
    /// <summary>For close buttons of home popups, which also take the dark filter away.</summary>
    public void ClosePopup(bool hideBlackFilter)
    {
        if (hideBlackFilter) GamePopupController.GetInstance()?.HideBlackFilter();
        ClosePopup();
    }

    IEnumerator<Wait> HideLater()
    {
        yield return Wait.Real(GoneAfter);
        HidePopup();
    }

    public void HidePopup()
    {
        if (Node == null) return;
        Closing = false;
        if (_destroy) Node.Destroy(); else Node.Active = false;
    }

    void Arrive()
    {
        Tween.Stop(Node);
        (Node.Alpha, Node.Scale, Node.Position) = (1, Vector2.One, Vector2.Zero);
        if (curPopupType == PoopupType.NoAnim) return;
        Node.Alpha = 0;
        Node.FadeTo(1, ShowSeconds / 2).RealTime();
        Move(u => 1 - u, ShowSeconds, Ease.OutBack);
    }
    void Leave()
    {
        Tween.Stop(Node);
        Node.FadeTo(0, HideSeconds).RealTime();
        Move(u => u, HideSeconds, Ease.InQuad);
    }
    /// <summary>Moves between the open state (0) and the hidden one (1) of the popup's kind.</summary>
    void Move(Func<float, float> away, float seconds, Ease ease) => Tween.Custom(Node, seconds, u =>
    {
        var part = away(u);
        if (curPopupType == PoopupType.PopupBottom) Node.Position = new(0, part * Screen.Size.Y / 2);
        else Node.Scale = curPopupType == PoopupType.PopupScaleHeight ? new(1, 1 - part * 0.8f) : new(1 - part * 0.2f, 1 - part * 0.2f);
    }).Eased(ease).RealTime();
}
