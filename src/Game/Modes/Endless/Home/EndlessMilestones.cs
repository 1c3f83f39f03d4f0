namespace Tolvane.QV.Modes;

/// <summary>The next prizes of the round, above a bar with the kilometres at which the player wins them.</summary>
sealed class EndlessMilestones : Widget
{
    const int MaxPrizes = 6;
    const float CellSize = 136;
    const float BarHeight = 48;
    const float Gap = 30;

    readonly Row cells = new() { Height = CellSize };
    readonly MilestoneBar milestoneBar = new();

    public EndlessMilestones() =>
        Add(
            new Column
            {
                Gap = Gap,
                CrossAlign = null,
                Children = [cells, milestoneBar],
            }
        );

    /// <summary>Shows the last prize that the player has reached and the next ones.</summary>
    public void Show(IReadOnlyList<StarRewardModel> tiers, int km)
    {
        var reachedCount = tiers.Count(tier => tier.star <= km);
        StarRewardModel[] shownTiers =
        [
            .. tiers.Skip(Math.Clamp(reachedCount - 1, 0, Math.Max(0, tiers.Count - MaxPrizes))).Take(MaxPrizes),
        ];
        cells.DestroyChildrenNow();
        foreach (var tier in shownTiers)
            cells.Add(new Widget { Grow = 1, Children = [CreatePrize(tier, km)] });
        milestoneBar.Show([.. shownTiers.Select(static tier => tier.star)], km);
    }

    static BonusItemUI CreatePrize(StarRewardModel tier, int km) =>
        new(
            EndlessPrizes
                .GetRewards(tier)
                .Select(static reward => reward.View)
                .FirstOrDefault(static view => view is not null),
            CellSize
        )
        {
            Anchor = new(0.5f, 0.5f),
            IsSelected = tier.star <= km,
            Clicked = () => PopupManager.Open<EndlessPrizeUI>().Show(tier),
        };

    /// <summary>The bar with the required kilometres.</summary>
    sealed class MilestoneBar : Widget
    {
        const float LetterSize = 28;
        int[] milestoneKilometres = [];
        int km;

        public MilestoneBar() => Height = BarHeight;

        public void Show(int[] kilometres, int km)
        {
            this.milestoneKilometres = kilometres;
            this.km = km;
        }

        float GetStepCentre(int step) => Size.X * (step + 0.5f) / milestoneKilometres.Length;

        /// <summary>
        /// Returns the width of the filled part of the bar. The distance between two prizes is always the same,
        /// regardless of their kilometres.
        /// </summary>
        float GetFilledWidth()
        {
            var nextIndex = Array.FindIndex(milestoneKilometres, kilometre => kilometre > km);
            if (nextIndex < 0)
                return Size.X;
            var (startKm, startX) =
                nextIndex == 0 ? (0, 0) : (milestoneKilometres[nextIndex - 1], GetStepCentre(nextIndex - 1));
            return startX
                + (GetStepCentre(nextIndex) - startX) * (km - startKm) / (milestoneKilometres[nextIndex] - startKm);
        }

        protected override void Paint(Painter painter)
        {
            painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White);
            if (milestoneKilometres.Length > 0 && km > 0)
                painter.DrawFrame(
                    Art.GetRecolored("ui/bar-fill", "#6BDB4A", Style.ProgressColor),
                    Area with
                    {
                        Width = Math.Max(BarHeight, GetFilledWidth()),
                    },
                    Color.White
                );
            for (var i = 0; i < milestoneKilometres.Length; i++)
                painter.DrawBubble(
                    Numbers.Format(milestoneKilometres[i]),
                    new(GetStepCentre(i), BarHeight / 2),
                    milestoneKilometres[i] <= km ? Style.DoneColor : Style.DarkIndigo,
                    LetterSize
                );
        }
    }
}

/// <summary>The popup with the contents of one prize of the round.</summary>
sealed class EndlessPrizeUI : BasePopup
{
    readonly Label goal = new("endless_prize", Style.Large);
    readonly Row gifts = new() { Gap = 24 };

    protected override Widget Build() =>
        new PopupFrame("reward", Close)
        {
            Body = new Column
            {
                Gap = 30,
                Padding = new(0, 0, 0, 50),
                Children = [goal, gifts],
            },
        };

    /// <summary>Shows the contents of a prize.</summary>
    public void Show(StarRewardModel tier)
    {
        goal.Values = [tier.star];
        foreach (var cell in BonusItemUI.CreateCells(EndlessPrizes.GetRewards(tier), 190, named: true))
            gifts.Add(cell);
    }
}
