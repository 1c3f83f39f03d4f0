namespace Tolvane.QV.Data;

/// <summary>Design tables and small pictures that all screens share.</summary>
public sealed partial class GameAssetDataManager
{
    public static GameAssetDataManager GetInstance() => Singletons.Get<GameAssetDataManager>();

    public ItemAssetData itemWeaponAssetData = new();
    public ReSearchSkillAssetData reSearchSkillAssetData = new();
    public HeroSkillIConAssetData heroSkillIConData = new();

    public readonly SpriteData itemSlotSprAssetData = new();
    public readonly SpriteDataByString iconHeroPassiveAssetData = new()
    {
        ["WeaponPisol"] = "game:pistol-gun",
        ["WeaponSMG"] = "game:mp5",
        ["WeaponSniper"] = "game:crosshair",
        ["WeaponShotGun"] = "game:gunshot",
        ["WeaponMissile"] = "game:missile-launcher",
        ["WeaponAssault"] = "game:ak47",
        ["WeaponScifi"] = "game:ray-gun",
    };
    public readonly SpriteDataByString heroTypeSprAssetData = new()
    {
        ["Knight"] = "classes/knight",
        ["Archer"] = "classes/archer",
        ["Magic"] = "classes/magic",
        ["Assault"] = "classes/assault",
        ["Spy"] = "classes/spy",
        ["Engineer"] = "classes/engineer",
        ["Sniper"] = "classes/sniper",
    };
    public readonly SpriteDataByString itemRankSpriteAssetData = Ranks(
        "badges/rank-0-c",
        "badges/rank-1-b",
        "badges/rank-2-a",
        "badges/rank-3-s",
        "badges/rank-4-ss",
        "badges/rank-5-sss",
        "badges/rank-6-x",
        "badges/rank-7-z"
    );

    /// <summary>By the id of the box.</summary>
    public readonly SpriteDataByString treasuareSprAssetData = new()
    {
        ["1"] = "chests/chest-1-wooden",
        ["2"] = "chests/chest-3-silver",
        ["3"] = "chests/chest-4-golden",
        ["4"] = "chests/chest-5-frost",
        ["5"] = "chests/chest-2-iron",
        ["8"] = "chests/chest-9-deep-frost",
        ["11"] = "chests/chest-7-arcane",
        ["12"] = "chests/chest-6-dragon",
        ["13"] = "chests/chest-8-legendary",
    };

    /// <summary>Pets by id, then what else the arena pays with.</summary>
    public readonly SpriteDataByString pvpBotSpriteAssetData = new()
    {
        ["1"] = "pets/02-fire-fox",
        ["2"] = "pets/01-repair-drone",
        ["3"] = "pets/04-shield-turtle",
        ["4"] = "pets/03-ice-owl",
        ["5"] = "pets/05-golden-dragonet",
        ["100"] = "noto:high-voltage",
        ["101"] = "noto:trophy",
        ["102"] = "noto:boxing-glove",
    };

    public ReSearchSkillModel? GetReSearchSkillWithID(int skillID) => reSearchSkillAssetData.GetSkillWithID(skillID);

    static SpriteDataByString Ranks(params ReadOnlySpan<string> pictures)
    {
        var ranks = new SpriteDataByString();
        for (var rank = 0; rank < pictures.Length; rank++)
            ranks[$"rank_{rank}"] = pictures[rank];
        return ranks;
    }
}
