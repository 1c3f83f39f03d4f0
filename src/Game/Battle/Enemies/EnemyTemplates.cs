namespace Tolvane.QV.Battle;

/// <summary>The enemies' templates; the one of enemy id n is the (n − 1)th.</summary>
public static class EnemyTemplates
{
    public static readonly IReadOnlyList<Template> All = [.. Enumerable.Range(1, 35).Select(id => new Template($"Enemy{id}", () => Walker(id)))];

    static Node Walker(int id) => new()
    {
        Tag = "Enemy",
        Layer = "Enemy",
        Components = [new CircleCollider(0.5f), new MoveObject(), new Enemy { enemyID = id }],
    };
}
