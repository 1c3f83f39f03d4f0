namespace Tolvane.QV.Online;

/// <summary>The popup in which the player enters the code from another computer, to use the same account.</summary>
public sealed class PopupAccountCode : BasePopup
{
    const int MaxCodeLength = 64;

    readonly TextField txtCode = new("account_code_hint") { MaxLength = MaxCodeLength };
    readonly PrimaryButton enter = new("card_sign_in") { Grow = 1, IsInteractable = false };

    public PopupAccountCode()
    {
        enter.Clicked = Enter;
        txtCode.Changed = typed => enter.IsInteractable = AccountCode.Parse(typed) is not null;
        txtCode.Submitted = _ => Enter();
    }

    public override bool HidesOnClose => true;

    protected override Widget Build() =>
        new PopupFrame("account_code_have", Close)
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children = [new Label("account_code_where", Style.Body), txtCode],
            },
            Buttons = [new Button("cancel") { Grow = 1, Clicked = Close }, enter],
        };

    protected override void OnEnable() => txtCode.IsFocused = true;

    void Enter()
    {
        if (IsClosing || AccountCode.Parse(txtCode.Text) is not { } code)
            return;
        Close();
        SignIn.WithCode(code);
    }
}
