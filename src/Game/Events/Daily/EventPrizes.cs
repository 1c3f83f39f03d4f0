using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>
/// The prizes of daily events, which are also used for boss hunts. A prize is an amount of a currency, or a number of
/// random items.
/// </summary>
public static class EventPrizes
{
    const int Thousand = 1000;
    const int CoinsPerWin = 4000;

    extension(EventPrizeModel prize)
    {
        /// <summary>
        /// The icon of the prize, with its amount as short text. If the amount is random, the text is a range such as
        /// "10–20".
        /// </summary>
        public (Icon Icon, string Amount) DisplayedAmount =>
            (
                prize.prizeType switch
                {
                    EventPrizeType.coins => Icons.Coins,
                    EventPrizeType.gem => Icons.Gems,
                    EventPrizeType.raidTicket => Icons.RaidTicket,
                    EventPrizeType.allies => "noto:handshake",
                    _ => "noto:wrapped-gift",
                },
                prize.fixValue > 0
                    ? Numbers.Format(prize.fixValue)
                    : $"{prize.Format(prize.minValue)}–{prize.Format(prize.maxValue - 1)}"
            );

        /// <summary>
        /// Returns the rewards of the prize, multiplied by <paramref name="factor"/>. The amount and the items can be
        /// random, so each call can return others.
        /// </summary>
        public IEnumerable<Reward> Draw(int factor)
        {
            var count =
                (
                    prize.fixValue > 0
                        ? prize.fixValue
                        : prize.ScaleToProgress(GameRandom.Range(prize.minValue, prize.maxValue))
                ) * factor;
            return prize.prizeType switch
            {
                EventPrizeType.coins => [new(Kind.Coins, count)],
                EventPrizeType.gem => [new(Kind.Gem, count)],
                EventPrizeType.raidTicket => [new(Kind.RaidTicket, count)],
                _ =>
                [
                    .. Enumerable.Range(0, (int)count).Select(_ => Reward.From(GameRandom.Pick(prize.listItemsNormal))),
                ],
            };
        }

        string Format(int amount) => MPHelper.FormatGameMoney(prize.ScaleToProgress(amount));

        /// <summary>
        /// Returns <paramref name="amount"/> unchanged, unless the prize is coins. Coins are scaled to the player's
        /// progress and rounded down to whole thousands.
        /// </summary>
        double ScaleToProgress(int amount) =>
            prize.prizeType != EventPrizeType.coins
                ? amount
                : Math.Floor(
                    CurrencyValue.GetCoinsForWins(
                        (double)(amount / Thousand * Thousand) * Player.GetCoinsMultiply(),
                        (double)amount / CoinsPerWin
                    ) / Thousand
                ) * Thousand;
    }
}
