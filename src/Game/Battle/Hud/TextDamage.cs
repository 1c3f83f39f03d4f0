namespace Tolvane.QV.Battle;

/// <summary>A number that pops up where a hit lands, rises and goes by itself.</summary>
public sealed class TextDamage : Component
{
    const float Grow = 0.2f, Rise = 0.5f, End = 0.8f, Largest = 1.5f, Last = 0.7f, Scatter = 0.45f;
    const int MostWritten = 1000;
    static readonly Color _colorNormal = Color.White, _colorCrit = Palette.TitleGold;
    static readonly Dictionary<double, string> written = [];
    internal static readonly Template Template = new("TextDamage", static () => new Letters { Components = [new TextDamage()] });

    float age, startScale;
    Vector2 from;

    Letters _txtNumber => (Letters)Node;

    public void Show(double damage, bool isCrit) => Show(Written(Math.Floor(damage)), isCrit);
    public void Show(string content, bool isCrit)
    {
        _txtNumber.Look = Lettering.Inked(isCrit ? 46 : 30, isCrit ? _colorCrit : _colorNormal);
        _txtNumber.Text = content;
        // Quick hits would write one number over the other.
        Node.Position += new Vector2(Chance.Range(-Scatter, Scatter), 0);
        (age, from, startScale, Node.Alpha) = (0, Node.Position, Node.Zoom, 1);
    }

    /// <summary>The same guns hit the same enemies again and again.</summary>
    static string Written(double damage)
    {
        if (written.TryGetValue(damage, out var text)) return text;
        if (written.Count == MostWritten) written.Clear();
        return written[damage] = MPHelper.FormatNumber(damage);
    }

    // Dozens of these run at once in a battle, so they do without tweens.
    protected override void OnFrame()
    {
        age += Time.Delta;
        if (age < Grow) Node.Zoom = Between(startScale, Largest, Tween.Curve(Ease.OutQuart, age / Grow));
        else if (age < Rise)
        {
            var u = (age - Grow) / (Rise - Grow);
            Node.Position = from + new Vector2(0, Tween.Curve(Ease.OutQuad, u));
            Node.Zoom = Between(Largest, Last, Tween.Curve(Ease.InCubic, u));
        }
        else if (age < End) Node.Alpha = (End - age) / (End - Rise);
        else Leave();
    }
    static float Between(float a, float b, float u) => a + (b - a) * u;

    void Leave()
    {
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
