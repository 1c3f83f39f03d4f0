namespace Tolvane.QV.Battle;

/// <summary>The popup that shows the hands of the auto-tapper and sells the next one.</summary>
public sealed class PopupAutoTapIAPUI : BasePopup
{
    const float ButtonHeight = 104;
    const float ButtonWidth = 200;

    readonly Column listAutoTap = new() { Gap = 14, CrossAlign = null };

    protected override Widget Build()
    {
        var secondsLeft = AutotapControl.instance?.SecondsLeft ?? BoostTimer.Unlimited;
        return new PopupFrame("auto_tapper", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    listAutoTap,
                    // Hands are bought for good, but they only tap while there is time left.
                    new Label("tapper_time", Style.Body)
                    {
                        Values = [MPHelper.FormatDuration(secondsLeft)],
                        Active = secondsLeft < BoostTimer.Unlimited,
                    },
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadAutoTap;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadAutoTap);
        ReloadAutoTap();
    }

    void ReloadAutoTap()
    {
        listAutoTap.DestroyChildrenNow();
        for (var hand = 1; hand <= AutoTapHands.MaxCount; hand++)
        {
            var isOwned = hand <= AutoTapHands.Count;
            var isNext = hand == AutoTapHands.Count + 1;
            var row = new Row
            {
                Gap = 16,
                Height = ButtonHeight,
                Children =
                [
                    new Image("ui/hand", 84)
                    {
                        BlocksTouches = false,
                        Tint = isOwned || isNext ? Color.White : "#8A84A0",
                    },
                    new Column
                    {
                        Gap = 0,
                        CrossAlign = 0,
                        Grow = 1,
                        Children =
                        [
                            new Label("tapper_hand_number") { Values = [hand] },
                            new Label($"tapper_hand_{hand}", Style.Small) { Align = 0 },
                        ],
                    },
                ],
            };
            if (isOwned)
                row.Add(new CheckMark(30));
            else if (!isNext)
                row.Add(new Image(Icons.Lock, 60) { BlocksTouches = false });
            else
            {
                row.Add(
                    new MoneyButton(AutoTapHands.GemPrice)
                    {
                        Width = ButtonWidth - 30,
                        Height = ButtonHeight,
                        Clicked = AutoTapHands.BuyForGems,
                    }
                );
                row.Add(
                    new PackButton(AutoTapHands.GetPackId(hand)) { Width = ButtonWidth - 30, Height = ButtonHeight }
                );
            }
            listAutoTap.Add(
                new GroupBox
                {
                    Tone =
                        isNext ? Tone.Ready
                        : isOwned ? Tone.Done
                        : Tone.Plain,
                    Padding = new(20, 10, 20, 10),
                    Children = [row],
                }
            );
        }
    }
}
