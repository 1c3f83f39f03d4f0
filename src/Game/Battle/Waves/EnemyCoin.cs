namespace Tolvane.QV.Battle;

/// <summary>A coin on its way from a dead enemy to the counter, which credits it.</summary>
public sealed class EnemyCoin : Component
{
    const float SecondsPerUnit = 0.033f;

    /// <summary>The number of the last hit stands over the enemy's head.</summary>
    static readonly Vector2 Beside = new(-1, 1.4f);
    static readonly Template template = new("EnemyCoin", static () => new Coin { Components = [new EnemyCoin()] });

    double coinValue;

    /// <summary>What is still in the air.</summary>
    public static double ValueInFlight =>
        Pools.Get("Coins").Rented.Sum(static coin => coin.Get<EnemyCoin>()?.coinValue ?? 0);

    internal static void Send(Vector2 from, double coinValue, CoinGroup counter) =>
        Pools.Get("Coins").Rent(template, from).GetRequired<EnemyCoin>().SetData(coinValue, counter);

    void SetData(double coinValue, CoinGroup counter)
    {
        var targetPosition = Field.GetWorldPoint(counter.imgCoins);
        this.coinValue = coinValue;
        ((Coin)Node).Currency = counter.Currency;
        var seconds = (int)Vector2.Distance(Node.WorldPosition, targetPosition) * SecondsPerUnit;
        Node.MoveToWorldPosition(Node.WorldPosition + Beside, 0.5f)
            .Eased(Ease.OutQuart)
            .Then(() => Node.MoveToWorldPosition(targetPosition, seconds).Eased(Ease.Linear).Then(Arrive));
    }

    void Arrive()
    {
        WaveManager.Current?.CollectMoney(coinValue);
        SoundManager.PlaySound(SoundManager.CoinInGame);
        Pools.Get("Coins").Return(Node);
    }

    sealed class Coin : Node
    {
        const float Side = 0.5f;
        public Icon Currency { get; set; } = Icons.Coins;

        protected override void Paint(Painter painter)
        {
            // The world counts upwards, pictures downwards.
            painter.Transform = Matrix3x2.CreateScale(1, -1) * painter.Transform;
            painter.DrawIcon(Currency, Vector2.Zero, Side);
        }
    }
}
