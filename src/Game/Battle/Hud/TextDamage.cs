namespace Tolvane.QV.Battle;

/// <summary>
/// What a target has lost: a number that pops up over it, rises and goes by itself. Further hits on the same target are
/// added to it as long as it stands there.
/// </summary>
public sealed class TextDamage : Component
{
    const float Grow = 0.12f;
    const float Rise = 0.45f;
    const float End = 0.8f;
    const float Largest = 1.5f;
    const float Usual = 1.1f;
    const float Last = 0.7f;
    const float Float = 0.5f;

    /// <summary>Under lasting fire a new number begins after so many seconds, or nobody could see the old one grow.</summary>
    const double LongestSum = 1.2;
    const int MostWritten = 1000;
    const int WordSize = 64;

    /// <summary>Words stay longer than numbers.</summary>
    const float Calm = 0.5f;
    static readonly Color _colorNormal = Color.White;
    static readonly Color _colorCrit = Palette.TitleGold;
    static readonly Color _colorLoss = "#FF6A5C";
    static readonly Dictionary<double, string> written = [];
    internal static readonly Template Template = new(
        "TextDamage",
        static () => new FieldText { Components = [new TextDamage()] }
    );

    float age;
    float startScale;
    float pace = 1;
    double sum;
    double began;
    bool critical;
    bool isLoss;

    /// <summary>Whose loss it is. Numbers are used again for others.</summary>
    object? target;
    Vector2 from;

    FieldText _txtNumber => (FieldText)Node;

    /// <summary>On the field, while it pops up.</summary>
    public Vector2 Size => _txtNumber.Size * (Largest + Usual) / 2;

    public void Show(double damage, bool isCrit, Enemy? of = null)
    {
        target = of;
        isLoss = false;
        sum = damage;
        critical = isCrit;
        began = Time.Now;
        Write(Sum);
    }

    public void Show(string content, bool isCrit)
    {
        target = null;
        critical = isCrit;
        isLoss = false;
        Write(content);
        pace = Calm;
        _txtNumber.Look = Lettering.Inked(WordSize, _txtNumber.Look.Color);
    }

    /// <summary>What the player has lost himself.</summary>
    public void ShowLoss(double damage, object of)
    {
        target = of;
        isLoss = true;
        sum = damage;
        critical = false;
        began = Time.Now;
        Write(Sum);
    }

    string Sum => Written(isLoss ? -Math.Ceiling(sum) : Math.Floor(sum));

    void Write(string content)
    {
        Dress(content);
        if (GamePlayController.instance is { } battle)
            Node.Position = battle.Numbers.Take(this, Node.Position);
        age = 0;
        pace = 1;
        from = Node.Position;
        startScale = Node.Zoom;
        Node.Alpha = 1;
    }

    /// <summary>Another hit on the same target. False when this number is about to go.</summary>
    public bool Join(object of, double damage, bool isCrit)
    {
        if (target != of || age >= Rise || Time.Now - began > LongestSum)
            return false;
        sum = sum + damage;
        critical = critical || isCrit;
        Dress(Sum);
        age = Grow / 2;
        startScale = Usual;
        return true;
    }

    void Dress(string content)
    {
        _txtNumber.Look = Lettering.Inked(
            critical ? 42 : 30,
            critical ? _colorCrit
                : isLoss ? _colorLoss
                : _colorNormal
        );
        _txtNumber.Text = content;
    }

    /// <summary>The same guns hit the same enemies again and again. A loss is less than nothing.</summary>
    static string Written(double damage)
    {
        if (written.TryGetValue(damage, out var text))
            return text;
        if (written.Count == MostWritten)
            written.Clear();
        var number = MPHelper.FormatGameMoney(Math.Abs(damage));
        return written[damage] = damage < 0 ? "−" + number : number;
    }

    // Dozens of these run at once in a battle, so they do without tweens.
    protected override void OnFrame()
    {
        age += Time.Delta * pace;
        if (age < Grow)
            Node.Zoom = Between(startScale, Largest, Tween.Curve(Ease.OutQuart, age / Grow));
        else if (age < Rise)
            Node.Zoom = Between(Largest, Usual, Tween.Curve(Ease.OutQuad, (age - Grow) / (Rise - Grow)));
        else if (age < End)
        {
            var u = (age - Rise) / (End - Rise);
            Node.Position = from + new Vector2(0, u * Float);
            Node.Zoom = Between(Usual, Last, u);
            Node.Alpha = 1 - u;
        }
        else
            Leave();
    }

    protected override void OnDisable() => GamePlayController.instance?.Numbers.Remove(this);

    static float Between(float a, float b, float u) => a + (b - a) * u;

    void Leave()
    {
        target = null;
        Pools.Get("IngameItems").Return(Node);
    }
}
