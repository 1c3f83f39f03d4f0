namespace Tolvane.QV.Frame;

/// <summary>A line that pops up, rises and fades. It stands in nobody's way, on a plate that keeps it readable over anything.</summary>
public sealed class AlertAutoHideControl : Component
{
    const float FullScale = 1.5f;
    const float SecondsPerLetter = 0.04f;

    /// <summary>A fight goes on below it: there it is smaller, and stands under the upper edge of the field.</summary>
    const float GrownInFight = 1,
        AboveFight = -620;

    /// <summary>Also at its largest it stays inside the screen.</summary>
    readonly Line lblContent = new() { Anchor = new(0.5f, 0.5f), Width = 1020 / FullScale };

    static AlertAutoHideControl? shown;
    readonly bool inFight = PopupManager.Top is null && Camera.Main.IfAlive() is not null;

    sealed class Line() : Label("", Style.Title)
    {
        const float Edge = 26;

        protected override void Paint(Painter painter)
        {
            painter.Fill(TextArea.Expanded(Edge), Palette.Night.MultiplyAlpha(0.88f), Edge * 1.4f);
            base.Paint(painter);
        }
    }

    /// <summary>A new one takes the place of the last.</summary>
    public static void Show(string content)
    {
        shown.IfAlive()?.Node.DestroyNow();
        var alert = shown = new AlertAutoHideControl();
        PopupManager.AddFloating(
            new()
            {
                Touchable = false,
                Components = [alert],
                Children = [alert.lblContent],
            }
        );
        alert.ShowAlert(content);
    }

    void ShowAlert(string content)
    {
        lblContent.Text = content;
        lblContent.Position = new(0, inFight ? AboveFight : 0);
        lblContent.ScaleTo(inFight ? GrownInFight : FullScale, 0.2f).Eased(Ease.OutQuart).RealTime().Then(Rise);
    }

    void Rise()
    {
        lblContent.MoveTo(lblContent.Position - new Vector2(0, 80), 0.3f).RealTime();
        lblContent
            .ScaleTo(0.7f, 0.3f)
            .After(0.5f + SecondsPerLetter * lblContent.DisplayedText.Length)
            .Eased(Ease.InCubic)
            .RealTime()
            .Then(() => lblContent.FadeTo(0, 0.3f).RealTime().Then(() => Node.Destroy()));
    }
}
