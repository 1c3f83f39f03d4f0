using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>A reward as the game reads it, with all members.</summary>
sealed record Bundle(
    string bonusItemTypes,
    long bonusValue,
    long numbBonus,
    int id = 0,
    int itemRank = 1,
    int extendValue = 0
)
{
    /// <summary>For the files that designers edit: their other members are the game's.</summary>
    public static JsonSerializerOptions Options { get; } = new() { RespectNullableAnnotations = true };
}
