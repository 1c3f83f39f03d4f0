namespace Tolvane.QV.Data;

/// <summary>A save that doesn't know its player any more still holds what he has. Only who has nothing at all is new.</summary>
static class LostPlayer
{
    const int Done = 9;

    /// <summary>The stage won last from which a lesson counter follows.</summary>
    static readonly (int Stage, int Lessons)[] lessons = [(10, Done), (3, 3), (1, 2), (0, 1)];

    /// <summary>Works out what is missing, also the heroes without whom nobody wins; false when the save is sound, or a new one.</summary>
    public static bool Restore(Database save)
    {
        var player = save.Table<PlayerDataModel>().FirstOrDefault();
        if (
            player is { Tutorial: not 0 }
                && !save.IsDamaged
                && (GetStagesWon(save) == 0 || save.Table<MainHeroesDBModel>().Any())
            || IsNew(save)
        )
            return false;
        player ??= new()
        {
            id = 1,
            zoneID = 1,
            loginDay = 1,
            fixBug = 1,
        };
        if (player.Tutorial == 0)
            player.Tutorial = lessons.First(step => GetStagesWon(save) >= step.Stage).Lessons;
        if (save.Find<MainHeroesDBModel>(player.mainHero) == null)
            player.mainHero = AnyHero(save);
        save.Save(player);
        return true;
    }

    static bool IsNew(Database save) =>
        !save.Table<MainHeroesDBModel>().Any()
        && !save.Table<AllyHeroesDBModel>().Any()
        && !save.Table<ItemsDBModel>().Any()
        && GetStagesWon(save) == 0;

    static int GetStagesWon(Database save) =>
        save.ExecuteScalar<int>("select max(zoneID * 10 - 10 + stageID) from GameStageDBModel where numbStar > 0");

    /// <summary>Nobody fights without a hero.</summary>
    static int AnyHero(Database save)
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
