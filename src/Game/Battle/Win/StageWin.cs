using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>
/// A victory in a stage of the campaign. All rewards are given and saved as soon as the last enemy has fallen, so that
/// nothing is lost if the player leaves before the popup appears.
/// </summary>
public sealed partial class StageWin
{
    const int HeroChestId = 13;

    /// <summary>
    /// Whether to ask the player for a rating. True if the player has won the last stage of a zone with three stars
    /// since the game was started.
    /// </summary>
    public static readonly Stored<bool> MayAskForRating = Stored.ForSession("player_happy", false);

    /// <summary>The stored result of this stage, which contains the most stars that the player has won.</summary>
    readonly GameStageDBModel bestResult;
    readonly bool isFirst;
    readonly bool isBetter;
    readonly List<RewardView> givenRewards = [];

    /// <summary>Saves the victory and gives the player all rewards.</summary>
    /// <param name="rate">The remaining health of the castle in percent.</param>
    /// <param name="earnedCoins">The coins that the player has earned in the battle.</param>
    public StageWin(LevelModel level, float rate, double earnedCoins = 0)
    {
        Level = level;
        CastleHealthPercent = rate;
        Stars = GetStarCount(rate);
        bestResult = Stages.GetGameStage(level.zoneId, level.id) ?? new() { zoneID = level.zoneId, stageID = level.id };
        isFirst = bestResult.numbStar == 0;
        isBetter = Stars > bestResult.numbStar;
        SaveProgress();
        Payout = WinPayout.Calculate(level, Stars, isBetter, earnedCoins);
        RecoveredScrap = isFirst ? MissedScrap.CalculateBossBonus(level.StageId) : 0;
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
    }

    static GameStageManager Stages => GameStageManager.GetInstance();

    public LevelModel Level { get; }

    /// <summary>The remaining health of the castle at the end of the battle, in percent.</summary>
    public float CastleHealthPercent { get; }
    public int Stars { get; }
    public WinPayout Payout { get; }

    /// <summary>
    /// The extra scrap for defeating a boss for the first time, which makes up for third stars that the player missed
    /// in earlier stages. 0 if there is none.
    /// </summary>
    public double RecoveredScrap { get; }

    /// <summary>The rewards that the player got for this victory. The first entry is for the coins.</summary>
    public IReadOnlyList<RewardView> Rewards => givenRewards;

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
        // The enemies regain their full strength.
        if (EnemyWeakening.DefeatsSinceWin[Level.Number] > 0)
            EnemyWeakening.DefeatsSinceWin[Level.Number] = 0;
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

    /// <summary>
    /// Updates the player's progress in the campaign after a victory in <paramref name="stage"/>, but doesn't save it.
    /// The last stage of a zone unlocks the next zone. Winning an earlier stage again changes nothing.
    /// </summary>
    public static void AdvanceProgress(PlayerDataModel player, GameStageDBModel stage)
    {
        if (player.zoneID < stage.zoneID)
        {
            player.zoneID = stage.zoneID;
            player.stageID = 0;
            Stages.curZonePlay = stage.zoneID;
        }
        if (player.zoneID != stage.zoneID || stage.stageID < player.stageID)
            return;
        player.stageID = stage.stageID;
        // The list of zones opens at the zone that the player opened last, but a new zone comes first.
        if (GameStageManager.TryEnterNextZone(player))
            Stages.curZonePlay = player.zoneID;
    }

    void GiveFirstWinGifts()
    {
        if (Level.treasureKey > 0)
            Give(Kind.Treasure, Level.treasureKey);
        if (Level.itemID > 0)
            Give(Kind.ItemWeapon, Level.itemID);
        if (Level.heroID > 0)
            GiveHero(Level.heroID);
        foreach (var hero in GetMissedHeroIds())
            Give(Kind.MainHero, hero);
        Give([.. GetFirstWinRewards(Level)]);
    }

    /// <summary>
    /// Returns the IDs of the heroes that the player could have won in earlier zones but doesn't have. Empty unless
    /// this is the last stage of a zone.
    /// </summary>
    IEnumerable<int> GetMissedHeroIds() =>
        // A hero may have been added to the game after the player had won the stage that gives it.
        Level.id < StageId.StagesPerZone
            ? []
            : Game
                .listLevelSave.listLevelSaveModel.Where(stage => stage.zoneID < Level.zoneId)
                .Select(static stage => stage.heroID)
                .Where(static hero => hero > 0 && Owned.GetMainHeroWithId(hero) is null);

    /// <summary>
    /// Returns the extra rewards for the first victory in a stage: recipes, materials, hero cards and weapon copies.
    /// Some are selected at random, so they differ from call to call. The caller must give them to the player.
    /// </summary>
    public static IEnumerable<Reward> GetFirstWinRewards(LevelModel level) =>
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

    /// <summary>
    /// Returns the crafting recipes that the player can still win in the campaign, each with its stage.
    /// </summary>
    public static IEnumerable<GuardedRecipe> GetWinnableRecipes()
    {
        for (var number = StageId.NextToPlay.Number; number <= StageId.Last.Number; number++)
        {
            var stage = StageId.FromNumber(number);
            if (
                !stage.HasBonusReward
                || MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(stage.Zone, stage.Stage))
                    is not { } level
            )
                continue;
            foreach (var gift in level.listBonusRecipe)
                if (CraftManager.GetInstance().GetCraftModelByID(gift.recipeID) is { } recipe)
                    yield return new(recipe, stage);
        }
    }

    /// <summary>
    /// Gives the player the hero with the given ID. Players who already have this hero get a single card for it, so
    /// they also get a key for a chest with hero cards. Returns whether the hero is new.
    /// </summary>
    bool GiveHero(int heroId)
    {
        var isNew = Owned.GetMainHeroWithId(heroId) is null;
        Give(Kind.MainHero, heroId);
        if (!isNew)
            Give(Kind.Treasure, HeroChestId);
        return isNew;
    }

    void Give(Kind kind, int id) => Give(new Reward(kind, Id: id));

    void Give(params Reward[] rewards) => givenRewards.AddRange(Reward.Give(rewards, CurrencySource.EndCampaign));
}
