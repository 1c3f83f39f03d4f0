namespace Tolvane.QV.Battle;

/// <summary>A number that pops up where a hit lands, rises and goes by itself.</summary>
public sealed class TextDamage : Component
{
    const float grow = 0.2f, rise = 0.5f, end = 0.8f, largest = 1.5f, last = 0.7f, scatter = 0.45f;
    const int mostWritten = 1000;
    static readonly Color _colorNormal = Color.White, _colorCrit = Palette.TitleGold;
    static readonly Dictionary<double, string> written = [];
    internal static readonly Template Template = new("TextDamage", static () => new Letters { Components = [new TextDamage()] });

    bool pooled;
    float age, startScale;
    Vector2 from;

    Letters _txtNumber => (Letters)Node;

    public void Show(double damage, bool isCrit) => Show(Written(Math.Floor(damage)), isCrit);
    public void Show(string content, bool isCrit)
    {
        _txtNumber.Look = Lettering.Inked(isCrit ? 46 : 30, isCrit ? _colorCrit : _colorNormal);
        Show(content);
    }
    public void Show(string content) => Pop(content, true);

    /// <summary>The same guns hit the same enemies again and again.</summary>
    static string Written(double damage)
    {
        if (written.TryGetValue(damage, out var text)) return text;
        if (written.Count == mostWritten) written.Clear();
        return written[damage] = MPHelper.FormatNumber(damage);
    }

    void Pop(string content, bool fromPool)
    {
        _txtNumber.Text = content;
        // Quick hits would write one number over the other.
        Node.Position += new Vector2(Chance.Range(-scatter, scatter), 0);
        (pooled, age, from, startScale, Node.Alpha) = (fromPool, 0, Node.Position, Node.Zoom, 1);
    }

    // Dozens of these run at once in a battle, so they do without tweens.
    protected override void OnFrame()
    {
        age += Time.Delta;
        if (age < grow) Node.Zoom = Between(startScale, largest, Tween.Curve(Ease.OutQuart, age / grow));
        else if (age < rise)
        {
            var u = (age - grow) / (rise - grow);
            Node.Position = from + new Vector2(0, Tween.Curve(Ease.OutQuad, u));
            Node.Zoom = Between(largest, last, Tween.Curve(Ease.InCubic, u));
        }
        else if (age < end) Node.Alpha = (end - age) / (end - rise);
        else Leave();
    }
    static float Between(float a, float b, float u) => a + (b - a) * u;

    void Leave()
    {
        if (!pooled) { Node.Active = false; return; }
        Pools.Get("IngameItems").Return(Node);
        if (GamePlayController.instance is { } battle) battle.numbTextDmg--;
    }
}

/// <summary>A line of letters in the world, centred on its position.</summary>
public sealed class Letters : Node
{
    float width;

    public string Text { get; set { field = value; Measure(); } } = "";
    public Lettering Look { get; set { field = value; Measure(); } } = Lettering.Inked(36, Color.White);
    void Measure() => width = Font.Width(Text, Look.Size);

    protected override void Paint(Painter painter)
    {
        // The world counts upwards, letters downwards.
        painter.Place = Matrix3x2.CreateScale(Field.Unit, -Field.Unit) * painter.Place;
        painter.Text(Text, new(-width / 2, Look.Size * Font.CapHeight / 2), Look);
    }
}
