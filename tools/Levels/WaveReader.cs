using System.Globalization;
using Tolvane.QV.Battle;

namespace Tolvane.QV.Levels;

/// <summary>
/// A parser for the text of a wave, such as "16s wall 3 barrel then rush 6 schoolboy and line 2 nurse".
/// </summary>
sealed class WaveReader(ListEnemy enemies, Random dice)
{
    const int MaxEnemies = 25;
    const int Columns = 21;

    /// <summary>The columns for groups that have no other group next to them, used in turn.</summary>
    static readonly int[] Lanes = [4, 16, 10, 7, 13];
    static readonly Cell[] Grid =
    [
        .. from y in Enumerable.Range(0, 21) from x in Enumerable.Range(0, Columns) select new Cell(x, y),
    ];

    /// <summary>Returns the wave that a text describes.</summary>
    /// <param name="pause">The delay in seconds before the wave, unless the text begins with its own.</param>
    /// <param name="size">The factor for the number of enemies.</param>
    public WaveModel Read(string text, float pause, float size)
    {
        if (
            text.Split("s ", 2) is [var seconds, var rest]
            && float.TryParse(seconds, CultureInfo.InvariantCulture, out var own)
        )
        {
            pause = own;
            text = rest;
        }
        var blocks = text.Split(" then ").Select(block => block.Split(" and ").Select(Group.Read).ToList()).ToList();
        size = Math.Min(size, MaxEnemies / (float)blocks.Sum(block => block.Sum(group => group.Count)));
        return new() { delayTime = pause, listEnemy = PlaceGroups(blocks, size) };
    }

    /// <summary>
    /// Places the groups on the spawn grid. Groups joined by "and" are next to each other, and groups after "then" are
    /// behind the previous ones.
    /// </summary>
    List<EnemyWaveModel> PlaceGroups(List<List<Group>> blocks, float size)
    {
        var placed = new Dictionary<Cell, EnemyWaveModel>();
        var lane = dice.Next(Lanes.Length);
        foreach (var block in blocks)
        {
            var depth = placed.Count == 0 ? 0 : placed.Keys.Max(cell => cell.Y) + 3;
            foreach (var (place, group) in block.Index())
            {
                var enemy = FindEnemy(group.Enemy);
                // A larger crowd must not double the bosses of a wave.
                var count =
                    group.Formation == "boss" || enemy.enemyType == EnemyType.Boss
                        ? group.Count
                        : Math.Max(1, (int)(group.Count * size));
                var column =
                    block.Count == 1 ? Lanes[lane++ % Lanes.Length] : (2 * place + 1) * Columns / (2 * block.Count);
                for (var i = 0; i < count; i++)
                {
                    var wish = Formations.All[group.Formation](i, count, column, dice);
                    var cell = FindFreeCell(wish with { Y = wish.Y + depth }, placed);
                    placed.Add(cell, CreateEntry(enemy, cell));
                }
            }
        }
        return [.. placed.Values];
    }

    /// <summary>Returns a free cell near <paramref name="wish"/> where all enemies stay visible.</summary>
    static Cell FindFreeCell(Cell wish, Dictionary<Cell, EnemyWaveModel> taken)
    {
        const double Crowded = 12;
        return Grid.Where(cell => !taken.ContainsKey(cell))
            .MinBy(cell =>
                Math.Abs(cell.X - wish.X)
                + Math.Abs(cell.Y - wish.Y)
                + Crowded * taken.Keys.Sum(other => Formations.GetOverlap(cell, other))
            );
    }

    EnemyModel FindEnemy(string name) =>
        enemies.listEnemy.Find(enemy => enemy.name == name)
        ?? throw new FormatException($"Unknown enemy '{name}'. The names are in gameEnemies.json.");

    static EnemyWaveModel CreateEntry(EnemyModel enemy, Cell cell) =>
        new()
        {
            enemyID = enemy.charID,
            posX = cell.X,
            posY = cell.Y,
            isBoss = enemy.enemyType == EnemyType.Boss,
            blood = (long)enemy.blood,
            bloodUpgrade = enemy.bloodUpgrade,
            coinsFactor = enemy.coinsFactor,
        };

    /// <summary>A part of a wave: a number of the same enemies in a formation.</summary>
    sealed record Group(string Formation, int Count, string Enemy)
    {
        public static Group Read(string text) =>
            text.Split(' ') switch
            {
                ["boss", var enemy] => new("boss", 1, enemy),
                [var formation, var count, var enemy] when Formations.All.ContainsKey(formation) => new(
                    formation,
                    int.Parse(count, CultureInfo.InvariantCulture),
                    enemy
                ),
                _ => throw new FormatException(
                    $"Cannot read '{text}'. Expected a formation, a number and an enemy, such as 'wall 3 barrel'."
                ),
            };
    }
}
