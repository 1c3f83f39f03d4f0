namespace Tolvane.QV.Platform;

/// <summary>Pages side by side, of which one comes to rest in the middle.</summary>
public sealed class Carousel : ScrollView
{
    readonly Row row;
    int page;

    /// <param name="pageWidth">Smaller than the view when the neighbours shall peep in.</param>
    public Carousel(float pageWidth)
        : base(across: true)
    {
        PageWidth = pageWidth;
        Content = row = new Row { MainAlign = 0, CrossAlign = null };
    }

    public float PageWidth { get; }
    public Parts<Widget> Items
    {
        init
        {
            foreach (var item in value)
                AddPage(item!);
        }
    }

    public void AddPage(Widget item) => row.Add(new Widget { Width = PageWidth, Children = [item] });

    public int Count => row.All.Count;

    /// <summary>How large the neighbours are beside the middle one; 1 for all the same.</summary>
    public float NeighbourScale { get; set; } = 1;

    /// <summary>The page in the middle. Setting it jumps there.</summary>
    public int PageIndex
    {
        get => page;
        set
        {
            SelectPage(value);
            Offset = page * PageWidth;
        }
    }
    public Action<int>? Changed { get; set; }
    public Action? Started { get; set; }
    public Action? Ended { get; set; }

    public void GoTo(int target)
    {
        Started?.Invoke();
        SelectPage(target);
        AnimateTo(page * PageWidth, 0.3f);
        moving = true;
    }

    bool moving;

    void SelectPage(int target)
    {
        target = Math.Clamp(target, 0, Math.Max(0, Count - 1));
        if (target == page)
            return;
        page = target;
        Changed?.Invoke(page);
    }

    protected override void ArrangeChildren()
    {
        // Room at both ends lets the first and the last page reach the middle.
        var edge = Math.Max(0, (ContentArea.Width - PageWidth) / 2);
        row.Padding = new(edge, 0);
        base.ArrangeChildren();
        if (!IsDragged && !moving)
            Offset = page * PageWidth;
    }

    protected override void OnOffsetChanged(float offset)
    {
        base.OnOffsetChanged(offset);
        if (NeighbourScale == 1)
            return;
        for (var i = 0; i < row.All.Count; i++)
            row.All[i].UniformScale = 1 - (1 - NeighbourScale) * Math.Min(1, Math.Abs(offset / PageWidth - i));
    }

    private protected override bool CanScroll => Count > 1;
    private protected override Insets FadeInsets => default;

    private protected override void OnDragStarted()
    {
        moving = true;
        Started?.Invoke();
    }

    private protected override void OnDragEnded()
    {
        var flick = Math.Abs(Speed) > 400 ? Math.Sign(Speed) : 0;
        var nearest = (int)MathF.Round(Offset / PageWidth);
        Settle(flick != 0 && nearest == page ? page + flick : nearest);
    }

    private protected override void OnWheelTurned(float notches) => GoTo(page - Math.Sign(notches));

    void Settle(int target)
    {
        SelectPage(target);
        AnimateTo(page * PageWidth, 0.3f);
    }

    private protected override void Advance(float seconds)
    {
        if (IsDragged || !moving || Math.Abs(Offset - page * PageWidth) > 0.5f)
            return;
        moving = false;
        Ended?.Invoke();
    }
}
