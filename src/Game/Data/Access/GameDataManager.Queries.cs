namespace Tolvane.QV.Data;

public sealed partial class GameDataManager
{
    static readonly string[] cityNameKeys =
    [
        "Ctiy_NewYork",
        "City_Chicago",
        "City_Dallas",
        "City_LasVegas",
        "City_Lodon",
        "City_Beijing",
        "City_Hongkong",
        "City_Busan",
        "City_Tokyo",
        "City_Mumbai",
        "City_Dubai",
        "City_Alexandria",
        "City_Moscow",
        "City_Madagasca",
        "City_RioDeJaneiro",
        "City_Sydney",
        "City_Auckland",
    ];

    /// <summary>
    /// Returns the hero that represents the player, or its design if the player doesn't own the hero. See
    /// <see cref="PlayerDataModel.mainHero"/>.
    /// </summary>
    public CharacterModel? GetMainHero() =>
        playerData.GetMainHeroWithId(playerData.playerdata.mainHero)
        ?? GetMainHeroWithId(playerData.playerdata.mainHero);

    /// <summary>Returns the name of the scene for a stage.</summary>
    /// <param name="level">The stage, or null for the chosen one.</param>
    public string GetGameplaySceneName(LevelSaveModel? level = null)
    {
        if (playerData.playerdata.StagesWon < StageId.StagesPerZone)
            return playerData.listMainCharacter.listCharacters.Count == 1 ? "GamePlay_NewUser" : "GamePlay_City1";
        var number = (level ?? curLevelSelect) is { } stage ? stage.StageId.Number : 0;
        return number is >= 1 and <= 60 ? "GamePlay_City1" : "GamePlayScene";
    }

    /// <summary>Returns the localised name of a city, or an empty string if the index is invalid.</summary>
    /// <param name="cityID">The index of the city, from 0.</param>
    public string GetCityName(int cityID) =>
        cityID >= 0 && cityID < cityNameKeys.Length ? Texts.Localize(cityNameKeys[cityID]) : "";
}
