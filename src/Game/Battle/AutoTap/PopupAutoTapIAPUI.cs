namespace Tolvane.QV.Battle;

/// <summary>The four hands of the auto-tapper; the next one can be bought.</summary>
public sealed class PopupAutoTapIAPUI : BasePopup
{
    const float ButtonTall = 104;
    const float ButtonWide = 200;

    readonly Column listAutoTap = new() { Gap = 14, Across = null };

    protected override Widget Build() => new PopupFrame("auto_tapper", Close) { Body = listAutoTap };

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadAutoTap;
        Until(() => PlayerEvents.Instance.MoneyChanged -= ReloadAutoTap);
        ReloadAutoTap();
    }

    void ReloadAutoTap()
    {
        listAutoTap.DestroyChildrenNow();
        for (var hand = 1; hand <= AutoTapHands.Most; hand++)
        {
            var owned = hand <= AutoTapHands.Count;
            var next = hand == AutoTapHands.Count + 1;
            var row = new Row
            {
                Gap = 16,
                Height = ButtonTall,
                Children =
                [
                    new Image("ui/hand", 84) { Solid = false, Tint = owned || next ? Color.White : "#8A84A0" },
                    new Column
                    {
                        Gap = 0,
                        Across = 0,
                        Grow = 1,
                        Children =
                        [
                            new Label("tapper_hand_number") { Values = [hand] },
                            new Label($"tapper_hand_{hand}", Style.Small) { Align = 0 },
                        ],
                    },
                ],
            };
            if (owned)
                row.Add(new Tick(30));
            else if (!next)
                row.Add(new Image(Signs.Lock, 60) { Solid = false });
            else
            {
                row.Add(
                    new MoneyButton(AutoTapHands.Gems)
                    {
                        Width = ButtonWide - 30,
                        Height = ButtonTall,
                        Clicked = AutoTapHands.BuyForGems,
                    }
                );
                row.Add(new PackButton(AutoTapHands.PackOf(hand)) { Width = ButtonWide - 30, Height = ButtonTall });
            }
            listAutoTap.Add(
                new Well
                {
                    Tone =
                        next ? Tone.Ready
                        : owned ? Tone.Done
                        : Tone.Plain,
                    Padding = new(20, 10, 20, 10),
                    Children = [row],
                }
            );
        }
    }
}
