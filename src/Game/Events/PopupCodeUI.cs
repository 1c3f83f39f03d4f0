namespace Tolvane.QV.Events;

/// <summary>The popup for entering gift codes. Hidden on the home screen while <see cref="Redeem"/> is null.</summary>
public sealed class PopupCodeUI : BasePopup
{
    /// <summary>
    /// The function that redeems a gift code. It is called with the code that the player has entered. Null if gift
    /// codes aren't available.
    /// </summary>
    public static Action<string>? Redeem { get; set; }

    readonly TextField txtCode = new("code_hint");

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Profile, "noto:ticket", "code_title", static () => PopupManager.Open<PopupCodeUI>())
            {
                IsOffered = static () => Redeem is not null,
                GetStatusText = static () => Texts.Localize("home_code_hint"),
            }
        );

    protected override Widget Build() =>
        new PopupFrame("code_title", Close)
        {
            Body = txtCode,
            Buttons = [new PrimaryButton("claim") { Width = 384, Clicked = ClaimAction }],
        };

    void ClaimAction() => Redeem?.Invoke(txtCode.Text.Trim());
}
