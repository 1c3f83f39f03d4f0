using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>
/// A won stage. All that it brings is given and saved in the moment in which the last enemy falls, so nothing is lost however the
/// player leaves; the popup that comes later only shows it.
/// </summary>
public sealed partial class StageWin
{
    public const int FullRate = 90;
    public const int FairRate = 60;

    /// <summary>A zone's last stage was won with three stars in this run: a good moment to be asked for a rating.</summary>
    public static readonly Stored<bool> Happy = Stored.Run("player_happy", false);

    /// <summary>The stage's best result.</summary>
    readonly GameStageDBModel best;
    readonly bool isFirst;
    readonly bool isBetter;
    readonly List<RewardView> given = [];

    /// <param name="rate">How much of the castle is left, in percent.</param>
    public StageWin(LevelModel level, float rate)
    {
        Level = level;
        Rate = rate;
        Stars = StarsFor(rate);
        best = Stages.GetGameStage(level.zoneId, level.id) ?? new() { zoneID = level.zoneId, stageID = level.id };
        isFirst = best.numbStar == 0;
        isBetter = Stars > best.numbStar;
        SaveProgress();
        Pay = WinPay.Of(level, Stars, isBetter, EnemyWaveManager.Instance?.Earned ?? 0);
        Found = isFirst ? LeftScrap.Behind(level) : 0;
        Give(new(Kind.Coins, Pay.Coins), new(Kind.Gem, Pay.Gems), new(Kind.Scrap, Pay.Scrap + Found));
        if (Found > 0)
            given[^1] = given[^1] with { About = static () => Texts.Of("battle_left_scrap") };
        if (Stars == 3 && level.id == StagePlace.StagesOfZone)
            Happy.Value = true;
        Teach();
        if (isFirst)
        {
            GiveFirstWinGifts();
            Publisher.Instance.Report("LevelWinFirstTime", level.Number, best.totalPlay, "Campaign");
            Publisher.Instance.Report("SetUserCampaignLevelProperty", level.Number);
        }
        Owned.SavePlayerData();
    }

    static GameStageManager Stages => GameStageManager.GetInstance();

    public LevelModel Level { get; }
    public float Rate { get; }
    public int Stars { get; }
    public WinPay Pay { get; }

    /// <summary>Scrap that lay behind a boss.</summary>
    public double Found { get; }

    /// <summary>What the player got, the coins first.</summary>
    public IReadOnlyList<RewardView> Given => given;

    public static int StarsFor(float percent) =>
        percent >= FullRate ? 3
        : percent > FairRate ? 2
        : 1;

    void SaveProgress()
    {
        var store = PlayerManager.GetInstance();
        Advance(Player, best);
        if (isBetter)
        {
            best.numbStar = Stars;
            best.totalPlay++;
            Stages.SaveGameStage(best);
        }
        store.gameStatsDBModel.todayLevelPass++;
        if (Level.id == StagePlace.StagesOfZone)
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
    public static void Advance(PlayerDataModel me, GameStageDBModel won)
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
        if (me.stageID >= StagePlace.StagesOfZone && me.zoneID < GameConstant.maxZone)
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
        foreach (var hero in MissedHeroes())
            Give(Kind.MainHero, hero);
        Give([.. Gift(Level)]);
    }

    /// <summary>Some join at a boss now who weren't there yet when this player came by: they wait for him behind the next one.</summary>
    IEnumerable<int> MissedHeroes() =>
        Level.id < StagePlace.StagesOfZone
            ? []
            : Game
                .listLevelSave.listLevelSaveModel.Where(stage => stage.zoneID < Level.zoneId)
                .Select(static stage => stage.heroID)
                .Where(static hero => hero > 0 && Owned.GetMainHeroWithId(hero) is null);

    /// <summary>What lies under the ribbon on the stage's cell.</summary>
    public static IEnumerable<Reward> Gift(LevelModel level) =>
        level
            .GetBonusRecipe()
            .Select(static gift => new Reward(Kind.Recipe, gift.numbRecipe, gift.recipeID))
            .Concat(
                level
                    .GetListBonusMaterial()
                    .Select(static gift => new Reward(Kind.Material, gift.numbMaterial, gift.materialId))
            )
            .Concat(StageCards.Of(level))
            .Concat(StageGuns.Of(level));

    /// <summary>What the next bosses bring to the workshop.</summary>
    public static IEnumerable<GuardedRecipe> RecipesAhead()
    {
        for (var number = StagePlace.Next.Number; number <= StagePlace.Last.Number; number++)
        {
            var place = StagePlace.Of(number);
            if (
                !place.HasGift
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

    void Give(params Reward[] rewards) => given.AddRange(Reward.Give(rewards, CurrencySource.EndCampaign));
}
