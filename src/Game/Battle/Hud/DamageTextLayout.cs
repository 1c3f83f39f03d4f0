namespace Tolvane.QV.Battle;

/// <summary>
/// Arranges the damage numbers on the field so that they don't cover each other or the allies at both edges.
/// </summary>
sealed class DamageTextLayout
{
    const float EdgeMargin = 90 * Field.InterfaceUnit;

    /// <summary>The offsets to try, from the nearest to the farthest, in widths and heights of a number.</summary>
    static readonly Vector2[] offsets =
    [
        .. from row in Enumerable.Range(0, 7)
        from side in (int[])[0, -1, 1]
        let spot = new Vector2(side, row - Math.Abs(side) * 0.5f)
        orderby Math.Abs(side) * 1.6f + row
        select spot,
    ];

    readonly List<TextDamage> shown = [];

    /// <summary>The number of damage labels that are currently visible.</summary>
    public int Count => shown.Count;

    /// <summary>
    /// Adds the damage of a hit to the number that already shows the damage of <paramref name="target"/>. Returns false
    /// if there is no such number, if it has been visible for too long, or if the target is null.
    /// </summary>
    public bool TryAddHit(object? target, double damage, bool isCrit)
    {
        foreach (var text in shown)
            if (text.TryAddHit(target, damage, isCrit))
                return true;
        return false;
    }

    /// <summary>Frees the position that was reserved for <paramref name="damageText"/>.</summary>
    public void Release(TextDamage damageText) => shown.Remove(damageText);

    /// <summary>
    /// Reserves a position for <paramref name="damageText"/> until <see cref="Release"/> is called, and returns it in
    /// world units. It is as close as possible to <paramref name="preferredPosition"/> without covering other damage
    /// labels. The caller must move the text there.
    /// </summary>
    public Vector2 Reserve(TextDamage damageText, Vector2 preferredPosition)
    {
        var size = damageText.Size;
        var position = preferredPosition;
        var maxX = Math.Max(0, Field.Width / 2 - EdgeMargin - size.X / 2);
        foreach (var offset in offsets)
        {
            position = preferredPosition + offset * size;
            position.X = Math.Clamp(position.X, -maxX, maxX);
            if (IsFree(position, size))
                break;
        }
        shown.Add(damageText);
        return position;
    }

    bool IsFree(Vector2 position, Vector2 size)
    {
        foreach (var other in shown)
        {
            var distance = Vector2.Abs(other.Node.Position - position);
            var minDistance = (other.Size + size) / 2;
            if (distance.X < minDistance.X && distance.Y < minDistance.Y)
                return false;
        }
        return true;
    }
}
