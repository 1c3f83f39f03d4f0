namespace Tolvane.QV.Rewards;

/// <summary>
/// Says in passing how much money came in: it counts up, then flies to the purse. The player has it already, and nothing
/// needs to be tapped.
/// </summary>
public sealed class PopupAddMoneyUI : Component
{
    const float Picture = 104;
    const float Counting = 0.5f;
    const float Leaving = 0.25f;
    const double Read = 0.5;
    const int Flying = 7;

    static PopupAddMoneyUI? shown;

    readonly Column lines = new() { Gap = 10 };
    readonly Widget body;
    readonly IReadOnlyList<RewardView> money;

    PopupAddMoneyUI(IEnumerable<RewardView> given)
    {
        money =
        [
            .. given
                .GroupBy(static one => one.Picture)
                .Select(static same => same.First() with { Sum = same.Sum(static one => one.Sum) }),
        ];
        body = new()
        {
            Anchor = new(0.5f, 0.42f),
            Padding = new(70, 34, 80, 40),
            Touchable = false,
            Alpha = 0,
            Children = [new Fill(Palette.Ink.Fade(0.86f), 50) { Margin = new(-70, -34, -80, -40) }, lines],
            Components = [this],
        };
    }

    /// <summary>Another one takes its place, which sends the first on its way.</summary>
    public static void SetAddMoney(IEnumerable<RewardView> given)
    {
        if (shown.Alive() is { } last)
            last.Go();
        PopupManager.Float((shown = new(given)).body);
    }

    protected override void OnStart() => SaveFolder.WhenWritten(Begin);

    void Begin()
    {
        if (Destroyed)
            return;
        foreach (var one in money)
        {
            var amount = new Label("", Style.Number) { Literal = true };
            lines.Add(new Row { Gap = 22, Children = [new Image(one.Picture, Picture) { Solid = false }, amount] });
            Tween
                .Custom(amount, Counting, u => amount.Text = "+" + MPHelper.FormatGameMoney(Math.Floor(one.Sum * u)))
                .RealTime();
        }
        body.Alpha = 1;
        body.Zoom = 0.5f;
        body.ScaleTo(1, Style.Open).Eased(Ease.OutBack).RealTime();
        SoundManager.PlaySound(SoundManager.CollectReward);
        Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        yield return Wait.Real(Counting + Read);
        Go();
    }

    /// <summary>To the balances that can be seen now; what has none there only fades.</summary>
    void Go()
    {
        StopAll();
        if (shown == this)
            shown = null;
        for (var i = 0; i < Math.Min(money.Count, lines.All.Count); i++)
            if (
                Array.Find(
                    Stage.FindAll<CurrencyChip>(),
                    chip => chip.ActiveInHierarchy && chip.Sign == money[i].Picture
                ) is
                { } chip
            )
            {
                Fly.From((Widget)lines.All[i], chip, money[i].Picture, Flying);
                Tween.Stop(chip);
                chip.Zoom = 1;
                chip.Punch(0.12f, 0.4f).After(Fly.Seconds).RealTime();
            }
        body.FadeTo(0, Leaving).RealTime().Then(() => body.Destroy());
    }
}
