namespace Tolvane.QV.Tests;

/// <summary>Taps random buttons for several days of the game, including those that claim and buy things.</summary>
public sealed class RandomTapTests : TestHost
{
    const int DayCount = 3;
    const int TapsPerDay = 150;
    const string StartBattleKey = "home_fight";
    const string ResetGameKey = "settings_reset";

    [Theory]
    [InlineData(1, 20)]
    [InlineData(2, 100)]
    [InlineData(3, 200)]
    public void RandomTapsCauseNoErrorsAndLoseNothing(int seed, int stage)
    {
        var random = new Random(seed);
        Device.FixedTime = new(2026, 12, 20, 9, 0, 0, DateTimeKind.Local);
        for (var day = 0; day < DayCount; day++)
        {
            OpenHome(day == 0 ? stage : 0);
            ServicePrompts.AutoAnswer = card =>
                card.Choices[random.Next(4) == 0 ? random.Next(card.Choices.Length) : 0];
            for (var tap = 0; tap < TapsPerDay; tap++)
                TapRandomButton(random);
            for (var back = 0; back < 15 && PopupManager.Top is not null; back++)
            {
                // The embedded server runs in real time, not in game time.
                Http.WaitForResponses();
                PressBack();
            }
            // A tutorial ignores the back key until its button is tapped.
            if (!Game.onTutorial)
                Assert.Null(PopupManager.Top);
            Assert.Empty(Log.Errors);
            var balances = Balances;
            PlayerManager.GetInstance().FlushRows();
            RestartGame();
            Assert.Equal(balances, Balances);
            Device.FixedTime = Device.Now.AddDays(1);
        }
    }

    static (double, int, double, double, int, int) Balances =>
        (
            Player.money,
            Player.diamond,
            Player.scrap,
            Player.reSearchPoint,
            Player.goldenStar,
            Owned.listAllItemsDB.Count
        );

    static void OpenHome(int stage)
    {
        Ringwall.Register();
        DevuriSaveGameManager.instance.InitAllData();
        if (stage > 0)
        {
            GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
            Squad.SetHero(0, 1);
            Player.zoneID = StageId.FromNumber(stage).Zone;
            Player.stageID = StageId.FromNumber(stage).Stage;
            Player.Tutorial = 9;
            Reward.Give(
                [
                    new(BonusItems.BonusItemType.Coins, 1e8),
                    new(BonusItems.BonusItemType.Gem, 20_000),
                    new(BonusItems.BonusItemType.PVPPoint, 5000),
                ],
                CurrencySource.Other
            );
        }
        IAPMoneyController.Instance().InitializePurchasing();
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
    }

    /// <summary>
    /// Taps a random button of the top popup, or of the screen if no popup is open. Skips the buttons that start a
    /// battle or reset the game.
    /// </summary>
    static void TapRandomButton(Random random)
    {
        if (Scenes.CurrentName != GameDataManager.HomeScene)
        {
            MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
            Engine.Play(5);
        }
        var buttons = (PopupManager.Top is { } top ? top.Node.FindAll<Pressable>() : Engine.FindAll<Pressable>())
            .Where(static one =>
                one
                    is { IsInteractable: true, ActiveInHierarchy: true }
                        and not Button { Text: StartBattleKey or ResetGameKey }
            )
            .ToArray();
        if (buttons.Length > 0)
            Input.Tap(buttons[random.Next(buttons.Length)]);
        // The embedded server needs real time. On a busy machine, a second of game time can pass before it answers.
        Http.WaitForResponses();
        Engine.Play(0.1 + random.NextDouble());
        if (random.Next(8) == 0)
            PressBack();
    }
}
