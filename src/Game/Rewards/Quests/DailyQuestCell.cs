namespace Tolvane.QV.Rewards;

/// <summary>One of the six quests of the day: how far it is, its points, and the button that takes them or leads to where it is done.</summary>
public sealed class DailyQuestCell : Widget
{
    const float Tall = 150, Picture = 104, EndWidth = 176;

    readonly Action<DailyQuestModel> claimed;
    readonly Well well = new() { Padding = new(16, 10, 20, 10) };
    readonly Label lblQuest;
    readonly ProgressBar imgProgress = new() { Glides = false };
    readonly PrimaryButton btnClaim = new("claim") { Width = EndWidth, Height = 98 };
    readonly Button btnGo = new("go_to") { Width = EndWidth, Height = 98 };
    readonly Tick finishedOBj = new(30);

    public DailyQuestCell(DailyQuestModel quest, Action<DailyQuestModel> claimed)
    {
        (Quest, this.claimed, Height) = (quest, claimed, Tall);
        (btnClaim.Clicked, btnGo.Clicked) = (Claim, Go);
        lblQuest = new(quest.Words, Style.Body) { Values = [quest.requestValue], Align = 0, Fits = true, Grow = 1 };
        var points = new Row { Gap = 6, Children = [new Image(Signs.QuestPoints, 38) { Solid = false }, new Label(Numbers.Of(quest.activePoint), Style.Body) { Literal = true }] };
        var facts = new Column { Gap = 10, Across = null, Grow = 1, Children = [new Row { Gap = 12, Children = [lblQuest, points] }, imgProgress] };
        var end = new Widget { Width = EndWidth, Children = [btnClaim, btnGo, new Widget { Anchor = new(0.5f, 0.5f), Children = [finishedOBj] }] };
        well.Add(new Row { Gap = 18, Children = [PictureOf(quest.questType), facts, end] });
        Add(well);
        SetQuestData();
    }

    public DailyQuestModel Quest { get; }

    static Widget PictureOf(DailyQuestType type)
    {
        Widget picture = type switch
        {
            DailyQuestType.UpgradeHero => new FigureView(Game.GetMainHero()?.spritePath ?? "heroes/01-punker") { Tall = Picture },
            DailyQuestType.KillDevuri => new FigureView("enemies/01-shambler") { Tall = Picture },
            DailyQuestType.KillBoss => new FigureView("bosses/22-stone-golem") { Tall = Picture },
            _ => new Image(type switch
            {
                DailyQuestType.UpgradeItem => "noto:hammer-and-wrench",
                DailyQuestType.CompleteStage => "noto:crossed-swords",
                DailyQuestType.IdleKM => Signs.Distance,
                _ => "noto:tear-off-calendar",
            }, 88) { Solid = false },
        };
        picture.Anchor = new(0.5f, 0.5f);
        return new() { Width = Picture, Height = Picture, Children = [picture] };
    }

    void SetQuestData()
    {
        var status = Quest.questStatus;
        well.Tone = status switch { DailyQuestStatus.Finished => Tone.Ready, DailyQuestStatus.Claimed => Tone.Done, _ => Tone.Plain };
        (btnClaim.Active, btnGo.Active, finishedOBj.Active) = (status == DailyQuestStatus.Finished, status == DailyQuestStatus.Doing, status == DailyQuestStatus.Claimed);
        lblQuest.Color = status == DailyQuestStatus.Claimed ? Palette.SoftBrown : Palette.Brown;
        imgProgress.Value = (float)Quest.currentValue / Quest.requestValue;
        imgProgress.Color = status == DailyQuestStatus.Doing ? Style.Progress : Style.Health;
        imgProgress.Text.Text = FormattableString.Invariant($"{Math.Min(Quest.currentValue, Quest.requestValue):N0} / {Quest.requestValue:N0}");
        btnClaim.Zoom = 1;
        if (btnClaim.Active) btnClaim.ScaleTo(1.06f, 0.4f).BackAndForth().RealTime();
    }

    void Claim()
    {
        if (!DailyQuestManager.GetInstance().Claim(Quest)) return;
        SetQuestData();
        claimed(Quest);
    }

    void Go()
    {
        PopupManager.Top?.Close();
        MainController.LeadTo(Quest.Where);
    }
}
