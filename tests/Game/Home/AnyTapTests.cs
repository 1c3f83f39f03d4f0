namespace Tolvane.QV.Tests;

/// <summary>Taps random buttons for several days of the game, including those that claim and buy things.</summary>
public sealed class AnyTapTests : TestHost
{
    const int Days = 3;
    const int Taps = 150;
    const string Fight = "home_fight";
    const string StartOver = "settings_reset";

    [Theory]
    [InlineData(1, 20)]
    [InlineData(2, 100)]
    [InlineData(3, 200)]
    public void NothingBreaksAndNothingIsLost(int seed, int stage)
    {
        var chance = new Random(seed);
        Device.FixedTime = new(2026, 12, 20, 9, 0, 0, DateTimeKind.Local);
        for (var day = 0; day < Days; day++)
        {
            Begin(day == 0 ? stage : 0);
            ServicePrompts.AutoAnswer = card =>
                card.Choices[chance.Next(4) == 0 ? chance.Next(card.Choices.Length) : 0];
            for (var tap = 0; tap < Taps; tap++)
                Tap(chance);
            for (var back = 0; back < 15 && PopupManager.Top is not null; back++)
            {
                // The embedded server runs in real time, not in game time.
                Http.WaitForReplies();
                PressBack();
            }
            // A tutorial ignores the back key until its button is tapped.
            if (!Game.onTutorial)
                Assert.Null(PopupManager.Top);
            Assert.Empty(Log.Errors);
            var wealth = Wealth;
            PlayerManager.GetInstance().FlushRows();
            Restart();
            Assert.Equal(wealth, Wealth);
            Device.FixedTime = Device.Now.AddDays(1);
        }
    }

    static (double, int, double, double, int, int) Wealth =>
        (
            Player.money,
            Player.diamond,
            Player.scrap,
            Player.reSearchPoint,
            Player.goldenStar,
            Owned.listAllItemsDB.Count
        );

    static void Begin(int stage)
    {
        Ringwall.Register();
        DevuriSaveGameManager.instance.InitAllData();
        if (stage > 0)
        {
            GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
            Squad.Set(0, 1);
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
    static void Tap(Random chance)
    {
        if (Scenes.CurrentName != GameDataManager.HomeScene)
        {
            MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
            Engine.Play(5);
        }
        var buttons = (PopupManager.Top is { } top ? top.Node.FindAll<Pressable>() : Engine.FindAll<Pressable>())
            .Where(static one =>
                one is { Interactable: true, ActiveInHierarchy: true } and not Button { Text: Fight or StartOver }
            )
            .ToArray();
        if (buttons.Length > 0)
            Input.Tap(buttons[chance.Next(buttons.Length)]);
        // The embedded server needs real time. On a busy machine, a second of game time can pass before it answers.
        Http.WaitForReplies();
        Engine.Play(0.1 + chance.NextDouble());
        if (chance.Next(8) == 0)
            PressBack();
    }
}
