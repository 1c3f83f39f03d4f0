using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// Adapts the dates in a save to the time zone of the computer, which changes on journeys or with daylight saving time.
/// Otherwise hourly rewards would be lost or available too early.
/// </summary>
static class SavedTimeZone
{
    const string Key = "zone.minutes";

    /// <summary>
    /// Converts all times in the save to the time zone of the computer, if it has changed since the last call.
    /// </summary>
    public static void AdjustDates(Database save)
    {
#pragma warning disable RS0030 // The time zone is that of the computer.
        var now = Device.Now;
#pragma warning restore RS0030
        var zone = (now - now.ToUniversalTime()).TotalMinutes.ToString(CultureInfo.InvariantCulture);
        var savedZone = save.Find<GamePropertyDB>(Key)?.pValue;
        if (savedZone == zone)
            return;
        if (savedZone is not null)
            ShiftDates(
                save,
                double.Parse(zone, CultureInfo.InvariantCulture) - (InvariantText.ParseNumber(savedZone) ?? 0)
            );
        save.Save(new GamePropertyDB { pKey = Key, pValue = zone });
    }

    /// <summary>
    /// Shifts all times in the save by the given number of minutes. Dates at midnight mean whole days and stay
    /// unchanged.
    /// </summary>
    static void ShiftDates(Database save, double minutes)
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
