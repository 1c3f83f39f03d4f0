namespace Tolvane.QV.Frame;

/// <summary>A short message that appears, rises and fades out. It doesn't block touches.</summary>
public sealed class AlertAutoHideControl : Component
{
    const float FullScale = 1.5f;
    const float SecondsPerLetter = 0.06f;

    /// <summary>The typical number of letters that say as much as one Chinese, Japanese or Korean character.</summary>
    const float LettersPerCharacter = 2.5f;
    const char FirstEastAsianCharacter = '\u2E80';

    /// <summary>
    /// The scale and the vertical position (<see cref="FightY"/>) of the message during a battle. It is smaller and
    /// near the top, so that it doesn't cover the fight.
    /// </summary>
    const float FightScale = 1,
        FightY = -620;

    /// <summary>The text. Its width fits the screen even at the largest scale.</summary>
    readonly Line lblContent = new() { Anchor = new(0.5f, 0.5f), Width = 1020 / FullScale };

    static AlertAutoHideControl? currentMessage;
    readonly bool inFight = PopupManager.Top is null && Camera.Main is not null;

    sealed class Line() : Label("", Style.Title)
    {
        const float Edge = 26;

        protected override void Paint(Painter painter)
        {
            painter.Fill(TextArea.Expanded(Edge), Palette.Night.MultiplyAlpha(0.88f), Edge * 1.4f);
            base.Paint(painter);
        }
    }

    /// <summary>Shows a message and removes the previous one.</summary>
    public static void Show(string content)
    {
        currentMessage.IfAlive()?.Node.DestroyNow();
        var alert = currentMessage = new AlertAutoHideControl();
        PopupManager.AddFloating(
            new()
            {
                IsTouchable = false,
                Components = [alert],
                Children = [alert.lblContent],
            }
        );
        alert.ShowAlert(content);
    }

    void ShowAlert(string content)
    {
        lblContent.Text = content;
        lblContent.Position = new(0, inFight ? FightY : 0);
        lblContent.ScaleTo(inFight ? FightScale : FullScale, 0.2f).Eased(Ease.OutQuart).InRealTime().Then(Rise);
    }

    void Rise()
    {
        lblContent.MoveTo(lblContent.Position - new Vector2(0, 80), 0.3f).InRealTime();
        lblContent
            .ScaleTo(0.7f, 0.3f)
            .Delayed(0.5f + GetReadingSeconds(lblContent.DisplayedText))
            .Eased(Ease.InCubic)
            .InRealTime()
            .Then(() => lblContent.FadeTo(0, 0.3f).InRealTime().Then(() => Node.Destroy()));
    }

    /// <summary>Returns the time in seconds that players need to read the given text.</summary>
    public static float GetReadingSeconds(string text) =>
        SecondsPerLetter * text.Sum(static character => character < FirstEastAsianCharacter ? 1 : LettersPerCharacter);
}
