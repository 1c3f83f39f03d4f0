namespace Tolvane.QV.Frame;

/// <summary>
/// Leads the player by the hand over the real screens: the drone explains, all but the next control is dark, and what the
/// player has done there tells when to go on. Whoever waits too long is let go, and the lesson comes again with the next
/// visit; one whose next control isn't there has nothing to teach any more.
/// </summary>
public abstract class Lesson : Component
{
    const int Above = 110;
    const float FadeSeconds = 1;
    const float Patience = 20;
    const float MissingSeconds = 3;
    const float DefaultTop = 90;
    const float Beneath = 170;
    const float ReadSeconds = 2.5f;

    /// <summary>Lessons that the player has skipped. Who doesn't want so many of them wants none.</summary>
    static readonly Stored<string> skipped = Stored.Player("Lessons.Skipped", "");
    const int Enough = 2;

    readonly ChatBox chatBox = new();
    readonly Button btnSkip = new("battle_skip")
    {
        Height = 84,
        Anchor = new(1, 1),
        Margin = new(0, 0, 30, -46),
    };
    readonly Highlight highlight = new();
    TimeScaleRequest? timeScale;

    protected Lesson()
    {
        btnSkip.Clicked = Skip;
        chatBox.Add(btnSkip);
    }

    public static bool IsWanted<T>()
        where T : Lesson => IsWanted(typeof(T).Name);

    static bool IsWanted(string lesson) =>
        skipped.Value.Split(',', StringSplitOptions.RemoveEmptyEntries) is { Length: < Enough } known
        && !known.Contains(lesson);

    public static void Begin(Lesson lesson)
    {
        if (IsWanted(lesson.GetType().Name))
            Scenes.Current.Add(new Canvas("Lesson") { SortingOrder = Above, Children = [CreatePanel(lesson)] });
        else
            lesson.MarkLearned();
    }

    /// <summary>For a canvas of its own, which goes with the lesson.</summary>
    protected static Widget CreatePanel(Lesson lesson) =>
        new() { Components = [lesson], Children = [lesson.highlight, lesson.chatBox] };

    protected abstract IEnumerator<Wait> Teach();

    /// <summary>What the player's lesson counter says once this is known.</summary>
    protected abstract int TutorialStep { get; }

    /// <summary>Nothing goes on, least of all a battle, while the player reads or looks for the button.</summary>
    protected override void OnEnable()
    {
        Game.onTutorial = true;
        timeScale = ScaleTime(0);
    }

    protected override void OnDisable() => Game.onTutorial = false;

    protected override void OnStart() => Run(Whole());

    IEnumerator<Wait> Whole()
    {
        // Whoever was quick has a question open, which holds the time: it would lie below the lesson for ever.
        yield return HideUntil(static () => PopupManager.Top is not { PausesGame: true });
        yield return Wait.All(Teach());
        highlight.Active = false;
        timeScale!.End();
        Node.FadeTo(0, FadeSeconds).RealTime();
        yield return Wait.RealSeconds(FadeSeconds);
        End();
    }

    void End() => Node.Parent!.Destroy();

    void Skip()
    {
        skipped.Value = $"{skipped.Value},{GetType().Name}";
        MarkLearned();
        End();
    }

    protected Wait ShowText(string term) => Wait.All(Speak(term));

    IEnumerator<Wait> Speak(string term)
    {
        var said = false;
        chatBox.ShowText(term, () => said = true, after: 0.2f);
        yield return Wait.Until(() => said);
    }

    /// <summary>The last words of a lesson, which stay until they are read.</summary>
    protected Wait ShowFinalText(string term) => Wait.All(SpeakLast(term));

    IEnumerator<Wait> SpeakLast(string term)
    {
        yield return ShowText(term);
        yield return Wait.RealSeconds(ReadSeconds);
    }

    protected Wait LeadTo(Func<Widget?> control, Func<bool> done) => Wait.All(Lead(control, done));

    IEnumerator<Wait> Lead(Func<Widget?> control, Func<bool> done)
    {
        Widget? last = null;
        var until = Time.RealNow + MissingSeconds;
        while (!done())
        {
            var next = control();
            // Who works at it isn't waiting, even if he needs the same button several times.
            if (next != last || next is not null && Input.Touches.Count > 0)
            {
                last = next;
                until = Time.RealNow + (next is null ? MissingSeconds : Patience);
            }
            HighlightControl(next);
            if (Time.RealNow > until)
            {
                if (next is null)
                    MarkLearned();
                End();
            }
            yield return Wait.Frame;
        }
        HighlightControl(null);
    }

    /// <summary>Lets the player see what he has done, until it is over.</summary>
    protected Wait HideUntil(Func<bool> over)
    {
        SetVisible(false);
        return Wait.Until(() => SetVisible(over()));
    }

    bool SetVisible(bool on)
    {
        highlight.Active = chatBox.Active = on;
        timeScale!.Factor = on ? 0 : 1;
        return on;
    }

    /// <summary>The drone stands where it hides nothing.</summary>
    void HighlightControl(Widget? control)
    {
        if (highlight.Show(control))
            chatBox.Margin = new(
                0,
                highlight.LitArea.Y < DefaultTop + chatBox.Size.Y ? highlight.LitArea.Bottom + Beneath : DefaultTop,
                0,
                0
            );
    }

    /// <summary>The first of these that the player can see now.</summary>
    protected static Widget? FindTarget(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if ((Scenes.Persistent.Find(name) ?? Scenes.Current.Find(name)) is Widget { ActiveInHierarchy: true } found)
                return found;
        return null;
    }

    protected static Button? FindButton(string word) =>
        Array.Find(Engine.FindAll<Button>(), button => button.Text == word);

    /// <summary>Notes that the player knows this now.</summary>
    protected internal void MarkLearned()
    {
        Player.Tutorial = TutorialStep;
        Player.readyTutorial = 0;
        PlayerManager.GetInstance().SavePlayerData();
    }
}
