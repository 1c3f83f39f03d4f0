namespace Tolvane.QV.Battle;

/// <summary>
/// A coin that flies to the coin counter, from a dead enemy or from a tap. Its value is credited on arrival.
/// </summary>
public sealed class EnemyCoin : Component
{
    const float SecondsPerUnit = 0.033f;

    /// <summary>
    /// The first part of the coin's flight. It leads sideways, so that the coin doesn't hide the damage text above the
    /// enemy.
    /// </summary>
    static readonly Vector2 TakeoffOffset = new(-1, 1.4f);
    static readonly Template template = new("EnemyCoin", static () => new Coin { Components = [new EnemyCoin()] });

    double coinValue;

    /// <summary>The total value of all coins that are still flying to the coin counter.</summary>
    public static double ValueInFlight =>
        Pools.Get("Coins").Rented.Sum(static coin => coin.Get<EnemyCoin>()?.coinValue ?? 0);

    /// <summary>
    /// Sends a coin from a position on the field to a counter. When it arrives, <paramref name="coinValue"/> is added
    /// to the money earned in this battle.
    /// </summary>
    internal static void Send(Vector2 startPosition, double coinValue, CoinGroup counter) =>
        Pools.Get("Coins").Rent(template, startPosition).GetRequired<EnemyCoin>().SetData(coinValue, counter);

    void SetData(double coinValue, CoinGroup counter)
    {
        var targetPosition = Field.GetWorldPositionBehind(counter.imgCoins);
        this.coinValue = coinValue;
        ((Coin)Node).Currency = counter.CurrencyIcon;
        var seconds = (int)Vector2.Distance(Node.WorldPosition, targetPosition) * SecondsPerUnit;
        Node.MoveToWorldPosition(Node.WorldPosition + TakeoffOffset, 0.5f)
            .Eased(Ease.OutQuart)
            .Then(() =>
                Node.MoveToWorldPosition(targetPosition, seconds).Eased(Ease.Linear).Then(() => Arrive(counter))
            );
    }

    void Arrive(CoinGroup counter)
    {
        if (WaveManager.Current is { } waves)
        {
            waves.CollectMoney(coinValue);
            counter.SetText(waves.ShownMoney);
        }
        SoundManager.PlaySound(SoundManager.CoinInGame);
        Pools.Get("Coins").Return(Node);
    }

    sealed class Coin : Node
    {
        const float Side = 0.5f;
        public Icon Currency { get; set; } = Icons.Coins;

        protected override void Paint(Painter painter)
        {
            // The y-axis of the world points up, but that of pictures points down.
            painter.Transform = Matrix3x2.CreateScale(1, -1) * painter.Transform;
            painter.DrawIcon(Currency, Vector2.Zero, Side);
        }
    }
}
