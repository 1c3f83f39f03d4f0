using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Data;

public static partial class Opens
{
    /// <summary>In the order in which the player meets them.</summary>
    public static readonly IReadOnlyList<Opening> All =
    [
        new(Feature.Heroes, 1, "home_heroes", Sign: Signs.Heroes),
        new(Feature.SupplyPlane, 1),
        new(Feature.RepairKit, 1),
        new(Feature.BattleItems, 3, Introduction: Introduction.Lesson),
        new(Feature.GasTank, 3),
        new(Feature.NuclearPlane, 3),
        new(Feature.WoodenBarrier, 3),
        new(Feature.Shop, 4, "home_shop", Introduction.Drone, "noto:shopping-bags")
        {
            Words = "intro_shop",
            Gift = new()
            {
                bonusItemTypes = Kind.Treasure,
                itemID = 2,
                numbItems = 3,
            },
        },
        new(Feature.Map, 4),
        new(Feature.DailyGift, 5, "home_gift", Sign: "noto:wrapped-gift"),
        new(Feature.StarGifts, 5, "stars_title", Introduction.Mark, Signs.Star),
        new(Feature.StarLadder, 5, "stars_vault", Introduction.Mark, "noto:bank"),
        new(Feature.CriticalShots, 5),
        new(Feature.Upgrade, 6, "home_upgrade", Introduction.Drone, "noto:rocket") { Words = "intro_castle" },
        new(Feature.Quests, 8, "home_quests", Introduction.Drone, "noto:scroll") { Words = "intro_quests" },
        new(Feature.Strengthening, 8, Introduction: Introduction.Lesson),
        new(Feature.Workshop, 9, "home_craft", Introduction.Drone, "noto:hammer-and-wrench")
        {
            Words = "intro_workshop",
        },
        new(Feature.SecondHero, 10, Introduction: Introduction.Prompt),
        new(Feature.DailyEvents, 10, "event_today", Introduction.Mark, "noto:party-popper"),
        new(Feature.IronBarrier, 10),
        new(Feature.Wheel, 12, "wheel_title", Introduction.Mark, "wheel/lucky-wheel-8"),
        // By their own dates, but never before this stage.
        new(Feature.Halloween, 12, "halloween_title", Introduction.Mark, "noto:jack-o-lantern"),
        new(Feature.Christmas, 12, "xmas_title", Introduction.Mark, "noto:christmas-tree"),
        new(Feature.FreeGifts, 14, "free_title", Introduction.Mark, "noto:clapper-board"),
        new(Feature.VideoRewards, 14, "video_title", Introduction.Mark, "noto:sports-medal"),
        new(Feature.Auto, 15, Introduction: Introduction.Mark),
        new(Feature.Bomber, 15),
        new(Feature.Offers, 16, "offer_special", Introduction.Mark),
        new(Feature.Gems, 16, "cash", Introduction.Mark),
        new(Feature.BossHunter, 20, "boss_hunter_title", Introduction.Mark, "bosses/20-butcher-king"),
        new(Feature.SpeedUp, 20, Introduction: Introduction.Glow)
        {
            Remote = static set => set.speedUpLevel,
            Switch = static set => set.speedX2,
        },
        new(Feature.Rockets, 20),
        new(Feature.CityTax, 30, "city_tax_title", Introduction.Prompt, "noto:money-bag") { Words = "intro_city_tax" },
        new(Feature.Vip, 30, "home_vip"),
        new(Feature.Cannons, 31, "cannon_tab", Introduction.Lesson, "defences/01-gun-turret"),
        new(Feature.Pvp, 31, "pvp_title", Introduction.Mark, Signs.PvpPoints),
        new(Feature.Research, 35, "research_tab", Introduction.Lesson, Signs.Research),
        new(Feature.Endless, 35, "home_endless", Introduction.Mark, Signs.EndlessToken)
        {
            Switch = static set => set.endlessMode,
            Remote = static set => new StagePlace(set.endlessZoneID, set.endlessStageID).Number,
        },
        new(Feature.DoubleSpeed, 35, Introduction: Introduction.Glow)
        {
            Remote = static set => set.bundlePackLevelUnlock,
        },
        new(Feature.AutoTap, 35) { Remote = static set => set.bundlePackLevelUnlock },
        new(Feature.Bundles, 35) { Remote = static set => set.bundlePackLevelUnlock },
        new(Feature.HeroPacks, 35, "opens_hero_packs") { Remote = static set => set.heroPackLevelUnLock },
        new(Feature.BlackMarket, 40, "market_title", Introduction.Mark, "noto:department-store"),
        new(Feature.SecretBoard, 45, "opens_board", Introduction.Mark, "noto:magnifying-glass-tilted-left"),
        new(Feature.BossEvent, 60, "boss_siege_title", Introduction.Mark, Signs.BossPoints),
        new(Feature.SecondPlace, 0) { Stars = 10 },
        new(Feature.ThirdPlace, 0) { Stars = 40 },
        new(Feature.FourthPlace, 0) { Stars = 90 },
    ];
}
