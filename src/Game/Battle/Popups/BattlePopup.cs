namespace Tolvane.QV.Battle;

public enum BattlePopup
{
    Win, TutorialWin, Lose, Pause, AirdropClaim, DroneClaim, Airdrop, ItemDetail, IdleBundle, LuckySpin, EndlessPoint, SkipLevel,
    SkillInfo, Prestige, BuyAutotap, BuyAutoUpgrade, WinBoss, EndBoss, Upgrade,
}

public sealed partial class GamePopupInGameController
{
    /// <summary>The popups' screens. Subsystems add theirs; one without a screen is not shown.</summary>
    public static readonly Dictionary<BattlePopup, Func<Widget>> Templates = new()
    {
        [BattlePopup.Win] = PopupWinController.Template,
        [BattlePopup.TutorialWin] = PopupTutorialWin.Template,
        [BattlePopup.Lose] = PopupLoseController.Template,
        [BattlePopup.Pause] = PopupPauseUI.Template,
        [BattlePopup.AirdropClaim] = AirdropClaimControl.Template,
        [BattlePopup.ItemDetail] = PopupIngameItemDetail.Template,
        [BattlePopup.Upgrade] = UpgradePopupControl.Template,
    };

    /// <summary>Opens a popup and gives it back for its data.</summary>
    public Node? Show(BattlePopup which)
    {
        if (Make(which) is not { } popup) return null;
        popup.ToFront();
        PopupController.Open(popup);
        if (which is not (BattlePopup.AirdropClaim or BattlePopup.DroneClaim or BattlePopup.LuckySpin or BattlePopup.EndBoss)) curPopup = popup;
        Pause?.ToFront();
        return popup;
    }

    Node? Make(BattlePopup which)
    {
        // The offer to upgrade a hero is a new one for each hero.
        if (which != BattlePopup.BuyAutoUpgrade && made.GetValueOrDefault(which).Alive() is { } popup) return popup;
        if (!Templates.TryGetValue(which, out var template)) return null;
        popup = template();
        popup.Active = false;
        return made[which] = Node.Add(popup);
    }
}
