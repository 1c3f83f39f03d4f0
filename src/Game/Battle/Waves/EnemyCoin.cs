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
    public static double OnTheWay => Pools.Get("Coins").Used.Sum(static coin => coin.Get<EnemyCoin>()?.coinValue ?? 0);

    internal static void Send(Vector2 from, double coinValue, CoinGroup counter) =>
        Pools.Get("Coins").Take(template, from).Need<EnemyCoin>().SetData(coinValue, counter);

    void SetData(double coinValue, CoinGroup counter)
    {
        var targetPosition = Field.Under(counter.imgCoins);
        this.coinValue = coinValue;
        ((Coin)Node).Currency = counter.Currency;
        var seconds = (int)Vector2.Distance(Node.WorldPosition, targetPosition) * SecondsPerUnit;
        Node.FlyTo(Node.WorldPosition + Beside, 0.5f)
            .Eased(Ease.OutQuart)
            .Then(() => Node.FlyTo(targetPosition, seconds).Eased(Ease.Linear).Then(Arrive));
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
        public Sign Currency { get; set; } = Signs.Coins;

        protected override void Paint(Painter painter)
        {
            // The world counts upwards, pictures downwards.
            painter.Place = Matrix3x2.CreateScale(1, -1) * painter.Place;
            painter.Sign(Currency, Vector2.Zero, Side);
        }
    }
}
