namespace Tolvane.QV.Data;

/// <summary>What the player gave up for another save. The last ones stay beside his own, for who finds out late which was the better.</summary>
public sealed class GivenUpSaves(string save)
{
    const string Name = "given-up";
    const int Kept = 10;

    /// <summary>Where the next one goes.</summary>
    public string GetNextPath() => $"{save}.{GetNextName()}";

    /// <summary>The same behind the save's own name.</summary>
    internal string GetNextName()
    {
        try
        {
            var known = Directory.GetFiles(Path.GetDirectoryName(save)!, $"{Path.GetFileName(save)}.{Name}-*");
            foreach (var old in known.Order(StringComparer.Ordinal).SkipLast(Kept - 1))
                File.Delete(old);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"A save of long ago is still there: {e.Message}");
        }
        return AutoSavedFile.AppendTimestamp(Name);
    }
}
