using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Data;

public static partial class Features
{
    /// <summary>All features, in the order in which the player usually unlocks them.</summary>
    public static readonly IReadOnlyList<FeatureUnlock> All =
    [
        new(Feature.Heroes, 1, "home_heroes", Icon: Icons.Heroes),
        new(Feature.SupplyPlane, 1),
        new(Feature.RepairKit, 1),
        new(Feature.BattleItems, 3, Introduction: Introduction.Lesson),
        new(Feature.GasTank, 3),
        new(Feature.NuclearPlane, 3),
        new(Feature.WoodenBarrier, 3),
        new(Feature.Shop, 4, "home_shop", Introduction.Drone, "noto:shopping-bags")
        {
            IntroductionKey = "intro_shop",
            Gift = new()
            {
                bonusItemTypes = Kind.Treasure,
                itemID = 2,
                numbItems = 3,
            },
        },
        new(Feature.Map, 4),
        new(Feature.DailyGift, 5, "home_gift", Icon: "noto:wrapped-gift"),
        new(Feature.StarGifts, 5, "stars_title", Introduction.NewBadge, Icons.Star),
        new(Feature.StarLadder, 5, "stars_vault", Introduction.NewBadge, "noto:bank"),
        new(Feature.CriticalShots, 5),
        new(Feature.Upgrade, 6, "home_upgrade", Introduction.Drone, "noto:rocket") { IntroductionKey = "intro_castle" },
        new(Feature.Quests, 8, "home_quests", Introduction.Drone, "noto:scroll") { IntroductionKey = "intro_quests" },
        new(Feature.Strengthening, 8, Introduction: Introduction.Lesson),
        new(Feature.Workshop, 9, "home_craft", Introduction.Drone, "noto:hammer-and-wrench")
        {
            IntroductionKey = "intro_workshop",
        },
        new(Feature.SecondHero, 10, Introduction: Introduction.Prompt),
        new(Feature.DailyEvents, 10, "event_today", Introduction.NewBadge, "noto:party-popper"),
        new(Feature.IronBarrier, 10),
        new(Feature.Wheel, 12, "wheel_title", Introduction.NewBadge, "wheel/lucky-wheel-8"),
        // The festivals also depend on the date, but never appear before this stage.
        new(Feature.Halloween, 12, "halloween_title", Introduction.NewBadge, "noto:jack-o-lantern"),
        new(Feature.Christmas, 12, "xmas_title", Introduction.NewBadge, "noto:christmas-tree"),
        new(Feature.FreeGifts, 14, "free_title", Introduction.NewBadge, "noto:clapper-board"),
        new(Feature.VideoRewards, 14, "video_title", Introduction.NewBadge, "noto:sports-medal"),
        new(Feature.Auto, 15, Introduction: Introduction.NewBadge),
        new(Feature.Bomber, 15),
        new(Feature.Offers, 16, "offer_special", Introduction.NewBadge),
        new(Feature.Gems, 16, "cash", Introduction.NewBadge),
        new(Feature.BossHunter, 20, "boss_hunter_title", Introduction.NewBadge, "bosses/20-butcher-king"),
        new(Feature.SpeedUp, 20, Introduction: Introduction.Glow)
        {
            GetRemoteRequiredStages = static settings => settings.speedUpLevel,
            IsRemotelyEnabled = static settings => settings.speedX2,
        },
        new(Feature.Rockets, 20),
        new(Feature.CityTax, 30, "city_tax_title", Introduction.Prompt, "noto:money-bag")
        {
            IntroductionKey = "intro_city_tax",
        },
        new(Feature.Vip, 30, "home_vip"),
        new(Feature.Cannons, 31, "cannon_tab", Introduction.Lesson, "defences/01-gun-turret"),
        new(Feature.Pvp, 31, "pvp_title", Introduction.NewBadge, Icons.PvpPoints),
        new(Feature.Research, 35, "research_tab", Introduction.Lesson, Icons.Research),
        new(Feature.Endless, 35, "home_endless", Introduction.NewBadge, Icons.EndlessToken)
        {
            IsRemotelyEnabled = static settings => settings.endlessMode,
            GetRemoteRequiredStages = static settings =>
                new StageId(settings.endlessZoneID, settings.endlessStageID).Number,
        },
        new(Feature.DoubleSpeed, 35, Introduction: Introduction.Glow)
        {
            GetRemoteRequiredStages = static settings => settings.bundlePackLevelUnlock,
        },
        new(Feature.AutoTap, 35) { GetRemoteRequiredStages = static settings => settings.bundlePackLevelUnlock },
        new(Feature.Bundles, 35) { GetRemoteRequiredStages = static settings => settings.bundlePackLevelUnlock },
        new(Feature.HeroPacks, 35, "opens_hero_packs")
        {
            GetRemoteRequiredStages = static settings => settings.heroPackLevelUnLock,
        },
        new(Feature.BlackMarket, 40, "market_title", Introduction.NewBadge, "noto:department-store"),
        new(Feature.SecretBoard, 45, "opens_board", Introduction.NewBadge, "noto:magnifying-glass-tilted-left"),
        new(Feature.BossEvent, 60, "boss_siege_title", Introduction.NewBadge, Icons.BossPoints),
        new(Feature.SecondPlace, 0) { RequiredStars = 10 },
        new(Feature.ThirdPlace, 0) { RequiredStars = 40 },
        new(Feature.FourthPlace, 0) { RequiredStars = 90 },
    ];
}
