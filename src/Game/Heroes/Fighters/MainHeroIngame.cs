namespace Tolvane.QV.Heroes;

/// <summary>A slot for a hero on the castle, and the hero in it.</summary>
public sealed class MainHeroIngame : Component
{
    /// <summary>The node of the hero, or null if the slot is empty.</summary>
    public Node? mainHero { get; private set; }

    /// <summary>The hero in this slot, or null if the slot is empty.</summary>
    public MainHeroIngameController? mainHeroController { get; private set; }

    /// <summary>
    /// Creates a node for one hero. <paramref name="position"/> is relative to the parent node. The node is empty until
    /// <see cref="SetMainHero"/> is called.
    /// </summary>
    public static Node CreateSlot(string nodeName, Vector2 position = default) =>
        new(nodeName) { Position = position, Components = [new MainHeroIngame()] };

    /// <summary>Creates the hero of a loadout in this slot.</summary>
    public void SetMainHero(Loadout loadout)
    {
        mainHero = Node.Add(MainHeroTemplates.CreateById[loadout.Hero.charID]());
        mainHeroController = mainHero.GetRequired<MainHeroIngameController>();
        mainHeroController.SetMainHero(loadout);
        Node.Attach(new MainHeroAuto(mainHeroController));
    }

    /// <summary>Adds the buff of a skill to the hero, if the skill applies to it.</summary>
    /// <param name="hero">The hero that cast the buff, or null if it comes from an item.</param>
    public void TakeBuffFromSkill(SkillModel skill, CharacterModel? hero) =>
        mainHeroController?.UsedPassiveSkill(skill, hero);

    /// <summary>Heals the hero by a percentage of its maximum health.</summary>
    public void RecoverHP(float percent) => mainHeroController?.RecoverHP(percent);

    /// <summary>Updates the hero and the castle after an upgrade during the battle.</summary>
    public void ReloadData()
    {
        mainHeroController?.RealoadData();
        CastleIngameController.GetInstance()?.OnHeroUpgraded();
    }

    /// <summary>Stuns the hero for <paramref name="time"/> seconds.</summary>
    public void StunHero(float time) => mainHeroController?.StunHero(time);
}
