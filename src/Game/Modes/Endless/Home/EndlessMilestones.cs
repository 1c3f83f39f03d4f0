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

    /// <summary>
    /// Shows the last prize that the player has reached and the next ones. <paramref name="prizes"/> are all prizes of
    /// the round, and <paramref name="reachedKilometre"/> is the furthest kilometre of the player.
    /// </summary>
    public void Show(IReadOnlyList<StarRewardModel> prizes, int reachedKilometre)
    {
        var reachedCount = prizes.Count(tier => tier.star <= reachedKilometre);
        StarRewardModel[] shownTiers =
        [
            .. prizes.Skip(Math.Clamp(reachedCount - 1, 0, Math.Max(0, prizes.Count - MaxPrizes))).Take(MaxPrizes),
        ];
        cells.DestroyChildrenNow();
        foreach (var tier in shownTiers)
            cells.Add(new Widget { Grow = 1, Children = [CreatePrize(tier, reachedKilometre)] });
        milestoneBar.Show([.. shownTiers.Select(static tier => tier.star)], reachedKilometre);
    }

    static BonusItemUI CreatePrize(StarRewardModel prize, int reachedKilometre) =>
        new(
            EndlessPrizes
                .GetRewards(prize)
                .Select(static reward => reward.View)
                .FirstOrDefault(static view => view is not null),
            CellSize
        )
        {
            Anchor = new(0.5f, 0.5f),
            IsSelected = prize.star <= reachedKilometre,
            Clicked = () => PopupManager.Open<EndlessPrizeUI>().Show(prize),
        };

    /// <summary>The bar with the required kilometres.</summary>
    sealed class MilestoneBar : Widget
    {
        const float LetterSize = 28;
        int[] milestoneKilometres = [];
        int reachedKilometre;

        public MilestoneBar() => Height = BarHeight;

        public void Show(int[] kilometres, int reachedKilometre)
        {
            this.milestoneKilometres = kilometres;
            this.reachedKilometre = reachedKilometre;
        }

        float GetStepCentre(int step) => Size.X * (step + 0.5f) / milestoneKilometres.Length;

        /// <summary>
        /// Returns the width of the filled part of the progress bar, which ends at the kilometre that the player has
        /// reached. The scale is not linear, because the prizes are evenly spaced on the bar.
        /// </summary>
        float GetFilledWidth()
        {
            var nextIndex = Array.FindIndex(milestoneKilometres, kilometre => kilometre > reachedKilometre);
            if (nextIndex < 0)
                return Size.X;
            var (startKm, startX) =
                nextIndex == 0 ? (0, 0) : (milestoneKilometres[nextIndex - 1], GetStepCentre(nextIndex - 1));
            return startX
                + (GetStepCentre(nextIndex) - startX)
                    * (reachedKilometre - startKm)
                    / (milestoneKilometres[nextIndex] - startKm);
        }

        protected override void Paint(Painter painter)
        {
            painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White);
            if (milestoneKilometres.Length > 0 && reachedKilometre > 0)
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
                    milestoneKilometres[i] <= reachedKilometre ? Style.DoneColor : Style.DarkIndigo,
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

    /// <summary>Shows the contents of a prize and the number of kilometres that it requires.</summary>
    public void Show(StarRewardModel prize)
    {
        goal.Values = [prize.star];
        foreach (var gift in BonusItemUI.CreateCells(EndlessPrizes.GetRewards(prize), 190, showsNames: true))
            gifts.Add(gift);
    }
}
