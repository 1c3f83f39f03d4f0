namespace Tolvane.QV.Frame;

/// <summary>The box in which the repair drone explains something. It slides in and shows its text gradually.</summary>
public sealed class ChatBox : Widget
{
    const int LettersPerStep = 5;
    const float StepSeconds = 0.06f;
    const float SlideSeconds = 0.4f;
    const float HiddenOffset = 460;

    readonly Label lblChat = new("", Style.Large with { Size = 40 }) { Align = 0, IsLiteral = true };
    readonly Typist typist = new();

    sealed class Typist : Component;

    Routine? typing;

    public ChatBox()
    {
        Anchor = new(0.5f, 0);
        Width = 1000;
        Height = 270;
        Margin = new(0, 18, 0, 0);
        Components = [typist];
        Add(new Panel { Children = [new Widget { Padding = new(270, 0, 0, 0), Children = [lblChat] }] });
        Add(
            new FigureView("pets/01-repair-drone", 3)
            {
                Anchor = new(0, 1),
                Width = 300,
                Height = 330,
            }
        );
    }

    /// <summary>
    /// Shows a localised message letter by letter, then calls <paramref name="onCompleted"/>. The first call also
    /// slides the box in, after the given delay in seconds.
    /// </summary>
    /// <param name="onCompleted">Called half a second after the end of the text has appeared.</param>
    public void ShowText(string textKey, Action? onCompleted = null, float delay = 0)
    {
        Art.Prepare(Texts.Localize(textKey), lblChat.TextStyle);
        if (lblChat.Text.Length == 0)
        {
            // Slide in from the edge of the screen to which the box is anchored.
            var startOffset = Anchor is { Y: > 0.5f } ? HiddenOffset : -HiddenOffset;
            Position = new(0, startOffset);
            Tween
                .Custom(this, SlideSeconds, u => Position = new(0, startOffset * (1 - u)))
                .InRealTime()
                .Delayed(delay)
                .Then(() => StartTyping(textKey, onCompleted));
        }
        else
            StartTyping(textKey, onCompleted);
    }

    void StartTyping(string textKey, Action? onCompleted)
    {
        typist.Stop(typing);
        typing = typist.Run(TypeText(Texts.Localize(textKey), onCompleted));
    }

    IEnumerator<Wait> TypeText(string text, Action? onCompleted)
    {
        lblChat.Text = text;
        for (
            lblChat.VisibleLetterCount = 0;
            lblChat.VisibleLetterCount < text.Length;
            lblChat.VisibleLetterCount += LettersPerStep
        )
        {
            SoundManager.PlaySound("text_sound");
            yield return Wait.RealSeconds(StepSeconds);
        }
        yield return Wait.RealSeconds(0.5);
        onCompleted?.Invoke();
    }
}
