namespace Tolvane.QV.Progression;

/// <summary>The light effect that is shown when a hero or an item gains a level.</summary>
sealed class LevelUpLight : WorldView
{
    Node? effect;

    public LevelUpLight()
    {
        Anchor = Vector2.Zero;
        Width = 900;
        Magnification = 2.4f;
    }

    /// <summary>Plays the light effect for a new level. Does nothing if the effect is still playing.</summary>
    public void PlayEffect()
    {
        if (effect.IfAlive() is not null)
            return;
        effect = Show(Effects.LevelUp.Create());
        effect.Destroy(delaySeconds: 1.2);
    }
}
