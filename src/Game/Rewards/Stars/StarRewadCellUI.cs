namespace Tolvane.QV.Rewards;

/// <summary>One tier of the star rewards: its gifts, and how far it still is.</summary>
sealed class StarRewadCellUI : Widget
{
    const int Filling = 5, Special = 25;
    const float Cell = 100;

    readonly Well well = new() { Padding = new(16, 12) };
    readonly Stars star;
    readonly Row gifts = new() { Gap = 10 };
    readonly Widget end = new() { Width = 176 };
    readonly ProgressBar imgProgress = new() { Glides = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = 176, Height = 92 };
    readonly StarRewardModel tier;
    readonly Action claimed;
    readonly int missing;

    public StarRewadCellUI(StarRewardModel tier, int stars, Action claimed)
    {
        (this.tier, this.claimed, missing) = (tier, claimed, tier.star - stars);
        btnClaim.Clicked = ClaimAction;
        foreach (var gift in BonusItemUI.Cells(tier.listbonusItem.Select(Reward.Of), Cell)) gifts.Add(gift);
        end.Add(imgProgress);
        end.Add(btnClaim);
        star = new(of: 1, size: tier.star % Special == 0 ? 120 : 96) { Anchor = new(0.5f, 0.5f) };
        var number = new Label(Numbers.Of(tier.star), Style.Value with { Size = 38 }) { Literal = true, Anchor = new(0.5f, 0.55f) };
        well.Add(new Row { Gap = 12, Children = [new Widget { Width = 100, Height = Cell, Children = [star, number] }, gifts, new Widget { Grow = 1 }, end] });
        Add(well);
        Reload();
    }

    void Reload()
    {
        var done = StarRewardManager.GetInstance().GetStarRewardDBModel(tier.id).isClaim == 1;
        well.Tone = done ? Tone.Done : missing <= 0 ? Tone.Ready : Tone.Plain;
        star.Full = missing <= 0 ? 1 : 0;
        foreach (var gift in gifts.All.OfType<BonusItemUI>()) gift.Done = done;
        (btnClaim.Active, imgProgress.Active) = (!done && missing <= 0, missing is > 0 and < Filling);
        imgProgress.Value = 1 - (float)missing / Filling;
        (imgProgress.Text.Text, imgProgress.Text.Values) = ("stars_missing", [missing]);
    }

    public void ClaimAction()
    {
        if (!StarRewardManager.GetInstance().ClaimStarReward(tier.id)) return;
        MainController.GetInstance().ShowPopupClaimStarReward(tier, CurrencySource.StarReward);
        Reload();
        claimed();
    }
}
