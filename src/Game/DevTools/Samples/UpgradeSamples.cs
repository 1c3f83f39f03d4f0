namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of cannons and research, for a player who has some of them.</summary>
sealed class UpgradeSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add("upgrades/cannons", static () => CreatePage(Feature.Cannons));
        Gallery.Popup(
            "upgrades/cannon",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<CannonDetailUI>().SetCannonData(CannonManager.GetInstance().listCannonModel[2]);
            }
        );
        Gallery.Add("upgrades/research", static () => CreatePage(Feature.Research));
        Gallery.Add("upgrades/research-new", static () => CreatePage(Feature.Research, DrawPerk), 7);
        Gallery.Popup(
            "upgrades/research-start",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<PopupGetPerkUI>();
            }
        );
        Gallery.Popup(
            "upgrades/research-spent",
            static () =>
            {
                GiveUpgrades();
                ReRollPerkDBAssetData.SetReRollPerk(0);
                PopupManager.Open<PopupGetPerkUI>();
            }
        );
        Gallery.Popup(
            "upgrades/research-all",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<PopupReSearchSkill>();
            }
        );
        Gallery.Popup(
            "upgrades/perk",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<PopupDetailPerkUI>().SetReSearchSkill(PerkUpgrade.Learned[0]);
            }
        );
        Gallery.Popup(
            "upgrades/perk-change",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<PopupChangePerkUI>().SetReSearchSkill(PerkUpgrade.Learned[0]);
            },
            5
        );
        Gallery.Popup("upgrades/perk-change-question", static () => ChangeTicketPerk(), 6);
        Gallery.Popup(
            "upgrades/trainer",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<PopupAutoUpgradeHero>().SetAutoUpgradeData(0);
            },
            backgroundKey: "scene/field-01-1"
        );
        Gallery.Popup(
            "upgrades/drone",
            static () =>
            {
                GiveUpgrades();
                PopupManager.Open<DroneSupplyClaimUI>();
            },
            backgroundKey: "scene/field-01-1"
        );
    }

    static void ChangeTicketPerk()
    {
        GiveUpgrades();
        var perk = PerkUpgrade.Learned[0];
        var popup = PopupManager.Open<PopupChangePerkUI>();
        perk.curLevel = 60;
        perk.SavedRow.spared = 1e9;
        popup.SetReSearchSkill(perk);
        popup.Node.Add(new DelayedAction(5, popup.SelectAction));
    }

    static void DrawPerk()
    {
        var popup = PopupManager.Open<PopupGetPerkUI>();
        popup.ReRollAction();
        // The last of these perks has the longest description.
        popup.Node.Add(new DelayedAction(6, () => popup.SelectPerk(2)));
    }

    static Node CreatePage(Feature page, Action? action = null)
    {
        GiveUpgrades();
        HomeSamples.MarkPromptsAsSeen();
        // With a castle of level 1, its tutorial would start.
        CastleUpgrade.Castle.level = 6;
        Game.lastTabSelect = Tabbar.Upgrade;
        var home = Scenes.LoadNow(GameDataManager.HomeScene);
        home.Add(
            new DelayedAction(
                0,
                () =>
                {
                    Engine.Find<UpgradeTabController>()!.OpenPage(page);
                    action?.Invoke();
                }
            )
        );
        return home;
    }

    static void GiveUpgrades()
    {
        Player.zoneID = 6;
        Player.stageID = 0;
        Player.Tutorial = 10;
        Player.diamond = 1260;
        Player.goldenStar = 12;
        Player.reSearchPoint = 38_400;
        LevelUpCannons(12, 5);
        if (PerkUpgrade.Learned.Count == 0)
            foreach (var (perk, level) in ((int, int)[])[(2, 8), (1, 6), (8, 5), (15, 3), (11, 2)])
                DevuriSaveGameManager.instance.AddReSearchSkill(
                    GameAssetDataManager.GetInstance().GetReSearchSkillWithID(perk)!,
                    level
                );
    }

    /// <summary>
    /// Unlocks the player's first cannons, one for each value in <paramref name="levels"/>, and upgrades them to these
    /// levels.
    /// </summary>
    internal static void LevelUpCannons(params ReadOnlySpan<int> levels)
    {
        for (var i = 0; i < levels.Length; i++)
        {
            var cannon = CannonManager.GetInstance().listCannonModel[i];
            CannonManager.GetInstance().UnlockCannon(cannon);
            while (cannon.level < levels[i])
                CannonManager.GetInstance().LevelUpCannon(cannon);
        }
    }
}
