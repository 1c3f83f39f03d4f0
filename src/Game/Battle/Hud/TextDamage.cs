namespace Tolvane.QV.Battle;

/// <summary>
/// What a target has lost: a number that pops up over it, rises and goes by itself. Further hits on the same target are
/// added to it as long as it stands there.
/// </summary>
public sealed class TextDamage : Component
{
    const float Grow = 0.12f,
        Rise = 0.45f,
        End = 0.8f,
        Largest = 1.5f,
        Usual = 1.1f,
        Last = 0.7f,
        Float = 0.5f;

    /// <summary>Under lasting fire a new number begins after so many seconds, or nobody could see the old one grow.</summary>
    const double LongestSum = 1.2;
    const int MostWritten = 1000,
        WordSize = 64;

    /// <summary>Words stay longer than numbers.</summary>
    const float Calm = 0.5f;
    static readonly Color _colorNormal = Color.White,
        _colorCrit = Palette.TitleGold,
        _colorLoss = "#FF6A5C";
    static readonly Dictionary<double, string> written = [];
    internal static readonly Template Template = new(
        "TextDamage",
        static () => new FieldText { Components = [new TextDamage()] }
    );

    float age,
        startScale,
        pace = 1;
    double sum,
        began;
    bool critical,
        isLoss;

    /// <summary>Whose loss it is. Numbers are used again for others.</summary>
    object? target;
    Vector2 from;

    FieldText _txtNumber => (FieldText)Node;

    /// <summary>On the field, while it pops up.</summary>
    public Vector2 Size => _txtNumber.Size * (Largest + Usual) / 2;

    public void Show(double damage, bool isCrit, Enemy? of = null)
    {
        (target, isLoss) = (of, false);
        (sum, critical, began) = (damage, isCrit, Time.Now);
        Write(Sum);
    }

    public void Show(string content, bool isCrit)
    {
        (target, critical, isLoss) = (null, isCrit, false);
        Write(content);
        (pace, _txtNumber.Look) = (Calm, Lettering.Inked(WordSize, _txtNumber.Look.Color));
    }

    /// <summary>What the player has lost himself.</summary>
    public void ShowLoss(double damage, object of)
    {
        (target, isLoss) = (of, true);
        (sum, critical, began) = (damage, false, Time.Now);
        Write(Sum);
    }

    string Sum => Written(isLoss ? -Math.Ceiling(sum) : Math.Floor(sum));

    void Write(string content)
    {
        Dress(content);
        if (GamePlayController.instance is { } battle)
            Node.Position = battle.Numbers.Take(this, Node.Position);
        (age, pace, from, startScale, Node.Alpha) = (0, 1, Node.Position, Node.Zoom, 1);
    }

    /// <summary>Another hit on the same target. False when this number is about to go.</summary>
    public bool Join(object of, double damage, bool isCrit)
    {
        if (target != of || age >= Rise || Time.Now - began > LongestSum)
            return false;
        (sum, critical) = (sum + damage, critical || isCrit);
        Dress(Sum);
        (age, startScale) = (Grow / 2, Usual);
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
            (Node.Zoom, Node.Alpha) = (Between(Usual, Last, u), 1 - u);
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
