namespace Tolvane.QV.Battle;

/// <summary>Who has hurt the castle in this battle, and how much.</summary>
public sealed class Culprits
{
    readonly Dictionary<int, double> damage = [];

    public void Blame(int enemy, double taken)
    {
        if (enemy <= 0) return;
        // They may soon look over the edge of a popup.
        if (damage.TryAdd(enemy, 0)) LoseHorde.Prepare(enemy);
        damage[enemy] += taken;
    }

    /// <summary>The kinds of enemies, the worst first.</summary>
    public IReadOnlyList<int> Worst => [.. damage.OrderByDescending(static one => one.Value).Select(static one => one.Key)];
    /// <summary>The part that one kind did, 0 to 1.</summary>
    public double Share(int enemy) => damage.GetValueOrDefault(enemy) / damage.Values.Sum();
}
