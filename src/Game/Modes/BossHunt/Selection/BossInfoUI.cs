namespace Tolvane.QV.Modes;

/// <summary>
/// The panel about the selected boss, with its strength, its skills, the reward and the player's record.
/// </summary>
sealed class BossInfoUI : Widget
{
    const float SkillIconSize = 104;
    const float PrizeSize = 112;

    readonly Label lblHp = CreateValueLabel();
    readonly Label lblDMG = CreateValueLabel();
    readonly Label lblArmor = CreateValueLabel();
    readonly Label lblWinLose = new("boss_record", Style.Large with { Size = 38 });
    readonly Label requestLevel = new("", Style.Soft);
    readonly Row listSkill = new() { Gap = 14 };
    readonly Row prizes = new() { Gap = 14 };

    public BossInfoUI()
    {
        Anchor = new(0.5f, 1);
        Width = 996;
        Height = 560;
        Margin = new(0, 0, 0, 30);
        Add(
            new Panel
            {
                Padding = new(36, 32, 36, 44),
                Children =
                [
                    new Column
                    {
                        Gap = 20,
                        CrossAlign = null,
                        Children =
                        [
                            new Row
                            {
                                Gap = 22,
                                Children =
                                [
                                    CreateFact("noto:red-heart", "boss_hitpoints", lblHp),
                                    CreateFact("noto:collision", "boss_damage", lblDMG),
                                    CreateFact("noto:shield", "boss_armour", lblArmor),
                                ],
                            },
                            new Row
                            {
                                Grow = 1,
                                Children =
                                [
                                    CreateNamedRow("skills", listSkill),
                                    new Widget { Grow = 1 },
                                    CreateNamedRow("boss_reward", prizes),
                                ],
                            },
                            new Row
                            {
                                Gap = 20,
                                Children =
                                [
                                    new Column
                                    {
                                        Gap = 6,
                                        Width = 320,
                                        Children = [lblWinLose, requestLevel],
                                    },
                                    btnTeam,
                                    btnPlay,
                                ],
                            },
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>The button with which the player changes the team of heroes.</summary>
    public IconButton btnTeam { get; } = new("game:card-exchange", "home_team");

    /// <summary>The button to start the battle.</summary>
    public PrimaryButton btnPlay { get; } = new("boss_fight") { Height = 164, Grow = 1 };

    static Label CreateValueLabel() => new("", Style.Large with { Size = 40 }) { IsLiteral = true, Align = 0 };

    static GroupBox CreateFact(Icon icon, string name, Label value) =>
        new()
        {
            Grow = 1,
            Padding = new(20, 10),
            Children =
            [
                new Row
                {
                    Gap = 14,
                    MainAlign = 0,
                    Children =
                    [
                        new Image(icon, 72),
                        new Column { CrossAlign = 0, Children = [new Label(name, Style.Soft), value] },
                    ],
                },
            ],
        };

    static Column CreateNamedRow(string name, Row row) =>
        new()
        {
            Gap = 4,
            CrossAlign = 0,
            Children = [new Label(name, Style.Soft), row],
        };

    /// <summary>Shows the values of a boss at its selected level.</summary>
    public void SetBossHunterData(BossHunterModel boss)
    {
        var stats = boss.CurrentStats;
        var hunter = BossHunterManager.GetInstance();
        var record = hunter.GetRecord(boss);
        lblHp.Text = MPHelper.FormatGameMoney(stats.blood);
        lblDMG.Text = MPHelper.FormatGameMoney(stats.damage);
        lblArmor.Text = MPHelper.FormatGameMoney(stats.armor);
        // The record only includes this level, so hide it until the player has fought here.
        lblWinLose.Active = record.win + record.lose > 0;
        lblWinLose.Values = [record.win, record.lose];
        listSkill.DestroyChildrenNow();
        for (var i = 0; i < stats.numbSkill; i++)
        {
            // The player only sees the boss's own skill. The others are selected at the start of the battle.
            var ownSkill = i == 0 ? hunter.skillList.Find(skill => skill.skillID == boss.ownSkill) : null;
            listSkill.Add(
                new SkillCell(ownSkill?.BossIcon ?? Icon.OnPlate("game:card-random", "#7B69B8"), SkillIconSize)
                {
                    Clicked = static () => PopupManager.Open<ListBossSkillUI>(),
                }
            );
        }
        prizes.DestroyChildrenNow();
        foreach (
            var cell in BonusItemUI.CreateCells(
                [BossHuntResult.CalculateCoins(boss), new(BonusItems.BonusItemType.Gem, stats.gemRefund)],
                PrizeSize
            )
        )
            prizes.Add(cell);
        ShowAvailability(boss, hunter.GetHighestUnlockedLevel(boss));
    }

    void ShowAvailability(BossHunterModel boss, int topLevel)
    {
        var isUnlocked = BossHunterManager.IsUnlocked(boss);
        btnPlay.IsInteractable = isUnlocked && boss.curLevel <= topLevel;
        requestLevel.Active = !btnPlay.IsInteractable;
        if (!boss.unlock)
            requestLevel.SetText("boss_soon");
        else if (!isUnlocked)
            requestLevel.SetText("boss_opens", StageId.FromNumber(boss.levelRequest));
        else
            requestLevel.SetText("boss_level_first", boss.curLevel - 1);
    }
}
