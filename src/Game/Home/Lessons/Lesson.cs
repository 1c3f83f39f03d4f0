namespace Tolvane.QV.Home;

/// <summary>
/// Leads the player by the hand over the real screens: the drone explains, all but the next control is dark, and what the
/// player has done there tells when to go on. Whoever gets stuck is let go; the lesson comes again with the next visit.
/// </summary>
public abstract class Lesson : Component
{
    const int Above = 110;
    const float Fade = 1, Patience = 20, Missing = 3, Rim = 14, Radius = 40, Steady = 2, Edge = 160, Usual = 90, Beneath = 170;

    readonly ChatBox chatBox = new();
    readonly Hand hand = new() { Anchor = Vector2.Zero, Active = false };
    readonly Dim veil = new();
    Spotlight? light;
    Rect lit;

    public static void Begin(Lesson lesson) => Scenes.Current.Add(new Canvas("Lesson") { SortingOrder = Above, Children = [Panel(lesson)] });
    /// <summary>For a canvas of its own, which goes with the lesson.</summary>
    protected static Widget Panel(Lesson lesson) => new() { Components = [lesson], Children = [lesson.veil, lesson.chatBox, lesson.hand] };

    protected abstract IEnumerator<Wait> Teach();

    protected override void OnEnable() => Game.onTutorial = true;
    protected override void OnDisable() => Game.onTutorial = false;
    protected override void OnStart() => Run(Whole());

    IEnumerator<Wait> Whole()
    {
        yield return Wait.All(Teach());
        Light(null);
        veil.Active = false;
        Node.FadeTo(0, Fade).RealTime();
        yield return Wait.Real(Fade);
        End();
    }
    void End() => Node.Parent!.Destroy();

    protected Wait Say(string term) => Wait.All(Speak(term));
    IEnumerator<Wait> Speak(string term)
    {
        var said = false;
        chatBox.Say(term, () => said = true, after: 0.2f);
        yield return Wait.Until(() => said);
    }

    protected Wait LeadTo(Func<Widget?> control, Func<bool> done) => Wait.All(Lead(control, done));
    IEnumerator<Wait> Lead(Func<Widget?> control, Func<bool> done)
    {
        Widget? last = null;
        var until = Time.Real + Missing;
        while (!done())
        {
            var next = control();
            if (next != last) (last, until) = (next, Time.Real + (next is null ? Missing : Patience));
            Light(next);
            if (Time.Real > until) End();
            yield return Wait.Frame;
        }
        Light(null);
    }

    protected Wait LeadTo(GameTabbar.Tabbar tab) => LeadTo(() => Stage.Find<GameTabbar>()?.ButtonOf(tab), () => HomeController.instance?.curHomeTab == HomeController.TabAt(tab));

    /// <summary>Keeps only this control bright and within reach.</summary>
    void Light(Widget? control)
    {
        var area = control is null ? default : AreaOf(control);
        if (Near(area, lit)) return;
        lit = area;
        light.Alive()?.DestroyNow();
        veil.Active = control is null;
        hand.Active = control is not null;
        if (control is null) return;
        light = ((Widget)Node).Add(new Spotlight(area, Radius));
        light.SiblingIndex = 0;
        chatBox.Margin = new(0, area.Y < Usual + chatBox.Size.Y ? area.Bottom + Beneath : Usual, 0, 0);
        // At the lower edge it points from above.
        var low = area.Bottom > ((Widget)Node).Size.Y - Edge;
        (hand.Position, hand.Rotation) = low ? (area.Centre - new Vector2(160, 210), 180) : (area.Centre - new Vector2(30, 0), 0);
    }
    static bool Near(Rect a, Rect b) => Vector2.Distance(a.Corner, b.Corner) < Steady && Vector2.Distance(a.Size, b.Size) < Steady;
    Rect AreaOf(Widget control)
    {
        (control.InSpace as Canvas)?.Layout();
        if (!Matrix3x2.Invert(Node.World * Node.InSpace!.ToScreen, out var back)) return default;
        var corner = Vector2.Transform(control.OnScreen(default), back);
        return new Rect(corner, Vector2.Transform(control.OnScreen(control.Size), back) - corner).Grown(Rim);
    }

    /// <summary>The first of these that the player can see now.</summary>
    protected static Widget? Marked(params ReadOnlySpan<string> names)
    {
        foreach (var name in names) if ((Scenes.Kept.Find(name) ?? Scenes.Current.Find(name)) is Widget { ActiveInHierarchy: true } found) return found;
        return null;
    }
    protected static Button? ButtonCalled(string word) => Array.Find(Stage.FindAll<Button>(), button => button.Text == word);

    /// <summary>Notes that the player knows this now.</summary>
    protected internal static void Learned(int counter)
    {
        (Player.Tutorial, Player.readyTutorial) = (counter, 0);
        PlayerManager.GetInstance().SavePlayerData();
    }
}
