namespace Tolvane.QV.Pvp;

/// <summary>The popup that announces a pet's new level. It closes automatically after a few seconds.</summary>
public sealed class PvpBotLevelUI : BasePopup
{
    const double QuietSeconds = 2;
    const double StartDelay = 1;
    const double DetailDelay = 1.5;
    const double ReadingSeconds = 5;
    const float FadeSeconds = 0.3f;

    readonly WorldView stage = new()
    {
        Width = 700,
        Height = 620,
        Magnification = 2.6f,
    };
    readonly Label lblName = new("pet_grown", Style.Title) { Width = 900, Alpha = 0 };
    readonly Label lblDetail = new("", Style.Value) { Width = 860, Alpha = 0 };

    /// <summary>
    /// Waits until no popup or tutorial has been open for two seconds, then shows the new level of a pet. The popup
    /// only opens on the home screen or in the arena.
    /// </summary>
    public static void ShowWhenIdle(PVPItemDBModel pet) => MainController.GetInstance().Run(WaitAndShow(pet));

    static IEnumerator<Wait> WaitAndShow(PVPItemDBModel pet)
    {
        for (var since = Time.RealSeconds; Time.RealSeconds < since + QuietSeconds; )
        {
            if (!IsQuiet)
                since = Time.RealSeconds;
            yield return Wait.Frame;
        }
        PopupManager.Open<PvpBotLevelUI>().SetBotData(pet);
    }

    static bool IsQuiet =>
        PopupManager.Top is null
        && !Game.onTutorial
        && (
            Scenes.CurrentName == GameDataManager.HomeScene
            || PvpGamePlayControl.instance is { gameStatus: GameStatus.Idle }
        );

    protected override Widget Build() =>
        new()
        {
            Components = [new Tap(Close)],
            Children =
            [
                new Rays
                {
                    Width = 1240,
                    Height = 1240,
                    Anchor = new(0.5f, 0.5f),
                },
                new Column { Gap = 24, Children = [stage, lblName, lblDetail] },
            ],
        };

    /// <summary>Shows a pet with its new level.</summary>
    public void SetBotData(PVPItemDBModel pet)
    {
        stage.Show(
            new Figure(GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Format(pet.id))!)
            {
                UsesRealTime = true,
            }
        );
        lblName.Values = [Texts.Localize($"bot_name_{pet.id}"), pet.level];
        lblDetail.Text = $"bot_des_{pet.id}";
        lblDetail.Values = [PvpPets.GetBonus(pet.id, pet.level)];
        Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        yield return Wait.RealSeconds(StartDelay);
        SoundManager.PlaySound(SoundManager.CollectReward);
        stage.Punch(0.25f, 0.6f).InRealTime();
        lblName.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(DetailDelay);
        lblDetail.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(ReadingSeconds);
        Close();
    }
}
