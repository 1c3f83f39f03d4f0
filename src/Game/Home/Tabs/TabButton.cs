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

    public TabButton(Icon sign, string word, HomeSection? place = null, Feature? feature = null)
    {
        Section = place;
        this.feature = feature;
        icon = new(sign, IconSize) { BlocksTouches = false };
        title = new(word, Style.Value) { ShrinksToFit = true };
        Add(cursor);
        Add(
            new Column
            {
                MainAlign = 1,
                Padding = new(0, 0, 0, 8),
                Children = [icon, title],
            }
        );
    }

    /// <summary>With this it opens its tab. Before its time a lock lies there, which has nothing to say about a page that doesn't exist yet.</summary>
    public void Unlock(Action open, bool hasPage)
    {
        IsOpen = hasPage && (feature is not { } needed || Features.IsUnlocked(needed));
        Clicked = open;
        if (IsOpen)
            return;
        icon.Active = false;
        title.Active = false;
        Interactable = false;
        Add(new FeatureLock(feature!.Value) { Interactable = hasPage });
    }

    public bool IsOpen { get; private set; }
    public HomeSection? Section { get; }

    public void Reload()
    {
        if (IsOpen && Section is { } here)
            HomeEntries.UpdateBadge(this, here);
    }

    /// <summary>Beside the picture, and within the tab: the last one ends at the edge of the window.</summary>
    protected override Vector2 BadgePosition =>
        new(Math.Min(Size.X / 2 + 44, Size.X - PainterExtensions.GetBubbleHalfWidth(NewBadgeText, 26)), 30);

    public void Select(bool chosen, float width, float seconds)
    {
        cursor.Show(chosen);
        icon.Width = icon.Height = chosen ? ChosenIconSize : IconSize;
        icon.Margin = new(0, chosen ? -40 : 0, 0, 0);
        title.Margin = new(chosen ? ChosenRim : Rim, 0);
        title.TextStyle = new(
            chosen ? ChosenWordSize : WordSize,
            chosen ? Palette.TitleGold : Style.Pale,
            HasOutline: true
        );
        if (chosen && Section is { } here)
            MarkSeen(HomeEntries.GetAvailable(here));
        if (Width is { } from)
            Tween.Custom(this, seconds, u => Width = from + (width - from) * u).RealTime();
        else
            Width = width;
    }

    /// <summary>What has the tab for itself was visited with it.</summary>
    static void MarkSeen(IReadOnlyList<HomeEntry> entries)
    {
        if (entries is [{ Open: null } only])
            only.Visit();
        else
            foreach (var entry in entries)
                entry.MarkCardSeen();
    }
}

/// <summary>The light plate below the chosen tab.</summary>
sealed class TabbarCursor : Platform.Frame
{
    public TabbarCursor()
        : base("ui/tab")
    {
        Active = false;
        BlocksTouches = false;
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
        UniformScale = 0.8f;
        this.ScaleTo(1, Style.OpenSeconds).Eased(Ease.OutBack).RealTime();
    }
}
