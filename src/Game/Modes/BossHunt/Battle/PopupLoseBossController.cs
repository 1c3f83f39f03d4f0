namespace Tolvane.QV.Modes;

/// <summary>The popup after a lost boss hunt, with a comment by the boss. There is no reward.</summary>
public sealed class PopupLoseBossController : BasePopup
{
    const int DefeatTaunt = 5;

    readonly Label lblRank = new("", Style.Large);
    readonly ResultLine result = new();

    /// <summary>The health that the boss has left. Hidden if the castle fell before the boss appeared.</summary>
    readonly ProgressBar health = new() { Icon = "noto:red-heart", Color = Palette.Red };
    readonly Widget bossPicture = new()
    {
        Anchor = new(0.5f, 0),
        Width = 1,
        Height = 1,
        Margin = new(0, 70, 0, 0),
        IsTouchable = false,
    };

    public override void OnBack() => HomeAction();

    protected override Widget Build()
    {
        var frame = new PopupFrame("battle_lost")
        {
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children = [result, health, new GroupBox { Children = [lblRank] }],
            },
            Buttons =
            [
                new IconButton("game:upgrade", "battle_upgrade")
                {
                    Clicked = static () => GamePlayController.instance?.ShowPopupUpgrade(castleTab: false),
                },
                new PrimaryButton("battle_continue")
                {
                    Height = 144,
                    Grow = 1,
                    Clicked = HomeAction,
                },
            ],
        };
        frame.Ribbon.IsGrey = true;
        return new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 260, 0, 0),
            Children = [bossPicture, frame],
        };
    }

    public void ShowPopupLose(BossHunterModel boss)
    {
        bossPicture.Add(new FigureView(EnemyTemplates.FindFigureName(boss.bossID)!, 1.7f));
        lblRank.Text = $"boss_{boss.bossID}_taunt_{DefeatTaunt}";
        result.Show();
        ShowHealth(EndlessWaveManager.Instance?.enemyBoss);
        SoundManager.PlaySound(SoundManager.YouLose);
    }

    void ShowHealth(Enemy? enemy)
    {
        health.Active = enemy is not null;
        if (enemy is null)
            return;
        health.Value = enemy.HealthFraction;
        health.Label.Text =
            $"{Texts.Localize("boss_hitpoints")} {MPHelper.FormatPercent(Math.Ceiling(enemy.HealthFraction * 100))}";
    }

    /// <summary>Returns to the page on which the player selects a boss.</summary>
    public void HomeAction() => GamePlayController.instance?.HomeScene();
}
