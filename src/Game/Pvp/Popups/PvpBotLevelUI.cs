namespace Tolvane.QV.Pvp;

/// <summary>A pet has grown. It closes by itself.</summary>
public sealed class PvpBotLevelUI : BasePopup
{
    const double Quiet = 2;
    const double Before = 1;
    const double Light = 1.5;
    const double Reading = 5;
    const float Fade = 0.3f;

    readonly WorldView stage = new()
    {
        Width = 700,
        Height = 620,
        Magnify = 2.6f,
    };
    readonly Label lblName = new("pet_grown", Style.Title) { Width = 900, Alpha = 0 };
    readonly Label lblDetail = new("", Style.Value) { Width = 860, Alpha = 0 };

    /// <summary>When the player has seen the reward that let it grow, and does nothing else.</summary>
    public static void ShowSoon(PVPItemDBModel pet) => MainController.GetInstance().Run(WhenQuiet(pet));

    static IEnumerator<Wait> WhenQuiet(PVPItemDBModel pet)
    {
        for (var since = Time.Real; Time.Real < since + Quiet; )
        {
            if (!IsQuiet)
                since = Time.Real;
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

    public void SetBotData(PVPItemDBModel pet)
    {
        stage.Show(
            new Figure(GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Of(pet.id))!)
            {
                RealTime = true,
            }
        );
        lblName.Values = [Texts.Of($"bot_name_{pet.id}"), pet.level];
        lblDetail.Text = $"bot_des_{pet.id}";
        lblDetail.Values = [PvpPets.Value(pet.id, pet.level)];
        Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        yield return Wait.Real(Before);
        SoundManager.PlaySound(SoundManager.CollectReward);
        stage.Punch(0.25f, 0.6f).RealTime();
        lblName.FadeTo(1, Fade).RealTime();
        yield return Wait.Real(Light);
        lblDetail.FadeTo(1, Fade).RealTime();
        yield return Wait.Real(Reading);
        Close();
    }
}
