namespace Tolvane.QV.Rewards;

/// <summary>A cell for a day of a gift calendar, or for a step of another sequence.</summary>
public sealed class DailyBonusItemUI : Widget
{
    /// <summary>Creates the cell.</summary>
    /// <param name="title">The localisation key of the title, with a placeholder for <paramref name="day"/>.</param>
    public DailyBonusItemUI(int day, RewardView? gift, GiftState state, float side = 148, string title = "login_days")
    {
        var cell = new BonusItemUI(gift, side) { IsClaimed = state == GiftState.Taken, Anchor = new(0.5f, 0.5f) };
        var name = new Label(gift?.Name ?? "", Style.Small)
        {
            ShrinksToFit = true,
            PrefersTwoLines = true,
            Height = 60,
            Active = side > 130,
        };
        var titleStyle = Style.Body with
        {
            Color = state == GiftState.Taken ? Palette.SoftBrown : Palette.Brown,
            Size = side > 130 ? 34 : 27,
        };
        Add(
            new GroupBox
            {
                Tone = state switch
                {
                    GiftState.Taken => Tone.Done,
                    GiftState.Today => Tone.Ready,
                    _ => Tone.Plain,
                },
                Padding = new(8, 12, 8, 12),
                Children =
                [
                    new Column
                    {
                        Gap = 8,
                        CrossAlign = null,
                        Children =
                        [
                            new Label(title, titleStyle) { Values = [day], ShrinksToFit = true },
                            new Widget { Height = side, Children = [cell] },
                            name,
                        ],
                    },
                ],
            }
        );
        // Today's gift pulses, to invite the player to claim it.
        if (state == GiftState.Today)
            cell.Attach(new Beat());
    }

    sealed class Beat : Component
    {
        protected override void OnEnable()
        {
            Node.UniformScale = 1;
            Node.ScaleTo(1.06f, 0.5f).BackAndForth().InRealTime();
        }
    }
}

/// <summary>The state of a gift in a calendar.</summary>
public enum GiftState
{
    Coming,
    Today,
    Taken,
}
