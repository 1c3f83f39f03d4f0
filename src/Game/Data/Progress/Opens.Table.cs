using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Data;

public static partial class Opens
{
    /// <summary>In the order in which the player meets them.</summary>
    public static readonly IReadOnlyList<Opening> All =
    [
        new(Feature.Heroes, 1, "home_heroes", Sign: "noto:crown"),
        new(Feature.SupplyPlane, 1, "battle_item_1"),
        new(Feature.RepairKit, 1, "battle_item_2"),
        new(Feature.BattleItems, 3, "opens_items", Introduction.Lesson, "flyers/crate-1-common"),
        new(Feature.GasTank, 3, "battle_item_4"),
        new(Feature.NuclearPlane, 3, "battle_item_3"),
        new(Feature.WoodenBarrier, 3, "battle_item_9"),
        new(Feature.Shop, 4, "home_shop", Introduction.Drone, "noto:shopping-bags") { Words = "intro_shop", Gift = new(Kind.Treasure, Id: 1) },
        new(Feature.Map, 4, "home_map", Sign: "noto:world-map"),
        new(Feature.DailyGift, 5, "home_gift", Sign: "noto:wrapped-gift"),
        new(Feature.StarGifts, 5, "stars_title", Introduction.Mark, Signs.Star),
        // So many wins bring the stars of its first step.
        new(Feature.StarLadder, 5, "stars_vault", Introduction.Drone, "noto:glowing-star") { Words = "intro_stars", WinsLater = 2 },
        new(Feature.CriticalShots, 5, "battle_item_5"),
        new(Feature.Upgrade, 6, "home_upgrade", Introduction.Drone, "noto:rocket") { Words = "intro_castle" },
        new(Feature.Quests, 8, "home_quests", Introduction.Drone, "noto:scroll") { Words = "intro_quests" },
        new(Feature.Strengthening, 8, "opens_strengthening", Introduction.DroneInBattle, "noto:flexed-biceps") { Words = "tutorial_upgrade_hero" },
        new(Feature.Workshop, 9, "home_craft", Introduction.Drone, "noto:hammer-and-wrench") { Words = "intro_workshop" },
        new(Feature.SecondHero, 10, "opens_hero", Introduction.Prompt, "noto:crown"),
        new(Feature.DailyEvents, 10, "event_today", Introduction.Mark, "noto:party-popper"),
        new(Feature.IronBarrier, 10, "battle_item_10"),
        new(Feature.Wheel, 12, "wheel_title", Introduction.Drone, "noto:ferris-wheel") { Words = "intro_wheel" },
        // By their own dates, but never before this stage.
        new(Feature.Halloween, 12, "halloween_title", Introduction.Mark, "noto:jack-o-lantern"),
        new(Feature.Christmas, 12, "xmas_title", Introduction.Mark, "noto:christmas-tree"),
        new(Feature.FreeGifts, 14, "free_title", Introduction.Mark, "noto:clapper-board"),
        new(Feature.VideoRewards, 14, "video_title", Introduction.Mark, "noto:sports-medal"),
        new(Feature.Auto, 15, "opens_auto", Introduction.DroneInBattle, "noto:robot") { Words = "intro_auto" },
        new(Feature.Bomber, 15, "battle_item_6"),
        new(Feature.Offers, 16, "offer_special", Introduction.Mark),
        new(Feature.Gems, 16, "cash", Introduction.Mark),
        new(Feature.BossHunter, 20, "boss_hunter_title", Introduction.Drone, "noto:ogre") { Words = "intro_boss_hunter", Gift = new(Kind.Gem, 20) },
        new(Feature.SpeedUp, 20, "opens_speed", Introduction.Glow, "noto:fast-forward-button") { Remote = static set => set.speedUpLevel, Switch = static set => set.speedX2 },
        new(Feature.Rockets, 20, "battle_item_7"),
        new(Feature.CityTax, 30, "city_tax_title", Introduction.Prompt, "noto:money-bag") { Words = "intro_city_tax" },
        new(Feature.Vip, 30, "home_vip"),
        new(Feature.Cannons, 31, "cannon_tab", Introduction.Lesson, "defences/01-gun-turret"),
        new(Feature.Pvp, 31, "pvp_title", Introduction.Drone, Signs.PvpPoints) { Words = "intro_pvp", WinsLater = 1, Gift = new(Kind.Gem, 20) },
        new(Feature.Research, 35, "research_tab", Introduction.Lesson, Signs.Research),
        new(Feature.Endless, 35, "home_endless", Introduction.Drone, Signs.EndlessToken)
        {
            Words = "intro_endless", WinsLater = 1, Switch = static set => set.endlessMode,
            Remote = static set => new StagePlace(set.endlessZoneID, set.endlessStageID).Number,
        },
        new(Feature.DoubleSpeed, 35, "opens_double_speed", Introduction.Glow) { WinsLater = 2, Remote = static set => set.bundlePackLevelUnlock },
        new(Feature.AutoTap, 35, "auto_tapper") { Remote = static set => set.bundlePackLevelUnlock },
        new(Feature.Bundles, 35, "opens_bundles") { Remote = static set => set.bundlePackLevelUnlock },
        new(Feature.HeroPacks, 35, "opens_hero_packs") { Remote = static set => set.heroPackLevelUnLock },
        new(Feature.BlackMarket, 40, "market_title", Introduction.Mark, "noto:department-store"),
        new(Feature.SecretBoard, 45, "opens_board", Introduction.Mark, "noto:chess-pawn"),
        new(Feature.BossEvent, 60, "boss_siege_title", Introduction.Drone, Signs.BossPoints) { Words = "intro_boss_event" },

        new(Feature.SecondPlace, 0, "opens_place") { Stars = 10 },
        new(Feature.ThirdPlace, 0, "opens_place") { Stars = 40 },
        new(Feature.FourthPlace, 0, "opens_place") { Stars = 120 },
    ];
}
