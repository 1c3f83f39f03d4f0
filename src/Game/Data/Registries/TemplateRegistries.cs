namespace Tolvane.QV.Data;

/// <summary>Templates of enemies and hunted bosses by id; other tables of templates by number use it too.</summary>
public sealed class EnemyDataByID
{
    public readonly Dictionary<int, Func<Node>> Enemys = [], BossHunter = [];

    public Func<Node>? GetGameObjectByID(int enemyID) => Enemys.GetValueOrDefault(enemyID);
    public Func<Node>? GetBossHunterByID(int enemyID) => BossHunter.GetValueOrDefault(enemyID);
}

/// <summary>The design tables of battles.</summary>
public sealed class GamePlaySourceManager
{
    public static GamePlaySourceManager GetInstance() => Singletons.Get<GamePlaySourceManager>();

    public readonly DevuriSkillAssetData devuriSkillsAssetData = DesignAsset.Get<DevuriSkillAssetData>();
    public readonly ItemSupportAssetData itemIngameAssetData = DesignAsset.Get<ItemSupportAssetData>();
}
