using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the armoury, for a player with many items.</summary>
sealed class ItemSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add(
            "items/inventory",
            static () => CreateWorkshop(static () => Engine.Find<CraftTabController>()!.OpenBag()),
            3
        );
        Gallery.Add("items/recipes", static () => CreateWorkshop(static () => { }), 3);
        AddPopupSample("items/recipe", static () => Main.ShowPopupRecipe(GetRecipe(13)));
        AddPopupSample("items/recipe-ready", static () => Main.ShowPopupRecipe(GetRecipe(3)));
        AddPopupSample(
            "items/recipe-hammer",
            static () =>
            {
                Main.ShowPopupRecipe(GetRecipe(3));
                Engine.Find<DetailCraftUI>()!.CraftItemAction();
            },
            2.2f
        );
        AddPopupSample("items/crafted", static () => PopupManager.Open<PopupCraftReward>().Show(GetRecipe(13)), 6);
        AddPopupSample(
            "items/sell",
            static () =>
            {
                var popup = PopupManager.Open<SellItemController>();
                popup.ShowItems();
                popup.SelectItem(popup.Stacks[3]);
            }
        );
        AddPopupSample("items/material", static () => Main.ShowPopupItem(Owned.listItemMaterialModel.listItemModel[0]));
        Detail("weapon", new(Kind.ItemWeapon, 1, 18, 2, 5));
        Detail("armor", new(Kind.ItemArmor, 1, 204));
        Detail("material", new(Kind.Material, 5, 612));
        Detail("recipe", new(Kind.Recipe, 1, 19));
        Detail("hero", new(Kind.MainHero, 1, 5, 2));
        Detail("ally", new(Kind.AllyHero, 1, 4));
        Detail("box", new(Kind.Treasure, 1, 3));
        AddPopupSample(
            "items/give",
            static () =>
            {
                Main.ShowPopupItem(Find(22));
                Engine.Find<ChangeItemUI>()!.EquipAction();
            }
        );
        AddPopupSample(
            "items/give-away",
            static () =>
            {
                Hero.level = 20;
                Main.ShowPopupItem(Find(12));
                Engine.Find<ChangeItemUI>()!.EquipAction();
            }
        );
        AddPopupSample("items/weapon", static () => MainController.ShowPopupChangeItem(ItemType.Weapon, Hero));
        AddPopupSample(
            "items/weapon-prospect",
            static () =>
            {
                EquipUpgradedWeapon();
                Main.ShowPopupItem(Find(22));
            }
        );
        AddPopupSample(
            "items/weapon-prospect-question",
            static () =>
            {
                EquipUpgradedWeapon();
                MainController.ShowPopupChangeItem(ItemType.Weapon, Hero);
                Engine.Find<ChangeItemUI>()!.EquipAction();
            }
        );
        AddPopupSample("items/armor", static () => MainController.ShowPopupChangeItem(ItemType.Armor, Hero));
        AddPopupSample("items/weapon-alone", static () => Main.ShowPopupItem(Find(22)));
        AddPopupSample(
            "items/weapon-copy-question",
            static () =>
            {
                Main.ShowPopupItem(Find(22));
                Engine.Find<WeaponDetailUI>()!.BuyItemAction();
            }
        );
        AddPopupSample("items/armor-alone", static () => Main.ShowPopupItem(Find(203)));
        AddPopupSample("items/quick-fusion", static () => Main.ShowPopupQuickFusion(Find(19)));
        AddPopupSample("items/fusion", static () => Fuse());
        AddPopupSample(
            "items/fusion-question",
            static () =>
            {
                Fuse(level: 9);
                Engine.Find<ListItemFusionUI>()!.FusionAction();
            }
        );
        AddPopupSample("items/recycle-question", static () => Recycle());
        AddPopupSample("items/recycle", static () => Main.ShowPopupRecycle(Find(7)));
        AddPopupSample(
            "items/claim",
            static () =>
                Main.ShowPopupClaimItemNEW(
                    [
                        Bundle(Kind.Coins, 100_000),
                        Bundle(Kind.Gem, 1000),
                        Bundle(Kind.ResearchPoint, 500),
                        Bundle(Kind.MainHero, 4),
                        Bundle(Kind.ItemWeapon, 11),
                    ],
                    CurrencySource.Other
                ),
            4.2f
        );
        AddPopupSample(
            "items/claimed",
            static () =>
                Main.ShowPopupClaimItem(
                    [
                        new()
                        {
                            bonusItemTypes = Kind.Treasure,
                            itemID = 3,
                            numbItems = 2,
                        },
                        new()
                        {
                            bonusItemTypes = Kind.InGameSkill,
                            itemID = 1,
                            numbItems = 5,
                        },
                    ],
                    CurrencySource.Other
                ),
            5
        );
        AddPopupSample(
            "items/claim-titled",
            static () => Main.ShowPopupClaimItemPVP([Bundle(Kind.Gem, 50)], CurrencySource.Other, "reward"),
            2
        );
    }

    static void Detail(string name, Reward reward) =>
        AddPopupSample(
            $"items/detail-{name}",
            () => PopupManager.Open<DetailGameItemController>().ShowGameItemDetail(reward)
        );

    static MainController Main => MainController.GetInstance();
    static CharacterModel Hero => Owned.GetMainHeroWithId(1)!;

    static ItemModel Find(int id) => Owned.listItemAllModel.listItemModel.Find(item => item.itemID == id)!;

    static LevelBonusItemModel Bundle(Kind kind, long value) =>
        new()
        {
            bonusItemTypes = kind,
            bonusValue = value,
            numbBonus = 1,
        };

    static void AddPopupSample(string name, Action open, float seconds = 1) =>
        Gallery.Popup(
            name,
            () =>
            {
                GiveItems();
                open();
            },
            seconds
        );

    static CraftModel GetRecipe(int id) => CraftManager.GetInstance().GetCraftModelByID(id)!;

    static Node CreateWorkshop(Action action)
    {
        GiveItems();
        Game.lastTabSelect = Tabbar.Craft;
        var home = HomeController.Build();
        home.Add(new Widget { Components = [new DelayedAction(1.5f, action)] });
        return home;
    }

    /// <summary>
    /// Gives the hero a weapon that has been upgraded to a high level, and gives the player scrap for further upgrades.
    /// </summary>
    static void EquipUpgradedWeapon()
    {
        Squad.SetHero(0, Hero.charID);
        HeroEquipment.Equip(Hero, Find(6));
        Find(6).level = 95;
        Player.scrap = 5e6;
    }

    static void Fuse(int level = 0)
    {
        var copies = Owned.listItemWeapontModel.listItemModel.FindAll(static item =>
            item is { itemID: 19, evolutionLevel: 1 }
        );
        Main.ShowPopupFusion(copies[0]);
        Engine.Find<ListItemFusionUI>()!.SelectITem(copies[1]);
        if (level == 0)
            return;
        copies[0].level = level + 5;
        copies[1].level = level;
        Engine.Find<ListItemFusionUI>()!.SelectITem(copies[2]);
    }

    static void Recycle()
    {
        Main.ShowPopupRecycle(Find(19));
        var popup = Engine.Find<RecycleListItemUI>()!;
        foreach (
            var gun in Owned.listItemWeapontModel.listItemModel.Where(static gun => !gun.IsEquipped && gun.itemID != 19)
        )
            popup.ToggleItem(gun);
        popup.RecycleAction();
    }

    static void GiveItems()
    {
        foreach (var hero in new[] { 1, 2, 4 })
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        Player.zoneID = 4;
        Player.stageID = 5;
        Player.Tutorial = 9;
        Player.money = 1_620_000;
        Player.diamond = 1260;
        Player.goldenStar = 12;
        Player.scrap = 8450;
        (int Id, int Level, int Stars)[] items =
        [
            (22, 18, 2),
            (19, 12, 2),
            (17, 16, 2),
            (12, 14, 2),
            (13, 1, 1),
            (9, 10, 1),
            (6, 8, 1),
            (7, 3, 1),
            (402, 5, 1),
            (202, 9, 1),
            (208, 3, 1),
            (408, 2, 1),
            (203, 4, 1),
            (19, 1, 2),
            (19, 1, 1),
            (19, 1, 1),
            (19, 1, 1),
            (19, 1, 1),
        ];
        foreach (var (id, level, stars) in items)
            Owned.AddNewItems(Game.GetItemWithId(id)!, 1, level, stars);
        foreach (var (id, count) in new[] { (601, 14), (602, 22), (603, 9), (604, 24), (605, 4), (612, 1) })
            Owned.AddNewItems(Game.GetItemWithId(id)!, count, 1);
        foreach (
            var (id, count) in new[]
            {
                (13, 1),
                (3, 2),
                (10, 3),
                (7, 1),
                (209, 2),
                (404, 1),
                (201, 5),
                (601, 9),
                (603, 4),
            }
        )
            Reward.Give([new(Kind.Recipe, count, id)], CurrencySource.Other);
        Game.listNewRecipeID.RemoveAll(static id => id != 7);
        Game.listNewItemID.RemoveAll(static id => id % 5 != 0);
        HeroEquipment.Equip(Hero, Find(12));
        HeroEquipment.Equip(Hero, Find(203));
        var perk = GameAssetDataManager
            .GetInstance()
            .reSearchSkillAssetData.listReSearchSkill.Find(static perk => perk.skillType == ReSearchSkillType.Assault)!;
        perk.curLevel = 4;
        DevuriSaveGameManager.instance.listReSearchSkillModel.Add(perk);
    }
}
