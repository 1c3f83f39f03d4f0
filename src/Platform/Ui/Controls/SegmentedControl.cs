namespace Tolvane.QV.Platform;

/// <summary>One of several in a dark track: words, or pictures where a name is that of one.</summary>
public sealed class SegmentedControl : Widget
{
    readonly Row row = new() { CrossAlign = null, HasEqualTextSizes = true };
    float shown;

    public SegmentedControl(params ReadOnlySpan<string> names)
    {
        Height = 104;
        Padding = new(8, 11, 8, 15);
        Add(row);
        for (var i = 0; i < names.Length; i++)
            row.Add(new Part(this, i, names[i]));
        SelectedIndex = 0;
    }

    /// <summary>Raises <see cref="Changed"/> when it really changes, whoever sets it.</summary>
    public int SelectedIndex
    {
        get;
        set
        {
            if (IsFrozen)
                return;
            var before = field;
            field = Math.Clamp(value, 0, Math.Max(0, row.All.Count - 1));
            foreach (var part in row.All)
                ((Part)part).Recolor();
            if (before == field)
                return;
            var from = shown;
            if (ActiveInHierarchy)
                Tween.Custom(this, Style.ChangeSeconds, u => shown = from + (SelectedIndex - from) * u).RealTime();
            else
                shown = field;
            Changed?.Invoke(field);
        }
    }
    public Action<int>? Changed { get; set; }

    /// <summary>Nobody chooses another part, for as long as a page is set up anew under the player's eyes.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>One of the parts, for its bubble or its name.</summary>
    public Pressable this[int part] => (Part)row.All[part];

    /// <summary>To the part with a bubble, for whoever follows the one on the way here; not away from one that has its own.</summary>
    public void SelectFirstWithBadge()
    {
        if (HasBadge(SelectedIndex))
            return;
        for (var i = 0; i < row.All.Count; i++)
            if (HasBadge(i))
            {
                SelectedIndex = i;
                return;
            }
    }

    bool HasBadge(int part) =>
        this[part] is { Interactable: true } one && one.BadgeText.Length + one.NewBadgeText.Length > 0;

    /// <summary>A part that can't be chosen yet: its name is faint, and this lies on it.</summary>
    public void LockPart(int part, Widget cover) => ((Part)row.All[part]).Cover(cover);

    protected override void Paint(Painter painter)
    {
        painter.DrawFrame(Art.Get("ui/chip"), Area, Color.White, Size.Y / 72);
        if (row.All.Count == 0)
            return;
        var step = (Size.X - 16) / row.All.Count;
        var lit = new Rect(10 + step * shown, 11, step - 4, Size.Y - 22);
        painter.Fill(lit, Style.ChosenLip, lit.Height / 2);
        painter.Fill(lit with { Height = lit.Height - 10 }, Style.Chosen, (lit.Height - 10) / 2);
    }

    sealed class Part : Pressable
    {
        readonly SegmentedControl owner;
        const float Faint = 0.45f;
        readonly int index;
        public Label? Word { get; }

        public Part(SegmentedControl owner, int index, string name)
        {
            this.owner = owner;
            this.index = index;
            Grow = 1;
            if (name.Contains(':') && Art.Exists(name))
                Add(new Image(name, 60) { Anchor = new(0.5f, 0.5f), BlocksTouches = false });
            // Drawings leave borders around them, and guns are long.
            else if (Art.Exists(name))
                Add(
                    new Image(name)
                    {
                        Width = 90,
                        Height = 70,
                        Anchor = new(0.5f, 0.5f),
                        BlocksTouches = false,
                        CropsEmptyBorder = true,
                    }
                );
            else
                Word = Add(
                    new Label(name, Style.OnPicture)
                    {
                        ShrinksToFit = true,
                        PrefersTwoLines = true,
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
                Word.Color = owner.SelectedIndex == index ? Palette.TitleGold : Style.Pale;
        }

        protected override void OnClicked() => owner.SelectedIndex = index;

        protected override Vector2 BadgePosition => new(Size.X - 34, 3);
    }
}
