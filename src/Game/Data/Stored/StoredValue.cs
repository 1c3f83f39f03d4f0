namespace Tolvane.QV.Data;

/// <summary>One stored value, or one for each number behind its key: <c>videos[3]</c>.</summary>
public sealed class Stored<T>
{
    readonly T otherwise;
    readonly Func<IValues> place;
    T? least;
    T? most;
    bool limited;

    /// <summary>Battles ask in every frame; a text is turned into its value once.</summary>
    string? lastText;
    T? last;

    internal Stored(string key, T otherwise, Func<IValues> place)
    {
        Key = key;
        this.otherwise = otherwise;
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
                return otherwise;
            if (ReferenceEquals(text, lastText))
                return last!;
            last = Understood(text);
            lastText = text;
            return last;
        }
        set => Write(Key, value);
    }
    public T this[int number]
    {
        get => place().Find($"{Key}{number}") is { } text ? Understood(text) : otherwise;
        set => Write($"{Key}{number}", value);
    }

    /// <summary>What lies outside is moved to the next limit, whether it is read or written.</summary>
    public Stored<T> Within(T least, T most)
    {
        this.least = least;
        this.most = most;
        limited = true;
        return this;
    }

    T Understood(string text) => StoredText.TryRead(text, out T value) ? Limited(value) : otherwise;

    void Write(string key, T value)
    {
        if (value is double.NaN or float.NaN)
            throw new ArgumentOutOfRangeException(nameof(value), $"{key} is no number");
        place().Set(key, StoredText.Of(Limited(value)));
    }

    T Limited(T value)
    {
        var order = Comparer<T>.Default;
        return !limited ? value
            : order.Compare(value, least) < 0 ? least!
            : order.Compare(value, most) > 0 ? most!
            : value;
    }
}
