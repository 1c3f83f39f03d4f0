namespace Tolvane.QV.Platform;

/// <summary>
/// A horizontal row of pages through which the player swipes. After each movement, one page is centred.
/// </summary>
public sealed class Carousel : ScrollView
{
    /// <summary>The maximum width of the strip in which a neighbouring page fades out, in canvas units.</summary>
    const float MaxFadeWidth = 120;

    /// <summary>
    /// The minimum time in seconds between two pages that the mouse wheel turns. A touchpad reports many notches for a
    /// single movement.
    /// </summary>
    const double MinWheelPause = 0.15;

    readonly Row row;
    int selectedPage;

    /// <summary>The real time at which the mouse wheel last turned a page.</summary>
    double lastWheelTime = double.NegativeInfinity;

    /// <param name="pageWidth">
    /// The width of a page in canvas units. Make it smaller than the view to show parts of the neighbouring pages.
    /// </param>
    public Carousel(float pageWidth)
        : base(isHorizontal: true)
    {
        PageWidth = pageWidth;
        Content = row = new Row { MainAlign = 0, CrossAlign = null };
    }

    public float PageWidth { get; }

    /// <summary>The pages, from left to right.</summary>
    public Parts<Widget> Items
    {
        init
        {
            foreach (var item in value)
                AddPage(item!);
        }
    }

    public void AddPage(Widget page) => row.Add(new Widget { Width = PageWidth, Children = [page] });

    public int PageCount => row.ChildNodes.Count;

    /// <summary>The scale of the pages to the left and right of the centred one, from 0 to 1.</summary>
    public float NeighbourScale { get; set; } = 1;

    /// <summary>The index of the centred page, starting at 0. Setting it shows the page without an animation.</summary>
    public int PageIndex
    {
        get => selectedPage;
        set
        {
            SelectPage(value);
            Offset = selectedPage * PageWidth;
        }
    }

    /// <summary>
    /// Called with the new <see cref="PageIndex"/> as soon as it changes. The pages may still be moving.
    /// </summary>
    public Action<int>? Changed { get; set; }

    /// <summary>
    /// Called when the pages start to move, either because the player drags them or through <see cref="GoTo"/>.
    /// </summary>
    public Action? MovementStarted { get; set; }

    /// <summary>Called when the pages have stopped.</summary>
    public Action? MovementEnded { get; set; }

    /// <summary>
    /// Scrolls smoothly to the page with the given index, starting at 0. If there is no such page, scrolls to the first
    /// or last one.
    /// </summary>
    public void GoTo(int pageIndex)
    {
        MovementStarted?.Invoke();
        SelectPage(pageIndex);
        AnimateTo(selectedPage * PageWidth, 0.3f);
        isMoving = true;
    }

    /// <summary>Whether the pages are moving or being dragged.</summary>
    bool isMoving;

    void SelectPage(int pageIndex)
    {
        pageIndex = Math.Clamp(pageIndex, 0, Math.Max(0, PageCount - 1));
        if (pageIndex == selectedPage)
            return;
        selectedPage = pageIndex;
        Changed?.Invoke(selectedPage);
    }

    protected override void ArrangeChildren()
    {
        // Add space at both ends, so that the first and the last page can be centred.
        var margin = Math.Max(0, (ContentArea.Width - PageWidth) / 2);
        row.Padding = new(margin, 0);
        base.ArrangeChildren();
        if (!IsDragged && !isMoving)
            Offset = selectedPage * PageWidth;
    }

    protected override void OnOffsetChanged(float offset)
    {
        base.OnOffsetChanged(offset);
        if (NeighbourScale == 1)
            return;
        for (var i = 0; i < row.ChildNodes.Count; i++)
            row.ChildNodes[i].UniformScale = 1 - (1 - NeighbourScale) * Math.Min(1, Math.Abs(offset / PageWidth - i));
    }

    private protected override bool CanScroll => PageCount > 1;

    // In a wide window, the neighbouring pages would otherwise end abruptly at the edges of the view.
    private protected override Insets FadeWidths
    {
        get
        {
            var spaceBeside = PageWidth < Area.Width ? (Screen.SizeInUnits.X - Area.Width) / 2 : 0;
            var fadeWidth = Math.Clamp(spaceBeside, 0, MaxFadeWidth);
            return new(fadeWidth, 0, fadeWidth, 0);
        }
    }

    private protected override void OnDragStarted()
    {
        isMoving = true;
        MovementStarted?.Invoke();
    }

    private protected override void OnDragEnded()
    {
        var direction = Math.Abs(Speed) > 400 ? Math.Sign(Speed) : 0;
        var nearest = (int)MathF.Round(Offset / PageWidth);
        SnapTo(direction != 0 && nearest == selectedPage ? selectedPage + direction : nearest);
    }

    private protected override void OnWheelTurned(float notches)
    {
        if (Time.RealSeconds - lastWheelTime < MinWheelPause)
            return;
        lastWheelTime = Time.RealSeconds;
        GoTo(selectedPage - Math.Sign(notches));
    }

    void SnapTo(int pageIndex)
    {
        SelectPage(pageIndex);
        AnimateTo(selectedPage * PageWidth, 0.3f);
    }

    private protected override void UpdateMovement(float seconds)
    {
        if (!isMoving || Math.Abs(Offset - selectedPage * PageWidth) > 0.5f)
            return;
        isMoving = false;
        MovementEnded?.Invoke();
    }
}
