namespace Tolvane.QV.Rewards;

/// <summary>
/// The popup with all quests. It has pages for the daily quests that give points, the daily quests with several steps,
/// and the story quests.
/// </summary>
public sealed class QuestPanel : BasePopup
{
    const float PageHeight = 1170;

    readonly SegmentedControl tabs = new("quest_tab_daily", "quest_tab_errands", "quest_tab_story");
    readonly Widget pageArea = new() { Height = PageHeight };
    readonly Widget?[] pages = new Widget?[3];

    static int ReadyToday => DailyQuestManager.GetInstance().GetNumMissionFinish() + DailyChests.ClaimableCount;

    /// <summary>Returns the number of quest rewards that the player can claim now, on all pages of the popup.</summary>
    public static int GetClaimableCount() =>
        ReadyToday + QuestBook.CountClaimable(QuestBook.DailyQuests) + QuestBook.CountClaimable(QuestBook.StoryQuests);

    protected override Widget Build() =>
        new PopupFrame("quest", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [tabs, pageArea],
            },
        };

    protected override void OnCreate()
    {
        tabs.Changed = Show;
        PlayerEvents.Instance.QuestProgressed += Refresh;
        AddCleanup(() => PlayerEvents.Instance.QuestProgressed -= Refresh);
        PlayerEvents.Instance.MoneyChanged += UpdateBadges;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= UpdateBadges);
        Show(0);
    }

    /// <summary>
    /// Selects a page that has rewards to claim, or the first page if there are none. Story quests come first, because
    /// their rewards are the largest.
    /// </summary>
    public void SelectClaimablePage() =>
        tabs.SelectedIndex =
            QuestBook.CountClaimable(QuestBook.StoryQuests) > 0 ? 2
            : ReadyToday == 0 && QuestBook.CountClaimable(QuestBook.DailyQuests) > 0 ? 1
            : 0;

    /// <summary>Selects the page with the daily quests that have several steps.</summary>
    public void SelectDailyQuestPage() => tabs.SelectedIndex = 1;

    void Refresh(QuestType type) => UpdateBadges();

    void Show(int tab)
    {
        pages[tab] ??= pageArea.Add(
            tab switch
            {
                0 => PopupDailyQuest.Create(),
                1 => QuestList.Create(static () => QuestBook.DailyQuests),
                _ => QuestList.Create(static () => QuestBook.StoryQuests),
            }
        );
        for (var i = 0; i < pages.Length; i++)
            pages[i]?.Active = i == tab;
        UpdateBadges();
    }

    void UpdateBadges()
    {
        int[] readyCounts =
        [
            ReadyToday,
            QuestBook.CountClaimable(QuestBook.DailyQuests),
            QuestBook.CountClaimable(QuestBook.StoryQuests),
        ];
        for (var i = 0; i < readyCounts.Length; i++)
            tabs[i].BadgeText = readyCounts[i] > 0 ? Numbers.Format(readyCounts[i]) : "";
    }
}
