using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// The dates in a save are those of the player's clocks. When these are set to another zone, after a flight or with the summer time,
/// the dates go along: otherwise what comes by the hour would be lost, or come too early.
/// </summary>
static class SavedTimeZone
{
    const string Key = "zone.minutes";

    public static void AdjustDates(Database save)
    {
#pragma warning disable RS0030 // The zone is the computer's.
        var now = Device.Now;
#pragma warning restore RS0030
        var zone = (now - now.ToUniversalTime()).TotalMinutes.ToString(CultureInfo.InvariantCulture);
        var known = save.Find<GamePropertyDB>(Key)?.pValue;
        if (known == zone)
            return;
        if (known is not null)
            Move(save, double.Parse(zone, CultureInfo.InvariantCulture) - (InvariantText.ParseNumber(known) ?? 0));
        save.Save(new GamePropertyDB { pKey = Key, pValue = zone });
    }

    /// <summary>A midnight names a day, which is the same everywhere.</summary>
    static void Move(Database save, double minutes)
    {
        foreach (var table in PlayerTables.All.Select(type => save.GetMapping(type)))
        foreach (var column in table.Columns.Where(static column => column.ColumnType == typeof(string)))
        {
            var text = $"\"{column.Name}\"";
            var date =
                $"substr({text}, 7, 4) || '-' || substr({text}, 1, 2) || '-' || substr({text}, 4, 2) || substr({text}, 11)";
            save.Execute(
                $"update \"{table.TableName}\" set {text} = coalesce(strftime('%m/%d/%Y %H:%M:%S', {date}, ?), {text}) where {text} glob '??/??/???? ??:??:??' and {text} not like '% 00:00:00'",
                string.Create(CultureInfo.InvariantCulture, $"{minutes} minutes")
            );
        }
    }
}
