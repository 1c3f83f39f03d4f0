using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

public sealed class RewardTests : TestHost
{
    public RewardTests() => Ringwall.Register();

    static MainController Main => MainController.GetInstance();
    static GameItemManager Grants => GameItemManager.GetInstance();

    /// <summary>Returns an example ID for a kind of reward, or 0 if the kind has no IDs.</summary>
    static int GetExampleId(Kind kind) =>
        kind switch
        {
            Kind.ItemWeapon => 5,
            Kind.ItemArmor => 203,
            Kind.ItemArtifact => 408,
            Kind.Material => 604,
            Kind.AllyHero => 2,
            Kind.MainHero => 4,
            Kind.Recipe => 10,
            Kind.LootBox or Kind.Treasure => 3,
            Kind.InGameItem => 9,
            Kind.InGameSkill => 3,
            Kind.PVPBot => 1,
            Kind.IAPPack => 302,
            _ => 0,
        };

    /// <summary>
    /// Returns how much the player has of a kind of reward. For packs and grand prizes, this is the number of gems.
    /// </summary>
    static double CountHeld(Kind kind) =>
        kind switch
        {
            <= Kind.Material => Owned
                .listAllItemsDB.Values.Where(row => row.id == GetExampleId(kind))
                .Sum(static row => row.numb),
            Kind.AllyHero => Owned.listAllyHeroesDB.Count,
            Kind.MainHero => DevuriSaveGameManager.instance.GetHeroCard(GetExampleId(kind)),
            Kind.LootBox or Kind.Treasure => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(
                GetExampleId(kind)
            ),
            Kind.Recipe => Owned.GetCraftDBModel(GetExampleId(kind))?.craftNumb ?? 0,
            Kind.Coins => Player.money,
            Kind.Gem or Kind.IAPPack or Kind.GrandPrize => Player.diamond,
            Kind.ResearchPoint => Player.reSearchPoint,
            Kind.Scrap => Player.scrap,
            Kind.HolyBalm => Player.goldenStar,
            Kind.EndlessToken => Player.token,
            Kind.Stamina => Player.stamina,
            Kind.RaidTicket => Player.raidTicket,
            Kind.BossTicket => BossTicketDBAssetData.GetBossTicket(),
            Kind.PVPEnergy => Player.pvpEnergy,
            Kind.PVPPoint => Player.pvpPoint,
            Kind.InGameItem or Kind.InGameSkill => SkillManager.instance.GetSkillItemDBModel(GetExampleId(kind)).numb,
            Kind.PVPBot => PvpPetManager.GetInstance().GetItemWithID(GetExampleId(kind))?.level ?? 0,
            _ => 0,
        };

    static void LoadSaveData()
    {
        Player.Tutorial = 1;
        DevuriSaveGameManager.instance.InitAllData();
    }

    /// <summary>
    /// Designers add allies in the data files, and then use them as rewards. The IDs may have gaps.
    /// </summary>
    [Fact]
    public void NewAllyCanBeReward()
    {
        var ally = Game.GetAlliesHeroWithID(3)!.Copy();
        ally.charID = 99;
        Game.listSupportCharacter.listCharacters.Add(ally);
        Assert.Equal(ally.name, new Reward(Kind.AllyHero, Id: ally.charID).View?.Name);
    }

    [Theory, InlineData("en", 50, "50 Gems"), InlineData("en", 1, "Gems ×1"), InlineData("ru", 50, "Алмазы ×50")]
    public void RewardNameUsesAmountFormatOfLanguage(string language, int amount, string expectedName)
    {
        Texts.SetLanguage(language);
        Assert.Equal(expectedName, new Reward(Kind.Gem, amount).View!.NameWithAmount);
    }

    [Fact]
    public void LetterAddsUpEqualRewardsExceptHeroesAndWeapons()
    {
        LoadSaveData();
        var letter = new Rewards.Letter("letter.test", "noto:wrapped-gift", "letters_left");
        letter.Register();
        for (var day = 0; day < 3; day++)
            letter.AddRewards(
                Reward.Give(
                    [
                        new(Kind.MainHero, 1, 4),
                        new(Kind.Gem, 20),
                        new(Kind.Treasure, 1, 3),
                        new(Kind.ItemWeapon, 1, 5),
                        new(Kind.Treasure, 2, 4),
                    ],
                    CurrencySource.Other
                )
            );
        HomeEntries.GetAvailable(HomeSection.Letters).Single().Open!();
        Engine.Play(12);
        // The new hero, the three guns and the enlarged reward show no amount. The other two heroes are single cards.
        Assert.Equal(
            ["60", "×3", "×6", "", "", "×1", "", "×1", "", ""],
            Engine.FindAll<RewardReveal>().Single().FindAll<BonusItemUI>().Select(static cell => cell.Amount)
        );
    }

    /// <summary>The last text, "+5K", is much shorter than the "+4.99K" before it.</summary>
    [Fact]
    public void MoneyMessageKeepsItsSizeWhileItCounts()
    {
        PopupAddMoneyUI.SetAddMoney([new(Icons.Coins, "") { CurrencyAmount = 5000 }]);
        var message = (Widget)Engine.Find<PopupAddMoneyUI>()!.Node;
        HashSet<(float, float)> widths = [];
        for (var frame = 0; frame < 40; frame++)
        {
            Engine.Step(1 / 60f);
            ((Canvas)message.Parent!).UpdateLayout();
            if (message.Alpha > 0)
                widths.Add((message.Size.X, message.Find<Row>()!.Size.X));
        }
        Assert.Single(widths);
        var amount = message.Find<Label>()!;
        Assert.Equal(amount.Size.X, amount.TextArea.Width, 0.5f);
    }

    public static TheoryData<Kind> Kinds => [.. Enum.GetValues<Kind>()];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void RewardIsSavedBeforePopupCloses(Kind kind)
    {
        // Only the black market can give these items.
        if (kind == Kind.BlackMarketItem)
            return;
        LoadSaveData();
        var before = CountHeld(kind);
        Reward.GiveAndShow([new(kind, 3, GetExampleId(kind))], CurrencySource.Other);
        Assert.True(PopupManager.Top is ClaimBonusItemUI || Engine.Find<PopupAddMoneyUI>() is not null);
        var gained = kind switch
        {
            Kind.PVPBot => 1,
            Kind.IAPPack => ListIAPManager.GetInstance().GetInAppModelWithPackID(302)!.gem,
            Kind.GrandPrize => 10,
            _ => 3,
        };
        Assert.Equal(gained, CountHeld(kind) - before);
        Engine.Play(0.02f);
        RestartGame();
        LoadSaveData();
        Assert.Equal(gained, CountHeld(kind) - before);
        Assert.Empty(Log.Errors);
    }

    /// <summary>
    /// <see cref="GameItemManager.ClaimBonusItem"/> accepts only some kinds of rewards and logs an error for the
    /// others.
    /// </summary>
    [Theory]
    [InlineData(Kind.Material, 3)]
    [InlineData(Kind.LootBox, 3)]
    [InlineData(Kind.Treasure, 3)]
    [InlineData(Kind.ResearchPoint, 0)]
    [InlineData(Kind.PVPPoint, 0)]
    public void ClaimBonusItemLogsUnsupportedKinds(Kind kind, double gained)
    {
        LoadSaveData();
        Log.Errors.Clear();
        var before = CountHeld(kind);
        Grants.ClaimBonusItem(
            new()
            {
                bonusItemTypes = kind,
                itemID = GetExampleId(kind),
                numbItems = 3,
            },
            false,
            CurrencySource.Other
        );
        Assert.Equal((gained, gained == 0 ? 1 : 0), (CountHeld(kind) - before, Log.Errors.Count));
    }

    [Theory]
    [InlineData(Kind.Coins, 12.9, 12)]
    [InlineData(Kind.Coins, 5e12, 5e12)]
    [InlineData(Kind.Coins, double.PositiveInfinity, 0)]
    [InlineData(Kind.Coins, double.NaN, 0)]
    [InlineData(Kind.Coins, -5, 0)]
    [InlineData(Kind.Gem, 5e12, int.MaxValue - 300)]
    [InlineData(Kind.ItemWeapon, 1e9, 100)]
    public void RewardAmountsAreRoundedAndLimited(Kind kind, double amount, double gained)
    {
        Player.diamond = 300;
        var before = CountHeld(kind);
        Reward.Give([new(kind, amount, GetExampleId(kind))], CurrencySource.Other);
        Assert.Equal(gained, CountHeld(kind) - before);
    }

    [Fact]
    public void OwnedHeroIsConvertedToCardsOfItsRank()
    {
        LoadSaveData();
        Reward[] prize = [new(Kind.MainHero, 2, 4, Rank: 3)];
        Assert.Equal("×2", Reward.Give(prize, CurrencySource.Other)[0].Amount);
        Assert.Equal(
            (3, 2),
            (Owned.GetMainHeroWithId(4)!.evolutionLevel, DevuriSaveGameManager.instance.GetHeroCard(4))
        );
        var price = Game.GetMainHeroWithId(4)!.evolutionList.Take(3).Sum(static row => row.numbCardEvolution);
        Assert.Equal($"×{price + 2}", Reward.Give(prize, CurrencySource.Other)[0].Amount);
        Assert.Equal(price + 4, DevuriSaveGameManager.instance.GetHeroCard(4));
    }

    /// <summary>Otherwise, the card would look like a new hero.</summary>
    [Fact]
    public void SingleCardOfOwnedHeroShowsItsNumber()
    {
        LoadSaveData();
        Reward[] prize = [new(Kind.MainHero, Id: 4)];
        Assert.Equal(
            ["", "×1"],
            new[] { prize, prize }.Select(static rewards => Reward.Give(rewards, CurrencySource.Other)[0].Amount)
        );
    }

    [Fact]
    public void GivingRewardDoesNotChangeDesignData()
    {
        var bundle = new LevelBonusItemModel
        {
            bonusItemTypes = Kind.ItemWeapon,
            bonusValue = 5,
            itemRank = 2,
        };
        Reward.Give([Reward.From(bundle)], CurrencySource.Other);
        Assert.Equal((0, 1), (bundle.numbBonus, Game.GetItemWithId(5)!.evolutionLevel));
        Assert.Equal(
            (2, 2),
            (Owned.GetItemModelWithID(5)!.evolutionLevel, Owned.GetItemModelWithID(5)!._itemModel!.evolutionLevel)
        );
    }

    [Fact]
    public void ItemIdMinusOneMeansRaidTickets()
    {
        var tickets = new BonusItems
        {
            itemID = -1,
            numbItems = 4,
            bonusItemTypes = Kind.ItemWeapon,
        };
        Reward.Give([Reward.From(new TreasureItemModel { items = tickets, numb = 3 })], CurrencySource.Treasuare);
        Grants.ClaimBlackMarketItem(new() { items = tickets });
        Assert.Equal((7, 0), (Player.raidTicket, Owned.listAllItemsDB.Count));
    }

    [Theory]
    [InlineData("patience")]
    [InlineData("tap")]
    [InlineData("back key")]
    public void RewardAnimationCanBeSkipped(string endedBy)
    {
        Main.ShowPopupClaimItemNEW(
            [
                .. Enumerable
                    .Range(0, 40)
                    .Select(static _ => new LevelBonusItemModel { bonusItemTypes = Kind.Treasure, bonusValue = 2 }),
            ],
            CurrencySource.Other
        );
        Assert.Equal(40, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(2));
        Engine.Play(endedBy == "patience" ? 40 : 1);
        if (endedBy == "tap")
            Input.Tap(Engine.Find<RewardReveal>()!);
        if (endedBy == "back key")
            PopupManager.Top!.OnBack();
        Engine.Play(1);
        // If the player skips the animation, the game also skips the sounds of the remaining rewards.
        Assert.Equal(
            endedBy == "patience",
            Audio.RequestedCues.Count(static cue => cue == SoundManager.CollectReward) == 40
        );
        Input.Tap(Engine.FindAll<Button>().Single(static button => button.Text == "reward_take"));
        Engine.Play(1);
        Assert.Null(PopupManager.Top);
        Assert.Empty(Log.Errors);
    }

    /// <summary>After months, a letter can contain hundreds of weapons and allies.</summary>
    [Fact]
    public void SkippedAnimationEndsAtOnceWithHundredsOfRewards()
    {
        var rewards = Enumerable.Range(1, 400).Select(static i => new Reward(Kind.Gem, i).View!).ToArray();
        Main.ShowPopupRewards(rewards, "letters_left");
        Engine.Play(1);
        PopupManager.Top!.OnBack();
        Engine.Play(0.5);
        Assert.NotNull(Engine.FindAll<Button>().SingleOrDefault(static button => button.Text == "reward_take"));
        var reveal = Engine.Find<RewardReveal>()!;
        Assert.Equal(
            [.. rewards.Select(static reward => reward.Amount), ""],
            reveal.FindAll<BonusItemUI>().Select(static cell => cell.Amount)
        );
        Assert.Contains(reveal.FindAll<Label>(), label => label.Text == rewards[^1].NameWithAmount);
    }

    [Theory]
    [InlineData(Kind.ItemWeapon)]
    [InlineData(Kind.Material)]
    [InlineData(Kind.Recipe)]
    [InlineData(Kind.MainHero)]
    [InlineData(Kind.AllyHero)]
    [InlineData(Kind.Treasure)]
    public void TapOnRewardOpensDetailsUnlessParentHandlesTap(Kind kind)
    {
        var parentTap = new Tap();
        var cell = new BonusItemUI(new Reward(kind, Id: GetExampleId(kind)).View!);
        Scenes.Current.Add(
            new Canvas("test") { Children = [new Widget { Components = [parentTap], Children = [cell] }] }
        );
        Input.Tap(cell);
        Assert.Null(PopupManager.Top);
        parentTap.Enabled = false;
        Input.Tap(cell);
        Engine.Play(1);
        Assert.IsType<DetailGameItemController>(PopupManager.Top);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void DetailsOfHeroRewardExplainCards()
    {
        MainController.GetInstance().ShowPopupItemDetail(new Reward(Kind.MainHero, 15, 1));
        Engine.Play(0.5);
        Assert.Contains(
            PopupManager.Top!.Node.FindAll<Label>(),
            static label => label.Text == Texts.Localize("reward_hero_cards", "15")
        );
    }

    /// <summary>The player gets cards for the stars of a hero only if the player already has this hero.</summary>
    [Fact]
    public void DetailsOfNewHeroPromiseNoCards()
    {
        var hero = new Reward(Kind.MainHero, Id: 3, Rank: 2);
        Reward.Give([hero], CurrencySource.EndLess);
        MainController.GetInstance().ShowPopupItemDetail(hero);
        Engine.Play(0.5);
        Assert.DoesNotContain(
            PopupManager.Top!.Node.FindAll<Label>(),
            static label => label.DisplayedText.Contains("英雄卡", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void HeroPackGivesAllContentsAndEquipsHero()
    {
        var pack = new InAppModel
        {
            iapType = IAPType.Hero,
            scrap = 50,
            coins = 1000,
            listBonusItems =
            [
                new()
                {
                    bonusItemTypes = Kind.MainHero,
                    itemID = 4,
                    numbItems = 1,
                },
                new()
                {
                    bonusItemTypes = Kind.ItemWeapon,
                    itemID = 10,
                    numbItems = 2,
                },
            ],
        };
        var coins = Player.money;
        pack.Give();
        Assert.Equal(10, HeroEquipment.FindEquipped(Owned.GetMainHeroWithId(4)!, ItemType.Weapon)!.itemID);
        Assert.Equal((50, coins + 1000), (Player.scrap, Player.money));
    }
}
