namespace Tolvane.QV.Battle;

static class SpriteExtensions
{
    /// <summary>
    /// Enlarges a sprite for a moment by a fraction of its size, for example when it is hit. Each call starts from the
    /// normal size, so that repeated calls don't distort the sprite.
    /// </summary>
    public static void EnlargeBriefly(this Sprite sprite, float growthFraction)
    {
        Tween.Stop(sprite);
        sprite.Scale = Vector2.One;
        sprite.Punch(growthFraction, 0.25f);
    }
}
