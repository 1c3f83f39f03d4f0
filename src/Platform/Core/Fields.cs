using System.Reflection;

namespace Tolvane.QV.Platform;

/// <summary>Copies plain records field by field; what a field refers to is shared, not copied.</summary>
public static class Fields
{
    public static void Copy<T>(T from, T to, params ReadOnlySpan<string> except) where T : class
    {
        foreach (var field in Of<T>.All)
            if (!except.Contains(field.Name)) field.SetValue(to, field.GetValue(from));
    }

    static class Of<T>
    {
        public static readonly FieldInfo[] All = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance);
    }
}
