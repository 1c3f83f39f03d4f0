namespace Tolvane.QV.Rewards;

/// <summary>
/// A short message about currency that the player has received. The amount counts up, then flies to the balance, and
/// the message closes automatically.
/// </summary>
public sealed class PopupAddMoneyUI : Component
{
    const float IconSize = 104;
    const float CountSeconds = 0.5f;
    const float LeaveSeconds = 0.25f;
    const double ReadSeconds = 0.5;
    const int FlyingIconCount = 7;

    /// <summary>The width of the message. It has space for the longest amounts.</summary>
    const float MessageWidth = 640;

    static PopupAddMoneyUI? shown;

    readonly Column lines = new() { Gap = 10 };
    readonly Widget body;
    readonly IReadOnlyList<RewardView> money;

    PopupAddMoneyUI(IEnumerable<RewardView> rewards)
    {
        money =
        [
            .. rewards
                .GroupBy(static reward => reward.Icon)
                .Select(static group =>
                    group.First() with
                    {
                        CurrencyAmount = group.Sum(static reward => reward.CurrencyAmount),
                    }
                ),
        ];
        body = new()
        {
            Anchor = new(0.5f, 0.42f),
            Width = MessageWidth,
            Padding = new(0, 34, 0, 40),
            IsTouchable = false,
            Alpha = 0,
            Children = [new ColorBox(Palette.Ink.MultiplyAlpha(0.86f), 50) { Margin = new(0, -34, 0, -40) }, lines],
            Components = [this],
        };
    }

    /// <summary>Shows a message with the given currencies. If another one is still visible, it ends early.</summary>
    public static void SetAddMoney(IEnumerable<RewardView> rewards)
    {
        if (shown.IfAlive() is { } previous)
            previous.MoveIconsToBalances();
        PopupManager.AddFloating((shown = new(rewards)).body);
    }

    protected override void OnStart() => SaveFolder.RunAfterSave(StartCounting);

    void StartCounting()
    {
        if (IsDestroyed)
            return;
        foreach (var reward in money)
        {
            string FormatShare(float share) =>
                "+" + MPHelper.FormatGameMoney(Math.Floor(reward.CurrencyAmount * share));
            // The label always has the width of the final amount. Otherwise the line would tremble while it counts.
            var amount = new Label(FormatShare(0), Style.Number)
            {
                IsLiteral = true,
                Align = 0,
                Width = Font.MeasureWidth(FormatShare(1), Style.Number.Size),
            };
            lines.Add(
                new Row { Gap = 22, Children = [new Image(reward.Icon, IconSize) { BlocksTouches = false }, amount] }
            );
            Tween.Custom(amount, CountSeconds, u => amount.Text = FormatShare(u)).InRealTime();
        }
        body.Alpha = 1;
        body.UniformScale = 0.5f;
        body.ScaleTo(1, Style.OpenSeconds).Eased(Ease.OutBack).InRealTime();
        SoundManager.PlaySound(SoundManager.CollectReward);
        Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        yield return Wait.RealSeconds(CountSeconds + ReadSeconds);
        MoveIconsToBalances();
    }

    /// <summary>
    /// Moves the currency icons of the message to the balances on the screen, and hides the message. Icons without a
    /// visible balance fade out instead.
    /// </summary>
    void MoveIconsToBalances()
    {
        StopAllRoutines();
        if (shown == this)
            shown = null;
        for (var i = 0; i < Math.Min(money.Count, lines.ChildNodes.Count); i++)
            if (
                Array.Find(
                    Engine.FindAll<CurrencyChip>(),
                    chip => chip.ActiveInHierarchy && chip.Icon == money[i].Icon
                ) is
                { } chip
            )
            {
                FlyingIcons.Show((Widget)lines.ChildNodes[i], chip, money[i].Icon, FlyingIconCount);
                Tween.Stop(chip);
                chip.UniformScale = 1;
                chip.Punch(0.12f, 0.4f).Delayed(FlyingIcons.FlightSeconds).InRealTime();
            }
        body.FadeTo(0, LeaveSeconds).InRealTime().Then(() => body.Destroy());
    }
}
