namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    /// <summary>The player's main heroes. Each access creates a new list.</summary>
    public ListCharacter listMainCharacter =>
        new() { listCharacters = [.. listMainHeroesDB.Values.Select(static row => row.Hero).OfType<CharacterModel>()] };

    /// <summary>The player's allies, sorted by roster index. Each access creates a new list.</summary>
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

    /// <summary>Returns one of the player's main heroes, or null if the player doesn't own the hero.</summary>
    public CharacterModel? GetMainHeroWithId(int mainHeroid) => listMainHeroesDB.GetValueOrDefault(mainHeroid)?.Hero;

    /// <summary>Returns one of the player's allies by roster index, or null.</summary>
    public CharacterModel? GetAlliesHeroWithID(int idAllies) => listAllyHeroesDB.GetValueOrDefault(idAllies)?.Hero;

    /// <summary>
    /// Gives the player <paramref name="count"/> new allies at level 1. <paramref name="allyId"/> is the ID of their
    /// kind.
    /// </summary>
    internal void AddAllies(int allyId, int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var index = listSupportCharacter.GetNewHeroIndex();
            // A newer version of the game may have saved allies that this one doesn't know, so they aren't in the list.
            while (listAllyHeroesDB.ContainsKey(index))
                index++;
            var row = new AllyHeroesDBModel
            {
                indexHero = index,
                charID = allyId,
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

    /// <summary>Returns the sum of the levels that the main heroes have in the endless mode.</summary>
    public int GetTotalEndlessLevel() => listMainHeroesDB.Values.Sum(hero => hero.enlessLevel);

    static readonly Stored<int> refundedGems = Stored.ForPlayer("gemFixBugUpgrade");

    /// <summary>
    /// Refunds the gems that the player overpaid for hero upgrades in an early version of the game. Runs once per save.
    /// </summary>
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
    }

    /// <summary>Returns the gems to refund for a main hero of the given level.</summary>
    public int GetGemUpgrade(int level) => level <= 0 ? 0 : level * (level / 10) * 5;
}
