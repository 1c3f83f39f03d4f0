namespace Tolvane.QV.Frame;

/// <summary>The names of the widgets at which tutorials point. The screens give these names to their widgets.</summary>
public static class TutorialTargets
{
    /// <summary>The slots for the hero's weapon, armour and artifact on the heroes tab.</summary>
    public const string WeaponSlot = "lesson: weapon slot",
        ArmorSlot = "lesson: armor slot",
        ArtifactSlot = "lesson: artifact slot";

    /// <summary>The button that equips the selected item.</summary>
    public const string EquipWeapon = "lesson: equip weapon";

    /// <summary>The button that upgrades the displayed weapon.</summary>
    public const string UpgradeWeapon = "lesson: upgrade weapon";

    /// <summary>
    /// The button that opens the hero's page (<see cref="TrainHero"/>), and the button on that page that upgrades the
    /// hero (<see cref="LevelUpHero"/>).
    /// </summary>
    public const string TrainHero = "lesson: train hero",
        LevelUpHero = "lesson: raise hero";

    /// <summary>
    /// The first skill on a hero's page (<see cref="HeroSkill"/>), and the button for the hero's other bonuses
    /// (<see cref="HeroBuffs"/>).
    /// </summary>
    public const string HeroSkill = "lesson: hero skill",
        HeroBuffs = "lesson: hero buffs";

    /// <summary>
    /// The button that opens the selected box for free (<see cref="OpenFreeBox"/>), and the one that opens it with a
    /// key (<see cref="OpenBox"/>).
    /// </summary>
    public const string OpenFreeBox = "lesson: open free box",
        OpenBox = "lesson: open box";

    /// <summary>The button on the upgrade tab that opens the castle's page.</summary>
    public const string CastlePage = "lesson: castle page";

    /// <summary>
    /// Widgets on the castle's page: the upgrade button (<see cref="CastleUpgrade"/>), a free slot for an ally
    /// (<see cref="AllySlot"/>), and the button that puts an ally there (<see cref="EquipAlly"/>).
    /// </summary>
    public const string CastleUpgrade = "lesson: castle upgrade",
        AllySlot = "lesson: ally slot",
        EquipAlly = "lesson: equip ally";

    /// <summary>
    /// Widgets on the upgrade tab: the buttons for the pages of the cannons (<see cref="CannonPage"/>) and of research
    /// (<see cref="ResearchPage"/>), the button that unlocks a cannon (<see cref="Cannon"/>), and the one that opens
    /// the research screen (<see cref="Research"/>).
    /// </summary>
    public const string CannonPage = "lesson: cannon page",
        Cannon = "lesson: cannon",
        ResearchPage = "lesson: research page",
        Research = "lesson: research";

    /// <summary>
    /// Widgets on the research screen: the button that draws perks and the cards during the draw
    /// (<see cref="ResearchDraw"/>), and the page on which the player chooses and learns a perk
    /// (<see cref="ResearchGet"/>).
    /// </summary>
    public const string ResearchDraw = "lesson: draw research",
        ResearchGet = "lesson: get research";

    /// <summary>
    /// Buttons in the workshop: the one for the page with the player's items (<see cref="Bag"/>), and the one that
    /// crafts an item (<see cref="Craft"/>).
    /// </summary>
    public const string Bag = "lesson: bag",
        Craft = "lesson: craft";
}
