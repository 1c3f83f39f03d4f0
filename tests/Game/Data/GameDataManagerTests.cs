namespace Tolvane.QV.Tests;

public sealed class GameDataManagerTests : TestHost
{
    [Theory]
    [InlineData(5, "05")]
    [InlineData(60, "01:00")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(90061, "25:01:01")]
    public void CountdownShowsOnlyNeededUnits(int seconds, string text) =>
        Assert.Equal(text, MPHelper.ForMatTimeCounter(seconds));

    [Theory]
    [InlineData(9, 1, 0, 0, "GamePlay_NewUser")]
    [InlineData(9, 2, 0, 0, "GamePlay_City1")]
    [InlineData(10, 1, 0, 0, "GamePlayScene")]
    [InlineData(10, 1, 6, 10, "GamePlay_City1")]
    [InlineData(10, 1, 7, 1, "GamePlayScene")]
    public void GameplaySceneDependsOnProgressAndStage(int wonStages, int heroes, int zone, int stage, string scene)
    {
        Player.stageID = wonStages;
        for (var hero = 1; hero <= heroes; hero++)
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, -1);
        BattleMode.Current = new CampaignMode(new StageId(zone, stage));
        Assert.Equal(scene, Game.GetGameplaySceneName());
    }

    [Fact]
    public void EndlessEnemiesAreSeparateFromCampaignEnemies()
    {
        var speed = Game.GetEnemyWithID(1)!.speed;
        Game.GetEnemyEndlessWithID(1)!.speed = 99;
        Assert.Equal((speed, speed), (Game.GetEnemyWithID(1)!.speed, Game.GetEnemyEndlessWithID(1)!.originalSpeed));
    }

    [Fact]
    public void GameDataLoadsInSteps()
    {
        for (var steps = GameDataManager.GameDataManagerGetDataStart(); steps.MoveNext(); ) { }
        Assert.StartsWith("Guest", Player.name);
    }

    [Fact]
    public void LoadErrorNamesAllUnreadableFiles()
    {
        var content = Device.ContentFolder;
        try
        {
            Device.ContentFolder = Device.DataFolder;
            Directory.CreateDirectory(Path.Combine(Device.DataFolder, "data"));
            File.WriteAllText(
                Path.Combine(Device.DataFolder, "data", "gameAllies.json"),
                """{ "listCharacters": [{ "charId": 1 }] }"""
            );
            var errors = Assert.Throws<InvalidDataException>(new GameDataManager().GetGameData).Message;
            Assert.Contains("gameAllies(1,", errors);
            Assert.Contains("gameEnemies", errors);
        }
        finally
        {
            Device.ContentFolder = content;
        }
    }

    [Fact]
    public void SpritesAreFoundIgnoringCase()
    {
        Assert.Equal("badges/rank-7-z", GameAssetDataManager.GetInstance().itemRankSpriteAssetData.GetSprite("RANK_7"));
        Assert.Equal("flags/jp", DesignAsset.Get<WorldFlagScriptAble>().GetSprite("JP"));
        Assert.Null(DesignAsset.Get<WorldFlagScriptAble>().GetSprite("xx"));
        var icons = DesignAsset.Get<HeroSkillIConAssetData>();
        Assert.Null(icons.GetSkillIcon(1, 0));
        Assert.Equal(icons.listKillIconModel[0].listSprSkill[0], icons.GetSkillIcon(1, 1));
        Assert.Null(icons.GetSkillIcon(1, 4));
    }
}
