using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One of the goals of today's events.</summary>
public sealed class EventDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The kind of goal, as a <see cref="DailyEventType"/>.</summary>
    public int eventType { get; set; }

    /// <summary>The ID of the event.</summary>
    public int eventMainId { get; set; }

    /// <summary>The ID of the goal in the event.</summary>
    public int eventChildId { get; set; }

    /// <summary>The value that the player must reach.</summary>
    public int eventValue { get; set; }

    /// <summary>The ID of the prize.</summary>
    public int eventPrize { get; set; }

    /// <summary>The state of the goal, as a <see cref="DailyEventStatus"/>.</summary>
    public int eventStatus { get; set; }

    /// <summary>The value that the player has reached.</summary>
    public int currentValue { get; set; }
}
