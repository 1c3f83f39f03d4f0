namespace Tolvane.QV.Data;

public sealed partial class GameDataManager
{
    static readonly string[] cities =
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

    /// <summary>The selected main hero: the owned one, else its design.</summary>
    public CharacterModel? GetMainHero() =>
        playerData.GetMainHeroWithId(playerData.playerdata.mainHero)
        ?? GetMainHeroWithId(playerData.playerdata.mainHero);

    /// <summary>The scene in which a stage is fought; the chosen one, where none is given.</summary>
    public string GetGameplaySceneName(LevelSaveModel? level = null)
    {
        if (playerData.playerdata.StagesWon < StageId.StagesPerZone)
            return playerData.listMainCharacter.listCharacters.Count == 1 ? "GamePlay_NewUser" : "GamePlay_City1";
        var number = (level ?? curLevelSelect) is { } stage ? stage.Place.Number : 0;
        return number is >= 1 and <= 60 ? "GamePlay_City1" : "GamePlayScene";
    }

    public string GetCityName(int cityID) =>
        cityID >= 0 && cityID < cities.Length ? Texts.Localize(cities[cityID]) : "";
}
