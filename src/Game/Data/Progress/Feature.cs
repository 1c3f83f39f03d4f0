namespace Tolvane.QV.Data;

/// <summary>Everything that opens while the player advances; <see cref="Features"/> says when.</summary>
public enum Feature
{
    // Tabs of the home screen
    Heroes,
    Shop,
    Upgrade,
    Workshop,
    Endless,

    // Places of the home screen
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

    // Within the shop and the upgrade tab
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

    // Heroes
    SecondHero,
    SecondPlace,
    ThirdPlace,
    FourthPlace,
}

/// <summary>How the player learns that a thing has opened.</summary>
public enum Introduction
{
    /// <summary>It is simply there, or another screen names it.</summary>
    None,

    /// <summary>It carries "new" until the first visit.</summary>
    NewBadge,

    /// <summary>The repair drone presents it on the home screen, and hands over the gift.</summary>
    Drone,

    /// <summary>Its button glows once in the next battle.</summary>
    Glow,

    /// <summary>A prompt over the win popup leads there.</summary>
    Prompt,

    /// <summary>A lesson of its own.</summary>
    Lesson,
}
