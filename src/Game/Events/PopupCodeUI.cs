namespace Tolvane.QV.Events;

/// <summary>Where codes are entered: those of gifts, of which none has been given out so far, and that of the friend who brought the player here.</summary>
public sealed class PopupCodeUI : BasePopup
{
    /// <summary>Whether friends can be named, and who hears the code of one. He tells, as a term, what came of it.</summary>
    public static (Func<bool> Here, Action<string, Action<string>> Name)? Friends { get; set; }

    readonly bool friends = Friends?.Here() == true;
    readonly TextField txtCode;
    readonly Label lblAnswer = new("code_wrong", Style.Soft) { Active = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = 384, Interactable = false };

    public PopupCodeUI() => txtCode = new(friends ? "code_or_friend" : "code_hint");

    public static void Register() => HomeEntries.Register(new(HomePlace.Me, "noto:ticket", "code_title", static () => PopupManager.Open<PopupCodeUI>()) { State = static () => Texts.Of("home_code_hint") });

    protected override Widget Build()
    {
        btnClaim.Clicked = ClaimAction;
        (txtCode.Changed, txtCode.Submitted) = (_ => (btnClaim.Interactable, lblAnswer.Active) = (txtCode.Text.Trim() != "", false), _ => ClaimAction());
        return new PopupFrame("code_title", Close) { Body = new Column { Gap = Style.Gap, Across = null, Children = [txtCode, lblAnswer] }, Buttons = [btnClaim] };
    }

    void ClaimAction()
    {
        if (!btnClaim.Interactable) return;
        if (!friends) { Answer("code_wrong"); return; }
        btnClaim.Interactable = false;
        Friends!.Value.Name(txtCode.Text.Trim(), answer => { if (!Destroyed) Answer(answer); });
    }
    void Answer(string term) => (lblAnswer.Text, lblAnswer.Active, btnClaim.Interactable) = (term, true, txtCode.Text.Trim() != "");
}
