namespace Tolvane.QV.DevTools;

/// <summary>Changes the player's progress for tests, without playing for days.</summary>
public static class DeveloperShortcuts
{
    const int Stars = 3;
    const int MinTutorialStep = 9;

    /// <summary>Sets the player's progress in the campaign, so that the given stage is the next one to win.</summary>
    /// <param name="number">The number of the stage in the whole campaign, from 1.</param>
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
            Player.Tutorial = Math.Max(Player.Tutorial, MinTutorialStep);
        Owned.SavePlayerData();
    }

    /// <summary>Sets the distance in the endless mode, for the running battle or for the next one.</summary>
    /// <param name="km">The distance in kilometres.</param>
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
        // If the saved round is over, start a new one first.
        EndlessRound.CheckForEnd();
        EndlessRun.SavedRun.levelWave = 0;
        EndlessRun.SetKilometre(km);
        EndlessRun.Save();
    }

    /// <summary>
    /// Sets the levels and stars of a hero. If the player doesn't have the hero yet, the hero is added first.
    /// </summary>
    /// <param name="designed">The hero as defined in the game data.</param>
    /// <param name="skills">The levels of the first skills.</param>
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

    /// <summary>Returns the player's copy of a hero, or null if the player doesn't have the hero.</summary>
    /// <param name="designed">The hero as defined in the game data.</param>
    public static CharacterModel? FindOwned(CharacterModel designed) =>
        (designed.isSupport ? AllyLineUp.Roster : [.. Squad.Heroes]).Find(hero => hero.charID == designed.charID);

    /// <summary>Returns the hero's damage per second with the current equipment, without skills.</summary>
    public static double GetDamagePerSecond(CharacterModel hero)
    {
        var data = new HeroData();
        data.SetHeroModel(hero);
        var shots = data.GetHeroDamage() * data.GetHeroAtkRate();
        return shots * (1 + data.GetHeroCrit() / 100 * data.GetHeroCritRate() / 100);
    }

    /// <summary>Returns the total price in coins of the hero's current levels, and that of the skills.</summary>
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
                skills += HeroUpgrade.GetSkillPrice(skill).Coins;
        }
        return (levels, skills);
    }

    /// <summary>Makes all skills on the field ready to use.</summary>
    public static void ChargeSkills()
    {
        foreach (var skill in Engine.FindAll<SkillInGameControl>())
            skill.ResetCooldown();
    }
}
