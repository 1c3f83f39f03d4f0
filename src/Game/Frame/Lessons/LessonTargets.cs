namespace Tolvane.QV.Frame;

/// <summary>What lessons point at on other subsystems' screens: those give the names to their widgets.</summary>
public static class LessonTargets
{
    /// <summary>What the hero on the heroes tab wears, a slot each.</summary>
    public const string WeaponSlot = "lesson: weapon slot",
        ArmorSlot = "lesson: armor slot",
        ArtifactSlot = "lesson: artifact slot";

    /// <summary>The button that gives the hero what he shall wear.</summary>
    public const string EquipWeapon = "lesson: equip weapon";

    /// <summary>The button that makes the weapon on the screen better.</summary>
    public const string UpgradeWeapon = "lesson: upgrade weapon";

    /// <summary>The way to the page of the hero on the heroes tab, and there what gives him a level.</summary>
    public const string TrainHero = "lesson: train hero",
        LevelUpHero = "lesson: raise hero";

    /// <summary>On a hero's page: his first skill, and what else makes him stronger.</summary>
    public const string HeroSkill = "lesson: hero skill",
        HeroBuffs = "lesson: hero buffs";

    /// <summary>What opens the chosen box, for nothing or with its key.</summary>
    public const string OpenFreeBox = "lesson: open free box",
        OpenBox = "lesson: open box";

    /// <summary>On the upgrade tab: the way to the castle.</summary>
    public const string CastlePage = "lesson: castle page";

    /// <summary>On the castle's page: its upgrade, a place for an ally, and the button that puts one there.</summary>
    public const string CastleUpgrade = "lesson: castle upgrade",
        AllySlot = "lesson: ally slot",
        EquipAlly = "lesson: equip ally";

    /// <summary>On the upgrade tab: the way to the cannons and the first of them, the way to research and its button.</summary>
    public const string CannonPage = "lesson: cannon page",
        Cannon = "lesson: cannon",
        ResearchPage = "lesson: research page",
        Research = "lesson: research";

    /// <summary>Behind that button: what draws perks, and what learns one.</summary>
    public const string ResearchDraw = "lesson: draw research",
        ResearchGet = "lesson: get research";

    /// <summary>In the workshop: the way to the player's things, and the button that makes a new one.</summary>
    public const string Bag = "lesson: bag",
        Craft = "lesson: craft";
}
