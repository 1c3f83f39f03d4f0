namespace Tolvane.QV.Data;

/// <summary>Restores the player's row if it is lost but the save still contains heroes, items or won stages.</summary>
static class LostPlayer
{
    const int AllTutorialsDone = 9;

    /// <summary>The tutorial progress to restore, by the number of stages that the player has won.</summary>
    static readonly (int Stage, int TutorialStep)[] tutorialProgressByStage =
    [
        (10, AllTutorialsDone),
        (3, 3),
        (1, 2),
        (0, 1),
    ];

    /// <summary>
    /// Restores the player's data and a main hero in a damaged save, if they are missing. If the save is intact or
    /// belongs to a new player, changes nothing and returns false.
    /// </summary>
    public static bool Restore(Database save)
    {
        var player = save.Table<PlayerDataModel>().FirstOrDefault();
        var isIntact =
            player is { Tutorial: not 0 }
            && !save.IsDamaged
            && (GetStagesWon(save) == 0 || save.Table<MainHeroesDBModel>().Any());
        if (isIntact || IsNewPlayer(save))
            return false;
        player ??= new()
        {
            id = 1,
            zoneID = 1,
            loginDay = 1,
            fixBug = 1,
        };
        if (player.Tutorial == 0)
            player.Tutorial = tutorialProgressByStage.First(step => GetStagesWon(save) >= step.Stage).TutorialStep;
        if (save.Find<MainHeroesDBModel>(player.mainHero) == null)
            player.mainHero = GetOrAddHero(save);
        save.Save(player);
        return true;
    }

    static bool IsNewPlayer(Database save) =>
        !save.Table<MainHeroesDBModel>().Any()
        && !save.Table<AllyHeroesDBModel>().Any()
        && !save.Table<ItemsDBModel>().Any()
        && GetStagesWon(save) == 0;

    static int GetStagesWon(Database save) =>
        save.ExecuteScalar<int>("select max(zoneID * 10 - 10 + stageID) from GameStageDBModel where numbStar > 0");

    /// <summary>
    /// Returns the ID of a main hero in the save. If there is none, adds the first hero of the game and returns its ID.
    /// </summary>
    static int GetOrAddHero(Database save)
    {
        if (save.Table<MainHeroesDBModel>().FirstOrDefault() is { } hero)
            return hero.charID;
        save.Insert(
            new MainHeroesDBModel
            {
                charID = 1,
                level = 1,
                evolutionLevel = 1,
                enlessLevel = 1,
                skill1Level = 1,
                skill2Level = 1,
                skill3Level = 1,
            }
        );
        return 1;
    }
}
