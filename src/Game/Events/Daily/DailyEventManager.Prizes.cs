namespace Tolvane.QV.Events;

public sealed partial class DailyEventManager
{
    const int MaxRedraws = 10;

    /// <summary>Returns a random prize for an event goal, if possible one that no other goal of today has.</summary>
    public EventPrizeModel GetPrizeNewEvent(EventTypeModel goal) =>
        DrawPrize(
            DrawRarity(goal.commonPrizeRate, goal.rarePrizeRate, goal.epicPrizeRate, goal.legendDaryPrizeRate)
                ?? GameItemsType.Common,
            prize => listDailyEventModel.TrueForAll(other => other.eventPrizeModel != prize)
        );

    /// <summary>
    /// Returns a random prize, if possible neither coins nor gems. The parameters are the chances of each rarity in
    /// percent. If their sum is below 100, the result can be null.
    /// </summary>
    public EventPrizeModel? GetEventPrizeWithPercent(
        float commonPrizeRate,
        float rareRate,
        float epicRate,
        float legendaryRate
    ) =>
        DrawRarity(commonPrizeRate, rareRate, epicRate, legendaryRate) is { } rarity
            ? DrawPrize(rarity, static prize => prize.prizeType is not (EventPrizeType.coins or EventPrizeType.gem))
            : null;

    static GameItemsType? DrawRarity(params ReadOnlySpan<float> rates)
    {
        var roll = GameRandom.Range(0f, 100f);
        for (var rarity = 0; rarity < rates.Length; rarity++)
            if ((roll -= rates[rarity]) <= 0)
                return (GameItemsType)rarity;
        return null;
    }

    EventPrizeModel DrawPrize(GameItemsType rarity, Predicate<EventPrizeModel> isWanted)
    {
        var prize = listPrizeDetail.GetRandomPrize(rarity);
        for (var draw = 0; draw < MaxRedraws && !isWanted(prize); draw++)
            prize = listPrizeDetail.GetRandomPrize(rarity);
        return prize;
    }
}
