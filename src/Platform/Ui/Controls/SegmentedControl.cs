namespace Tolvane.QV.Platform;

/// <summary>A row of options of which exactly one is selected.</summary>
public sealed class SegmentedControl : Widget
{
    readonly Row row = new() { CrossAlign = null, HasEqualTextSizes = true };
    float displayedIndex;

    /// <param name="options">The options, each as a localisation key or as the key of a picture.</param>
    public SegmentedControl(params ReadOnlySpan<string> options)
    {
        Height = 104;
        Padding = new(8, 11, 8, 15);
        Add(row);
        for (var i = 0; i < options.Length; i++)
            row.Add(new Option(this, i, options[i]));
        SelectedIndex = 0;
    }

    /// <summary>
    /// The index of the selected option. <see cref="Changed"/> is called whenever it changes, even if the change comes
    /// from code. Setting it has no effect while <see cref="IsFrozen"/> is true.
    /// </summary>
    public int SelectedIndex
    {
        get;
        set
        {
            if (IsFrozen)
                return;
            var oldIndex = field;
            field = Math.Clamp(value, 0, Math.Max(0, row.ChildNodes.Count - 1));
            foreach (var part in row.ChildNodes)
                ((Option)part).UpdateNameColor();
            if (oldIndex == field)
                return;
            var from = displayedIndex;
            if (ActiveInHierarchy)
                Tween
                    .Custom(this, Style.ChangeSeconds, u => displayedIndex = from + (SelectedIndex - from) * u)
                    .InRealTime();
            else
                displayedIndex = field;
            Changed?.Invoke(field);
        }
    }

    /// <summary>Called with the new index when another option is selected.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>
    /// Whether <see cref="SelectedIndex"/> keeps its value when code or the player tries to change it. Set it to true
    /// while a page is being rebuilt, and to false afterwards.
    /// </summary>
    public bool IsFrozen { get; set; }

    /// <summary>Returns an option, for example to set its badge.</summary>
    public Pressable this[int index] => (Option)row.ChildNodes[index];

    /// <summary>
    /// Selects the first option with a badge, so that a page opens with what is new. Does nothing if the selected
    /// option has a badge, or if no option has one.
    /// </summary>
    public void SelectFirstWithBadge()
    {
        if (HasBadge(SelectedIndex))
            return;
        for (var i = 0; i < row.ChildNodes.Count; i++)
            if (HasBadge(i))
            {
                SelectedIndex = i;
                return;
            }
    }

    bool HasBadge(int index) =>
        this[index] is { IsInteractable: true } option && option.BadgeText.Length + option.NewBadgeText.Length > 0;

    /// <summary>
    /// Prevents clicks on the option with the given index, which starts at 0. Also places <paramref name="cover"/> on
    /// top of the option, for example a lock.
    /// </summary>
    public void LockOption(int index, Widget cover) => ((Option)row.ChildNodes[index]).Lock(cover);

    protected override void Paint(Painter painter)
    {
        painter.DrawFrame(Art.Get("ui/chip"), Area, Color.White, Size.Y / 72);
        if (row.ChildNodes.Count == 0)
            return;
        var step = (Size.X - 16) / row.ChildNodes.Count;
        var selectedArea = new Rect(10 + step * displayedIndex, 11, step - 4, Size.Y - 22);
        painter.Fill(selectedArea, Style.SelectedEdgeColor, selectedArea.Height / 2);
        painter.Fill(
            selectedArea with
            {
                Height = selectedArea.Height - 10,
            },
            Style.SelectedColor,
            (selectedArea.Height - 10) / 2
        );
    }

    /// <summary>One of the options.</summary>
    sealed class Option : Pressable
    {
        readonly SegmentedControl owner;
        const float Faint = 0.45f;
        readonly int index;

        /// <summary>The label with the name of the option, or null if the option shows a picture.</summary>
        public Label? NameLabel { get; }

        public Option(SegmentedControl owner, int index, string name)
        {
            this.owner = owner;
            this.index = index;
            Grow = 1;
            if (name.Contains(':') && Art.Exists(name))
                Add(new Image(name, 60) { Anchor = new(0.5f, 0.5f), BlocksTouches = false });
            // Drawings have empty borders and may be wide, such as guns.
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
                NameLabel = Add(
                    new Label(name, Style.OnPicture)
                    {
                        ShrinksToFit = true,
                        PrefersTwoLines = true,
                        Margin = new(10, 0),
                    }
                );
        }

        /// <summary>Prevents clicks on the option and places <paramref name="cover"/> on top of it.</summary>
        public void Lock(Widget cover)
        {
            NameLabel?.Alpha = Faint;
            IsInteractable = false;
            Add(cover);
        }

        /// <summary>
        /// Makes the name gold if the option is selected, or cream if not. Call it when the selection has changed.
        /// </summary>
        public void UpdateNameColor()
        {
            if (NameLabel is not null)
                NameLabel.Color = owner.SelectedIndex == index ? Palette.TitleGold : Style.PaleCream;
        }

        protected override void OnClicked() => owner.SelectedIndex = index;

        protected override Vector2 BadgePosition => new(Size.X - 34, 3);
    }
}
