namespace Tolvane.QV.Home;

/// <summary>
/// The button of a tab. The selected tab is wider and extends above the bar. A locked tab shows only a faint lock.
/// </summary>
sealed class TabButton : Pressable
{
    const float IconSize = 88;
    const float SelectedIconSize = 124;
    const float TextSize = 34;
    const float SelectedTextSize = 44;

    /// <summary>
    /// The space to the left and right of the text. The selected tab needs more, because it has a frame.
    /// </summary>
    const float TextMargin = 10,
        SelectedTextMargin = 20;

    readonly TabbarCursor cursor = new();
    readonly Image icon;
    readonly Label title;
    readonly Feature? feature;

    public TabButton(Icon tabIcon, string titleKey, HomeSection? section = null, Feature? feature = null)
    {
        Section = section;
        this.feature = feature;
        icon = new(tabIcon, IconSize) { BlocksTouches = false };
        title = new(titleKey, Style.Value) { ShrinksToFit = true };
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

    /// <summary>
    /// Sets the action that opens the tab when the player clicks the button. If the tab is still locked or
    /// <paramref name="hasPage"/> is false, the button shows a lock instead.
    /// </summary>
    /// <param name="hasPage">Whether the tab has a page. If not, a click on the lock shows no explanation.</param>
    public void SetOpenAction(Action onOpen, bool hasPage)
    {
        IsOpen = hasPage && (feature is not { } requiredFeature || Features.IsUnlocked(requiredFeature));
        Clicked = onOpen;
        if (IsOpen)
            return;
        icon.Active = false;
        title.Active = false;
        IsInteractable = false;
        Add(new FeatureLock(feature!.Value) { IsInteractable = hasPage });
    }

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The section of the home screen that the tab contains, or null for the battle tab, which contains several.
    /// </summary>
    public HomeSection? Section { get; }

    public void Reload()
    {
        if (IsOpen && Section is { } section)
            HomeEntries.UpdateBadge(this, section);
    }

    /// <summary>
    /// The centre of the badge, next to the icon. It never extends over the right edge of the tab, because the last tab
    /// ends at the edge of the window.
    /// </summary>
    protected override Vector2 BadgePosition =>
        new(Math.Min(Size.X / 2 + 44, Size.X - PainterExtensions.GetBubbleHalfWidth(NewBadgeText, 26)), 30);

    public void Select(bool isSelected, float width, float seconds)
    {
        cursor.Show(isSelected);
        icon.Width = icon.Height = isSelected ? SelectedIconSize : IconSize;
        icon.Margin = new(0, isSelected ? -40 : 0, 0, 0);
        title.Margin = new(isSelected ? SelectedTextMargin : TextMargin, 0);
        title.TextStyle = new(
            isSelected ? SelectedTextSize : TextSize,
            isSelected ? Palette.TitleGold : Style.PaleCream,
            HasOutline: true
        );
        if (isSelected && Section is { } section)
            MarkSeen(HomeEntries.GetAvailable(section));
        if (Width is { } from)
            Tween.Custom(this, seconds, u => Width = from + (width - from) * u).InRealTime();
        else
            Width = width;
    }

    /// <summary>Marks the features on the tab as seen, so that they are no longer shown as new.</summary>
    static void MarkSeen(IReadOnlyList<HomeEntry> entries)
    {
        if (entries is [{ Open: null } only])
            only.Visit();
        else
            foreach (var entry in entries)
                entry.MarkCardSeen();
    }
}

/// <summary>The light background of the selected tab.</summary>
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
        this.ScaleTo(1, Style.OpenSeconds).Eased(Ease.OutBack).InRealTime();
    }
}
