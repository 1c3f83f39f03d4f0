namespace Tolvane.QV.Tests;

public sealed class WeaponTests : TestHost
{
    static ItemModel AddItem(int id, int level = 1, int evolution = 1)
    {
        var design = Game.GetItemWithId(id)!.Copy();
        design.evolutionLevel = evolution;
        return Owned.AddNewItems(design, 1, level)._itemModel!;
    }

    static ItemModel CreateItem(int price, int level, int evolution = 1)
    {
        var item = Game.GetItemWithId(5)!.Copy();
        item.lvUpGold = price;
        item.level = level;
        item.evolutionLevel = evolution;
        return item;
    }

    static CharacterModel UnlockHero(int id)
    {
        GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
        return Owned.GetMainHeroWithId(id)!;
    }

    [Fact]
    public void ArmourCanBeEquippedAndRemovedInItemPopup()
    {
        var hero = UnlockHero(1);
        var vest = AddItem(404);
        MainController.GetInstance().ShowPopupItem(vest);
        var detail = Engine.Find<ChangeItemUI>()!;
        detail.EquipAction();
        Assert.Equal((hero, true), (HeroEquipment.FindWearer(vest), vest.IsEquipped));
        detail.EquipAction();
        Assert.Equal((null, false), (HeroEquipment.FindWearer(vest), RestartAndFind(vest)!.IsEquipped));
    }

    [Theory, InlineData(601, 1, 4), InlineData(601, 2, 5), InlineData(612, 1, 5)]
    public void SellingAsksUnlessItIsOneCommonMaterial(int id, int units, int left)
    {
        var material = Owned.AddNewItems(Game.GetItemWithId(id)!, 5, 1)._itemModel!;
        var popup = PopupManager.Open<PopupSellItem>();
        popup.SetItemDetail(material);
        popup.ChangeAmount(units - 1);
        popup.SellItem();
        Assert.Equal(left, material.numb);
    }

    [Fact]
    public void PlayerChoosesWhichHeroEquipsItem()
    {
        var first = UnlockHero(1);
        var second = UnlockHero(2);
        var vest = AddItem(404);
        MainController.GetInstance().ShowPopupItem(vest);
        Engine.Find<ChangeItemUI>()!.EquipAction();
        Engine.Play(1);
        Input.Tap(Array.Find(Engine.FindAll<HeroUICell>(), cell => cell.curHero == second)!);
        Engine.Play(1);
        Assert.Equal(
            (second, null),
            (HeroEquipment.FindWearer(vest), HeroEquipment.FindEquipped(first, ItemType.Artifact))
        );
    }

    /// <summary>The names of many heroes would be too small to read on the page of an item.</summary>
    [Theory, InlineData(2, true), InlineData(3, false)]
    public void ItemNamesItsWearersOnlyIfTheyAreFew(int count, bool areNamed)
    {
        var spies = new[] { 2, 3, 5 }.Take(count).Select(UnlockHero).ToList();
        var wearers = HeroEquipment.DescribeWearers(Game.GetItemWithId(12)!);
        Assert.All(spies, hero => Assert.Equal(areNamed, wearers.Contains(Texts.Localize(hero.name))));
    }

    [Theory]
    [InlineData(16, 10)] // a shotgun hits several enemies, which counts more than the fire rate of the rifle
    [InlineData(20, 17)] // a rocket hits several enemies, too
    [InlineData(17, 18, true)] // allies do most of their damage with shots, so the fire rate counts more
    [InlineData(17, 20, true)] // the rockets of allies don't explode
    [InlineData(22, 20, false, 11)] // an archer shoots arrows instead of rockets
    public void StrongerGunIsFoundByCombatPower(int better, int worse, bool isAlly = false, int heroId = 1)
    {
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: 1)], CurrencySource.Other);
        var hero = isAlly ? AllyLineUp.OwnedAllies.Single() : UnlockHero(heroId);
        var other = AddItem(worse);
        var best = AddItem(better);
        Assert.Equal(best, HeroEquipment.FindStrongerItem(hero, ItemType.Weapon));
        HeroEquipment.Equip(hero, best);
        Assert.Null(HeroEquipment.FindStrongerItem(hero, ItemType.Weapon));
        Assert.False(other.IsEquipped);
    }

    /// <summary>
    /// Checks an exchange of guns in which the other hero cannot carry the offered rifle, and needs a third gun.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void GunExchangeNeverLeavesHeroUnarmed(bool hasThirdGun)
    {
        var hero = UnlockHero(1);
        var other = UnlockHero(2);
        var rifle = AddItem(6);
        var wanted = AddItem(5);
        HeroEquipment.Equip(hero, rifle);
        HeroEquipment.Equip(other, wanted);
        foreach (
            var gun in Owned.listItemWeapontModel.listItemModel.Where(gun => gun != rifle && gun != wanted).ToArray()
        )
            GameItemManager.GetInstance().RemoveItem(gun, 1);
        if (hasThirdGun)
            AddItem(1);
        Assert.Equal(hasThirdGun ? [hero] : [], HeroEquipment.GetPossibleWearers(wanted));
        var page = PopupManager.Open<ChangeItemUI>();
        page.ShowItemDetail(ItemType.Weapon, hero);
        page.SelectItem(wanted);
        page.EquipAction();
        if (hasThirdGun)
            ConfirmQuestion();
        Assert.Equal(
            (hasThirdGun ? wanted : rifle, true),
            (
                HeroEquipment.FindEquipped(hero, ItemType.Weapon),
                HeroEquipment.FindEquipped(other, ItemType.Weapon) is not null
            )
        );
    }

    /// <summary>Checks the exchange of a strong gun for a pistol.</summary>
    [Theory, InlineData(40, 1, true), InlineData(1, 40, false)]
    public void GunExchangeAsksWhenTotalPowerDrops(int giversLevel, int takersLevel, bool asks)
    {
        var giver = UnlockHero(1);
        var taker = UnlockHero(2);
        var gun = AddItem(8, 15);
        giver.level = giversLevel;
        taker.level = takersLevel;
        HeroEquipment.Equip(giver, gun);
        MainController.GetInstance().ShowPopupItem(gun);
        Engine.Find<ChangeItemUI>()!.EquipAction();
        var question = Engine.Find<PopupConfirmController>();
        Assert.Equal((asks, asks ? giver : taker), (question is not null, HeroEquipment.FindWearer(gun)));
        if (question is not null)
            Assert.All(
                (CharacterModel[])[giver, taker],
                hero =>
                    Assert.Contains(
                        question.Node.FindAll<Label>(),
                        label => label.Text.Contains(Texts.Localize(hero.name))
                    )
            );
    }

    /// <summary>Gives a deployed hero a gun of level 90, and adds a rarer gun of level 1 to the inventory.</summary>
    static (CharacterModel, ItemModel OldGun, ItemModel NewGun) PrepareOldAndNewGun(int stars)
    {
        var hero = UnlockHero(1);
        var oldGun = AddItem(8, 90, 2);
        var newGun = AddItem(22, 1, stars);
        Squad.SetHero(0, hero.charID);
        HeroEquipment.Equip(hero, oldGun);
        return (hero, oldGun, newGun);
    }

    static double GetScrapForLevel(ItemModel gun, int level) =>
        Enumerable.Range(1, level - 1).Sum(from => Math.Floor(LevelPrice.Calculate(gun.lvUpGold, from)));

    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(2, -1, false)]
    [InlineData(1, 1e9, false)] // with one star, the gun ends at level 20
    [InlineData(2, 1e9, false, 101)] // with two stars, the gun ends at level 100
    public void GunWithPotentialIsSuggestedWhenScrapSuffices(
        int stars,
        double extraScrap,
        bool isSuggested,
        int oldLevel = 90
    )
    {
        var (hero, oldGun, newGun) = PrepareOldAndNewGun(stars);
        oldGun.evolutionLevel = oldLevel > 100 ? 3 : 2;
        oldGun.level = oldLevel;
        Player.scrap = GetScrapForLevel(newGun, 90) + extraScrap;
        Assert.Equal(
            (null, isSuggested ? newGun : null),
            (HeroEquipment.FindStrongerItem(hero, ItemType.Weapon), HeroEquipment.SuggestItem(hero, ItemType.Weapon))
        );
    }

    /// <summary>Checks a gun that is already the best one, while a weaker gun is two levels ahead.</summary>
    [Fact]
    public void BestGunShowsNoPotentialForFewLevels()
    {
        var (hero, oldGun, newGun) = PrepareOldAndNewGun(stars: 2);
        oldGun.level = 62;
        newGun.level = 60;
        HeroEquipment.Equip(hero, newGun);
        Assert.Null(GunPotential.Estimate(hero, newGun));
    }

    /// <summary>
    /// Checks that a player who follows the upgrade marks ends with a stronger hero. Auto-equip only opens the page of
    /// such a gun, because the gun is weaker until it is upgraded.
    /// </summary>
    [Fact]
    public void UpgradeMarksLeadToStrongerHero()
    {
        Ringwall.Register();
        var (hero, _, newGun) = PrepareOldAndNewGun(stars: 2);
        var before = CombatPower.Calculate(hero);
        Player.scrap = 1.2 * GetScrapForLevel(newGun, 90);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        Engine.Find<HeroHomeTab>()!.SelectHero(hero);
        Engine.Find<HeroHomeTab>()!.AutoEquipItem();
        Engine.Play(1);
        Assert.Same(newGun, Engine.Find<ChangeItemUI>()?.curItem);
        // The page of the gun does not open if the player has opened another page in the meantime.
        PopupManager.Top!.Close();
        Engine.Play(1);
        Engine.Find<HeroHomeTab>()!.AutoEquipItem();
        Engine.Find<HeroHomeTab>()!.OpenDetail();
        Engine.Play(1);
        Assert.IsType<HeroDetailUI>(PopupManager.Top);
        HeroEquipment.Equip(hero, newGun);
        for (; HeroEquipment.GunsToUpgrade.Contains(newGun); ItemUpgrade.LevelUpWithScrap(newGun))
            Assert.Null(HeroEquipment.SuggestItem(hero, ItemType.Weapon));
        Assert.True(
            CombatPower.Calculate(hero) > before,
            $"the hero is not stronger with the new gun at level {newGun.level}"
        );
        Assert.False(HeroEquipment.HasBadge(hero));
    }

    /// <summary>The rifle is the stronger gun, but the extra shots of the charm help the slow shotgun more.</summary>
    [Fact]
    public void AutoEquipChoosesGunThatSuitsNewCharm()
    {
        var hero = UnlockHero(1);
        var shotgun = AddItem(2);
        var rifle = AddItem(4);
        Assert.Equal(rifle, HeroEquipment.FindStrongerItem(hero, ItemType.Weapon));
        AddItem(409);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        PressButton("auto_equip");
        Assert.Equal(shotgun, HeroEquipment.FindEquipped(hero, ItemType.Weapon));
        Assert.False(HeroEquipment.HasStrongerItem(hero));
    }

    /// <summary>New scrap can make a gun worth its upgrades while the page is open.</summary>
    [Fact]
    public void AutoEquipIsOfferedAsSoonAsScrapSuffices()
    {
        Ringwall.Register();
        var (_, _, newGun) = PrepareOldAndNewGun(stars: 2);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        var autoEquip = Engine.FindAll<Button>().Single(static button => button.Text == "auto_equip");
        Assert.False(autoEquip.IsInteractable);
        Player.IncreaseScrap(GetScrapForLevel(newGun, 90), CurrencySource.Other);
        Engine.Play(0.1);
        Assert.True(autoEquip.IsInteractable);
    }

    /// <summary>
    /// Checks a player who can pay to upgrade one new gun to the level of the old one, but not the other, which is
    /// better.
    /// </summary>
    [Fact]
    public void BadgesSuggestEachGunOnce()
    {
        var hero = UnlockHero(1);
        Squad.SetHero(0, hero.charID);
        HeroEquipment.Equip(hero, AddItem(10, 71, 2));
        AddItem(8, 1, 3);
        AddItem(20, 1, 3);
        var before = CombatPower.Calculate(hero);
        Player.scrap = 486_000;
        var suggested = new List<ItemModel>();
        while (HeroEquipment.HasBadge(hero, ItemType.Weapon))
            if (HeroEquipment.SuggestItem(hero, ItemType.Weapon) is { } gun)
            {
                Assert.DoesNotContain(gun, suggested);
                suggested.Add(gun);
                HeroEquipment.Equip(hero, gun);
            }
            else
                Assert.Null(ItemUpgrade.LevelUpWithScrap(HeroEquipment.FindEquipped(hero, ItemType.Weapon)!));
        Assert.Equal((2, true), (suggested.Count, CombatPower.Calculate(hero) > before));
    }

    [Fact]
    public void OtherGunsWaitUntilNewGunIsUpgraded()
    {
        SeenFeatures.MarkIntroduced(Feature.Shop);
        var (hero, oldGun, newGun) = PrepareOldAndNewGun(stars: 2);
        var secondHero = UnlockHero(2);
        Squad.SetHero(1, secondHero.charID);
        Player.scrap = GetScrapForLevel(newGun, 90);
        // If the player upgraded another gun now, the scrap would no longer suffice for the new one.
        Assert.Empty(HeroEquipment.GunsToUpgrade);
        HeroEquipment.Equip(hero, newGun);
        Assert.Equal([newGun], HeroEquipment.GunsToUpgrade);
        newGun.level = 90;
        // The second hero should take the old gun instead of upgrading a weaker one.
        Assert.Empty(HeroEquipment.GunsToUpgrade);
        HeroEquipment.Equip(secondHero, oldGun);
        Assert.Contains(oldGun, HeroEquipment.GunsToUpgrade);
    }

    [Theory, InlineData(1e6, true), InlineData(0, false)]
    public void PageOfGunMarksSuggestedUpgrade(double scrap, bool isMarked)
    {
        SeenFeatures.MarkIntroduced(Feature.Shop);
        var hero = UnlockHero(1);
        Squad.SetHero(0, hero.charID);
        Player.scrap = scrap;
        MainController.GetInstance().ShowPopupItem(HeroEquipment.FindEquipped(hero, ItemType.Weapon)!);
        Assert.Equal(
            isMarked ? [Icons.Scrap] : [],
            PopupManager
                .Top!.Node.FindAll<PriceButton>()
                .Where(static button => button.BadgeText != "")
                .Select(static button => button.Prices[0].Icon)
        );
    }

    /// <summary>
    /// Checks that a suggested upgrade stands out among new guns, because a few chests fill the inventory with them.
    /// </summary>
    [Fact]
    public void OnlySuggestedUpgradesHaveRedBadgesInInventory()
    {
        SeenFeatures.MarkIntroduced(Feature.Shop);
        var hero = UnlockHero(1);
        Squad.SetHero(0, hero.charID);
        Player.scrap = 1e6;
        var newGun = AddItem(1);
        Assert.Equal(("!", ""), GetBadges(HeroEquipment.FindEquipped(hero, ItemType.Weapon)!));
        Assert.Equal(("", Texts.Localize("home_new")), GetBadges(newGun));

        static (string, string) GetBadges(ItemModel gun)
        {
            var row = new ItemUI();
            row.Show(gun);
            var cell = row.Find<WeaponUICell>()!;
            return (cell.BadgeText, cell.NewBadgeText);
        }
    }

    /// <summary>
    /// Checks that the inventory opens with the item that the badge on the home screen counts. Armour is weaker than any
    /// gun, so it is far down in the list.
    /// </summary>
    [Fact]
    public void InventoryScrollsToSuggestedFusion()
    {
        var hero = UnlockHero(1);
        Squad.SetHero(0, hero.charID);
        for (var i = 0; i < 40; i++)
            AddItem(5, level: 20);
        ItemModel[] vests = [AddItem(404), AddItem(404), AddItem(404)];
        HeroEquipment.Equip(hero, vests[0]);
        Scenes.Current.Add(new Canvas { Children = [CraftTabController.Create()] });
        Engine.Play(1);
        Assert.Equal(
            [vests[0]],
            Engine
                .FindAll<WeaponUICell>()
                .Where(static cell => cell.ActiveInHierarchy && cell.BadgeText != "")
                .Select(static cell => cell.curItems)
        );
    }

    /// <summary>Records the top edge of each empty cell in the inventory.</summary>
    sealed class EmptyCellRecorder : NoPainter
    {
        public List<float> Tops { get; } = [];

        public override void Fill(Rect area, Color color, float cornerRadius = 0)
        {
            if (color == Palette.Sand && area.Width == ItemUI.CellWidth)
                Tops.Add(Vector2.Transform(new(area.X, area.Y), Transform).Y);
        }
    }

    [Fact]
    public void EmptyInventoryCellsScrollWithItems()
    {
        for (var i = 0; i < 13; i++)
            AddItem(5);
        // The captions of the fourth row don't fit into this height.
        var list = new ListItemUIController { Width = 924, Height = 1200 };
        var canvas = Scenes.Current.Add(new Canvas { Children = [list] });
        list.LoadListItem();
        canvas.UpdateLayout();
        var scroll = list.Find<ScrollList<ItemModel>>()!;
        float[] GetEmptyCells()
        {
            var painter = new EmptyCellRecorder();
            canvas.DrawAll(painter);
            return [.. painter.Tops];
        }
        var before = GetEmptyCells();
        scroll.Offset = scroll.MaxOffset;
        Assert.Equal((3, true), (before.Length, scroll.Offset > 0));
        Assert.Equal(before.Select(top => top - scroll.Offset), GetEmptyCells());
    }

    /// <summary>Crafting uses up one gun and adds another. In the save, the new gun gets the number of the old one.</summary>
    [Fact]
    public void BadgesFollowGunThatReplacesAnother()
    {
        var hero = UnlockHero(1);
        var worn = AddItem(17);
        var weak = AddItem(1);
        HeroEquipment.Equip(hero, worn);
        Assert.Null(HeroEquipment.SuggestItem(hero, ItemType.Weapon));
        GameItemManager.GetInstance().RemoveItem(weak, 1);
        var strong = AddItem(20);
        Assert.Equal((weak.counterID, strong), (strong.counterID, HeroEquipment.SuggestItem(hero, ItemType.Weapon)));
    }

    /// <summary>
    /// Checks rings that are one level and nine levels better than the equipped one. Auto-equip takes both, but only
    /// the second is worth a badge.
    /// </summary>
    [Theory, InlineData(2, false), InlineData(10, true)]
    public void SlightlyBetterItemIsNotSuggested(int level, bool isSuggested)
    {
        var hero = UnlockHero(1);
        var equipped = AddItem(404);
        var ring = AddItem(404, level);
        HeroEquipment.Equip(hero, equipped);
        Assert.Equal(
            (ring, isSuggested ? ring : null),
            (
                HeroEquipment.FindStrongerItem(hero, ItemType.Artifact),
                HeroEquipment.SuggestItem(hero, ItemType.Artifact)
            )
        );
    }

    [Fact]
    public void OldGunIsNotSuggestedWhileNewOneIsUpgraded()
    {
        Ringwall.Register();
        var (hero, oldGun, newGun) = PrepareOldAndNewGun(stars: 2);
        Player.scrap = GetScrapForLevel(newGun, 90);
        MainController.ShowPopupChangeItem(ItemType.Weapon, hero);
        Engine.Play(1);
        var page = Engine.Find<ChangeItemUI>()!;
        Assert.Same(newGun, page.curItem);
        page.EquipAction();
        Assert.Contains(
            MPHelper.FormatGameMoney(Player.scrap),
            PopupManager
                .Top!.Node.FindAll<Label>()
                .Select(static label => label.Text)
                .First(static text => text.Contains("90"))
        );
        ConfirmQuestion();
        Assert.Equal((newGun, page), (HeroEquipment.FindEquipped(hero, ItemType.Weapon), PopupManager.Top));
        Assert.Null(HeroEquipment.SuggestItem(hero, ItemType.Weapon));
        var upgradeButton = page
            .Node.FindAll<PriceButton>()
            .Single(static button => button.Prices is [{ Icon: var icon }] && icon == Icons.Scrap);
        HoldUpgradeButton(2.5);
        Assert.InRange(newGun.level, 20, 89);
        Assert.Null(HeroEquipment.SuggestItem(hero, ItemType.Weapon));
        HoldUpgradeButton(6);
        Assert.Equal((90, 0), (newGun.level, Player.scrap));
        Assert.Null(HeroEquipment.SuggestItem(hero, ItemType.Weapon));
        // Without scrap for more levels, the old gun is the better choice.
        newGun.level = 2;
        Assert.Same(oldGun, HeroEquipment.SuggestItem(hero, ItemType.Weapon));

        void HoldUpgradeButton(double seconds)
        {
            (page.Node.Space as Canvas)!.UpdateLayout();
            var at = upgradeButton.PointToScreen(upgradeButton.Size / 2);
            Input.Press(at);
            Engine.Play(seconds);
            Input.Release(at);
        }
    }

    /// <summary>Restarts the game and returns the saved item, or null if it is gone.</summary>
    static ItemModel? RestartAndFind(ItemModel item)
    {
        Engine.Play(0.1f);
        RestartGame();
        return Owned.GetItemModelWithCounter(item.counterID)?._itemModel;
    }

    [Theory]
    [InlineData(100, 1, 100)]
    [InlineData(100, 2, 107)]
    [InlineData(100, 10, 183)]
    [InlineData(100, 11, 196)]
    [InlineData(250, 2, 267)]
    public void ItemLevelPriceGrowsWithLevel(int factor, int level, double cost) =>
        Assert.Equal(cost, CreateItem(factor, level).NextLevelPrice);

    [Fact]
    public void ItemUpgradeWorksWithExactPriceAndIsSaved()
    {
        var gun = AddItem(5, Game.GetItemWithId(5)!.evolutionList[0].maxLevel - 2);
        Player.scrap = gun.NextLevelPrice;
        Assert.Null(ItemUpgrade.LevelUpWithScrap(gun));
        var top = gun.evolutionList[0].maxLevel;
        Assert.Equal((top - 1, 0), (gun.level, Player.scrap));
        Assert.Equal("alert_no_scrap_upgrade", ItemUpgrade.LevelUpWithScrap(gun));
        Player.goldenStar = 1;
        Assert.Null(ItemUpgrade.LevelUpWithVipToken(gun));
        Player.goldenStar = 5;
        Player.scrap = 1e6;
        Assert.Equal(
            ("max_level", "max_level"),
            (ItemUpgrade.LevelUpWithVipToken(gun), ItemUpgrade.LevelUpWithScrap(gun))
        );
        Assert.Equal((top, 5, 1e6), (gun.level, Player.goldenStar, Player.scrap));
        Assert.Equal(top, RestartAndFind(gun)!.level);
    }

    [Theory]
    [InlineData(120, 2, 110)]
    [InlineData(110, 1, 50)]
    [InlineData(50, 0, 0)]
    [InlineData(10_000, 4, 260)]
    public void ArmourUpgradeNeverSpendsLastCoin(int coins, int levels, long price)
    {
        var vest = AddItem(404, 5);
        vest.lvUpGold = 10;
        vest.evolutionList[0].maxLevel = 9;
        Player.money = coins;
        Assert.Equal((levels, price), (ItemUpgrade.GetAffordableLevels(vest), ItemUpgrade.GetCoinPrice(vest, levels)));
        Assert.Equal(levels > 0, ItemUpgrade.LevelUpWithCoins(vest, levels) is null);
        Assert.Equal((5 + levels, coins - price), (RestartAndFind(vest)!.level, (long)Player.money));
        Assert.Equal("max_level", ItemUpgrade.LevelUpWithCoins(vest, 10));
    }

    [Fact]
    public void BattleUpgradeRequiresGemsButKeepsThem()
    {
        var gun = AddItem(5, 9);
        gun.lvUpGem = 2;
        Player.scrap = 1e6;
        Player.diamond = 17;
        Assert.Equal("alert_no_cash_unlock", ItemUpgrade.LevelUpInBattle(gun));
        Player.diamond = 18;
        Assert.Null(ItemUpgrade.LevelUpInBattle(gun));
        Assert.Equal(18, Player.diamond);
    }

    [Fact]
    public void BoughtItemStartsAtLevelOne()
    {
        var gun = AddItem(5, 40, 5);
        Player.diamond = gun.gemUnlock;
        Assert.True(ItemUpgrade.Buy(gun));
        Assert.False(ItemUpgrade.Buy(gun));
        var copy = Owned.GetNewsestItemWithID(5)!;
        Assert.Equal((1, 1, 1, 0), (copy.level, copy.evolutionLevel, copy._itemModel!.evolutionLevel, Player.diamond));
    }

    [Fact]
    public void FusionUsesCopiesForNextEvolution()
    {
        var gun = AddItem(5, 7, 2);
        var good = AddItem(5, 1, 2);
        var better = AddItem(5, 9, 2);
        ItemModel[] small = [AddItem(5), AddItem(5), AddItem(5)];
        AddItem(5, 1, 3);
        AddItem(5).equip = 1;
        var plan = new FusionPlan(gun);
        Assert.Equal(
            [(3, 6, 1f), (4, 24, 0.375f)],
            plan.Goals.Select(static goal => (goal.Evolution, goal.BaseCopiesNeeded, goal.Progress))
        );
        Assert.Equal([better, good], plan.GetUsedCopies(plan.Goals[0]));
        Assert.False(plan.Fuse(plan.Goals[1]));
        Assert.True(plan.Fuse(plan.Goals[0]));
        Assert.Equal((3, 9), (gun.evolutionLevel, gun.level));
        Assert.Equal(6, Owned.listItemWeapontModel.listItemModel.Count);
        var saved = RestartAndFind(gun)!;
        Assert.Equal((3, 9), (saved.evolutionLevel, saved.level));
        Assert.Equal(6, Owned.listAllItemsDB.Count);
        Assert.Contains(small[0].counterID, Owned.listAllItemsDB.Keys);
    }

    [Theory]
    [InlineData(1, 0, 2, 3)]
    [InlineData(7, 0, 8, 0)]
    [InlineData(8, 5, 0, 0)]
    [InlineData(6, 8, 7, 8)]
    public void FusionGoalsEndAtLastEvolution(int evolution, int copies, int first, int second)
    {
        var gun = AddItem(5, 1, evolution);
        for (var i = 0; i < copies; i++)
            AddItem(5, 1, evolution);
        var goals = new FusionPlan(gun).Goals;
        Assert.Equal(
            (first, second),
            (goals.ElementAtOrDefault(0)?.Evolution ?? 0, goals.ElementAtOrDefault(1)?.Evolution ?? 0)
        );
        if (copies == 8)
            Assert.All(goals, static goal => Assert.True(goal.CanFuse));
    }

    [Theory, InlineData(7, 2), InlineData(8, 3)]
    public void FusionGoalRisesWithExactNumberOfCopies(int copies, int star)
    {
        var gun = AddItem(5);
        for (var i = 0; i < copies; i++)
            AddItem(5);
        Assert.Equal(star, new FusionPlan(gun).Goals[0].Evolution);
    }

    /// <summary>Three copies are enough. With a second hero in the squad, that hero should take one of them first.</summary>
    [Theory, InlineData(1, 1, false), InlineData(2, 1, true), InlineData(2, 2, false)]
    public void FusionIsSuggestedForEquippedGun(int otherCopies, int squadSize, bool isSuggested)
    {
        for (var id = 1; id <= squadSize; id++)
            Squad.SetHero(id - 1, UnlockHero(id).charID);
        var gun = AddItem(8, 2);
        HeroEquipment.Equip(Squad.FindHero(0)!, gun);
        for (var copy = 0; copy < otherCopies; copy++)
            AddItem(8);
        Assert.Equal(isSuggested, ItemFusion.ShouldEvolve(gun));
    }

    [Fact]
    public void EquippedItemCannotBeFusionMaterial()
    {
        var equipped = AddItem(5);
        var free = AddItem(5);
        var other = AddItem(6);
        var evolved = AddItem(5, 1, 2);
        equipped.equip = 1;
        Assert.True(ItemFusion.CanAdd([null, null, null], equipped));
        Assert.True(ItemFusion.CanAdd([null, free, null], equipped));
        Assert.False(ItemFusion.CanAdd([free, null, null], equipped));
        Assert.Equal(
            [true, false, false, false],
            new[] { free, equipped, other, evolved }.Select(item => ItemFusion.CanAdd([equipped, null, null], item))
        );
    }

    [Theory]
    [InlineData(1, 1, 500)]
    [InlineData(3, 1, 562.1)]
    [InlineData(3, 2, 674.52)]
    [InlineData(10, 1, 859.34)]
    [InlineData(1, 8, 1200)]
    [InlineData(1, 9, 1200)]
    public void RecyclingRefundsLevelsAndStars(int level, int evolution, double refund) =>
        Assert.Equal(refund, ItemRecycling.GetRefund(CreateItem(100, level, evolution)), 0.01);

    /// <summary>
    /// Checks that recycling refunds levels bought with VIP tokens at the price of the first level. A level bought with
    /// scrap costs more than the one before it.
    /// </summary>
    [Fact]
    public void RecyclingRefundsVipTokenLevelsAtFirstPrice()
    {
        var upgraded = AddItem(5, 1, 8);
        var copy = AddItem(5, 1, 8);
        Player.goldenStar = 100;
        var before = ItemRecycling.GetRefund(upgraded);
        for (var level = 0; level < 60; level++)
            Assert.Null(ItemUpgrade.LevelUpWithVipToken(upgraded));
        var after = ItemRecycling.GetRefund(upgraded);
        Assert.Equal(60 * 0.3 * 2.4 * upgraded.lvUpGold, after - before, 60.0);
        // An item that takes over these levels must not refund more for them, either.
        ItemFusion.Evolve(copy, 8, [upgraded]);
        Assert.Equal((61, after), (copy.level, ItemRecycling.GetRefund(copy)));
    }

    /// <summary>
    /// Checks that the game asks first if levels are lost, because a fusion keeps only the highest level of the three
    /// guns.
    /// </summary>
    [Theory, InlineData(true, 50, 30, 1), InlineData(false, 50, 1, 1), InlineData(false, 1, 30, 1)]
    public void FusionAsksWhenLevelsAreLost(bool asks, params int[] levels)
    {
        ItemModel[] guns = [.. levels.Select(static level => AddItem(5, level))];
        MainController.GetInstance().ShowPopupFusion(guns[0]);
        var popup = Engine.Find<ListItemFusionUI>()!;
        foreach (var gun in guns)
            popup.SelectITem(gun);
        var shownTexts = popup.Node.FindAll<Label>().Select(static label => label.Text).ToList();
        popup.FusionAction();
        Assert.Equal(asks ? 3 : 1, Owned.listAllItemsDB.Count);
        if (asks)
            ConfirmQuestion();
        Assert.Equal((levels.Max(), 2, 1), (guns[0].level, guns[0].evolutionLevel, Owned.listAllItemsDB.Count));
        Assert.Contains(MPHelper.FormatPercent(guns[0].GetItemDamage(levels.Max(), null)), shownTexts);
    }

    [Theory]
    [InlineData(false, false, 4), InlineData(false, true, 2)]
    [InlineData(true, false, 4), InlineData(true, true, 2)]
    public void FusionIgnoresEnterKey(bool isQuickFusion, bool isClick, int expectedItems)
    {
        Scenes.Current.Attach(new EmptyScene());
        ItemModel[] guns = [.. Enumerable.Range(0, 4).Select(static _ => AddItem(5, 1))];
        if (isQuickFusion)
            PopupManager.Open<QuickFusionItemUI>().SetFusionITem(guns[0]);
        else
        {
            var popup = PopupManager.Open<ListItemFusionUI>();
            foreach (var gun in guns[..3])
                popup.SelectITem(gun);
        }
        Engine.Play(1);
        if (isClick)
            Input.Tap(PopupManager.Top!.Node.FindAll<Button>().Single(static button => button.Text == "item_fusion"));
        else
            Input.PressKey(Key.Enter);
        Engine.Play(1);
        Assert.Equal(expectedItems, Owned.listAllItemsDB.Count);
    }

    [Fact]
    public void RemainingCopiesStayVisibleAfterQuickFusion()
    {
        ItemModel[] guns = [.. Enumerable.Range(0, 4).Select(static _ => AddItem(5, 1))];
        var popup = PopupManager.Open<QuickFusionItemUI>();
        popup.SetFusionITem(guns[0]);
        var canvas = (Canvas)popup.Node.Space!;
        canvas.UpdateLayout();
        popup.FusionAction();
        Engine.Play(1);
        canvas.UpdateLayout();
        Assert.Equal(
            [1],
            popup
                .Node.FindAll<WeaponUICell>()
                .Where(cell => cell.ActiveInHierarchy && guns[1..].Contains(cell.curItems))
                .Select(static cell => cell.Alpha)
        );
    }

    [Fact]
    public void SellPopupShowsArmourLevelAndPrice()
    {
        var vest = AddItem(202, 60);
        var before = Player.money;
        MainController.GetInstance().ShowPopupItem(vest);
        Engine.Find<WeaponDetailUI>()!.SellAction();
        Assert.Equal([60, 0], PopupManager.Top!.Node.FindAll<ItemCell>().Select(static cell => cell.Level));
        ConfirmQuestion();
        Assert.Equal(ItemSale.GetPrice(vest).Coins, Player.money - before);
    }

    /// <summary>
    /// Checks that the page doesn't keep showing a sold item, which the player could still equip or upgrade.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void PageClosesWhenLastItemIsSold(bool isOpenForHero)
    {
        Ringwall.Register();
        var hero = UnlockHero(1);
        ItemModel[] vests = [AddItem(202, 2), AddItem(202)];
        if (isOpenForHero)
            MainController.ShowPopupChangeItem(ItemType.Armor, hero);
        else
            MainController.GetInstance().ShowPopupItem(vests[0]);
        var page = Engine.Find<ChangeItemUI>()!;
        Assert.Same(vests[0], page.curItem);
        for (var left = vests.Length - 1; left >= 0; left--)
        {
            page.Node.Find<WeaponDetailUI>()!.SellAction();
            ConfirmQuestion();
            Assert.Equal(left > 0 ? page : null, PopupManager.Top);
        }
    }

    /// <summary>Checks that the player can sell weak items in a row, without selecting each one first.</summary>
    [Fact]
    public void NextItemIsSelectedAfterSale()
    {
        ItemModel[] vests = [.. Enumerable.Range(0, 4).Select(static i => AddItem(202, 4 - i))];
        MainController.GetInstance().ShowPopupItem(vests[2]);
        var page = Engine.Find<ChangeItemUI>()!;
        foreach (var next in (ItemModel[])[vests[3], vests[1]])
        {
            page.Node.Find<WeaponDetailUI>()!.SellAction();
            ConfirmQuestion();
            Assert.Same(next, page.curItem);
        }
    }

    [Fact]
    public void EquippedWeaponIsNotRecycled()
    {
        var gun = AddItem(5, 3);
        HeroEquipment.Equip(UnlockHero(1), gun);
        ItemRecycling.Recycle([gun]);
        Assert.Contains(gun.counterID, Owned.listAllItemsDB.Keys);
    }

    [Fact]
    public void RecyclingPaysOnceAndIsSaved()
    {
        Ringwall.Register();
        UnlockHero(1);
        ItemModel[] guns = [AddItem(5, 3), AddItem(5, 3)];
        foreach (var gun in guns)
            gun.lvUpGold = 100;
        MainController.GetInstance().ShowPopupRecycle(guns[0]);
        var popup = Engine.Find<RecycleListItemUI>()!;
        Engine.Play(1);
        (popup.Node.Space as Canvas)!.UpdateLayout();
        Input.Tap(popup.Node.FindAll<WeaponUICell>().First(cell => cell.curItems == guns[1]));
        popup.RecycleAction();
        Assert.Equal(0, Player.scrap);
        ConfirmQuestion();
        popup.RecycleAction();
        Assert.Equal(1124, Player.scrap);
        Input.PressKey(Key.Back);
        Engine.Play(5);
        Assert.Equal(1124, Player.scrap);
        Assert.Empty(Log.Errors);
        Assert.Null(RestartAndFind(guns[0]));
        Assert.Equal((1, 1124), (Owned.listAllItemsDB.Count, Player.scrap));
    }

    /// <summary>Checks that many guns are recycled without a pause. Each update of the screens takes milliseconds.</summary>
    [Fact]
    public void RecyclingManyGunsUpdatesScreensOnce()
    {
        ItemModel[] guns = [.. Enumerable.Range(0, 20).Select(static _ => AddItem(5))];
        var updates = 0;
        PlayerEvents.Instance.ItemsChanged += () => updates++;
        ItemRecycling.Recycle(guns);
        Assert.Equal((1, 0), (updates, Owned.listAllItemsDB.Count));
    }

    [Fact]
    public void EquippedGunAndItsUpgradeIncreaseHeroDamage()
    {
        Ringwall.Register();
        var hero = UnlockHero(1);
        HeroData GetStats()
        {
            var stats = new HeroData();
            stats.SetHeroModel(hero);
            return stats;
        }
        var before = GetStats().GetHeroDamage();
        var gun = AddItem(22);
        MainController.ShowPopupChangeItem(ItemType.Weapon, hero);
        Engine.Play(1);
        var screen = Engine.Find<ChangeItemUI>()!;
        Assert.Same(gun, screen.curItem);
        Input.Tap(screen.Node.FindAll<Button>().Single(static button => button.Text == "equip"));
        Engine.Play(1);
        var withGun = GetStats().GetHeroDamage();
        Assert.True(withGun > before);
        Player.scrap = 1e6;
        ItemUpgrade.LevelUpWithScrap(gun);
        Assert.True(GetStats().GetHeroDamage() > withGun);
        Assert.Empty(Log.Errors);
        RestartAndFind(gun);
        hero = Owned.GetMainHeroWithId(1)!;
        Assert.Equal(
            (22, 2),
            (
                HeroEquipment.FindEquipped(hero, ItemType.Weapon)!.itemID,
                HeroEquipment.FindEquipped(hero, ItemType.Weapon)!.level
            )
        );
    }

    [Fact]
    public void HeldUpgradeButtonStopsAtMaxLevel()
    {
        Ringwall.Register();
        var gun = AddItem(5, Game.GetItemWithId(5)!.evolutionList[0].maxLevel - 2);
        Player.scrap = 1e6;
        MainController.GetInstance().ShowPopupItem(gun);
        Engine.Play(1);
        var button = Engine
            .FindAll<PriceButton>()
            .Single(static button => button.Prices is [{ Icon: var icon }] && icon == Icons.Scrap);
        button.HoldAction!();
        button.Click();
        button.HoldAction!();
        Assert.True(gun.IsMaxLevel);
        Assert.IsType<ChangeItemUI>(PopupManager.Top);
    }

    [Theory]
    [InlineData(5, typeof(ListItemFusionUI))]
    [InlineData(203, typeof(QuickFusionItemUI))]
    [InlineData(403, typeof(QuickFusionItemUI))]
    public void MaxLevelButtonLeadsToFusion(int itemId, Type popup)
    {
        Ringwall.Register();
        MainController
            .GetInstance()
            .ShowPopupItem(AddItem(itemId, Game.GetItemWithId(itemId)!.evolutionList[0].maxLevel));
        Engine.Play(1);
        PressButton("max_level");
        Assert.IsType(popup, PopupManager.Top);
    }

    [Fact]
    public void ItemListsSortBestFirst()
    {
        ItemModel[] guns = [AddItem(5, 3), AddItem(22), AddItem(5, 9), AddItem(5, 2, 2)];
        Assert.Equal([1, 3, 2, 0], Sorted(ItemSortType.DPS));
        Assert.Equal([2, 0, 3, 1], Sorted(ItemSortType.LEVEL));
        Assert.Equal([3, 0, 1, 2], Sorted(ItemSortType.RANK));
        Assert.Equal([1, 3, 0, 2], Sorted(ItemSortType.TYPE));
        IEnumerable<int> Sorted(ItemSortType order) =>
            ItemSorting.Sort(order, guns).Select(gun => Array.IndexOf(guns, gun));
    }

    [Fact]
    public void ItemStatsStartWithMainStat()
    {
        var armor = AddItem(203);
        Assert.Equal("armor", ItemStats.GetStats(armor)[0].Name);
        armor.armorBulf = 0;
        armor.lvUpArmorBulf = 0;
        armor.bloodBulf = 120;
        var lines = ItemStats.GetStats(armor);
        Assert.Equal(("blood", 120f), (lines[0].Name, lines[0].Value));
        Assert.DoesNotContain(lines, static line => line.Name == "armor");
    }

    [Fact]
    public void EveryItemShowsItsStats()
    {
        var detail = new GameItemDetail(maxLines: int.MaxValue);
        Assert.All(
            [
                .. Game.lisItemWeaponModel.listItemModel,
                .. Game.lisItemArmorModel.listItemModel,
                .. Game.lisItemArtifactModel.listItemModel,
            ],
            detail.SetItemDetail
        );
    }
}
