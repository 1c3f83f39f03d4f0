using System.Collections.Concurrent;

namespace Tolvane.QV.Data;

public sealed partial class GameDataManager
{
    public GameConfiguration gameConfig { get; set; } = new();

    /// <summary>
    /// The design data of all main heroes. For the player's own heroes, see
    /// <see cref="PlayerModel.listMainCharacter"/>.
    /// </summary>
    public ListCharacter listMainCharacter { get; set; } = new();

    /// <summary>
    /// The design data of all allies. For the player's own allies, see <see cref="PlayerModel.listSupportCharacter"/>.
    /// </summary>
    public ListCharacter listSupportCharacter { get; set; } = new();
    public ListItemModel lisItemWeaponModel { get; set; } = new();
    public ListItemModel lisItemArmorModel { get; set; } = new();
    public ListItemModel lisItemArtifactModel { get; set; } = new();
    public ListItemModel lisItemMaterialModel { get; set; } = new();
    public ListQuestModel _listCompleteQuestModel { get; set; } = new();
    public ListQuestModel _listDailyQuestModel { get; set; } = new();
    public ListLevelSave listLevelSave { get; private set; } = new();
    public ListEnemy listEnemy { get; set; } = new();

    /// <summary>
    /// The enemies of the endless mode, the boss hunt and the boss event. They are read from the same file as
    /// <see cref="listEnemy"/>.
    /// </summary>
    public ListEnemy listEnemyEndLess { get; set; } = new();

    /// <summary>
    /// Loads all design files in parallel. If some of them can't be read, one exception lists all errors.
    /// </summary>
    public void GetGameData()
    {
        var texts = GameTextAssets.GetInstance();
        var assets = GameAssetDataManager.GetInstance();
        LoadInParallel(
            () => gameConfig = FileUtils.LoadJsonFileWithtextAsset<GameConfiguration>(texts.game_configuration),
            () => listMainCharacter = FileUtils.LoadJsonFileWithtextAsset<ListCharacter>(texts.gameCharacters),
            () => listSupportCharacter = FileUtils.LoadJsonFileWithtextAsset<ListCharacter>(texts.gameAllies),
            () => listEnemy = FileUtils.LoadJsonFileWithtextAsset<ListEnemy>(texts.gameEnemies),
            () => listEnemyEndLess = FileUtils.LoadJsonFileWithtextAsset<ListEnemy>(texts.gameEnemies),
            () => listLevelSave = FileUtils.LoadJsonFileWithtextAsset<ListLevelSave>(texts.ListAllLevel),
            () =>
                _listCompleteQuestModel = FileUtils.LoadJsonFileWithtextAsset<ListQuestModel>(texts.ListCompleteQuest),
            () => _listDailyQuestModel = FileUtils.LoadJsonFileWithtextAsset<ListQuestModel>(texts.ListDailyQuest),
            () => assets.itemWeaponAssetData = DesignAsset.Load<ItemAssetData>(nameof(ItemAssetData)),
            () =>
                assets.reSearchSkillAssetData = DesignAsset.Load<ReSearchSkillAssetData>(
                    nameof(ReSearchSkillAssetData)
                ),
            () => assets.heroSkillIConData = DesignAsset.Load<HeroSkillIConAssetData>(nameof(HeroSkillIConAssetData))
        );
        SortItems();
        foreach (var hero in listMainCharacter.listCharacters)
            hero.isSupport = false;
        foreach (var enemy in listEnemy.listEnemy.Concat(listEnemyEndLess.listEnemy))
            enemy.StoreOriginalValues();
    }

    /// <summary>Returns the design of a main hero, or null if the ID is unknown.</summary>
    public CharacterModel? GetMainHeroWithId(int idHero) =>
        listMainCharacter.listCharacters.Find(hero => hero.charID == idHero);

    /// <summary>Returns the design of an ally, or null if the ID is unknown.</summary>
    public CharacterModel? GetAlliesHeroWithID(int idAllies) =>
        listSupportCharacter.listCharacters.Find(ally => ally.charID == idAllies);

    /// <summary>Returns the design of an enemy, or null if the ID is unknown.</summary>
    public EnemyModel? GetEnemyWithID(int enemyID) => listEnemy.listEnemy.Find(enemy => enemy.charID == enemyID);

    /// <summary>
    /// Returns the design of an enemy in the endless mode, the boss hunt or the boss event, or null if the ID is
    /// unknown.
    /// </summary>
    public EnemyModel? GetEnemyEndlessWithID(int enemyID) =>
        listEnemyEndLess.listEnemy.Find(enemy => enemy.charID == enemyID);

    /// <summary>Returns the design of an item, or null if the ID is unknown.</summary>
    public ItemModel? GetItemWithId(int itemID) =>
        FindItemList(itemID)?.listItemModel.Find(item => item.itemID == itemID);

    /// <summary>
    /// Returns the list of weapons, armour, artifacts or materials to which an item ID belongs, or null if the ID is
    /// invalid.
    /// </summary>
    ListItemModel? FindItemList(int itemID) =>
        itemID switch
        {
            <= 200 => lisItemWeaponModel,
            <= 400 => lisItemArmorModel,
            <= 600 => lisItemArtifactModel,
            <= 1000 => lisItemMaterialModel,
            _ => null,
        };

    void SortItems()
    {
        lisItemWeaponModel = new();
        lisItemArmorModel = new();
        lisItemArtifactModel = new();
        lisItemMaterialModel = new();
        foreach (var item in GameAssetDataManager.GetInstance().itemWeaponAssetData.listItemModel)
            FindItemList(item.itemID)?.listItemModel.Add(item);
    }

    static void LoadInParallel(params Action[] loadActions)
    {
        var errors = new ConcurrentBag<string>();
        Parallel.ForEach(
            loadActions,
            load =>
            {
                try
                {
                    load();
                }
                catch (Exception e) when (e is InvalidDataException or IOException)
                {
                    errors.Add(e.Message);
                }
            }
        );
        if (!errors.IsEmpty)
            throw new InvalidDataException(string.Join('\n', errors.Distinct().Order()));
    }
}
