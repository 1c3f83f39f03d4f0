namespace Tolvane.QV.DevTools;

/// <summary>Changes the player's progress for tests, without playing for days.</summary>
public static class DeveloperShortcuts
{
    const int Stars = 3;
    const int MinTutorialStep = 9;

    /// <summary>
    /// Sets the player's progress in the campaign, so that the given stage is the next one to win. Stages are numbered
    /// through the whole campaign, from 1.
    /// </summary>
    public static void GoToStage(int stageNumber)
    {
        var stages = GameStageManager.GetInstance();
        stageNumber = Math.Clamp(stageNumber, 1, StageId.Last.Number);
        for (var i = 1; i <= StageId.Last.Number; i++)
        {
            var stageId = StageId.FromNumber(i);
            var stage = stages.GetGameStage(stageId.Zone, stageId.Stage);
            if (i > stageNumber)
            {
                if (stage is null)
                    break;
                // Lock the stage again. Otherwise, the player would be back there after the next start of the game.
                PlayerManager.GetInstance().RemoveRow(stage);
                continue;
            }
            stage ??= new() { zoneID = stageId.Zone, stageID = stageId.Stage };
            stage.numbStar = i < stageNumber ? Math.Max(stage.numbStar, Stars) : 0;
            stages.SaveGameStage(stage);
        }
        var nextStage = StageId.FromNumber(stageNumber);
        Player.zoneID = nextStage.Zone;
        Player.stageID = nextStage.Stage - 1;
        stages.curZonePlay = nextStage.Zone;
        if (stageNumber > 1)
            Player.Tutorial = Math.Max(Player.Tutorial, MinTutorialStep);
    }

    /// <summary>
    /// Sets the kilometre that the player has reached in the endless mode, and saves it. If an endless battle is
    /// running, it continues at this kilometre.
    /// </summary>
    public static void GoToKilometre(int kilometre)
    {
        kilometre = Math.Max(0, kilometre);
        if (DevuriEndlessManager.Instance is { } battle)
        {
            GamePlayController.instance?.gameStatus = GameStatus.Play;
            battle.JumpTo(kilometre);
            CastleIngameController.GetInstance()?.HealFromHero(100);
            return;
        }
        // If the saved round is over, start a new one first.
        EndlessRound.StartNextRoundIfDue();
        EndlessRun.SavedRun.levelWave = 0;
        EndlessRun.SetKilometre(kilometre);
        EndlessRun.Save();
    }

    /// <summary>
    /// Sets the level, the stars and the skill levels of a hero. If the player doesn't have the hero yet, the hero is
    /// added first.
    /// </summary>
    /// <param name="heroDefinition">The hero as defined in the game data.</param>
    /// <param name="skillLevels">The levels of the hero's first skills.</param>
    public static void SetLevels(
        CharacterModel heroDefinition,
        int level,
        int stars,
        params ReadOnlySpan<int> skillLevels
    )
    {
        if (FindOwned(heroDefinition) is null)
            Reward.Give(
                [
                    new(
                        heroDefinition.isSupport
                            ? BonusItems.BonusItemType.AllyHero
                            : BonusItems.BonusItemType.MainHero,
                        Id: heroDefinition.charID
                    ),
                ],
                CurrencySource.Other
            );
        if (FindOwned(heroDefinition) is not { } hero)
            return;
        hero.evolutionLevel = Math.Clamp(stars, 1, hero.evolutionList.Count);
        hero.level = Math.Max(1, level);
        for (var i = 0; i < skillLevels.Length && i < hero.skillList.Count; i++)
            hero.skillList[i].level = Math.Clamp(skillLevels[i], 1, hero.skillList[i].maxLevel);
        HeroUpgrade.SaveUpgrade(hero);
    }

    /// <summary>Returns the player's own copy of a hero, or null if the player doesn't have the hero.</summary>
    /// <param name="heroDefinition">The hero as defined in the game data.</param>
    public static CharacterModel? FindOwned(CharacterModel heroDefinition) =>
        (heroDefinition.isSupport ? AllyLineUp.OwnedAllies : [.. Squad.OwnedHeroes]).Find(hero =>
            hero.charID == heroDefinition.charID
        );

    /// <summary>Returns the hero's damage per second with the current equipment, without skills.</summary>
    public static double GetDamagePerSecond(CharacterModel hero)
    {
        var data = new HeroData();
        data.SetHeroModel(hero);
        var baseDamage = data.GetHeroDamage() * data.GetHeroAtkRate();
        return baseDamage * (1 + data.GetHeroCrit() / 100 * data.GetHeroCritRate() / 100);
    }

    /// <summary>
    /// Returns how many coins the hero's current level has cost in total, and how many the hero's skill levels have
    /// cost.
    /// </summary>
    public static (double Levels, double Skills) GetUpgradeCosts(CharacterModel hero)
    {
        var copy = hero.Copy();
        var levels = 0.0;
        var skills = 0.0;
        for (copy.evolutionLevel = 1; copy.evolutionLevel <= hero.evolutionLevel; copy.evolutionLevel++)
        {
            var currentLevel =
                copy.evolutionLevel < hero.evolutionLevel ? HeroUpgrade.GetEvolution(copy).maxLevel : hero.level;
            for (copy.level = 1; copy.level < currentLevel; copy.level++)
                levels += HeroUpgrade.GetLevelPrice(copy);
        }
        foreach (var skill in copy.skillList)
        {
            var currentLevel = skill.level;
            for (skill.level = 1; skill.level < currentLevel; skill.level++)
                skills += HeroUpgrade.GetSkillPrice(skill).Coins;
        }
        return (levels, skills);
    }

    /// <summary>Makes all skills in the current battle ready to use.</summary>
    public static void ChargeSkills()
    {
        foreach (var skill in Engine.FindAll<SkillInGameControl>())
            skill.ResetCooldown();
    }
}
