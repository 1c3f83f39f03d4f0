namespace Tolvane.QV.Battle;

static class SpriteExtensions
{
    /// <summary>
    /// Enlarges a sprite for a moment, to show that it was hit. Each call starts from the normal size, because repeated
    /// calls would otherwise distort the sprite.
    /// </summary>
    /// <param name="strength">The strength of the effect, as a share of the sprite's size.</param>
    public static void Jolt(this Sprite sprite, float strength)
    {
        Tween.Stop(sprite);
        sprite.Scale = Vector2.One;
        sprite.Punch(strength, 0.25f);
    }
}
