using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>A reward in the JSON format of the game.</summary>
sealed record RewardJson(
    string bonusItemTypes,
    long bonusValue,
    long numbBonus,
    int id = 0,
    int itemRank = 1,
    int extendValue = 0
)
{
    /// <summary>
    /// The options for reading rewards from content files. Members that only the game uses are ignored.
    /// </summary>
    public static JsonSerializerOptions Options { get; } = new() { RespectNullableAnnotations = true };
}
