namespace Tolvane.QV.Platform;

/// <summary>Pages side by side, of which one comes to rest in the middle.</summary>
public sealed class Pages : ScrollView
{
    readonly Row row;
    int page;

    /// <param name="pageWidth">Smaller than the view when the neighbours shall peep in.</param>
    public Pages(float pageWidth)
        : base(across: true)
    {
        PageWidth = pageWidth;
        Content = row = new Row { Along = 0, Across = null };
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
    public float SideScale { get; set; } = 1;

    /// <summary>The page in the middle. Setting it jumps there.</summary>
    public int Page
    {
        get => page;
        set
        {
            Choose(value);
            Offset = page * PageWidth;
        }
    }
    public Action<int>? Changed { get; set; }
    public Action? Started { get; set; }
    public Action? Ended { get; set; }

    public void GoTo(int target)
    {
        Started?.Invoke();
        Choose(target);
        GlideTo(page * PageWidth, 0.3f);
        moving = true;
    }

    bool moving;

    void Choose(int target)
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
        var edge = Math.Max(0, (Inside.Width - PageWidth) / 2);
        row.Padding = new(edge, 0);
        base.ArrangeChildren();
        if (!Held && !moving)
            Offset = page * PageWidth;
    }

    protected override void Moved(float offset)
    {
        base.Moved(offset);
        if (SideScale == 1)
            return;
        for (var i = 0; i < row.All.Count; i++)
            row.All[i].Zoom = 1 - (1 - SideScale) * Math.Min(1, Math.Abs(offset / PageWidth - i));
    }

    private protected override bool TakesDrag => Count > 1;
    private protected override Insets Fading => default;

    private protected override void Grabbed()
    {
        moving = true;
        Started?.Invoke();
    }

    private protected override void Released()
    {
        var flick = Math.Abs(Speed) > 400 ? Math.Sign(Speed) : 0;
        var nearest = (int)MathF.Round(Offset / PageWidth);
        Settle(flick != 0 && nearest == page ? page + flick : nearest);
    }

    private protected override void Wheeled(float notches) => GoTo(page - Math.Sign(notches));

    void Settle(int target)
    {
        Choose(target);
        GlideTo(page * PageWidth, 0.3f);
    }

    private protected override void Advance(float seconds)
    {
        if (Held || !moving || Math.Abs(Offset - page * PageWidth) > 0.5f)
            return;
        moving = false;
        Ended?.Invoke();
    }
}
