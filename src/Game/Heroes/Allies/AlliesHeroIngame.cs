namespace Tolvane.QV.Heroes;

/// <summary>A place for an ally beside the heroes, and who stands there.</summary>
public sealed class AlliesHeroIngame : Component
{
    public SupportHeroInGameController? heroController { get; private set; }

    public static Node CreateSlot(string name, Vector2 at) =>
        new(name) { Position = at, Components = [new AlliesHeroIngame()] };

    /// <param name="fights">Looks for enemies and uses his skill; off for who only shows himself.</param>
    public void SetAlliesHero(Loadout loadout, bool fights = true)
    {
        heroController = Node.Add(AllyTemplates.All[loadout.Hero.charID]()).GetRequired<SupportHeroInGameController>();
        heroController.SetAlliesHero(loadout, fights);
        // Nobody points enemies out to allies, so they fight whatever the player has switched off for the heroes.
        if (fights)
            Node.Attach(new MainHeroAuto(heroController) { IgnoresSetting = true });
    }
}
