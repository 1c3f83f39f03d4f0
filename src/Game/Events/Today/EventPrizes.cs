using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>The prizes of daily events, which boss hunters win as well: an amount, or things out of a box.</summary>
public static class EventPrizes
{
    const int Thousand = 1000;
    const int CoinsPerWin = 4000;

    extension(EventPrizeModel prize)
    {
        /// <summary>How much it may be, in a few letters.</summary>
        public (Icon Sign, string Amount) DisplayedAmount =>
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

        /// <summary>Draws what somebody gets who has won it.</summary>
        /// <param name="factor">2 for VIPs and watched videos.</param>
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

        /// <summary>Coins are whole thousands, and more of them for who has come further.</summary>
        double ScaleToProgress(int amount) =>
            prize.prizeType != EventPrizeType.coins
                ? amount
                : Math.Floor(
                    CurrencyValue.Coins(
                        (double)(amount / Thousand * Thousand) * Player.GetCoinsMultiply(),
                        (double)amount / CoinsPerWin
                    ) / Thousand
                ) * Thousand;
    }
}
