namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    /// <summary>Key of the drawing that it wears.</summary>
    public string Key => cutout.Key;

    /// <summary>Makes the pictures of a character ready before it comes, behind a cover.</summary>
    /// <param name="size">1 as in battle.</param>
    /// <param name="struck">Also as it shines when it is hit.</param>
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

    /// <summary>Wears another drawing of the same build, whole (a ghost grown angry) or only in the named slots (a zombie's other hat).</summary>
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

    /// <summary>Shows a slot of another drawing in place of one of its own: "Gun" becomes "Gun_Sword".</summary>
    public void ReplaceSlot(string slot, string key, string by)
    {
        if (bones.IndexOf(slot) is >= 0 and var i && Cutout.Get(key).Find(by) is { } found)
            bones.Slots[i] = found.WithJointOf(bones.Slots[i]);
        else
            Log.ErrorOnce($"{Key} can't show '{by}' of {key} as '{slot}'");
    }

    /// <summary>Wears some slots in another colour, shades included: the shirt of the next zombie.</summary>
    public void RecolorSlots(Color from, Color to, params ReadOnlySpan<string> slots)
    {
        foreach (var slot in slots)
            if (bones.IndexOf(slot) is >= 0 and var i)
                bones.Slots[i] = bones.Slots[i].WithColor(to, from);
            else
                Log.ErrorOnce($"{Key} has no '{slot}' to repaint");
    }

    /// <summary>Puts a weapon, such as "weapons/15-frost-ray", into a hero's hand and tells where its muzzle is.</summary>
    public SlotPoint? EquipWeapon(string weapon)
    {
        if (cutout.FindHeldWeapon(weapon) is { } arm && bones.IndexOf("Gun") is >= 0 and var i)
        {
            bones.Slots[i] = arm.Gun;
            return muzzle = arm.Muzzle;
        }
        Log.ErrorOnce($"{Key} can't take {weapon}");
        return muzzle;
    }

    void SetSlots(Slot[] slots)
    {
        bones = new(slots, rig, profile);
        fade = 1;
        isPoseCurrent = false;
    }
}
