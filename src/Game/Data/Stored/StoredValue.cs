namespace Tolvane.QV.Data;

/// <summary>One stored value, or one for each number behind its key: <c>videos[3]</c>.</summary>
public sealed class Stored<T>
{
    readonly T defaultValue;
    readonly Func<IValueStore> place;
    T? min;
    T? max;
    bool hasLimits;

    /// <summary>Battles ask in every frame; a text is turned into its value once.</summary>
    string? lastText;
    T? last;

    internal Stored(string key, T otherwise, Func<IValueStore> place)
    {
        Key = key;
        this.defaultValue = otherwise;
        this.place = place;
    }

    public string Key { get; }

    /// <summary>False until it is first set.</summary>
    public bool Exists => place().Find(Key) is not null;

    public T Value
    {
        get
        {
            var text = place().Find(Key);
            if (text is null)
                return defaultValue;
            if (ReferenceEquals(text, lastText))
                return last!;
            last = Parse(text);
            lastText = text;
            return last;
        }
        set => Write(Key, value);
    }
    public T this[int number]
    {
        get => place().Find($"{Key}{number}") is { } text ? Parse(text) : defaultValue;
        set => Write($"{Key}{number}", value);
    }

    /// <summary>What lies outside is moved to the next limit, whether it is read or written.</summary>
    public Stored<T> Within(T least, T most)
    {
        this.min = least;
        this.max = most;
        hasLimits = true;
        return this;
    }

    T Parse(string text) => InvariantText.TryParse(text, out T value) ? Clamp(value) : defaultValue;

    void Write(string key, T value)
    {
        if (value is double.NaN or float.NaN)
            throw new ArgumentOutOfRangeException(nameof(value), $"{key} is no number");
        place().Set(key, InvariantText.Format(Clamp(value)));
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
