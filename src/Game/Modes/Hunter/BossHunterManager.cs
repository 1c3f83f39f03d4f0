namespace Tolvane.QV.Modes;

/// <summary>Who can be hunted, how far the player has come with each of them, and how often he may fight today.</summary>
public sealed class BossHunterManager
{
    public const int Levels = 9;
    const int NeverDrawn = 1;

    public readonly ListBossModel _listBossModel = FileUtils.LoadTextEncodeFile<ListBossModel>("Level/ListAllBoss");

    /// <summary>What bosses can do. Nobody has seen the last one yet.</summary>
    public readonly List<SkillModel> skillList = FileUtils.LoadTextEncodeFile<List<SkillModel>>("Level/ListSkill");
    public readonly List<BossHunterDetailModel> listBossHunterDetailModel;
    public readonly List<BossHunterDBModel> listBossHunterDBModel;

    /// <summary>The boss of the next battle, or of the one that runs.</summary>
    public BossHunterModel curBossHunter => (Game.Battle as BossHunterMode)?.Boss ?? Bosses[0];

    public BossHunterManager()
    {
        var save = Store.ds.connection;
        listBossHunterDetailModel = [.. save.Table<BossHunterDetailModel>()];
        listBossHunterDBModel = [.. save.Table<BossHunterDBModel>()];
        foreach (var boss in Bosses)
        {
            // Some join the hunt later than the player.
            if (GetBossDetailWithID(boss.bossID) is null)
                listBossHunterDetailModel.Add(new() { bossId = boss.bossID, star = 1 });
            boss.curLevel = GetTopLevel(boss);
        }
    }

    public static BossHunterManager GetInstance() => Singletons.Get<BossHunterManager>();

    static PlayerManager Store => PlayerManager.GetInstance();
    static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    public IReadOnlyList<BossHunterModel> Bosses => _listBossModel.listBossModel;

    public BossHunterDetailModel? GetBossDetailWithID(int bossid) =>
        listBossHunterDetailModel.Find(known => known.bossId == bossid);

    /// <summary>The highest level at which the player may fight him.</summary>
    public int GetTopLevel(BossHunterModel boss) => Math.Clamp(GetBossDetailWithID(boss.bossID)?.star ?? 1, 1, Levels);

    /// <summary>What has come of the battles at one level.</summary>
    public BossHunterDBModel GetBossHunterDBModel(int bossID, int bossStar)
    {
        if (listBossHunterDBModel.Find(row => row.bossID == bossID && row.star == bossStar) is { } known)
            return known;
        var record = new BossHunterDBModel
        {
            id = listBossHunterDBModel.Select(static row => row.id).DefaultIfEmpty().Max() + 1,
            bossID = bossID,
            star = bossStar,
        };
        listBossHunterDBModel.Add(record);
        return record;
    }

    public BossHunterDBModel GetRecord(BossHunterModel boss) => GetBossHunterDBModel(boss.bossID, boss.curLevel);

    public void UpgradeBossDetailModel(BossHunterDetailModel bossDetail) => Store.SaveRow(bossDetail);

    public void UpgradeBossDBModel(BossHunterDBModel bossDBModel) => Store.SaveRow(bossDBModel);

    public static bool IsUnlocked(BossHunterModel boss) => boss.unlock && Player.StagesWon >= boss.levelRequest;

    public static bool HasNoLimit => Player.IsVip;
    public static int PlaysPerDay => Remote.bossHunterDaily;
    public static int PlaysLeft => Math.Max(0, PlaysPerDay - Player.bossHunterDaily);
    public static int VideosLeft => Math.Max(0, Remote.numbAdsBossHunter - Player.numbAdsBossHunter);

    /// <summary>His own skill, and others for the rest of his places.</summary>
    public void ChooseSkills(BossHunterModel boss)
    {
        var others = skillList.SkipLast(NeverDrawn).Where(skill => skill.skillID != boss.ownSkill).ToList();
        boss.skillList =
        [
            .. skillList.Where(skill => skill.skillID == boss.ownSkill).Take(boss.CurrentStats.numbSkill),
        ];
        while (boss.skillList.Count < boss.CurrentStats.numbSkill && others.Count > 0)
        {
            var next = GameRandom.Pick(others);
            others.Remove(next);
            boss.skillList.Add(next);
        }
    }
}
