namespace Tolvane.QV.Platform;

/// <summary>One of several in a dark track: words, or pictures where a name is that of one.</summary>
public sealed class Choice : Widget
{
    readonly Row row = new() { Across = null, IsEven = true };
    float shown;

    public Choice(params ReadOnlySpan<string> names)
    {
        Height = 104;
        Padding = new(8, 11, 8, 15);
        Add(row);
        for (var i = 0; i < names.Length; i++)
            row.Add(new Part(this, i, names[i]));
        Chosen = 0;
    }

    /// <summary>Raises <see cref="Changed"/> when it really changes, whoever sets it.</summary>
    public int Chosen
    {
        get;
        set
        {
            if (IsHeld)
                return;
            var before = field;
            field = Math.Clamp(value, 0, Math.Max(0, row.All.Count - 1));
            foreach (var part in row.All)
                ((Part)part).Recolor();
            if (before == field)
                return;
            var from = shown;
            if (ActiveInHierarchy)
                Tween.Custom(this, Style.Change, u => shown = from + (Chosen - from) * u).RealTime();
            else
                shown = field;
            Changed?.Invoke(field);
        }
    }
    public Action<int>? Changed { get; set; }

    /// <summary>Nobody chooses another part, for as long as a page is set up anew under the player's eyes.</summary>
    public bool IsHeld { get; set; }

    /// <summary>One of the parts, for its bubble or its name.</summary>
    public Pressable this[int part] => (Part)row.All[part];

    /// <summary>To the part with a bubble, for whoever follows the one on the way here; not away from one that has its own.</summary>
    public void FollowNews()
    {
        if (IsMarked(Chosen))
            return;
        for (var i = 0; i < row.All.Count; i++)
            if (IsMarked(i))
            {
                Chosen = i;
                return;
            }
    }

    bool IsMarked(int part) => this[part] is { Interactable: true } one && one.News.Length + one.NewMark.Length > 0;

    /// <summary>A part that can't be chosen yet: its name is faint, and this lies on it.</summary>
    public void Close(int part, Widget cover) => ((Part)row.All[part]).Cover(cover);

    protected override void Paint(Painter painter)
    {
        painter.Frame(Art.Get("ui/chip"), Area, Color.White, Size.Y / 72);
        if (row.All.Count == 0)
            return;
        var step = (Size.X - 16) / row.All.Count;
        var lit = new Rect(10 + step * shown, 11, step - 4, Size.Y - 22);
        painter.Fill(lit, Style.ChosenLip, lit.Height / 2);
        painter.Fill(lit with { Height = lit.Height - 10 }, Style.Chosen, (lit.Height - 10) / 2);
    }

    sealed class Part : Pressable
    {
        readonly Choice owner;
        const float Faint = 0.45f;
        readonly int index;
        public Label? Word { get; }

        public Part(Choice owner, int index, string name)
        {
            this.owner = owner;
            this.index = index;
            Grow = 1;
            if (name.Contains(':') && Art.Has(name))
                Add(new Image(name, 60) { Anchor = new(0.5f, 0.5f), Solid = false });
            // Drawings leave borders around them, and guns are long.
            else if (Art.Has(name))
                Add(
                    new Image(name)
                    {
                        Width = 90,
                        Height = 70,
                        Anchor = new(0.5f, 0.5f),
                        Solid = false,
                        LeavesBorders = true,
                    }
                );
            else
                Word = Add(
                    new Label(name, Style.Word)
                    {
                        Fits = true,
                        InTwo = true,
                        Margin = new(10, 0),
                    }
                );
        }

        public void Cover(Widget cover)
        {
            Word?.Alpha = Faint;
            Interactable = false;
            Add(cover);
        }

        public void Recolor()
        {
            if (Word is not null)
                Word.Color = owner.Chosen == index ? Palette.TitleGold : Style.Pale;
        }

        protected override void OnClicked() => owner.Chosen = index;

        protected override Vector2 NewsPlace => new(Size.X - 34, 3);
    }
}
