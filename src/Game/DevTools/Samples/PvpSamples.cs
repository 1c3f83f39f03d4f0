namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the arena, from the selection of a team to the result.</summary>
sealed class PvpSamples : ISamples
{
    const int Level = 34;
    static readonly (int Hero, int Weapon, int Cell)[] playerTeam = [(6, 17, 1), (1, 22, 6), (2, 12, 9), (4, 16, 15)];
    static readonly (int Hero, int Weapon, int Cell)[] rivalTeam = [(12, 14, 2), (10, 8, 7), (5, 13, 10), (8, 15, 12)];
    static readonly int[] bench = [3, 5, 8, 9, 13];

    static PvpGamePlayControl Arena => PvpGamePlayControl.instance!;
    static PvpOpponentDataModel Rival =>
        new()
        {
            id = 2002,
            matchId = "sample",
            name = "焰心",
            rank = 14,
            rankPlace = 480,
            point = 1330,
            avatar = "12",
            locale = "vn",
            listHeroPlace =
            [
                .. rivalTeam.Select(static member => new TeamPvpPlaceModel
                {
                    place = member.Cell,
                    heroId = member.Hero,
                }),
            ],
            listHeroModel =
            [
                .. rivalTeam.Select(static member => new HeroPvpModel
                {
                    heroId = member.Hero,
                    level = Level,
                    evolutionLevel = 2,
                    itemEquipID = member.Weapon,
                }),
            ],
            listItemModel =
            [
                .. rivalTeam.Select(static member => new ItemPvpModel
                {
                    itemID = member.Weapon,
                    level = 8,
                    evolutionLevel = 1,
                }),
            ],
            listWornModel =
            [
                new()
                {
                    heroId = 12,
                    itemID = 203,
                    level = 6,
                    evolutionLevel = 2,
                },
                new()
                {
                    heroId = 8,
                    itemID = 204,
                    level = 5,
                    evolutionLevel = 1,
                },
                new()
                {
                    heroId = 10,
                    itemID = 404,
                    level = 9,
                    evolutionLevel = 1,
                },
            ],
            listResearchModel = [new() { itemID = 2, level = 4 }, new() { itemID = 6, level = 7 }],
        };

    public void AddSamples()
    {
        Gallery.Add("pvp/team", static () => CreateArena(), 1);
        Gallery.Add(
            "pvp/team-crowded",
            static () => CreateArena(extraHeroes: bench.Length + playerTeam.Length, placedHeroes: 1, matches: 0),
            1
        );
        Gallery.Add("pvp/fight", static () => CreateBattle(), 9);
        Gallery.Add("pvp/fight-late", static () => CreateBattle(fifthHeroId: 3), 34);
        Gallery.Add("pvp/won", static () => CreateArena(static () => ShowResult(won: true)), 5);
        Gallery.Add("pvp/refused", static () => CreateArena(static () => ShowResult(won: true, counts: false)), 5);
        Gallery.Add("pvp/lost", static () => CreateArena(static () => ShowResult(won: false)), 5);
        Gallery.Add("pvp/search", static () => CreateArena(static () => OpenSearch()), 1.9f);
        Gallery.Add("pvp/found", static () => CreateArena(static () => OpenSearch().SetOpponentData(Rival)), 1.9f);
        Gallery.Add(
            "pvp/rival",
            static () => CreateArena(static () => PopupManager.Open<PvpPopupFindOpponentUI>().SetOpponentData(Rival)),
            3
        );
        Gallery.Add("pvp/pets", static () => CreateArena(static () => PopupManager.Open<PopupvpPetUI>()), 3);
        Gallery.Add(
            "pvp/pet-grown",
            static () =>
                CreateArena(static () => PopupManager.Open<PvpBotLevelUI>().SetBotData(new() { id = 1, level = 3 })),
            4
        );
        Gallery.Add("pvp/energy", static () => CreateArena(static () => PopupManager.Open<PvpPopupEnergyUI>()), 3);
        Gallery.Add("pvp/points", static () => CreateArena(static () => PopupManager.Open<PvpPunchPackUI>()), 3);
    }

    static Node CreateArena(Action? action = null, int extraHeroes = 0, int placedHeroes = 4, int matches = 60)
    {
        Player.zoneID = 6;
        Player.stageID = 4;
        Player.diamond = 1260;
        Player.pvpEnergy = 4;
        Player.pvpPoint = 260;
        foreach (var (id, weapon, _) in playerTeam)
            GiveHero(id, weapon);
        foreach (var id in bench.Take(extraHeroes))
            GiveHero(id, 8);
        PvpPetManager.GetInstance().UnloclPetWithID(2);
        PvpManager
            .GetInstance()
            .SetSeason(
                new()
                {
                    id = 1,
                    endDate = Now.AddDays(12).ToString("yyyyMMdd", System.Globalization.CultureInfo.InvariantCulture),
                    energyWin = 1,
                    pvpPunchWin = 20,
                    pvpPunchLose = 5,
                    maxHeroPVP = 4,
                },
                new()
                {
                    id = 1001,
                    league = 14,
                    rank = 57,
                    win = matches,
                    point = 1342,
                    name = "晨星守卫",
                    avatar = "1",
                    locale = "cn",
                }
            );
        var team = PvpTeamManager.GetInstance();
        foreach (var (id, _, cell) in playerTeam.Take(placedHeroes))
            team.TryPlace(Owned.GetMainHeroWithId(id)!, cell);
        var scene = PvpGamePlayControl.Build();
        if (action is not null)
            scene.Add(new DelayedAction(1, action));
        return scene;
    }

    static void GiveHero(int id, int weapon)
    {
        GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
        var hero = Owned.GetMainHeroWithId(id)!;
        hero.level = Level + id % 5;
        hero.evolutionLevel = 2;
        Reward.Give([new(BonusItems.BonusItemType.ItemWeapon, 1, weapon)], CurrencySource.Other);
        if (Owned.GetNewsestItemWithID(weapon)?._itemModel is { } gun)
            HeroEquipment.Equip(hero, gun);
    }

    static PvpFindOpponentUI OpenSearch()
    {
        var search = Arena.SearchForOpponent();
        // Stop the search, so that the picture doesn't depend on its result.
        search.StopAllRoutines();
        return search;
    }

    /// <summary>
    /// Returns an arena battle with four heroes in the player's team. If <paramref name="fifthHeroId"/> is not 0, the
    /// hero with this ID joins the team.
    /// </summary>
    static Node CreateBattle(int fifthHeroId = 0) =>
        CreateArena(
            () =>
            {
                if (fifthHeroId > 0)
                {
                    PvpPetManager.GetInstance().UnloclPetWithID(5);
                    PvpTeamManager.GetInstance().TryPlace(Owned.GetMainHeroWithId(fifthHeroId)!, 3);
                }
                Arena.Fight(Rival, PvpTeamManager.GetInstance().CreateTeam());
            },
            extraHeroes: fifthHeroId > 0 ? 1 : 0
        );

    static void ShowResult(bool won, bool counts = true)
    {
        var user = PvpManager.GetInstance().pvpUserModel!;
        PopupManager
            .Open<PopupWinPVPUI>()
            .SetEndMatchData(
                counts ? EndMatchData.Estimate(user, won) : EndMatchData.CreateRejected(user),
                user,
                [],
                won,
                Rival
            );
    }
}
