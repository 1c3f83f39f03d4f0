using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>
/// Once a boss has fallen, the road behind him is safe, and most of the scrap lies there that third stars would have brought.
/// Otherwise whoever falls behind a little would carry weaker weapons for ever, and lose the next stars for it.
/// </summary>
public static class LeftScrap
{
    const int Stages = 5;
    const double Part = 0.75;

    /// <summary>Gives what lies there when a boss is beaten for the first time, and returns what there is to see of it.</summary>
    public static IEnumerable<RewardView> Gather(LevelModel level)
    {
        if (level.id % Stages != 0) return [];
        var left = Enumerable.Range(level.Number - Stages, Stages).Where(static number => number > 0).Select(StagePlace.Of).Where(LacksThirdStar).Sum(static place => place.Scrap);
        return left == 0 ? [] : Reward.Give([new(Kind.Scrap, Math.Floor(left * Part))], CurrencySource.EndCampaign)
            .Select(static scrap => scrap with { Name = "battle_left_scrap", About = static () => Texts.Of("battle_left_scrap_des") });
    }
    static bool LacksThirdStar(StagePlace place) => GameStageManager.GetInstance().GetGameStage(place.Zone, place.Stage) is { numbStar: 1 or 2 };
}
