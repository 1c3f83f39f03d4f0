namespace Tolvane.QV.Campaign;

/// <summary>
/// A simulation of the endless mode for some days. Prints the rewards of each day, to compare them with the campaign.
/// The player spends tokens on the cheapest hero level and accepts free shortcuts.
/// </summary>
sealed class EndlessWeek(PlayerSkill skilled, int minutes)
{
    const float Frame = 1 / 60f;
    const string Columns = "{0,-5}{1,7}{2,7}{3,8}{4,7}{5,7}{6,9}{7,9}{8,8}{9,7}{10,9}{11,9}{12,8}  {13}";

    readonly SimulatedPlayer hand = new(skilled);
    int crowd;
    int steps;

    /// <summary>The distance in kilometres to which the player buys a shortcut on the first day, or 0.</summary>
    public int ShortcutKilometres { get; init; }

    static EndlessDBModel Run => EndlessRun.SavedRun;

    /// <summary>Plays the given number of days and returns the exit code.</summary>
    public int Play(int days)
    {
        Device.NetworkOverride = true;
        Console.WriteLine(
            Columns,
            "day",
            "away km",
            "from",
            "to",
            "best",
            "falls",
            "tokens",
            "gems",
            "scrap",
            "keys",
            "research",
            "coins",
            "crowd",
            "hero:endless level"
        );
        for (var day = 1; day <= days; day++)
        {
            var before = (Player.diamond, Player.scrap, Player.reSearchPoint, Player.money, Keys: CountKeys());
            var away = ClaimOfflineRewards();
            if (day == 1 && ShortcutKilometres > 0)
                EndlessRun.SkipTo(ShortcutKilometres);
            var from = Run.numbKm;
            var (tokens, falls) = PlaySession(minutes * 60);
            Console.WriteLine(
                Columns,
                day,
                away,
                from,
                Run.numbKm,
                Run.lastKmGo,
                falls,
                MPHelper.FormatGameMoney(tokens),
                Player.diamond - before.diamond,
                MPHelper.FormatGameMoney(Player.scrap - before.scrap),
                CountKeys() - before.Keys,
                MPHelper.FormatGameMoney(Player.reSearchPoint - before.reSearchPoint),
                MPHelper.FormatGameMoney(Player.money - before.money),
                crowd,
                string.Join(
                    " ",
                    Owned.listMainHeroesDB.Values.Select(static hero => $"{hero.charID}:{hero.enlessLevel}")
                )
            );
            SkipTime(1 - minutes / 1440.0);
        }
        Console.WriteLine(
            $"\n{steps * Frame / 60:0} minutes of battle, {GC.GetTotalMemory(true) / 1e6:0} MB held at the end."
        );
        return 0;
    }

    /// <summary>
    /// Claims the rewards that were earned offline. Returns the distance in kilometres that the squad
    /// walked in that time.
    /// </summary>
    static int ClaimOfflineRewards()
    {
        EndlessRound.StartNextRoundIfDue();
        if (EndlessRound.IsOver)
            EndlessRound.Claim();
        var away = EndlessOfflineProgress.FindPending();
        away?.Claim();
        if (EndlessRun.CanPrestige)
            EndlessRun.StartPrestige();
        return away?.CompletedKilometres ?? 0;
    }

    (double Tokens, int Falls) PlaySession(double seconds)
    {
        var tokens = 0.0;
        var falls = 0;
        var km = Run.numbKm;
        var held = Player.token;
        Scenes.LoadNow(GameDataManager.EndlessScene);
        for (var end = Time.RealSeconds + seconds; Time.RealSeconds < end; steps++)
        {
            Engine.Step(Frame);
            if (PopupManager.Top is PopupSkipLevelControl)
                ClosePopup();
            else
                hand.Act();
            crowd = Math.Max(crowd, WaveManager.Current?.listEnemy.Count ?? 0);
            if (steps % 60 != 0)
                continue;
            // Offers only appear while the player is active, so move the mouse.
            Input.MovePointer(new(steps % 100, 0));
            tokens += Math.Max(0, Player.token - held);
            ClosePopup();
            UpgradeHeroes();
            held = Player.token;
            if (Run.numbKm < km)
                falls++;
            km = Run.numbKm;
        }
        Scenes.LoadNow("TrialScene");
        return (tokens, falls);
    }

    static void ClosePopup()
    {
        if (PopupManager.Top is not { } popup)
            return;
        if (popup.Node.FindAll<Button>().FirstOrDefault(static button => button.Text == "skip_free") is { } gift)
            gift.Click();
        else
            popup.Close();
    }

    static void UpgradeHeroes()
    {
        if (Engine.Find<BattleHud>() is not { Upgrades: var page })
            return;
        while (
            page
                .listHeroInGame.Where(static cell => cell.curHero is not null)
                .MinBy(static cell => HeroUpgrade.GetTokenPrice(cell.curHero!, 1))
                is { } cheapest
            && HeroUpgrade.GetTokenPrice(cheapest.curHero!, 1) <= Player.token
        )
        {
            var before = cheapest.curHero!.level;
            cheapest.AutoUpgradeHero();
            if (cheapest.curHero.level == before)
                return;
        }
    }

    static int CountKeys() =>
        LootBoxManager
            .GetInstance()
            .listLootBoxes.listTreaSureModel.Sum(static box =>
                DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(box.id)
            );

    static void SkipTime(double days) =>
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Now.AddDays(days).ToUniversalTime());
}
