namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    /// <summary>The key of the current drawing, such as "enemies/01-shambler".</summary>
    public string DrawingKey => cutout.Key;

    /// <summary>Renders the pictures of a character in advance, so that it is visible from the first frame.</summary>
    /// <param name="size">The size relative to that in battle.</param>
    /// <param name="struck">Whether to render the white flash for hits, too.</param>
    public static Preparation Prepare(string key, float size = 1, bool struck = false)
    {
        var look = Cutout.Get(key);
        return Art.Prepare(
            [
                .. look.Slots.Select(static s => s.Picture),
                .. struck ? look.Slots.Select(static s => s.GetStatusPicture(StatusEffect.Hit)) : [],
            ],
            look.CanvasUnitsPerPageUnit * size
        );
    }

    /// <summary>Changes the figure to another drawing with the same slots.</summary>
    /// <param name="slots">The names of the slots to replace. If there are none, the whole drawing is replaced.</param>
    public void SetSkin(string key, params ReadOnlySpan<string> slots)
    {
        var other = Cutout.Get(key);
        if (slots.Length > 0)
        {
            foreach (var slot in slots)
                ReplaceSlot(slot, key, slot);
            return;
        }
        cutout = other;
        profile = RigLibrary.FindProfile(key) ?? profile;
        muzzle = profile?.Muzzle ?? cutout.Muzzle;
        SetSlots([.. other.Slots]);
    }

    /// <summary>Replaces a slot with a slot of another drawing.</summary>
    /// <param name="slot">The name of the slot to replace, such as "Gun".</param>
    /// <param name="key">The key of the other drawing.</param>
    /// <param name="by">The name of the slot in the other drawing, such as "Gun_Sword".</param>
    public void ReplaceSlot(string slot, string key, string by)
    {
        if (bones.IndexOf(slot) is >= 0 and var i && Cutout.Get(key).Find(by) is { } found)
            bones.Slots[i] = found.WithJointOf(bones.Slots[i]);
        else
            Log.ErrorOnce($"Cannot replace the slot '{slot}' of {DrawingKey} with '{by}' of {key}");
    }

    /// <summary>Replaces a colour and its lighter and darker shades in the given slots.</summary>
    public void RecolorSlots(Color from, Color to, params ReadOnlySpan<string> slots)
    {
        foreach (var slot in slots)
            if (bones.IndexOf(slot) is >= 0 and var i)
                bones.Slots[i] = bones.Slots[i].WithColor(to, from);
            else
                Log.ErrorOnce($"Cannot recolour the slot '{slot}', because {DrawingKey} doesn't have it");
    }

    /// <summary>Puts a weapon into the hand of a hero and returns its muzzle.</summary>
    /// <param name="weapon">The key of the weapon's drawing, such as "weapons/15-frost-ray".</param>
    /// <returns>The point from which the weapon shoots. If the weapon can't be shown, the previous muzzle.</returns>
    public SlotPoint? EquipWeapon(string weapon)
    {
        if (cutout.FindHeldWeapon(weapon) is { } arm && bones.IndexOf("Gun") is >= 0 and var i)
        {
            bones.Slots[i] = arm.Gun;
            return muzzle = arm.Muzzle;
        }
        Log.ErrorOnce($"Cannot put {weapon} into the hand of {DrawingKey}");
        return muzzle;
    }

    void SetSlots(Slot[] slots)
    {
        bones = new(slots, rig, profile);
        fadeProgress = 1;
        isPoseCurrent = false;
    }
}
