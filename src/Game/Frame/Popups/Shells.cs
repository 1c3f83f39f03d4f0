namespace Tolvane.QV.Frame;

// One name for each popup template, so that openers can ask for it by type. The screens are registered where their
// subsystem lives: PopupTemplates.Register<PopupSystemsAlert>(AlertController.Template).

public sealed class PopupSystem7DayGift : BasePopup;
public sealed class PopupSystemADSFree : BasePopup;
public sealed class PopupSystemBotLevelUp : BasePopup;
public sealed class PopupSystemCampaignDetail : BasePopup;
public sealed class PopupSystemDailyGift : BasePopup;
public sealed class PopupSystemFreeStuff : BasePopup;
public sealed class PopupSystemGetNewPerk : BasePopup;
public sealed class PopupSystemHalloweenEventDetail : BasePopup;
public sealed class PopupSystemHeroIAPDetail : BasePopup;
public sealed class PopupSystemHomeResearch : BasePopup;
public sealed class PopupSystemIAPDetail : BasePopup;
public sealed class PopupSystemLuckySpin : BasePopup;
public sealed class PopupSystemPVPPunchPack : BasePopup;
public sealed class PopupSystemProfile : BasePopup;
public sealed class PopupSystemSecretEvent : BasePopup;
public sealed class PopupSystemsAddMoney : BasePopup { public override bool Dims => false; }
public sealed class PopupSystemsAlert : BasePopup;
public sealed class PopupSystemsAlertAds : BasePopup;
public sealed class PopupSystemsChangeGem : BasePopup;
public sealed class PopupSystemsClaimItems : BasePopup;
public sealed class PopupSystemsClaimListPerk : BasePopup;
public sealed class PopupSystemsCode : BasePopup;
public sealed class PopupSystemsConfirm : BasePopup;
public sealed class PopupSystemsExchangeHeroCard : BasePopup;
public sealed class PopupSystemsHomeArmory : BasePopup;
public sealed class PopupSystemsHomeFight : BasePopup;
public sealed class PopupSystemsHomeHeroes : BasePopup;
public sealed class PopupSystemsHomeShop : BasePopup;
public sealed class PopupSystemsInvited : BasePopup;
public sealed class PopupSystemsMoneyNew : BasePopup;
public sealed class PopupSystemsNoCoins : BasePopup;
public sealed class PopupSystemsNoGem : BasePopup;
public sealed class PopupSystemsPlay : BasePopup;
public sealed class PopupSystemsQuitGame : BasePopup;
public sealed class PopupSystemsSettings : BasePopup;
public sealed class PopupSystemsStarReward : BasePopup;
public sealed class PopupSystemsVipPack : BasePopup;
public sealed class PopupSystemsVipPackSale : BasePopup;
public sealed class PopupSystemsXMasEvent : BasePopup;
public sealed class PopupsystemDailyQuest : BasePopup;
