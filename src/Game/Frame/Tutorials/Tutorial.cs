namespace Tolvane.QV.Frame;

/// <summary>
/// A tutorial on the real screens. The repair drone explains each step, only the next control is bright, and the
/// tutorial continues when the player has done the step. If the player does nothing for a while, the tutorial ends and
/// starts again at the next visit. If the next control is missing, the tutorial counts as completed.
/// </summary>
public abstract class Tutorial : Component
{
    const int LessonSortingOrder = 110;
    const float FadeSeconds = 1;
    const float MaxWaitSeconds = 20;
    const float MissingSeconds = 3;
    const float DefaultTop = 90;
    const float GapBelowControl = 170;
    const float ReadSeconds = 2.5f;

    /// <summary>
    /// The class names of the tutorials that the player has skipped. After two of them, no other tutorial starts. Saves
    /// contain these names, so don't rename the classes.
    /// </summary>
    static readonly Stored<string> skipped = Stored.ForPlayer("Lessons.Skipped", "");
    const int MaxSkipped = 2;

    readonly ChatBox chatBox = new() { Margin = new(0, DefaultTop, 0, 0) };

    /// <summary>
    /// The button that skips the tutorial. It moves with the text, so it can appear under a control that the player has
    /// just clicked.
    /// </summary>
    readonly Button btnSkip = new("battle_skip")
    {
        ReplacesOtherButton = true,
        Height = 84,
        Anchor = new(1, 1),
        Margin = new(0, 0, 30, -46),
    };
    readonly Highlight highlight = new();
    TimeScaleRequest? timeScale;

    /// <summary>
    /// Whether the player has followed all steps, so that closing the last message doesn't count as skipping.
    /// </summary>
    bool hasFollowedSteps;

    /// <summary>Whether the tutorial is visible. If not, the player can use the screen below it.</summary>
    internal bool IsVisible => chatBox.Active;

    protected Tutorial()
    {
        btnSkip.Clicked = Skip;
        chatBox.Add(btnSkip);
    }

    /// <summary>
    /// Returns whether the tutorial <typeparamref name="T"/> can start. False if the player has skipped this tutorial
    /// or at least two others.
    /// </summary>
    public static bool CanStart<T>()
        where T : Tutorial => CanStart(typeof(T).Name);

    static bool CanStart(string lesson) =>
        skipped.Value.Split(',', StringSplitOptions.RemoveEmptyEntries) is { Length: < MaxSkipped } names
        && !names.Contains(lesson);

    /// <summary>
    /// Starts a tutorial in the current scene. If the player has skipped it or at least two others, marks it as
    /// completed instead.
    /// </summary>
    public static void Begin(Tutorial lesson)
    {
        if (CanStart(lesson.GetType().Name))
            Scenes.Current.Add(
                new Canvas("Lesson") { SortingOrder = LessonSortingOrder, Children = [CreatePanel(lesson)] }
            );
        else
            lesson.MarkCompleted();
    }

    /// <summary>
    /// Creates the widget that displays a tutorial. Add it to its own canvas, because the tutorial destroys the canvas
    /// when it ends.
    /// </summary>
    protected static Widget CreatePanel(Tutorial lesson) =>
        new() { Components = [lesson], Children = [lesson.highlight, lesson.chatBox] };

    /// <summary>Runs the steps of the tutorial one after the other.</summary>
    protected abstract IEnumerator<Wait> RunSteps();

    /// <summary>
    /// The step that is stored in <see cref="PlayerDataModel.Tutorial"/> when this tutorial has been completed. Null if
    /// it isn't one of the numbered steps.
    /// </summary>
    protected virtual int? TutorialStep => null;

    protected override void OnEnable()
    {
        // Pause the game while the player reads or looks for the button.
        Game.onTutorial = true;
        timeScale = ScaleTime(0);
    }

    protected override void OnDisable() => Game.onTutorial = false;

    protected override void OnStart() => Run(RunAll());

    IEnumerator<Wait> RunAll()
    {
        // The player may have opened a popup that pauses the game. The tutorial would cover it, so wait until it is
        // closed.
        yield return HideUntil(static () => PopupManager.Top is not { PausesGame: true });
        yield return Wait.For(RunSteps());
        hasFollowedSteps = true;
        highlight.Active = false;
        timeScale!.End();
        Node.FadeTo(0, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(FadeSeconds);
        End();
    }

    void End() => Node.Parent!.Destroy();

    void Skip()
    {
        if (!hasFollowedSteps)
            skipped.Value = $"{skipped.Value},{GetType().Name}";
        MarkCompleted();
        End();
    }

    /// <summary>
    /// Shows a localised message in the tutorial. Yield the result to wait until the whole text has appeared.
    /// </summary>
    /// <param name="findControl">
    /// Returns the control that the message must not cover, or null while it is missing.
    /// </param>
    protected Wait ShowText(string textKey, Func<Widget?>? findControl = null) =>
        Wait.For(TypeText(textKey, findControl));

    IEnumerator<Wait> TypeText(string textKey, Func<Widget?>? findControl)
    {
        var isComplete = false;
        chatBox.ShowText(textKey, () => isComplete = true, delay: 0.2f);
        while (!isComplete)
        {
            // The control may be on a page that is still opening.
            if (findControl?.Invoke() is { } control)
                MoveTextAwayFrom(highlight.GetArea(control));
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Shows the final message of a tutorial. Yield the result to wait until the player has had time to read it.
    /// </summary>
    protected Wait ShowFinalText(string textKey) => Wait.For(TypeFinalText(textKey));

    IEnumerator<Wait> TypeFinalText(string textKey)
    {
        hasFollowedSteps = true;
        yield return ShowText(textKey);
        yield return Wait.RealSeconds(ReadSeconds);
    }

    /// <summary>
    /// Highlights the control that <paramref name="findControl"/> returns. Yield the result to wait until
    /// <paramref name="isDone"/> returns true. If the control is missing for several seconds, the tutorial ends.
    /// </summary>
    /// <param name="findControl">Returns the control for the player's next action, or null while it is missing.</param>
    /// <param name="isDone">Returns whether the player has completed the step.</param>
    protected Wait HighlightUntil(Func<Widget?> findControl, Func<bool> isDone) =>
        Wait.For(HighlightUntilDone(findControl, isDone));

    IEnumerator<Wait> HighlightUntilDone(Func<Widget?> control, Func<bool> isDone)
    {
        Widget? last = null;
        var endTime = Time.RealSeconds + MissingSeconds;
        while (!isDone())
        {
            var next = control();
            // A touch restarts the waiting time, because the player may need the same button several times.
            if (next != last || (next is not null && Input.Touches.Count > 0))
            {
                last = next;
                endTime = Time.RealSeconds + (next is null ? MissingSeconds : MaxWaitSeconds);
            }
            SetVisible(!IsCovered(next));
            HighlightControl(next);
            if (Time.RealSeconds > endTime)
            {
                if (next is null)
                    MarkCompleted();
                End();
            }
            yield return Wait.Frame;
        }
        SetVisible(true);
        HighlightControl(null);
    }

    /// <summary>
    /// Returns whether a popup covers the control, such as the rewards of a purchase. The player must close it first.
    /// </summary>
    static bool IsCovered(Widget? control) =>
        control is not null && PopupManager.Top is { } popup && !control.IsWithin(popup.Node);

    /// <summary>
    /// Hides the tutorial and lets the game continue, so that the player can see the result of a step. Yield the result
    /// to wait until the condition is true and the tutorial is visible again.
    /// </summary>
    protected Wait HideUntil(Func<bool> condition)
    {
        SetVisible(false);
        return Wait.Until(() => SetVisible(condition()));
    }

    bool SetVisible(bool visible)
    {
        highlight.Active = chatBox.Active = visible;
        timeScale!.Factor = visible ? 0 : 1;
        return visible;
    }

    /// <summary>
    /// Highlights a control and moves the text box so that it doesn't cover the control. If the control is null,
    /// darkens the whole screen.
    /// </summary>
    void HighlightControl(Widget? control)
    {
        if (highlight.Show(control))
            MoveTextAwayFrom(highlight.LitArea);
    }

    void MoveTextAwayFrom(Rect area) =>
        chatBox.Margin = new(
            0,
            area.Y < DefaultTop + chatBox.Size.Y ? area.Bottom + GapBelowControl : DefaultTop,
            0,
            0
        );

    /// <summary>
    /// Returns the first of the named widgets that is visible on the screen, or null if none of them is.
    /// </summary>
    protected static Widget? FindWidget(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (
                (Scenes.PersistentRoot.Find(name) ?? Scenes.Current.Find(name)) is Widget
                {
                    ActiveInHierarchy: true
                } target
            )
                return target;
        return null;
    }

    /// <summary>
    /// Returns the button whose text has the given localisation key, or null if there is none on the screen.
    /// </summary>
    protected static Button? FindButton(string textKey) =>
        Array.Find(Engine.FindAll<Button>(), button => button.Text == textKey);

    /// <summary>
    /// Marks the tutorial as completed, so that it doesn't start again. Doesn't close the tutorial.
    /// </summary>
    protected internal virtual void MarkCompleted()
    {
        // Another tutorial may still be waiting on the home screen.
        if (TutorialStep is not { } step)
            return;
        Player.Tutorial = step;
        Player.readyTutorial = 0;
    }
}
