namespace Tolvane.QV.Data;

/// <summary>The design tables and small pictures that several screens share.</summary>
public sealed partial class GameAssetDataManager
{
    public static GameAssetDataManager GetInstance() => Singletons.Get<GameAssetDataManager>();

    /// <summary>The design data of all items, not only of the weapons.</summary>
    public ItemAssetData itemWeaponAssetData = new();
    public ReSearchSkillAssetData reSearchSkillAssetData = new();
    public HeroSkillIConAssetData heroSkillIConData = new();

    /// <summary>The icons of empty item slots.</summary>
    public readonly SpriteData itemSlotSprAssetData = new();

    /// <summary>The icons of the weapon classes, by the name of the passive skill that improves them.</summary>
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

    /// <summary>The icons of the hero classes, by the name of the <see cref="CharacterType"/>.</summary>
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

    /// <summary>The rank badges, with the keys <c>rank_0</c> to <c>rank_7</c>.</summary>
    public readonly SpriteDataByString itemRankSpriteAssetData = CreateRankBadges(
        "badges/rank-0-c",
        "badges/rank-1-b",
        "badges/rank-2-a",
        "badges/rank-3-s",
        "badges/rank-4-ss",
        "badges/rank-5-sss",
        "badges/rank-6-x",
        "badges/rank-7-z"
    );

    /// <summary>The pictures of the treasure boxes, by the ID of the box.</summary>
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

    /// <summary>The pictures of the arena pets by ID, followed by those of other arena rewards from ID 100.</summary>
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

    static SpriteDataByString CreateRankBadges(params ReadOnlySpan<string> pictures)
    {
        var ranks = new SpriteDataByString();
        for (var rank = 0; rank < pictures.Length; rank++)
            ranks[$"rank_{rank}"] = pictures[rank];
        return ranks;
    }
}
