namespace Tolvane.QV.Frame;

/// <summary>Terms that code asks for by name. Two of the cities keep an old spelling.</summary>
public static class LangKeys
{
    public const string
        RANK = "rank", LANGUAGE = "language", LEVEL = "Level", PASSIVE_WEAPON_MISSILE = "hero_passive_missile",
        PASSIVE_WEAPON_PISOL = "hero_passive_pisol", PASSIVE_WEAPON_SMG = "hero_passive_smg",
        PASSIVE_WEAPON_SNIPER = "hero_passive_sniper", PASSIVE_WEAPON_SHOTGUN = "hero_passive_shotgun",
        PASSIVE_WEAPON_ASSAULT = "hero_passive_assault", PASSIVE_WEAPON_SCIFI = "hero_passive_scifi", COOLDOWN = "cooldowns",
        DAMAGE = "damage", FIRE_RATE = "fire_rate", HEADSHOT = "headshot", HERO_STAR_ALERT = "hero_star_alert", MAX_LEVEL = "max_level",
        CLAIM = "claim", CLOSE = "close", DAY = "day", LOGIN_DAY = "login_days", CITY_TAX_ALERT = "city_tax_alert",
        CITY_TAX_CLAIM_ALERT = "city_tax_claim_alert", CITY_TAX_BONUS_2STAR = "citytax_bonus_2_star",
        CITY_TAX_BONUS_3STAR = "citytax_bonus_3_star", REWARD = "reward", THANK_YOU = "thank_you", RATE_MSG = "alert_rate1",
        SURVIVAL_RATE = "survival_rate", ALERT_UNLOCK = "alert_unlock", ALERT_STAR_UNLOCK = "alert_star_unlock",
        ALERT_NO_COIN_UNLOCK = "alert_no_coins_unlock", ALERT_NO_CASH_UNLOCK = "alert_no_cash_unlock",
        ALERT_NO_RP_UPGRADE = "alert_no_rp_upgrade", ALERT_NO_COIN_UPGRADE = "alert_no_coins_upgrade",
        ALERT_PASS_LEVEL = "alert_pass_level", ALERT_HERO_MAX_LEVEL = "alert_hero_max_level",
        ALERT_NO_TOKEN_UPGRADE = "alert_no_token_upgrade", ALERT_MAX_UPGRADE = "alert_max_level_upgrade",
        ALERT_NO_FOOD = "alert_no_food_play", ALERT_NO_ENDLESS_POINT = "alert_no_endless_point", ALERT_OUT_FOOD = "alert_out_food",
        ALERT_MAX_STATS = "alert_max_stats", ALERT_NO_RP = "alert_no_rp_point", ALERT_HERO_PLAY = "alert_hero_play",
        ALERT_NO_CASH_UPGRADE = "alert_no_cash_upgrade", ALERT_NO_SCRAP_UPGRADE = "alert_no_scrap_upgrade",
        ALERT_NO_VIP_TOKEN = "alert_no_vip_token_upgrade", ALERT_ITEM_EQUIP_REMOVE = "alert_item_equip_remove",
        ALERT_NO_CASH_BUY = "alert_no_cash_buy", ALERT_EXCHANGE_CASH = "alert_exchange_cash", BUY = "buy", BONUS = "bonus",
        RESET_IN = "reset_in", ALERT_SUCCESS_LINK = "Link_Success", ALERT_GET_DATA_CLOUD = "alert_get_data_cloud", YES = "yes",
        NO = "no", MINUTES = "minutes", OFF_LINE_TIME = "offline_time", OFF_LINE_KM = "offline_KM", REMAIN = "remain",
        SKIP_LEVEL = "skip_to_level", SKIP_LEVEL2 = "skip_to_level2", SKIP_LEVEL_BEST = "skip_level_best_deal",
        SKIP_LEVEL_BEST2 = "skip_level_best_deal2", LEVEL_WAVE = "level_wave", WAVE = "wave", FINAL_WAVE = "final_wave",
        END_IN = "end_in", ENDLESS_END = "endless_end", STAGE = "stage", UNLOCK_ALL = "unlock_all", ENDLESS = "endless", CASH = "cash",
        COIN = "coin", SCRAP = "scrap", TOKEN = "token", HOLY_BALM = "Golden Star Balm", RESEARCH_POINT = "research_point",
        MAX_SKILL = "max_skill", UNLIMITED = "unlimited", SURVIVAL_PASS_BUY = "survival_pass_buy", UNRANK = "un_rank",
        START_ON = "start_on", EVENT_END = "event_end", MY_RANK = "my_rank", RANK_ALERT = "rank_alert", OPEN_CASE = "open_case",
        ALERT_NO_TICKET = "alert_no_ticket", CITY_NEWYORK = "Ctiy_NewYork", CITY_CHICAGO = "City_Chicago", CITY_DALLAS = "City_Dallas",
        CITY_LASVEGAS = "City_LasVegas", CITY_LONDON = "City_Lodon", CITY_DUBAI = "City_Dubai", CITY_MUMBAI = "City_Mumbai",
        CITY_HONGKONG = "City_Hongkong", CITY_BEIJING = "City_Beijing", CITY_BUSAN = "City_Busan", CITY_TOKYO = "City_Tokyo",
        CITY_MOSCOW = "City_Moscow", CITY_ALEXANDRIA = "City_Alexandria", CITY_RIODEJANEIRO = "City_RioDeJaneiro",
        CITY_MADAGASCA = "City_Madagasca", CITY_SYDNEY = "City_Sydney", CITY_AUCKLAND = "City_Auckland";
}
