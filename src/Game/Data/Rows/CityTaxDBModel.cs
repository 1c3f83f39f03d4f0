using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved state of the tax in one city.</summary>
public sealed class CityTaxDBModel
{
    [PrimaryKey, Unique]
    public int cityID { get; set; }

    /// <summary>The time at which the player last collected the tax.</summary>
    public string? lastTimeClaimBonus { get; set; }

    /// <summary>1 if the daily gift of the city is waiting, otherwise 0.</summary>
    public int dailyBonus { get; set; }

    /// <summary>The tax rate in percent. Stars and research perks increase it.</summary>
    public float bonusPercent { get; set; }

    /// <summary>1 if the city pays tax, otherwise 0.</summary>
    public int isUnlock { get; set; }

    /// <summary>1 if the player has won two stars on every stage of the city, otherwise 0.</summary>
    public int bonus2Star { get; set; }

    /// <summary>1 if the player has won three stars on every stage of the city, otherwise 0.</summary>
    public int bonus3Star { get; set; }

    /// <summary>The minutes of tax that the player has collected today.</summary>
    public int todayBonusTime { get; set; }
}
