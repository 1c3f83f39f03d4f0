namespace Tolvane.QV.DevTools;

/// <summary>Brings a tester at once where a player needs days.</summary>
public static class DeveloperShortcuts
{
    const int Stars = 3;
    const int LessonsDone = 9;

    /// <summary>The player has won every stage before this one, and none from there on.</summary>
    public static void GoToStage(int number)
    {
        var stages = GameStageManager.GetInstance();
        number = Math.Clamp(number, 1, StageId.Last.Number);
        for (var i = 1; i <= StageId.Last.Number; i++)
        {
            var place = StageId.FromNumber(i);
            if (stages.GetGameStage(place.Zone, place.Stage) is not { } stage)
            {
                if (i > number)
                    break;
                stage = new() { zoneID = place.Zone, stageID = place.Stage };
            }
            stage.numbStar = i < number ? Math.Max(stage.numbStar, Stars) : 0;
            stages.SaveGameStage(stage);
        }
        var next = StageId.FromNumber(number);
        Player.zoneID = next.Zone;
        Player.stageID = next.Stage - 1;
        stages.curZonePlay = next.Zone;
        if (number > 1)
            Player.Tutorial = Math.Max(Player.Tutorial, LessonsDone);
        Owned.SavePlayerData();
    }

    /// <summary>In the endless battle that runs, or for the next one.</summary>
    public static void GoToKilometre(int km)
    {
        km = Math.Max(0, km);
        if (DevuriEndlessManager.Instance is { } battle)
        {
            GamePlayController.instance?.gameStatus = GameStatus.Play;
            battle.JumpTo(km);
            CastleIngameController.GetInstance()?.HealFromHero(100);
            return;
        }
        // Of the present round, not of one that has long ended.
        EndlessRound.CheckForEnd();
        EndlessRun.SavedRun.levelWave = 0;
        EndlessRun.SetKilometre(km);
        EndlessRun.Save();
    }

    /// <summary>Raises or lowers a hero, who joins first if the player doesn't have him.</summary>
    /// <param name="skills">Levels of the first skills.</param>
    public static void SetLevels(CharacterModel designed, int level, int star, params ReadOnlySpan<int> skills)
    {
        if (FindOwned(designed) is null)
            Reward.Give(
                [
                    new(
                        designed.isSupport ? BonusItems.BonusItemType.AllyHero : BonusItems.BonusItemType.MainHero,
                        Id: designed.charID
                    ),
                ],
                CurrencySource.Other
            );
        if (FindOwned(designed) is not { } hero)
            return;
        hero.evolutionLevel = Math.Clamp(star, 1, hero.evolutionList.Count);
        hero.level = Math.Max(1, level);
        for (var i = 0; i < skills.Length && i < hero.skillList.Count; i++)
            hero.skillList[i].level = Math.Clamp(skills[i], 1, hero.skillList[i].maxLevel);
        HeroUpgrade.Save(hero);
    }

    /// <summary>The player's own copy.</summary>
    public static CharacterModel? FindOwned(CharacterModel designed) =>
        (designed.isSupport ? AllyLineUp.Roster : [.. Squad.Heroes]).Find(hero => hero.charID == designed.charID);

    /// <summary>Damage a second without skills, worked out from what the hero wears.</summary>
    public static double GetDamagePerSecond(CharacterModel hero)
    {
        var data = new HeroData();
        data.SetHeroModel(hero);
        var shots = data.GetHeroDamage() * data.GetHeroAtkRate();
        return shots * (1 + data.GetHeroCrit() / 100 * data.GetHeroCritRate() / 100);
    }

    /// <summary>The coins that a hero's levels cost on the way to where he stands, and those of his skills.</summary>
    public static (double Levels, double Skills) GetUpgradeCosts(CharacterModel hero)
    {
        var student = hero.Copy();
        var levels = 0.0;
        var skills = 0.0;
        for (student.evolutionLevel = 1; student.evolutionLevel <= hero.evolutionLevel; student.evolutionLevel++)
        {
            var top =
                student.evolutionLevel < hero.evolutionLevel ? HeroUpgrade.GetEvolution(student).maxLevel : hero.level;
            for (student.level = 1; student.level < top; student.level++)
                levels += HeroUpgrade.GetLevelPrice(student);
        }
        foreach (var skill in student.skillList)
        {
            var reached = skill.level;
            for (skill.level = 1; skill.level < reached; skill.level++)
                skills += HeroUpgrade.SkillPrice(skill).Coins;
        }
        return (levels, skills);
    }

    public static void ChargeSkills()
    {
        foreach (var skill in Engine.FindAll<SkillInGameControl>())
            skill.ResetCooldown();
    }
}
