namespace Tolvane.QV.Heroes;

/// <summary>A slot for an ally next to the heroes, and the ally in it.</summary>
public sealed class AlliesHeroIngame : Component
{
    /// <summary>The ally in this slot, or null if the slot is empty.</summary>
    public SupportHeroInGameController? heroController { get; private set; }

    /// <summary>
    /// Creates a node for one ally. <paramref name="position"/> is relative to the parent node. The node is empty until
    /// <see cref="SetAlliesHero"/> is called.
    /// </summary>
    public static Node CreateSlot(string nodeName, Vector2 position) =>
        new(nodeName) { Position = position, Components = [new AlliesHeroIngame()] };

    /// <summary>Creates the ally of a loadout in this slot.</summary>
    /// <param name="fights">
    /// Whether the ally attacks and uses its skill. False for an ally that is only on display.
    /// </param>
    public void SetAlliesHero(Loadout loadout, bool fights = true)
    {
        heroController = Node.Add(AllyTemplates.CreateById[loadout.Hero.charID]())
            .GetRequired<SupportHeroInGameController>();
        heroController.SetAlliesHero(loadout, fights);
        // Allies attack even if the player has switched off automatic fire, because the player cannot aim for them.
        if (fights)
            Node.Attach(new MainHeroAuto(heroController) { IgnoresAutoFireSetting = true });
    }
}
