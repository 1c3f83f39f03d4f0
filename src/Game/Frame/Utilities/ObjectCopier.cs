using System.Reflection;

namespace Tolvane.QV.Frame;

/// <summary>Copies a record with everything it refers to. What was shared inside stays shared inside the copy.</summary>
public static class ObjectCopier
{
    static readonly MethodInfo shallow = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    public static T? Clone<T>(T? source)
    {
        if (!Attribute.IsDefined(typeof(T), typeof(SerializableAttribute))) throw new ArgumentException("The type must be serializable.", nameof(source));
        return (T?)Copy(source, new(ReferenceEqualityComparer.Instance));
    }

    static object? Copy(object? source, Dictionary<object, object> done)
    {
        if (source is null or string or Delegate or Type || source.GetType() is { IsPrimitive: true } or { IsEnum: true }) return source;
        if (done.TryGetValue(source, out var known)) return known;
        var copy = done[source] = shallow.Invoke(source, null)!;
        if (copy is Array list) CopyItems(list, done);
        else CopyFields(copy, done);
        return copy;
    }

    static void CopyItems(Array list, Dictionary<object, object> done)
    {
        if (list.Rank != 1) throw new NotSupportedException("Only lists of one dimension can be copied");
        for (var i = 0; i < list.Length; i++) list.SetValue(Copy(list.GetValue(i), done), i);
    }

    static void CopyFields(object copy, Dictionary<object, object> done)
    {
        for (var type = copy.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(copy, Copy(field.GetValue(copy), done));
    }
}
