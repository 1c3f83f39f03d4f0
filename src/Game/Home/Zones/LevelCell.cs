using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

/// <summary>
/// The cell of a stage in the list of its zone. A click unfolds the rewards and the buttons to play or sweep the stage.
/// </summary>
sealed class LevelCell : Mask
{
    const float ClosedHeight = 104;
    const float OpenHeight = 272;
    const float UnfoldSeconds = 0.3f;

    readonly StageName name = new();
    readonly Label coinsText = new("", Style.Body);
    readonly Row rewards = new() { Gap = 16 };
    readonly SweepButtons sweep;
    readonly PriceButton btnPlay = new("home_start")
    {
        Kind = ButtonKind.Primary,
        Height = SweepButtons.ButtonHeight,
        Grow = 1,
        ReplacesOtherButton = true,
    };
    readonly Column infoPlayObj;
    readonly Head head;
    StageId shownStage;

    public LevelCell(int stage)
    {
        Stage = stage;
        sweep = new(btnPlay);
        btnPlay.Prices = Stamina.BattlePrice;
        btnPlay.Clicked = () => shownStage.Fight();
        head = new()
        {
            Height = ClosedHeight,
            Anchor = Vector2.Zero,
            Clicked = () => Clicked?.Invoke(this),
        };
        head.Add(
            new Row
            {
                Gap = 24,
                Padding = new(24, 8, 24, 14),
                Children = [name, new Widget { Grow = 1 }, coinsText],
            }
        );
        infoPlayObj = new()
        {
            Gap = 18,
            CrossAlign = null,
            Anchor = Vector2.Zero,
            Margin = new(20, ClosedHeight + 10, 20, 0),
            Children = [rewards, sweep],
        };
        Add(new GroupBox { Padding = default });
        Add(head);
        Add(infoPlayObj);
    }

    public int Stage { get; }
    public StageResult Result { get; private set; }

    /// <summary>Whether the cell is unfolded.</summary>
    public bool isShow { get; private set; }

    /// <summary>Called with this cell when the player clicks it.</summary>
    public Action<LevelCell>? Clicked { get; init; }

    /// <summary>Called with this cell when it has finished unfolding, so that the list can scroll to it.</summary>
    public Action<LevelCell>? Unfolded { get; init; }

    public void SetLevelData(StageId stageId)
    {
        this.shownStage = stageId;
        Result = StageResult.From(stageId);
        Active = Result.IsOpen;
        if (!Active)
            return;
        name.Show(stageId, Result);
        coinsText.Text = $"<sprite=0> {MPHelper.FormatGameMoney(BattlePayout.GetStageCoins(stageId))}";
        head.Picture = Result.IsNew ? "ui/panel-next" : "ui/panel-done";
        rewards.DestroyChildrenNow();
        foreach (var cell in BonusItemUI.CreateCells(GetRewards(), 120))
            rewards.Add(cell);
        if (stageId.Level is { } level && Result.FormatRemainingGems(level) is { Length: > 0 } gems)
            rewards.Add(new ItemCell(Icons.Gems, 120) { Amount = gems, Rarity = Rarity.Rare }).SiblingIndex = 1;
    }

    /// <summary>
    /// Returns the rewards to show for the stage. Before the first win, these are its coins and its gift. Later, they
    /// are its coins and the materials that the player can get there.
    /// </summary>
    IEnumerable<Reward> GetRewards()
    {
        yield return new(Kind.Coins, BattlePayout.GetStageCoins(shownStage));
        if (shownStage.Level is not { } level)
            yield break;
        foreach (
            var gift in Result.IsNew
                ? StageWin.GetFirstWinRewards(level)
                : level.GetListMaterialID().Select(static material => new Reward(Kind.Material, Id: material))
        )
            yield return gift;
    }

    /// <summary>Unfolds or folds the cell.</summary>
    /// <param name="isAnimated">Whether to animate the change.</param>
    /// <param name="isUnfolded">Whether to unfold the cell instead of folding it.</param>
    public void ShowLevelDetail(bool isUnfolded, bool isAnimated = true)
    {
        if (isShow == isUnfolded && isAnimated)
            return;
        isShow = isUnfolded;
        // Update the buttons, because the player may have used tickets in another stage.
        if (isUnfolded)
            sweep.Show(shownStage);
        Tween.Stop(this);
        var from = Height ?? ClosedHeight;
        var to = isUnfolded ? OpenHeight + SweepButtons.TotalHeight : ClosedHeight;
        if (isAnimated)
            Tween
                .Custom(this, UnfoldSeconds, u => Height = from + (to - from) * u)
                .InRealTime()
                .Then(() =>
                {
                    if (isShow)
                        Unfolded?.Invoke(this);
                });
        else
            Height = to;
    }

    sealed class Head : Pressable
    {
        public string Picture { get; set; } = "ui/panel-done";

        protected override void Paint(Painter painter) => painter.DrawFrame(Art.Get(Picture), Area, Color.White);
    }
}
