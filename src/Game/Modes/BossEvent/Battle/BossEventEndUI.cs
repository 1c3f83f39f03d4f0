namespace Tolvane.QV.Modes;

/// <summary>
/// The popup with the result of a fight in the boss event. It compares the damage with that of the previous fight.
/// </summary>
public sealed class BossEventEndUI : BasePopup
{
    readonly Label resultText = new("", Style.Large);
    readonly Label lblTotalDMG = new("", Style.Number) { IsLiteral = true };
    readonly Label lblPreviewDmg = new("boss_siege_before", Style.Soft);
    readonly Label lblComapreDMG = new("", Style.Large) { IsLiteral = true };
    readonly Label lblNumbBoss = new("boss_siege_killed", Style.Large);
    readonly Label survivingBossText = new("boss_siege_held", Style.Body)
    {
        Values = [BossWaveManager.SurvivingBossPoints],
    };
    readonly ItemCell lblBP = new(Icons.BossPoints, 168) { Rarity = Rarity.Epic, Caption = "boss_siege_points" };
    readonly PopupFrame frame;

    public BossEventEndUI() =>
        frame = new("boss_siege_title")
        {
            Alpha = 0,
            IsTouchable = false,
            Body = new Column
            {
                Gap = 28,
                CrossAlign = null,
                Children =
                [
                    resultText,
                    new GroupBox
                    {
                        Children =
                        [
                            new Column
                            {
                                Gap = 4,
                                Children =
                                [
                                    new Label("boss_siege_damage", Style.Body),
                                    lblTotalDMG,
                                    new Row { Gap = 20, Children = [lblPreviewDmg, lblComapreDMG] },
                                ],
                            },
                        ],
                    },
                    new Row
                    {
                        Gap = 48,
                        Children = [lblBP, new Column { Gap = 8, Children = [lblNumbBoss, survivingBossText] }],
                    },
                ],
            },
            Buttons =
            [
                new PrimaryButton("battle_continue")
                {
                    Height = 144,
                    Grow = 1,
                    Clicked = CloseAction,
                },
            ],
        };

    public override void OnBack() => CloseAction();

    protected override Widget Build() => new() { Anchor = new(0.5f, 0.5f), Children = [frame] };

    /// <summary>Shows the result as soon as it has been saved.</summary>
    public void ShowBossEventEnd(BossEventResult result)
    {
        survivingBossText.Active = result.BossSurvived;
        resultText.Text = result.EndedByTime ? "boss_siege_over" : "boss_siege_fallen";
        lblTotalDMG.Text = MPHelper.FormatGameMoney(result.Damage);
        lblPreviewDmg.Active = result.PreviousDamage > 0;
        lblPreviewDmg.Values = [MPHelper.FormatGameMoney(result.PreviousDamage)];
        var difference = Math.Round(result.Damage - result.PreviousDamage);
        // Strong squads often defeat exactly the same bosses again.
        lblComapreDMG.Active = lblPreviewDmg.Active && difference != 0;
        (lblComapreDMG.Text, lblComapreDMG.Color) =
            difference > 0
                ? ("+" + MPHelper.FormatGameMoney(difference), Palette.Good)
                : ("−" + MPHelper.FormatGameMoney(-difference), Palette.Bad);
        lblNumbBoss.Values = [result.BossesKilled];
        lblBP.Amount = MPHelper.FormatGameMoney(result.Points);
        SoundManager.PlaySound(SoundManager.YouWin);
        SaveFolder.RunAfterSave(() =>
        {
            frame.IsTouchable = true;
            frame.FadeTo(1, Style.FillSeconds).InRealTime();
        });
    }

    /// <summary>Returns to the home screen.</summary>
    public void CloseAction() => GamePlayController.instance?.HomeScene();
}
