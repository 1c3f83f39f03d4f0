namespace Tolvane.QV.Progression;

/// <summary>Shines on whoever has reached a new level.</summary>
sealed class LevelUpLight : WorldView
{
    Node? effect;

    public LevelUpLight()
    {
        Anchor = Vector2.Zero;
        Width = 900;
        Magnification = 2.4f;
    }

    /// <summary>One at a time: levels can come ten a second.</summary>
    public void Celebrate()
    {
        if (effect.IfAlive() != null)
            return;
        effect = Show(Effects.LevelUp.Create());
        effect.Destroy(after: 1.2);
    }
}
