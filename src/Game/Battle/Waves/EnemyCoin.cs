namespace Tolvane.QV.Battle;

/// <summary>A coin on its way from a dead enemy to the counter, which credits it.</summary>
public sealed class EnemyCoin : Component
{
    const float SecondsPerUnit = 0.033f;
    /// <summary>The number of the last hit stands over the enemy's head.</summary>
    static readonly Vector2 Beside = new(-1, 1.4f);
    static readonly Template template = new("EnemyCoin", static () => new Sprite(Art.Get("noto:coin"), 0.5f) { Components = [new EnemyCoin()] });

    double coinValue;

    /// <summary>What is still in the air.</summary>
    public static double OnTheWay => Pools.Get("Coins").Used.Sum(static coin => coin.Get<EnemyCoin>()?.coinValue ?? 0);

    internal static void Send(Vector2 from, double coinValue, CoinGroup counter) =>
        Pools.Get("Coins").Take(template, from).Need<EnemyCoin>().SetData(coinValue, Field.Under(counter.imgCoins));

    public void SetData(double coinValue, Vector2 targetPosition)
    {
        this.coinValue = coinValue;
        var seconds = (int)Vector2.Distance(Node.WorldPosition, targetPosition) * SecondsPerUnit;
        Node.FlyTo(Node.WorldPosition + Beside, 0.5f).Eased(Ease.OutQuart).Then(() =>
            Node.FlyTo(targetPosition, seconds).Eased(Ease.Linear).Then(Arrive));
    }

    void Arrive()
    {
        WaveManager.Current?.CollectMoney(coinValue);
        SoundManager.PlaySound(SoundManager.CoinInGame);
        Pools.Get("Coins").Return(Node);
    }
}
