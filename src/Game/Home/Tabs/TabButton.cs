namespace Tolvane.QV.Home;

/// <summary>A tab: the chosen one is wider and stands out of the bar, and one that is still to open is only a faint lock.</summary>
sealed class TabButton : Pressable
{
    const float IconSize = 88;
    const float ChosenIconSize = 124;
    const float WordSize = 34;
    const float ChosenWordSize = 44;

    /// <summary>Left free on both sides of the word. The chosen tab has a frame.</summary>
    const float Rim = 10,
        ChosenRim = 20;

    readonly TabbarCursor cursor = new();
    readonly Image icon;
    readonly Label title;
    readonly Feature? feature;

    public TabButton(Sign sign, string word, HomePlace? place = null, Feature? feature = null)
    {
        Home = place;
        this.feature = feature;
        icon = new(sign, IconSize) { Solid = false };
        title = new(word, Style.Value) { Fits = true };
        Add(cursor);
        Add(
            new Column
            {
                Along = 1,
                Padding = new(0, 0, 0, 8),
                Children = [icon, title],
            }
        );
    }

    /// <summary>With this it opens its tab. Before its time a lock lies there, which has nothing to say about a page that doesn't exist yet.</summary>
    public void Unlock(Action open, bool hasPage)
    {
        IsOpen = hasPage && (feature is not { } needed || Opens.IsOpen(needed));
        Clicked = open;
        if (IsOpen)
            return;
        icon.Active = false;
        title.Active = false;
        Interactable = false;
        Add(new FeatureLock(feature!.Value) { Interactable = hasPage });
    }

    public bool IsOpen { get; private set; }
    public HomePlace? Home { get; }

    public void Reload()
    {
        if (IsOpen && Home is { } here)
            HomeEntries.Mark(this, here);
    }

    /// <summary>Beside the picture, and within the tab: the last one ends at the edge of the window.</summary>
    protected override Vector2 NewsPlace => new(Math.Min(Size.X / 2 + 44, Size.X - Brush.HalfBubble(NewMark, 26)), 30);

    public void Select(bool chosen, float width, float seconds)
    {
        cursor.Show(chosen);
        icon.Width = icon.Height = chosen ? ChosenIconSize : IconSize;
        icon.Margin = new(0, chosen ? -40 : 0, 0, 0);
        title.Margin = new(chosen ? ChosenRim : Rim, 0);
        title.Look = new(chosen ? ChosenWordSize : WordSize, chosen ? Palette.TitleGold : Style.Pale, Edged: true);
        if (chosen && Home is { } here)
            Note(HomeEntries.At(here));
        if (Width is { } from)
            Tween.Custom(this, seconds, u => Width = from + (width - from) * u).RealTime();
        else
            Width = width;
    }

    /// <summary>What has the tab for itself was visited with it.</summary>
    static void Note(IReadOnlyList<HomeEntry> entries)
    {
        if (entries is [{ Open: null } only])
            only.Visit();
        else
            foreach (var entry in entries)
                entry.Notice();
    }
}

/// <summary>The light plate below the chosen tab.</summary>
sealed class TabbarCursor : Platform.Frame
{
    public TabbarCursor()
        : base("ui/tab")
    {
        Active = false;
        Solid = false;
        Margin = new(4, -38, 4, -48);
        Pivot = new(0.5f, 1);
    }

    public void Show(bool show)
    {
        if (Active == show)
            return;
        Active = show;
        if (!show)
            return;
        Zoom = 0.8f;
        this.ScaleTo(1, Style.Open).Eased(Ease.OutBack).RealTime();
    }
}
