namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of all enemies in different situations, such as walking or being hit.</summary>
sealed class EnemySamples : ISamples
{
    static readonly Hit hit = new() { damage = 1 };

    public void AddSamples()
    {
        Gallery.Add("enemies/walking", static () => CreateCrowd(giants: false, static _ => { }), 1.3f);
        Gallery.Add(
            "enemies/hit",
            static () =>
                CreateCrowd(
                    giants: false,
                    static enemy => enemy.Repeat(0, 0.03, () => enemy.AttachByHero(hit, false, false))
                ),
            0.5f
        );
        Gallery.Add(
            "enemies/attacking",
            static () => CreateCrowd(giants: false, static enemy => enemy.EnemyAttack()),
            0.36f
        );
        Gallery.Add("enemies/ailing", static () => CreateCrowd(giants: false, ApplyStatusEffect), 0.9f);
        Gallery.Add(
            "enemies/dying",
            static () =>
                CreateCrowd(
                    giants: false,
                    static enemy => enemy.Delay(0.1 + enemy.enemyID % 5 * 0.2, enemy.EnemyDieImmediately)
                ),
            1.1f
        );
        Gallery.Add("enemies/variety", CreateColourVariants);
        Gallery.Add(
            "bosses/walking",
            static () => CreateCrowd(giants: true, static enemy => enemy.AttachByHero(hit, false, false)),
            1.3f
        );
        Gallery.Add(
            "bosses/attacking",
            static () => CreateCrowd(giants: true, static enemy => enemy.EnemyAttack()),
            0.78f
        );
        Gallery.Add(
            "bosses/dying",
            static () =>
                CreateCrowd(
                    giants: true,
                    static enemy => enemy.Delay(0.1 + enemy.enemyID % 4 * 0.4, enemy.EnemyDieImmediately)
                ),
            1.7f
        );
    }

    static Node CreateColourVariants() =>
        new("Variety")
        {
            Children =
            [
                new Sprite(Art.Get("scene/field-01-1"), 10.125f),
                .. from id in (int[])[1, 2, 4, 6, 8, 12]
                from i in Enumerable.Range(0, 6)
                select CreateStandingEnemy(id, new(i * 1.6f - 4, 8.5f - (id / 2 + 1) * 2.3f)),
            ],
        };

    static Node CreateStandingEnemy(int id, Vector2 position)
    {
        var node = EnemyTemplates.All[id - 1].Create();
        node.Position = position;
        node.GetRequired<MoveObject>().isMove = false;
        return node;
    }

    static void ApplyStatusEffect(Enemy enemy)
    {
        if (enemy.enemyID % 4 == 0)
            enemy.EnemyStun(9);
        else
            enemy.ShowStatusEffect((StatusEffect)(enemy.enemyID % 4), 9);
    }

    static Node CreateCrowd(bool giants, Action<Enemy> action)
    {
        var field = new Node("Field")
        {
            SortsChildren = true,
            Children = [new Sprite(Art.Get("scene/field-01-1"), 10.125f) { DrawOrder = float.MinValue }],
        };
        var (columns, cellWidth, cellHeight) = giants ? (3, 3.1f, 4.05f) : (5, 1.9f, 3.2f);
        var cell = 0;
        foreach (var template in EnemyTemplates.All)
        {
            var node = template.Create();
            if (
                node.GetRequired<Enemy>().GetEnemyRenderer().DrawingKey.StartsWith("bosses/", StringComparison.Ordinal)
                != giants
            )
                continue;
            node.Position = new(
                (cell % columns - (columns - 1) / 2f) * cellWidth,
                8.6f - (cell / columns + 1) * cellHeight
            );
            node.DrawOrder = cell++;
            field.Add(node);
            node.GetRequired<Enemy>().Delay(0, () => Activate(node.GetRequired<Enemy>(), action));
        }
        return field;
    }

    static void Activate(Enemy enemy, Action<Enemy> action)
    {
        enemy.SetEnemy(
            new()
            {
                blood = 100,
                atkRate = 1,
                speed = 8,
            }
        );
        // Play the walking animation without moving the enemy.
        enemy._moveObj?.isMove = false;
        action(enemy);
    }
}
