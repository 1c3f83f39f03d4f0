namespace Tolvane.QV.Data;

/// <summary>
/// The parts of the game that unlock as the player advances. <see cref="Features"/> contains the conditions. Saves
/// contain these names, so don't rename them.
/// </summary>
public enum Feature
{
    // Tabs of the home screen
    Heroes,
    Shop,
    Upgrade,
    Workshop,
    Endless,

    // Entries of the home screen
    Map,
    DailyGift,
    Quests,
    DailyEvents,
    Halloween,
    Christmas,
    Wheel,
    FreeGifts,
    VideoRewards,
    CityTax,
    StarGifts,
    StarLadder,
    BossHunter,
    Pvp,
    BossEvent,
    SecretBoard,

    // Pages of the shop and the upgrade tab
    Offers,
    Gems,
    Vip,
    HeroPacks,
    Bundles,
    BlackMarket,
    Cannons,
    Research,

    // In battle
    BattleItems,
    Strengthening,
    Auto,
    SpeedUp,
    DoubleSpeed,
    AutoTap,

    // Battle items
    SupplyPlane,
    RepairKit,
    GasTank,
    NuclearPlane,
    CriticalShots,
    Bomber,
    Rockets,
    WoodenBarrier,
    IronBarrier,

    // Heroes and the slots of the squad
    SecondHero,
    SecondPlace,
    ThirdPlace,
    FourthPlace,
}

/// <summary>The way in which the game presents a feature that has just been unlocked.</summary>
public enum Introduction
{
    /// <summary>No introduction. The feature simply appears, or another screen mentions it.</summary>
    None,

    /// <summary>The feature has a "new" badge until the player opens it.</summary>
    NewBadge,

    /// <summary>The repair drone presents the feature on the home screen and hands over its gift.</summary>
    Drone,

    /// <summary>The button of the feature glows once in the next battle.</summary>
    Glow,

    /// <summary>A prompt above the win popup leads to the feature.</summary>
    Prompt,

    /// <summary>A tutorial explains the feature.</summary>
    Lesson,
}
