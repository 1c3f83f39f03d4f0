namespace Tolvane.QV.Battle;

static class SpriteExtensions
{
    /// <summary>
    /// Enlarges a sprite for a moment by a share of its size, to show that it was hit. Each call starts from the normal
    /// size, because repeated calls would otherwise distort the sprite.
    /// </summary>
    public static void Jolt(this Sprite sprite, float growthFraction)
    {
        Tween.Stop(sprite);
        sprite.Scale = Vector2.One;
        sprite.Punch(growthFraction, 0.25f);
    }
}
