namespace Tolvane.QV.Battle;

/// <summary>
/// What a target has lost: a number that pops up over it, rises and goes by itself. Further hits on the same target are
/// added to it as long as it stands there.
/// </summary>
public sealed class TextDamage : Component
{
    const float GrowEnd = 0.12f;
    const float RiseStart = 0.45f;
    const float Lifetime = 0.8f;
    const float MaxScale = 1.5f;
    const float NormalScale = 1.1f;
    const float FinalScale = 0.7f;
    const float Float = 0.5f;

    /// <summary>Under lasting fire a new number begins after so many seconds, or nobody could see the old one grow.</summary>
    const double MaxSumSeconds = 1.2;
    const int MaxCachedNumbers = 1000;
    const int WordSize = 64;

    /// <summary>Words stay longer than numbers.</summary>
    const float Calm = 0.5f;
    static readonly Color _colorNormal = Color.White;
    static readonly Color _colorCrit = Palette.TitleGold;
    static readonly Color _colorLoss = "#FF6A5C";
    static readonly Dictionary<double, string> formattedNumbers = [];
    internal static readonly Template Template = new(
        "TextDamage",
        static () => new FieldText { Components = [new TextDamage()] }
    );

    float age;
    float startScale;
    float pace = 1;
    double sum;
    double startTime;
    bool critical;
    bool isLoss;

    /// <summary>Whose loss it is. Numbers are used again for others.</summary>
    object? target;
    Vector2 from;

    FieldText _txtNumber => (FieldText)Node;

    /// <summary>On the field, while it pops up.</summary>
    public Vector2 Size => _txtNumber.Size * (MaxScale + NormalScale) / 2;

    public void Show(double damage, bool isCrit, Enemy? of = null)
    {
        target = of;
        isLoss = false;
        sum = damage;
        critical = isCrit;
        startTime = Time.Now;
        ShowText(SumText);
    }

    public void Show(string content, bool isCrit)
    {
        target = null;
        critical = isCrit;
        isLoss = false;
        ShowText(content);
        pace = Calm;
        _txtNumber.LetterStyle = LetterStyle.Outlined(WordSize, _txtNumber.LetterStyle.Color);
    }

    /// <summary>What the player has lost himself.</summary>
    public void ShowLoss(double damage, object of)
    {
        target = of;
        isLoss = true;
        sum = damage;
        critical = false;
        startTime = Time.Now;
        ShowText(SumText);
    }

    string SumText => Format(isLoss ? -Math.Ceiling(sum) : Math.Floor(sum));

    void ShowText(string content)
    {
        SetText(content);
        if (GamePlayController.instance is { } battle)
            Node.Position = battle.DamageTexts.Reserve(this, Node.Position);
        age = 0;
        pace = 1;
        from = Node.Position;
        startScale = Node.UniformScale;
        Node.Alpha = 1;
    }

    /// <summary>Another hit on the same target. False when this number is about to go.</summary>
    public bool TryAddHit(object of, double damage, bool isCrit)
    {
        if (target != of || age >= RiseStart || Time.Now - startTime > MaxSumSeconds)
            return false;
        sum = sum + damage;
        critical = critical || isCrit;
        SetText(SumText);
        age = GrowEnd / 2;
        startScale = NormalScale;
        return true;
    }

    void SetText(string content)
    {
        _txtNumber.LetterStyle = LetterStyle.Outlined(
            critical ? 42 : 30,
            critical ? _colorCrit
                : isLoss ? _colorLoss
                : _colorNormal
        );
        _txtNumber.Text = content;
    }

    /// <summary>The same guns hit the same enemies again and again. A loss is less than nothing.</summary>
    static string Format(double damage)
    {
        if (formattedNumbers.TryGetValue(damage, out var text))
            return text;
        if (formattedNumbers.Count == MaxCachedNumbers)
            formattedNumbers.Clear();
        var number = MPHelper.FormatGameMoney(Math.Abs(damage));
        return formattedNumbers[damage] = damage < 0 ? "−" + number : number;
    }

    // Dozens of these run at once in a battle, so they do without tweens.
    protected override void OnFrame()
    {
        age += Time.Delta * pace;
        if (age < GrowEnd)
            Node.UniformScale = Lerp(startScale, MaxScale, Tween.Curve(Ease.OutQuart, age / GrowEnd));
        else if (age < RiseStart)
            Node.UniformScale = Lerp(
                MaxScale,
                NormalScale,
                Tween.Curve(Ease.OutQuad, (age - GrowEnd) / (RiseStart - GrowEnd))
            );
        else if (age < Lifetime)
        {
            var u = (age - RiseStart) / (Lifetime - RiseStart);
            Node.Position = from + new Vector2(0, u * Float);
            Node.UniformScale = Lerp(NormalScale, FinalScale, u);
            Node.Alpha = 1 - u;
        }
        else
            ReturnToPool();
    }

    protected override void OnDisable() => GamePlayController.instance?.DamageTexts.Remove(this);

    static float Lerp(float a, float b, float u) => a + (b - a) * u;

    void ReturnToPool()
    {
        target = null;
        Pools.Get("IngameItems").Return(Node);
    }
}
