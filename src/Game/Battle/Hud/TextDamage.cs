namespace Tolvane.QV.Battle;

/// <summary>
/// A number that shows the damage done to a target, rises and disappears. Further hits on the same target are added to
/// it for a short time.
/// </summary>
public sealed class TextDamage : Component
{
    const float GrowEnd = 0.12f;
    const float RiseStart = 0.45f;
    const float Lifetime = 0.8f;
    const float MaxScale = 1.5f;
    const float NormalScale = 1.1f;
    const float FinalScale = 0.7f;
    const float RiseDistance = 0.5f;

    /// <summary>
    /// The maximum time in seconds for which hits are added to one number. After that, a new number appears.
    /// </summary>
    const double MaxSumSeconds = 1.2;
    const int MaxCachedNumbers = 1000;
    const int WordSize = 64;

    /// <summary>The animation speed of words, relative to numbers. Words stay visible for longer.</summary>
    const float WordPace = 0.5f;
    static readonly Color _colorNormal = Color.White;
    static readonly Color _colorCrit = Palette.TitleGold;
    static readonly Color _colorLoss = "#FF8A7E";
    static readonly Dictionary<double, string> formattedNumbers = [];
    internal static readonly Template Template = new(
        "TextDamage",
        static () => new FieldText { Components = [new TextDamage()] }
    );

    // The decimal separator depends on the language.
    static TextDamage() => Texts.LanguageChanged += static () => formattedNumbers.Clear();

    float age;
    float startScale;
    float pace = 1;
    double sum;
    double startTime;
    bool critical;
    bool isLoss;

    /// <summary>The target whose further hits are added to this number, or null if none are.</summary>
    object? target;
    Vector2 startPosition;

    FieldText _txtNumber => (FieldText)Node;

    /// <summary>
    /// The width and height to reserve for the text on the field, in world units. This is an average, because the size
    /// of the text changes during its animation.
    /// </summary>
    public Vector2 Size => _txtNumber.Size * (MaxScale + NormalScale) / 2;

    /// <summary>
    /// Shows the damage of a hit by the player's side, in gold if <paramref name="isCrit"/> is true. Further hits on
    /// <paramref name="enemy"/> are added to the number, unless it is null.
    /// </summary>
    public void Show(double damage, bool isCrit, Enemy? enemy = null) =>
        ShowNumber(damage, enemy, isCrit, isDamageTaken: false);

    /// <summary>Shows a word instead of a number, in gold if <paramref name="isCrit"/> is true.</summary>
    public void Show(string text, bool isCrit)
    {
        target = null;
        critical = isCrit;
        isLoss = false;
        ShowText(text);
        pace = WordPace;
        _txtNumber.LetterStyle = LetterStyle.Outlined(WordSize, _txtNumber.LetterStyle.Color);
    }

    /// <summary>
    /// Shows a negative number for the damage that a hero or the castle has taken. Later hits on
    /// <paramref name="hitTarget"/> are added to the number.
    /// </summary>
    public void ShowDamageTaken(double damage, object hitTarget) =>
        ShowNumber(damage, hitTarget, isCrit: false, isDamageTaken: true);

    void ShowNumber(double damage, object? hitTarget, bool isCrit, bool isDamageTaken)
    {
        target = hitTarget;
        isLoss = isDamageTaken;
        sum = damage;
        critical = isCrit;
        startTime = Time.GameSeconds;
        ShowText(SumText);
    }

    string SumText => Format(isLoss ? -Math.Ceiling(sum) : Math.Floor(sum));

    void ShowText(string text)
    {
        SetText(text);
        if (GamePlayController.instance is { } battle)
            Node.Position = battle.DamageTexts.Reserve(this, Node.Position);
        age = 0;
        pace = 1;
        startPosition = Node.Position;
        startScale = Node.UniformScale;
        Node.Alpha = 1;
    }

    /// <summary>
    /// Adds the damage of another hit to this text, which turns gold after a critical hit. Returns false and adds
    /// nothing if the text belongs to another target or has been visible for too long.
    /// </summary>
    public bool TryAddHit(object? hitTarget, double damage, bool isCrit)
    {
        if (target is null || target != hitTarget || age >= RiseStart || Time.GameSeconds - startTime > MaxSumSeconds)
            return false;
        sum += damage;
        critical = critical || isCrit;
        SetText(SumText);
        age = GrowEnd / 2;
        startScale = NormalScale;
        return true;
    }

    void SetText(string text)
    {
        _txtNumber.LetterStyle = LetterStyle.Outlined(
            critical ? 42 : 30,
            critical ? _colorCrit
                : isLoss ? _colorLoss
                : _colorNormal
        );
        _txtNumber.Text = text;
    }

    /// <summary>
    /// Returns the <paramref name="damage"/> as short text, such as 1.5K, with a minus sign if it is negative.
    /// </summary>
    static string Format(double damage)
    {
        // The same values appear again and again, so cache their texts.
        if (formattedNumbers.TryGetValue(damage, out var text))
            return text;
        if (formattedNumbers.Count == MaxCachedNumbers)
            formattedNumbers.Clear();
        var number = MPHelper.FormatGameMoney(Math.Abs(damage));
        return formattedNumbers[damage] = damage < 0 ? "−" + number : number;
    }

    // Animated without tweens, because dozens of these texts are visible at once.
    protected override void OnFrame()
    {
        age += Time.DeltaSeconds * pace;
        if (age < GrowEnd)
            Node.UniformScale = Lerp(startScale, MaxScale, Tween.ApplyEase(Ease.OutQuart, age / GrowEnd));
        else if (age < RiseStart)
            Node.UniformScale = Lerp(
                MaxScale,
                NormalScale,
                Tween.ApplyEase(Ease.OutQuad, (age - GrowEnd) / (RiseStart - GrowEnd))
            );
        else if (age < Lifetime)
        {
            var u = (age - RiseStart) / (Lifetime - RiseStart);
            Node.Position = startPosition + new Vector2(0, u * RiseDistance);
            Node.UniformScale = Lerp(NormalScale, FinalScale, u);
            Node.Alpha = 1 - u;
        }
        else
            ReturnToPool();
    }

    protected override void OnDisable() => GamePlayController.instance?.DamageTexts.Release(this);

    static float Lerp(float a, float b, float u) => a + (b - a) * u;

    void ReturnToPool()
    {
        target = null;
        Pools.Get("IngameItems").Return(Node);
    }
}
