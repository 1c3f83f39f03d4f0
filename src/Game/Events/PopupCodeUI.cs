namespace Tolvane.QV.Events;

/// <summary>Where gift codes are entered. None has been given out so far.</summary>
public sealed class PopupCodeUI : BasePopup
{
    readonly TextField txtCode = new("code_hint");
    readonly Label lblAnswer = new("code_wrong", Style.Soft) { Active = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = 384, Interactable = false };

    public static void Register() => HomeEntries.Register(new(HomePlace.Me, "noto:ticket", "code_title", static () => PopupManager.Open<PopupCodeUI>()) { State = static () => Texts.Of("home_code_hint") });

    protected override Widget Build()
    {
        btnClaim.Clicked = ClaimAction;
        (txtCode.Changed, txtCode.Submitted) = (_ => (btnClaim.Interactable, lblAnswer.Active) = (txtCode.Text.Trim() != "", false), _ => ClaimAction());
        return new PopupFrame("code_title", Close) { Body = new Column { Gap = Style.Gap, Across = null, Children = [txtCode, lblAnswer] }, Buttons = [btnClaim] };
    }

    void ClaimAction() => lblAnswer.Active = txtCode.Text.Trim() != "";
}
