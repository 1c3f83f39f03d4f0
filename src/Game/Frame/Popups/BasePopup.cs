namespace Tolvane.QV.Frame;

/// <summary>What the popup manager makes by type. The behaviour of the screen lives in other components of the same template.</summary>
public abstract class BasePopup : Component
{
    /// <summary>Whether the picture behind is darkened while this popup is on top.</summary>
    public virtual bool Dims => true;
    public bool IsShowed { get; private set; }

    /// <summary>Opens the popup above those already shown.</summary>
    public void Show(string content = "")
    {
        if (content != "" && Node.Find<Label>() is { } label) label.Text = content;
        IsShowed = true;
        Node.ToFront();
        PopupController.Open(Node);
    }

    public void Hide()
    {
        IsShowed = false;
        if (Get<PopupController>() is { } controller) controller.ClosePopup();
        else Node.Destroy();
    }
}
