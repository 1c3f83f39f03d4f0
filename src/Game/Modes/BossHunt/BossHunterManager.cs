namespace Tolvane.QV.Modes;

/// <summary>
/// The bosses that the player can hunt, the player's progress with each of them, and the daily number of fights.
/// </summary>
public sealed class BossHunterManager
{
    /// <summary>The number of levels of each boss.</summary>
    public const int MaxLevel = 9;
    const int SkillsNeverDrawn = 1;

    /// <summary>The design data of all bosses.</summary>
    public readonly ListBossModel _listBossModel = FileUtils.LoadTextEncodeFile<ListBossModel>("Level/ListAllBoss");

    /// <summary>The skills of all bosses. The last one is never selected at random.</summary>
    public readonly List<SkillModel> skillList = FileUtils.LoadTextEncodeFile<List<SkillModel>>("Level/ListSkill");

    /// <summary>The saved rows with the unlocked levels of each boss.</summary>
    public readonly List<BossHunterDetailModel> listBossHunterDetailModel;

    /// <summary>The saved rows with the victories and defeats at each level of a boss.</summary>
    public readonly List<BossHunterDBModel> listBossHunterDBModel;

    /// <summary>The boss of the selected battle, or the first boss if no hunt is selected.</summary>
    public BossHunterModel curBossHunter => (Game.Battle as BossHunterMode)?.Boss ?? Bosses[0];

    public BossHunterManager()
    {
        var save = Store.ds.connection;
        listBossHunterDetailModel = [.. save.Table<BossHunterDetailModel>()];
        listBossHunterDBModel = [.. save.Table<BossHunterDBModel>()];
        foreach (var boss in Bosses)
        {
            // Bosses that were added to the game later have no record in older saves.
            if (GetBossDetailWithID(boss.bossID) is null)
                listBossHunterDetailModel.Add(new() { bossId = boss.bossID, star = 1 });
            boss.curLevel = GetHighestUnlockedLevel(boss);
        }
    }

    public static BossHunterManager GetInstance() => Singletons.Get<BossHunterManager>();

    static PlayerManager Store => PlayerManager.GetInstance();
    static RemoteSettingSaveGame Remote => RemoteSettingSaveGame.GetInstance();

    /// <summary>All bosses that can be hunted, in the order in which the player sees them.</summary>
    public IReadOnlyList<BossHunterModel> Bosses => _listBossModel.listBossModel;

    /// <summary>Returns the saved row with the unlocked levels of a boss, or null if there is no such row.</summary>
    public BossHunterDetailModel? GetBossDetailWithID(int bossid) =>
        listBossHunterDetailModel.Find(row => row.bossId == bossid);

    /// <summary>
    /// Returns the highest level of <paramref name="boss"/> that the player has unlocked, from 1 to
    /// <see cref="MaxLevel"/>.
    /// </summary>
    public int GetHighestUnlockedLevel(BossHunterModel boss) =>
        Math.Clamp(GetBossDetailWithID(boss.bossID)?.star ?? 1, 1, MaxLevel);

    /// <summary>
    /// Returns the numbers of victories and defeats against a boss at one level. Adds an empty record if there is none.
    /// </summary>
    public BossHunterDBModel GetBossHunterDBModel(int bossID, int bossStar)
    {
        if (listBossHunterDBModel.Find(row => row.bossID == bossID && row.star == bossStar) is { } existing)
            return existing;
        var record = new BossHunterDBModel
        {
            id = listBossHunterDBModel.Select(static row => row.id).DefaultIfEmpty().Max() + 1,
            bossID = bossID,
            star = bossStar,
        };
        listBossHunterDBModel.Add(record);
        return record;
    }

    /// <summary>
    /// Returns the saved numbers of victories and defeats against <paramref name="boss"/> at its selected level.
    /// Creates a record with zeros if there is none.
    /// </summary>
    public BossHunterDBModel GetRecord(BossHunterModel boss) => GetBossHunterDBModel(boss.bossID, boss.curLevel);

    /// <summary>Saves the unlocked levels of a boss.</summary>
    public void UpgradeBossDetailModel(BossHunterDetailModel bossDetail) => Store.SaveRow(bossDetail);

    /// <summary>Saves the victories and defeats against a boss at one level.</summary>
    public void UpgradeBossDBModel(BossHunterDBModel bossDBModel) => Store.SaveRow(bossDBModel);

    /// <summary>
    /// Returns whether <paramref name="boss"/> is available and the player has won enough campaign stages to fight it.
    /// </summary>
    public static bool IsUnlocked(BossHunterModel boss) => boss.unlock && Player.StagesWon >= boss.levelRequest;

    /// <summary>Whether the player can start any number of boss hunts per day, because the player is a VIP.</summary>
    public static bool HasUnlimitedHunts => Player.IsVip;

    /// <summary>The number of boss hunts that a player can start per day. There is no limit for VIP players.</summary>
    public static int HuntsPerDay => Remote.bossHunterDaily;

    /// <summary>
    /// The number of boss hunts that the player can still start today. Ignore this number if <see cref="HasUnlimitedHunts"/>
    /// is true.
    /// </summary>
    public static int HuntsLeft => Math.Max(0, HuntsPerDay - Player.bossHunterDaily);

    /// <summary>
    /// The number of rewarded videos that the player can still watch today. Each allows one more boss hunt.
    /// </summary>
    public static int VideosLeft => Math.Max(0, Remote.numbAdsBossHunter - Player.numbAdsBossHunter);

    /// <summary>
    /// Selects the skills that <paramref name="boss"/> uses in the next battle, and stores them in the boss. The first
    /// one is always the same, the others are random.
    /// </summary>
    public void ChooseSkills(BossHunterModel boss)
    {
        var others = skillList.SkipLast(SkillsNeverDrawn).Where(skill => skill.skillID != boss.ownSkill).ToList();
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
