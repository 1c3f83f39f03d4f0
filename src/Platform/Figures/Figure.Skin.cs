namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    /// <summary>The key of the current drawing, such as "enemies/01-shambler".</summary>
    public string DrawingKey => cutout.Key;

    /// <summary>Renders the pictures of a character in advance, so that it is visible from the first frame.</summary>
    /// <param name="size">The size relative to that in battle.</param>
    /// <param name="includeHitFlash">Whether to render the white flash for hits, too.</param>
    public static Preparation Prepare(string key, float size = 1, bool includeHitFlash = false)
    {
        var drawing = Cutout.Get(key);
        return Art.Prepare(
            [
                .. drawing.Slots.Select(static s => s.Picture),
                .. includeHitFlash ? drawing.Slots.Select(static s => s.GetStatusPicture(StatusEffect.Hit)) : [],
            ],
            drawing.CanvasUnitsPerPageUnit * size
        );
    }

    /// <summary>Changes the figure to another drawing with the same slots.</summary>
    /// <param name="slots">The names of the slots to replace. If there are none, the whole drawing is replaced.</param>
    public void SetSkin(string key, params ReadOnlySpan<string> slots)
    {
        var drawing = Cutout.Get(key);
        if (slots.Length > 0)
        {
            foreach (var slot in slots)
                ReplaceSlot(slot, key, slot);
            return;
        }
        cutout = drawing;
        profile = RigLibrary.FindProfile(key) ?? profile;
        muzzle = profile?.Muzzle ?? cutout.Muzzle;
        SetSlots([.. drawing.Slots]);
    }

    /// <summary>Replaces a slot with a slot of another drawing.</summary>
    /// <param name="slot">The name of the slot to replace, such as "Gun".</param>
    /// <param name="key">The key of the other drawing.</param>
    /// <param name="newSlot">The name of the slot in the other drawing, such as "Gun_Sword".</param>
    public void ReplaceSlot(string slot, string key, string newSlot)
    {
        if (bones.IndexOf(slot) is >= 0 and var i && Cutout.Get(key).Find(newSlot) is { } replacement)
            bones.Slots[i] = replacement.WithJointOf(bones.Slots[i]);
        else
            Log.ErrorOnce($"Cannot replace the slot '{slot}' of {DrawingKey} with '{newSlot}' of {key}");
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
        if (cutout.FindHeldWeapon(weapon) is { } heldWeapon && bones.IndexOf("Gun") is >= 0 and var i)
        {
            bones.Slots[i] = heldWeapon.Gun;
            return muzzle = heldWeapon.Muzzle;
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
