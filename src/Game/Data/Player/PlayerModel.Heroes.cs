namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    public ListCharacter listMainCharacter =>
        new() { listCharacters = [.. listMainHeroesDB.Values.Select(static row => row.Hero).OfType<CharacterModel>()] };
    public ListCharacter listSupportCharacter =>
        new()
        {
            listCharacters =
            [
                .. listAllyHeroesDB
                    .Values.OrderBy(static row => row.indexHero)
                    .Select(static row => row.Hero)
                    .OfType<CharacterModel>(),
            ],
        };

    public CharacterModel? GetMainHeroWithId(int mainHeroid) => listMainHeroesDB.GetValueOrDefault(mainHeroid)?.Hero;

    /// <summary>Finds an ally by its place in the roster.</summary>
    public CharacterModel? GetAlliesHeroWithID(int idAllies) => listAllyHeroesDB.GetValueOrDefault(idAllies)?.Hero;

    /// <summary>Each is one of his own, with his own level.</summary>
    internal void AddAllies(int allyID, int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var row = new AllyHeroesDBModel
            {
                indexHero = listSupportCharacter.GetNewHeroIndex(),
                charID = allyID,
                level = 1,
                evolutionLevel = 1,
                items = "",
                skillLevel = "1",
            };
            listAllyHeroesDB[row.indexHero] = row;
            Store.SaveAllyHeroes(row);
            Game.listNewAlliesID.Add(row.indexHero);
        }
        PlayerEvents.Instance.RaiseAlliesChanged();
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Gather);
    }

    public int GetTotalEndlessLevel() => listMainHeroesDB.Values.Sum(hero => hero.enlessLevel);

    static readonly Stored<int> refundedGems = Stored.Player("gemFixBugUpgrade");

    /// <summary>Gives back, once, the gems that hero upgrades cost too much in an early version.</summary>
    void RefundUpgrades()
    {
        var gems = listMainHeroesDB.Values.Sum(hero =>
            GetGemUpgrade(hero.level)
            + hero.evolutionLevel switch
            {
                3 => 1350,
                2 => 300,
                _ => 0,
            }
        );
        if (gems > 0)
        {
            playerdata.IncreaseDiamond(gems + 200, CurrencySource.Other);
            refundedGems.Value = gems + 200;
        }
        playerdata.fixBug = 1;
        SavePlayerData();
    }

    public int GetGemUpgrade(int level) => level <= 0 ? 0 : level * (level / 10) * 5;
}
