namespace Tolvane.QV.Tests;

public sealed class PerkTests : ProgressionHost
{
    static ReSearchSkillModel GetDesign(int id) => GameAssetDataManager.GetInstance().GetReSearchSkillWithID(id)!;

    static DevuriSaveGameManager Save => DevuriSaveGameManager.instance;

    public PerkTests()
    {
        LoadSave();
        Scenes.Current.Add(new EmptyScene());
    }

    static void LoadSave()
    {
        Player.Tutorial = 10;
        Save.InitAllData();
    }

    static void LearnPerks(int count)
    {
        for (var id = 1; id <= count; id++)
            LearnPerk(id);
    }

    static void LearnPerksExcept(int missing) => LearnPerks(PerkUpgrade.PerkCount - missing);

    /// <summary>
    /// The page has a badge if the player can learn the fifth perk, which costs 16,000 points. If not, it has one if
    /// the next level of a perk is cheap. From level 1, it costs 150 points. Without draws, the points are kept for
    /// tomorrow.
    /// </summary>
    [Theory]
    [InlineData(16_000, 1, true, false)]
    [InlineData(15_999, 50, false, false)]
    [InlineData(150, 1, true, true)]
    [InlineData(149, 1, false, false)]
    [InlineData(16_000, 1, false, false, 0)]
    [InlineData(149, 1, true, false, 1, 3)]
    public void NewPerksAreSuggestedBeforeLevels(
        double points,
        int level,
        bool hasBadge,
        bool suggestsLevel,
        int draws = 1,
        int vipTokens = 0
    )
    {
        Ringwall.Register();
        Player.goldenStar = vipTokens;
        ReRollPerkDBAssetData.SetReRollPerk(draws);
        for (var id = 4; id <= 7; id++)
            LearnPerk(id, level);
        Player.reSearchPoint = points;
        Assert.Equal(
            (hasBadge, suggestsLevel),
            (
                HomeEntries.Find(Feature.Research)!.CanAffordUpgrade(),
                PerkUpgrade.SuggestedPerk == PerkUpgrade.Learned[0]
            )
        );
    }

    /// <summary>The first perk must not get all points.</summary>
    [Fact]
    public void BadgesLeadToLevelsOfAllPerks()
    {
        LearnPerks(PerkUpgrade.PerkCount);
        for (var battle = 0; battle < 50; battle++)
        {
            Player.reSearchPoint += 10_000;
            while (PerkUpgrade.SuggestedPerk is { } perk)
                PerkUpgrade.LevelUp(perk);
        }
        Assert.DoesNotContain(PerkUpgrade.Learned, static perk => perk.curLevel == 1);
    }

    [Fact]
    public void PageOpensAtSuggestedPerk()
    {
        LearnPerks(PerkUpgrade.PerkCount);
        foreach (var perk in PerkUpgrade.Learned.SkipLast(2))
            perk.curLevel = 50;
        Player.reSearchPoint = 1e6;
        var page = Scenes.Current.Add(new Canvas()).Add(NewResearchHomeTab.Create());
        var rows = page.FindAll<ReSearchCellUI>().ToList();
        var marked = Assert.Single(rows, static row => row.Find<PriceButton>()!.BadgeText != "");
        Assert.True(rows.IndexOf(marked) >= PerkUpgrade.PerkCount - 2);
        Assert.True(page.Find<ScrollView>()!.Offset > 0);
    }

    static PopupGetPerkUI DrawPerks(double seconds)
    {
        var popup = PopupManager.Open<PopupGetPerkUI>();
        Engine.Play(0.5);
        popup.ReRollAction();
        Engine.Play(seconds);
        return popup;
    }

    static Button[] GetOffers(PopupGetPerkUI popup) =>
        [
            .. popup
                .Node.FindAll<PriceButton>()
                .Where(static button =>
                    button.ActiveInHierarchy && button.Text == "" && button.Prices[0].Icon == Icons.Research
                ),
        ];

    [Fact]
    public void EachPerkImprovesItsValue()
    {
        GiveHeroes(1);
        EndlessRun.SavedRun.numbKm = 200;
        static HeroData CreateHeroData()
        {
            var data = new HeroData();
            data.SetHeroModel(GetHero(1));
            return data;
        }
        Dictionary<ReSearchSkillType, Func<double>> values = new()
        {
            [ReSearchSkillType.BaseDamage] = static () => CreateHeroData().GetHeroDamage(),
            [ReSearchSkillType.AttackSpeed] = static () => CreateHeroData().GetHeroAtkRate(),
            [ReSearchSkillType.HeroCostUpgrade] = static () => -HeroUpgrade.GetLevelPrice(GetHero(1)),
            [ReSearchSkillType.CityTax] = static () => CityTaxManager.GetInstance().ReloadCityData(new()).bonusPercent,
            [ReSearchSkillType.ReasearchPointPrestige] = static () => EndlessRun.PrestigePoints,
            [ReSearchSkillType.EndlessDieTime] = static () => -new EndlessMode().Revival!.Value.DelaySeconds,
            [ReSearchSkillType.EndlessProtectTime] = static () => new EndlessMode().Revival!.Value.InvulnerableSeconds,
            [ReSearchSkillType.Gold] = static () => BattlePayout.AddCoinBonus(100),
            [ReSearchSkillType.Token] = static () => ReSearchSkillManager.GetInstance().GetBonusTokenPercent(),
            [ReSearchSkillType.BossChangeIncrease] = static () => ReSearchSkillManager.GetInstance().GetBossChange(),
            [ReSearchSkillType.EndlessSkipLevel] = static () => ReSearchSkillManager.GetInstance().GetLevelSkip(),
        };
        foreach (var type in Enum.GetValues<WeaponType>())
        {
            var gun = Game.GetItemWithId(5)!.Copy();
            gun.weaponType = type;
            values[Enum.Parse<ReSearchSkillType>($"{type}", ignoreCase: true)] = () => gun.GetItemDamage(1, null);
        }
        foreach (var perk in GameAssetDataManager.GetInstance().reSearchSkillAssetData.listReSearchSkill)
        {
            Assert.True(values.TryGetValue(perk.skillType, out var getValue), $"Add what {perk.skillType} improves");
            var before = getValue();
            Save.AddReSearchSkill(perk, 1);
            Assert.True(getValue() > before, $"{perk.skillType} had no effect");
        }
    }

    [Theory, InlineData(3, 1, 4000), InlineData(3, 3, 52_000), InlineData(0, 1, 500)]
    public void NewPerkPriceGrowsWithOwnedPerks(int owned, int perks, double price)
    {
        LearnPerks(owned);
        var drawn = Enumerable.Range(10, perks).Select(GetDesign).ToList();
        Player.reSearchPoint = price - 1;
        Assert.Equal(UpgradeRefusal.ResearchPoints, PerkUpgrade.Learn(drawn));
        Player.reSearchPoint = price;
        Assert.Equal(UpgradeRefusal.None, PerkUpgrade.Learn(drawn));
        SaveAndRestart();
        LoadSave();
        Assert.Equal((0, owned + perks), (Player.reSearchPoint, PerkUpgrade.Learned.Count));
    }

    [Theory, InlineData(10, 3, 5.2), InlineData(2, 2, 4.7), InlineData(1, 1, 4.2)]
    public void DrawnPerksAreDifferentAndNotOwned(int missing, int drawn, double seconds)
    {
        LearnPerksExcept(missing);
        var popup = DrawPerks(seconds - 0.4);
        Assert.Empty(GetOffers(popup));
        Engine.Play(0.6);
        Assert.NotEmpty(GetOffers(popup));
        var perks = popup
            .Node.FindAll<SlotRollPerkUI>()
            .Select(static slot => slot.Perk)
            .OfType<ReSearchSkillModel>()
            .ToList();
        Assert.Equal(drawn, perks.Distinct().Count());
        Assert.DoesNotContain(perks, PerkUpgrade.IsLearned);
        Assert.Equal(3, ReRollPerkDBAssetData.GetNumbRerollPerk());
    }

    /// <summary>
    /// Keeps clicking after a draw. The buttons that buy perks appear in the same place as soon as the cards are open.
    /// </summary>
    [Fact]
    public void ImpatientClicksAfterDrawHaveNoEffect()
    {
        Player.reSearchPoint = 1e6;
        var popup = PopupManager.Open<PopupGetPerkUI>();
        Engine.Play(1);
        UpdateLayout();
        var draw = popup.Node.FindAll<PriceButton>().First(static button => button.Text == "research_draw");
        var at = draw.PointToScreen(draw.Size * new System.Numerics.Vector2(0.5f, 0.8f));
        ClickFor(5.7);
        Assert.NotEmpty(GetOffers(popup));
        Assert.Equal(
            (0, 1e6, 3),
            (PerkUpgrade.Learned.Count, Player.reSearchPoint, ReRollPerkDBAssetData.GetNumbRerollPerk())
        );
        ClickFor(1);
        Assert.Equal(3, PerkUpgrade.Learned.Count);

        void ClickFor(double seconds)
        {
            for (var time = 0.0; time < seconds; time += 0.3)
            {
                UpdateLayout();
                Input.Press(at);
                Input.Release(at);
                Engine.Play(0.3);
            }
        }
    }

    [Fact]
    public void VideoPaysOnePerkDrawPerDay()
    {
        ReRollPerkDBAssetData.SetReRollPerk(0);
        var popup = PopupManager.Open<PopupGetPerkUI>();
        var offer = popup.Node.Find<VideoButton>()!;
        Assert.True(offer.Active);
        popup.ReRollADSAction();
        Engine.Play(5.5);
        Assert.False(offer.Active);
    }

    [Fact]
    public void LeavingAfterVideoDrawAsksForConfirmation()
    {
        var popup = PopupManager.Open<PopupGetPerkUI>();
        PressBack();
        Assert.Null(PopupManager.Top);
        popup = PopupManager.Open<PopupGetPerkUI>();
        popup.ReRollADSAction();
        Engine.Play(5.5);
        PressBack();
        Assert.Equal(3, PopupManager.Top!.Node.FindAll<ItemCell>().Count());
        ConfirmQuestion();
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void LeavingPerkDrawAsksUntilPerkIsLearned()
    {
        Player.reSearchPoint = 500;
        var popup = DrawPerks(5.5);
        PressBack();
        Assert.IsType<PopupConfirmController>(PopupManager.Top);
        PressBack();
        popup.Get1PerkAction();
        Engine.Play(2);
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top);
        Assert.Equal((0, 1), (Player.reSearchPoint, PerkUpgrade.Learned.Count));
        PressBack();
        Assert.Empty(GetOffers(popup));
        PressBack();
        Assert.Null(PopupManager.Top);
    }

    /// <summary>Checks that the player can learn all drawn perks one by one.</summary>
    [Fact]
    public void LastDrawnPerkIsStillOffered()
    {
        Player.reSearchPoint = 1e6;
        var popup = DrawPerks(5.5);
        popup.Get1PerkAction();
        popup.SelectPerk(1);
        popup.Get1PerkAction();
        Engine.Play(1);
        Assert.NotEmpty(GetOffers(popup));
        popup.Get1PerkAction();
        Assert.Equal(3, PerkUpgrade.Learned.Count);
        Engine.Play(1);
        Assert.Empty(GetOffers(popup));
    }

    /// <summary>Enter closes the popup that shows the learned perk. A second press must not replace the others.</summary>
    [Fact]
    public void EnterKeepsDrawnPerksThatAreLeft()
    {
        Player.reSearchPoint = 1e6;
        var popup = DrawPerks(5.5);
        popup.Get1PerkAction();
        var draws = ReRollPerkDBAssetData.GetNumbRerollPerk();
        for (var press = 0; press < 5; press++)
        {
            Engine.Play(2);
            Input.PressKey(Key.Enter);
        }
        Engine.Play(1);
        Assert.Equal((popup, draws), (PopupManager.Top, ReRollPerkDBAssetData.GetNumbRerollPerk()));
    }

    [Fact]
    public void DrawnPerksAreKeptWhenGameIsClosed()
    {
        static int?[] GetDrawnPerks(PopupGetPerkUI popup) =>
            [.. popup.Node.FindAll<SlotRollPerkUI>().Select(static card => card.Perk?.skillID)];
        Player.reSearchPoint = 1e6;
        var drawn = GetDrawnPerks(DrawPerks(5.5));
        SaveAndRestart();
        LoadSave();
        var popup = PopupManager.Open<PopupGetPerkUI>();
        Engine.Play(0.5);
        Assert.Equal(drawn, GetDrawnPerks(popup));
        popup.Get1PerkAction();
        Assert.Equal(drawn[0], PerkUpgrade.Learned.Single().skillID);
        popup.CloseAction();
        Engine.Play(1);
        Assert.Equal([null, null, null], GetDrawnPerks(PopupManager.Open<PopupGetPerkUI>()));
    }

    /// <summary>Names such as "Safe Landing" don't say what a perk improves.</summary>
    [Fact]
    public void DrawnPerkIsExplainedBeforePlayerChooses()
    {
        static void CheckExplained(BasePopup popup, int card)
        {
            var perk = popup.Node.FindAll<SlotRollPerkUI>().ElementAt(card).Perk!;
            Assert.Contains(popup.Node.FindAll<Label>(), label => label.Text == perk.description);
        }
        var draw = DrawPerks(5.5);
        CheckExplained(draw, 0);
        draw.SelectPerk(2);
        CheckExplained(draw, 2);
        LearnPerks(1);
        var change = PopupManager.Open<PopupChangePerkUI>();
        change.SetReSearchSkill(PerkUpgrade.Learned[0]);
        Engine.Play(5);
        CheckExplained(change, 1);
    }

    [Theory, InlineData(4, true), InlineData(3, false), InlineData(1, false)]
    public void DrawsAreSoldOnlyWhilePerksAreMissing(int missing, bool isSold)
    {
        const int FiveDraws = 701;
        LearnPerksExcept(missing);
        ReRollPerkDBAssetData.SetReRollPerk(1);
        Player.reSearchPoint = 1e10;
        var popup = DrawPerks(5.5);
        popup.Get1PerkAction();
        Engine.Play(1);
        Assert.Equal(isSold, popup.Node.FindAll<PackButton>().Single(static pack => pack.PackId == FiveDraws).Active);
    }

    /// <summary>With at most three perks left, another draw would show the same ones again.</summary>
    [Theory, InlineData(4, true), InlineData(3, false), InlineData(1, false)]
    public void PerksCanBeDrawnAgainOnlyIfOthersAreLeft(int missing, bool canDraw)
    {
        LearnPerksExcept(missing);
        var popup = DrawPerks(5.5);
        var draw = popup.Node.FindAll<PriceButton>().Single(static button => button.Text == "ReRoll");
        Assert.Equal((canDraw, canDraw), (draw.IsInteractable, popup.Node.Find<VideoButton>()!.IsInteractable));
    }

    /// <param name="owned">The number of perks that the player has, or null for all.</param>
    [Theory, InlineData(0, 1, 0), InlineData(1, 1, 0), InlineData(null, 0, 3)]
    public void PurchasedPerkIsReplacedByVipTokensWhenAllAreOwned(int? owned, int learned, int tickets)
    {
        var before = owned ?? PerkUpgrade.PerkCount;
        LearnPerks(before);
        Player.goldenStar = 0;
        PerkUpgrade.AddPurchasedPerk("1");
        Assert.Equal((before + learned, tickets), (PerkUpgrade.Learned.Count, Player.goldenStar));
        Assert.True(PerkUpgrade.IsLearned(GetDesign(1)));
    }

    [Theory]
    [InlineData(PerkUpgradeType.G1, 100, 4, PerkUpgradeType.G3, 200, 0, 4)]
    [InlineData(PerkUpgradeType.G1, 100, 4, PerkUpgradeType.G3, 200, 3, 3)]
    [InlineData(PerkUpgradeType.G2, 100, 1, PerkUpgradeType.G1, 200, 0, 1)]
    public void PerkExchangeCarriesSpentPointsOver(
        PerkUpgradeType from,
        int price,
        int level,
        PerkUpgradeType to,
        int newPrice,
        int cap,
        int carried
    ) =>
        Assert.Equal(
            carried,
            PerkUpgrade.GetExchangedLevel(
                new()
                {
                    upgradeType = from,
                    reSearchPointUpgrade = price,
                    curLevel = level,
                },
                new()
                {
                    upgradeType = to,
                    reSearchPointUpgrade = newPrice,
                    maxLevel = cap,
                }
            )
        );

    /// <summary>
    /// Checks that an exchange counts levels bought with VIP tokens at the price of the first level. In research
    /// points, each level costs twice as much as the one before it.
    /// </summary>
    [Fact]
    public void PerkExchangeCountsVipTokenLevelsAtFirstPrice()
    {
        LearnPerk(18);
        var old = PerkUpgrade.Learned[0];
        var other = new ReSearchSkillModel { upgradeType = PerkUpgradeType.G1, reSearchPointUpgrade = 1 };
        Player.goldenStar = 50;
        var first = old.GetRPUpgrade(1);
        for (var level = 0; level < 8; level++)
            Assert.Equal(UpgradeRefusal.None, PerkUpgrade.LevelUpWithVipToken(old));
        var carried = PerkUpgrade.GetExchangedLevel(old, other);
        Assert.Equal(8 * first, Enumerable.Range(1, carried - 1).Sum(other.GetRPUpgrade), other.GetRPUpgrade(carried));
        PerkUpgrade.Exchange(old, GetDesign(2));
        LearnPerk(18, 9);
        Assert.True(PerkUpgrade.GetExchangedLevel(PerkUpgrade.Learned[^1], other) > carried);
    }

    [Fact]
    public void PerkExchangeIsPaidWhenNewPerkIsShown()
    {
        LearnPerk(2, 5);
        Player.diamond = 699;
        var popup = PopupManager.Open<PopupChangePerkUI>();
        popup.SetReSearchSkill(PerkUpgrade.Learned[0]);
        Engine.Play(1);
        PressBack();
        Assert.Equal((699, (BasePopup)popup), (Player.diamond, PopupManager.Top));
        Engine.Play(3.5);
        popup.ReRollAction();
        ConfirmQuestion();
        Assert.Equal(349, Player.diamond);
        popup.SelectAction();
        Assert.Equal(349, Player.diamond);
        SaveAndRestart();
        LoadSave();
        Assert.False(PerkUpgrade.IsLearned(GetDesign(2)));
        Assert.True(PerkUpgrade.Learned.Single().curLevel > 1);
    }

    static void StartExchange(int perk = 0)
    {
        var details = PopupManager.Open<PopupDetailPerkUI>();
        details.SetReSearchSkill(PerkUpgrade.Learned[perk]);
        details.ChangePerk();
    }

    [Fact]
    public void PaidPerkExchangeIsKeptWhenGameIsClosed()
    {
        LearnPerk(2, 5);
        LearnPerk(3, 5);
        Player.diamond = 350;
        StartExchange();
        ConfirmQuestion();
        Engine.Play(5);
        Assert.Equal(0, Player.diamond);
        SaveAndRestart();
        LoadSave();
        // The player first tries to exchange another perk, and keeps it.
        Player.diamond = 350;
        StartExchange(1);
        ConfirmQuestion();
        Engine.Play(5);
        Assert.IsType<PopupChangePerkUI>(PopupManager.Top).Keep();
        StartExchange();
        Engine.Play(1);
        Assert.IsType<PopupChangePerkUI>(PopupManager.Top).SelectAction();
        Engine.Play(1);
        Assert.False(PerkUpgrade.IsLearned(GetDesign(2)));
        // The next exchange costs gems again.
        StartExchange();
        Assert.IsNotType<PopupChangePerkUI>(PopupManager.Top);
    }

    static ReSearchSkillModel GetDrawnPerk() =>
        PopupManager.Top!.Node.FindAll<SlotRollPerkUI>().Select(static card => card.Perk).Last()!;

    [Fact]
    public void PaidPerkExchangeDrawsAgainIfPerkWasLearned()
    {
        LearnPerk(2, 5);
        Player.diamond = 350;
        StartExchange();
        ConfirmQuestion();
        Engine.Play(5);
        var drawn = GetDrawnPerk();
        SaveAndRestart();
        LoadSave();
        Save.AddReSearchSkill(drawn, 1);
        StartExchange();
        Engine.Play(5);
        Assert.False(PerkUpgrade.IsLearned(GetDrawnPerk()));
        Assert.Equal(0, Player.diamond);
    }

    /// <summary>The old perk is lost, and the player may press the key only to skip the animation of the draw.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void OnlyClickExchangesPerk(bool isClick)
    {
        LearnPerk(2, 5);
        Player.diamond = 350;
        var old = PerkUpgrade.Learned[0];
        var popup = PopupManager.Open<PopupChangePerkUI>();
        popup.SetReSearchSkill(old);
        Engine.Play(5);
        if (isClick)
            Input.Tap(popup.Node.FindAll<Button>().Single(static button => button.Text == "research_take"));
        else
            Input.PressKey(Key.Enter);
        Engine.Play(1);
        Assert.Equal(!isClick, PerkUpgrade.IsLearned(old));
    }

    /// <summary>With a single perk left to draw, the player would pay for the same one again.</summary>
    [Theory, InlineData(2, true), InlineData(1, false)]
    public void PerkExchangeOffersAnotherDrawOnlyIfItCanDiffer(int missing, bool isOffered)
    {
        LearnPerksExcept(missing);
        Player.diamond = 1000;
        var popup = PopupManager.Open<PopupChangePerkUI>();
        popup.SetReSearchSkill(PerkUpgrade.Learned[0]);
        Engine.Play(5);
        Assert.Equal(isOffered, popup.Node.Find<MoneyButton>()!.Active);
    }

    /// <summary>Leaves only two perks, so that a completely random draw would often repeat the rejected one.</summary>
    [Fact]
    public void PaidDrawDoesNotRepeatRejectedPerk()
    {
        LearnPerksExcept(2);
        Player.diamond = 10_000;
        var popup = PopupManager.Open<PopupChangePerkUI>();
        popup.SetReSearchSkill(PerkUpgrade.Learned[0]);
        Engine.Play(5);
        for (var draw = 0; draw < 8; draw++)
        {
            var rejected = GetDrawnPerk();
            popup.ReRollAction();
            ConfirmQuestion();
            Engine.Play(5);
            Assert.NotEqual(rejected, GetDrawnPerk());
        }
    }

    /// <summary>
    /// Checks that the game asks first if levels bought with VIP tokens are lost. Levels bought with research points
    /// are carried over.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void PerkExchangeAsksWhenVipTokenLevelsAreLost(bool forTickets)
    {
        LearnPerk(2, forTickets ? 1 : 40);
        Player.goldenStar = 50;
        Player.diamond = 350;
        var old = PerkUpgrade.Learned[0];
        if (forTickets)
            while (old.curLevel < 40)
                Assert.Equal(UpgradeRefusal.None, PerkUpgrade.LevelUpWithVipToken(old));
        var popup = PopupManager.Open<PopupChangePerkUI>();
        popup.SetReSearchSkill(old);
        Engine.Play(5);
        popup.SelectAction();
        Assert.Equal(forTickets, PerkUpgrade.IsLearned(old));
        if (forTickets)
            ConfirmQuestion();
        Assert.False(PerkUpgrade.IsLearned(old));
    }

    [Fact]
    public void MaxLevelPerkCannotBeUpgraded()
    {
        LearnPerk(18, 9);
        Player.reSearchPoint = 512_000;
        Player.goldenStar = 1;
        Assert.Equal(UpgradeRefusal.None, PerkUpgrade.LevelUp(PerkUpgrade.Learned[0]));
        Assert.Equal((0, 10), (Player.reSearchPoint, PerkUpgrade.Learned[0].curLevel));
        Assert.Equal(
            (UpgradeRefusal.MaxLevel, 1),
            (PerkUpgrade.LevelUpWithVipToken(PerkUpgrade.Learned[0]), Player.goldenStar)
        );
    }
}
