namespace Tolvane.QV.Battle;

/// <summary>
/// Owns the popups of a battle: made on first use, then shown again. The screen behind the great ones is darkened, the
/// back key closes the current one, and the pause stays above all.
/// </summary>
public sealed partial class GamePopupInGameController : Component
{
    public static GamePopupInGameController? instance { get => field.Alive(); private set; }

    readonly Dictionary<BattlePopup, Node> made = [];
    readonly Dim blackFilter = new() { Active = false };
    /// <summary>What the back key closes first.</summary>
    public Node? curPopup { get; private set; }

    static GamePlayController? Battle => GamePlayController.instance;

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(blackFilter);
    }

    public Node? ShowPopupWin()
    {
        HideClaims();
        if (Battle is { } battle) battle.gameStatus = GameStatus.Win;
        Battle?.EndSpeeds();
        if (CastleIngameController.GetInstance() is { } castle)
        {
            castle.ResetWarningImage();
            castle.EndFight(won: true);
        }
        var popup = Darkened(BattleMode.Current.WinPopup);
        try
        {
            popup?.Get<PopupWinController>()?.ShowPopupWin();
        }
        catch (Exception e)
        {
            Log.Error($"error On win==>{e.Message}");
        }
        return popup;
    }

    public Node? ShowPopupLose()
    {
        Battle?.EndSpeeds();
        HideClaims();
        var popup = Darkened(BattleMode.Current.LosePopup);
        popup?.Get<PopupLoseController>()?.ShowPopupLose();
        return popup;
    }

    /// <summary>The caller pauses the battle.</summary>
    public void ShowPopupPause()
    {
        if (Darkened(BattlePopup.Pause) is null) return;
        SoundManager.GetInstance().PauseSound();
        PlayerManager.GetInstance().SaveGameStats();
    }

    public void HidePopupPause()
    {
        if (!IsOpen(Pause)) return;
        Close(Pause);
        blackFilter.Active = false;
    }
    public void ClosePopup()
    {
        if (IsOpen(Pause)) Close(Pause); else if (IsOpen(curPopup)) Close(curPopup);
        blackFilter.Active = false;
    }
    public bool CloseCurrentPopup()
    {
        var open = IsOpen(curPopup);
        if (open) Close(curPopup);
        blackFilter.Active = false;
        return open;
    }

    public void ShowpopupItemDetail(SkillItemDBModel skillItemDBModel) => Show(BattlePopup.ItemDetail)?.Get<PopupIngameItemDetail>()?.SetItemIngameData(skillItemDBModel);

    Node? Pause => made.GetValueOrDefault(BattlePopup.Pause).Alive();
    static bool IsOpen(Node? popup) => popup.Alive() is { Active: true } open && open.Get<PopupController>() is not { Closing: true };
    static void Close(Node? popup)
    {
        if (popup?.Get<PopupController>() is { } controller) controller.ClosePopup(); else popup?.Active = false;
    }

    /// <summary>Shows one of the popups that end or interrupt the battle.</summary>
    Node? Darkened(BattlePopup which)
    {
        if (Show(which) is not { } popup) return null;
        curPopup = popup;
        blackFilter.Active = true;
        blackFilter.SiblingIndex = popup.SiblingIndex - 1;
        return popup;
    }
    void HideClaims()
    {
        foreach (var claim in (BattlePopup[])[BattlePopup.DroneClaim, BattlePopup.AirdropClaim, BattlePopup.Airdrop]) made.GetValueOrDefault(claim)?.Active = false;
    }
}
