using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>
/// A won stage. All that it brings is given and saved in the moment in which the last enemy falls, so nothing is lost however the
/// player leaves; the popup that comes later only shows it.
/// </summary>
public sealed partial class StageWin
{
    public const int ThreeStarRate = 90;
    public const int TwoStarRate = 60;

    /// <summary>A zone's last stage was won with three stars in this run: a good moment to be asked for a rating.</summary>
    public static readonly Stored<bool> MayAskForRating = Stored.Run("player_happy", false);

    /// <summary>The stage's best result.</summary>
    readonly GameStageDBModel bestResult;
    readonly bool isFirst;
    readonly bool isBetter;
    readonly List<RewardView> givenRewards = [];

    /// <param name="rate">How much of the castle is left, in percent.</param>
    public StageWin(LevelModel level, float rate)
    {
        Level = level;
        SurvivalRate = rate;
        Stars = GetStars(rate);
        bestResult = Stages.GetGameStage(level.zoneId, level.id) ?? new() { zoneID = level.zoneId, stageID = level.id };
        isFirst = bestResult.numbStar == 0;
        isBetter = Stars > bestResult.numbStar;
        SaveProgress();
        Payout = WinPayout.Calculate(level, Stars, isBetter, EnemyWaveManager.Instance?.EarnedCoins ?? 0);
        RecoveredScrap = isFirst ? MissedScrap.GetBehindBoss(level) : 0;
        Give(new(Kind.Coins, Payout.Coins), new(Kind.Gem, Payout.Gems), new(Kind.Scrap, Payout.Scrap + RecoveredScrap));
        if (RecoveredScrap > 0)
            givenRewards[^1] = givenRewards[^1] with
            {
                GetDescription = static () => Texts.Localize("battle_left_scrap"),
            };
        if (Stars == 3 && level.id == StageId.StagesPerZone)
            MayAskForRating.Value = true;
        Teach();
        if (isFirst)
        {
            GiveFirstWinGifts();
            Publisher.Instance.Report("LevelWinFirstTime", level.Number, bestResult.totalPlay, "Campaign");
            Publisher.Instance.Report("SetUserCampaignLevelProperty", level.Number);
        }
        Owned.SavePlayerData();
    }

    static GameStageManager Stages => GameStageManager.GetInstance();

    public LevelModel Level { get; }
    public float SurvivalRate { get; }
    public int Stars { get; }
    public WinPayout Payout { get; }

    /// <summary>Scrap that lay behind a boss.</summary>
    public double RecoveredScrap { get; }

    /// <summary>What the player got, the coins first.</summary>
    public IReadOnlyList<RewardView> Rewards => givenRewards;

    public static int GetStars(float percent) =>
        percent >= ThreeStarRate ? 3
        : percent > TwoStarRate ? 2
        : 1;

    void SaveProgress()
    {
        var store = PlayerManager.GetInstance();
        AdvanceProgress(Player, bestResult);
        if (isBetter)
        {
            bestResult.numbStar = Stars;
            bestResult.totalPlay++;
            Stages.SaveGameStage(bestResult);
        }
        store.gameStatsDBModel.todayLevelPass++;
        if (Level.id == StageId.StagesPerZone)
            store.gameStatsDBModel.todayLevelHardPass++;
        store.SaveGameStats();
        store.SaveCompleteStage(Level.Number);
        if (
            Stages.GetNextLevel(Level.id, Level.zoneId) is { } next
            && Stages.GetGameStage(next.zoneID, next.id) == null
        )
            Stages.UnlockStage(next.zoneID, next.id);
    }

    /// <summary>Winning an earlier stage again changes nothing; the tenth opens the next zone.</summary>
    public static void AdvanceProgress(PlayerDataModel me, GameStageDBModel won)
    {
        if (me.zoneID < won.zoneID)
        {
            me.zoneID = won.zoneID;
            me.stageID = 0;
            Stages.curZonePlay = won.zoneID;
        }
        if (me.zoneID != won.zoneID || won.stageID < me.stageID)
            return;
        me.stageID = won.stageID;
        if (me.stageID >= StageId.StagesPerZone && me.zoneID < GameConstant.maxZone)
        {
            me.zoneID = me.zoneID + 1;
            me.stageID = 0;
        }
    }

    void GiveFirstWinGifts()
    {
        if (Level.treasureKey > 0)
            Give(Kind.Treasure, Level.treasureKey);
        if (Level.itemID > 0)
            Give(Kind.ItemWeapon, Level.itemID);
        if (Level.heroID > 0)
            Give(Kind.MainHero, Level.heroID);
        foreach (var hero in GetMissedHeroes())
            Give(Kind.MainHero, hero);
        Give([.. GetStageGift(Level)]);
    }

    /// <summary>Some join at a boss now who weren't there yet when this player came by: they wait for him behind the next one.</summary>
    IEnumerable<int> GetMissedHeroes() =>
        Level.id < StageId.StagesPerZone
            ? []
            : Game
                .listLevelSave.listLevelSaveModel.Where(stage => stage.zoneID < Level.zoneId)
                .Select(static stage => stage.heroID)
                .Where(static hero => hero > 0 && Owned.GetMainHeroWithId(hero) is null);

    /// <summary>What lies under the ribbon on the stage's cell.</summary>
    public static IEnumerable<Reward> GetStageGift(LevelModel level) =>
        level
            .GetBonusRecipe()
            .Select(static gift => new Reward(Kind.Recipe, gift.numbRecipe, gift.recipeID))
            .Concat(
                level
                    .GetListBonusMaterial()
                    .Select(static gift => new Reward(Kind.Material, gift.numbMaterial, gift.materialId))
            )
            .Concat(StageCards.GetRewards(level))
            .Concat(StageGuns.GetRewards(level));

    /// <summary>What the next bosses bring to the workshop.</summary>
    public static IEnumerable<GuardedRecipe> FindRecipesAhead()
    {
        for (var number = StageId.NextToPlay.Number; number <= StageId.Last.Number; number++)
        {
            var place = StageId.FromNumber(number);
            if (
                !place.HasBonusReward
                || MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(place.Zone, place.Stage))
                    is not { } level
            )
                continue;
            foreach (var gift in level.listBonusRecipe)
                if (CraftManager.GetInstance().GetCraftModelByID(gift.recipeID) is { } recipe)
                    yield return new(recipe, place);
        }
    }

    void Give(Kind kind, int id) => Give(new Reward(kind, Id: id));

    void Give(params Reward[] rewards) => givenRewards.AddRange(Reward.Give(rewards, CurrencySource.EndCampaign));
}
