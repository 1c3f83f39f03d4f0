namespace Tolvane.QV.Data;

/// <summary>A stored value, or a group of values with a number after their key, such as <c>videos[3]</c>.</summary>
public sealed class Stored<T>
{
    readonly T defaultValue;
    readonly Func<IValueStore> getStore;
    T? min;
    T? max;
    bool hasLimits;

    /// <summary>
    /// The text that was parsed last. Battles read values in every frame, so the result is reused while the text is the
    /// same.
    /// </summary>
    string? lastText;
    T? lastValue;

    internal Stored(string key, T defaultValue, Func<IValueStore> getStore)
    {
        Key = key;
        this.defaultValue = defaultValue;
        this.getStore = getStore;
    }

    /// <summary>The key under which the value is stored.</summary>
    public string Key { get; }

    /// <summary>Whether a value is currently stored.</summary>
    public bool Exists => getStore().Find(Key) is not null;

    /// <summary>The current value, or the default value if none is stored or the stored text is invalid.</summary>
    public T Value
    {
        get
        {
            var text = getStore().Find(Key);
            if (text is null)
                return defaultValue;
            if (ReferenceEquals(text, lastText))
                return lastValue!;
            lastValue = Parse(text);
            lastText = text;
            return lastValue;
        }
        set => Write(Key, value);
    }

    /// <summary>The value that is stored under <see cref="Key"/> followed by a number.</summary>
    public T this[int number]
    {
        get => getStore().Find($"{Key}{number}") is { } text ? Parse(text) : defaultValue;
        set => Write($"{Key}{number}", value);
    }

    /// <summary>Limits the value to the given range whenever it is read or written, and returns this object.</summary>
    public Stored<T> Within(T min, T max)
    {
        this.min = min;
        this.max = max;
        hasLimits = true;
        return this;
    }

    T Parse(string text) => InvariantText.TryParse(text, out T value) ? Clamp(value) : defaultValue;

    void Write(string key, T value)
    {
        if (value is double.NaN or float.NaN)
            throw new ArgumentOutOfRangeException(nameof(value), $"Cannot store {key}: not a number");
        getStore().Set(key, InvariantText.Format(Clamp(value)));
    }

    T Clamp(T value)
    {
        var order = Comparer<T>.Default;
        return !hasLimits ? value
            : order.Compare(value, min) < 0 ? min!
            : order.Compare(value, max) > 0 ? max!
            : value;
    }
}
