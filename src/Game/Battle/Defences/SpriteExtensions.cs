namespace Tolvane.QV.Battle;

static class SpriteExtensions
{
    /// <summary>Gives way and swings back. Blows that come while it still swings begin from rest, or it would lose its shape.</summary>
    public static void Jolt(this Sprite sprite, float by)
    {
        Tween.Stop(sprite);
        sprite.Scale = Vector2.One;
        sprite.Punch(by, 0.25f);
    }
}
