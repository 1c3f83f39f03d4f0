namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    public CharacterModel? GetMainHeroWithId(int mainHeroid) => listMainCharacter.listCharacters.Find(hero => hero.charID == mainHeroid);
    /// <summary>Finds an ally by its place in the roster.</summary>
    public CharacterModel? GetAlliesHeroWithID(int idAllies) => listSupportCharacter.listCharacters.Find(ally => ally.index == idAllies);
    public int GetTotalEndlessLevel() => listMainHeroesDB.Values.Sum(hero => hero.enlessLevel);

    /// <summary>Adds the ally of a row, as far as he has grown.</summary>
    public void AddNewAllies(AllyHeroesDBModel row)
    {
        if (Game.GetAlliesHeroWithID(row.charID) is not { } design) return;
        var ally = design.Copy();
        (ally.isSupport, ally.index, ally.level, ally.evolutionLevel) = (true, row.indexHero, row.level, Math.Max(1, row.evolutionLevel));
        if (ally.skillList.Count > 0) ally.skillList[0].level = row.SkillLevel;
        listSupportCharacter.AddNewCharacterModel(ally);
    }

    internal CharacterModel? AddMainHero(MainHeroesDBModel row)
    {
        if (Game.GetMainHeroWithId(row.charID) is not { } design) return null;
        var hero = design.Copy();
        (hero.level, hero.evolutionLevel) = (row.level, row.evolutionLevel);
        hero.equip = row.charID == playerdata.mainHero;
        row.GetListSkill(hero);
        listMainCharacter.AddNewCharacterModel(hero);
        return hero;
    }

    void LoadMainHeroes()
    {
        listMainHeroesDB = Store.GetListMainHeroes();
        listMainCharacter = new();
        foreach (var row in listMainHeroesDB.Values) AddMainHero(row);
    }

    void LoadAllies()
    {
        listAllyHeroesDB = Store.GetListAllyHeroes();
        listSupportCharacter = new();
        foreach (var row in listAllyHeroesDB.Values) AddNewAllies(row);
    }

    static readonly Stored<int> repaid = Stored.Player("gemFixBugUpgrade");

    /// <summary>Gives back, once, the gems that hero upgrades cost too much in an early version.</summary>
    void RepayUpgrades()
    {
        var gems = listMainCharacter.listCharacters.Sum(hero => GetGemUpgrade(hero.level) + hero.evolutionLevel switch { 3 => 1350, 2 => 300, _ => 0 });
        if (gems > 0)
        {
            playerdata.IncreaseDiamond(gems + 200, CurrencySource.Other);
            repaid.Value = gems + 200;
        }
        playerdata.fixBug = 1;
        SavePlayerData();
    }

    public int GetGemUpgrade(int level) => level <= 0 ? 0 : level * (level / 10) * 5;
}
