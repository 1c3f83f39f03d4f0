using System.Collections;

namespace Tolvane.QV.Data;

public sealed record SpriteSettingByString(string Key, string Image);

/// <summary>A list of pictures by key. Upper and lower case make no difference.</summary>
public sealed class SpriteDataByString : IEnumerable<SpriteSettingByString>
{
    public readonly List<SpriteSettingByString> Sprites = [];

    public string this[string key]
    {
        set => Sprites.Add(new(key, value));
    }

    /// <summary>Returns the picture with a key, or null.</summary>
    public string? GetSprite(string key) =>
        Sprites.Find(sprite => sprite.Key.Equals(key, StringComparison.OrdinalIgnoreCase))?.Image;

    public IEnumerator<SpriteSettingByString> GetEnumerator() => Sprites.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed record SpriteSetting(CharacterType characterType, ItemType itemType, string Image);

/// <summary>The icons of empty item slots, by hero class and item type.</summary>
public sealed class SpriteData
{
    public readonly List<SpriteSetting> Sprites =
    [
        .. from hero in Enum.GetValues<CharacterType>()
        let gun = hero switch
        {
            CharacterType.Spy => "game:mp5",
            CharacterType.Assault => "game:ak47",
            _ => "game:pistol-gun",
        }
        from slot in new (ItemType Type, string Image)[]
        {
            (ItemType.Weapon, gun),
            (ItemType.Armor, "game:chest-armor"),
            (ItemType.Artifact, "game:diamond-ring"),
        }
        select new SpriteSetting(hero, slot.Type, slot.Image),
    ];

    /// <summary>Returns the icon of an empty slot, or null if the item type has no slot.</summary>
    public string? GetSpirte(CharacterType characterType, ItemType gameItemsType) =>
        Sprites.Find(sprite => sprite.characterType == characterType && sprite.itemType == gameItemsType)?.Image;
}
