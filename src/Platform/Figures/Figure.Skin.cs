namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    /// <summary>
    /// The key of the current drawing, such as "enemies/01-shambler". This is its path below content/art.
    /// </summary>
    public string DrawingKey => cutout.Key;

    /// <summary>
    /// Starts to render a character's pictures in advance, so that the character is visible from the first frame.
    /// Returns an object that reports the progress.
    /// </summary>
    /// <param name="magnification">The size of the character relative to that in battle.</param>
    /// <param name="includeHitFlash">Whether to render the white flash for hits, too.</param>
    public static Preparation PreparePictures(string drawingKey, float magnification = 1, bool includeHitFlash = false)
    {
        var drawing = Cutout.Get(drawingKey);
        return Art.Prepare(
            [
                .. drawing.Slots.Select(static s => s.Picture),
                .. includeHitFlash ? drawing.Slots.Select(static s => s.GetStatusPicture(StatusEffect.Hit)) : [],
            ],
            drawing.CanvasUnitsPerSvgUnit * magnification
        );
    }

    /// <summary>
    /// Replaces the given slots, such as "Head", with those of another drawing that have the same names. If no slots
    /// are given, replaces the whole drawing.
    /// </summary>
    public void SetSkin(string drawingKey, params ReadOnlySpan<string> slotNames)
    {
        var drawing = Cutout.Get(drawingKey);
        if (slotNames.Length > 0)
        {
            foreach (var slotName in slotNames)
                ReplaceSlot(slotName, drawingKey, slotName);
            return;
        }
        cutout = drawing;
        profile = RigLibrary.FindProfile(drawingKey) ?? profile;
        muzzle = profile?.Muzzle ?? cutout.Muzzle;
        SetSlots([.. drawing.Slots]);
    }

    /// <summary>
    /// Replaces a slot of the figure, such as "Gun", with a slot of another drawing, such as "Gun_Sword". If either
    /// slot doesn't exist, logs an error and changes nothing.
    /// </summary>
    /// <param name="slotName">The name of the slot to replace.</param>
    /// <param name="newDrawingKey">The key of the other drawing.</param>
    /// <param name="newSlotName">The name of the slot in the other drawing.</param>
    public void ReplaceSlot(string slotName, string newDrawingKey, string newSlotName)
    {
        if (bones.IndexOf(slotName) is >= 0 and var i && Cutout.Get(newDrawingKey).Find(newSlotName) is { } replacement)
            bones.Slots[i] = replacement.AsReplacementFor(bones.Slots[i]);
        else
            Log.ErrorOnce(
                $"Cannot replace the slot '{slotName}' of {DrawingKey} with '{newSlotName}' of {newDrawingKey}"
            );
    }

    /// <summary>
    /// Replaces a colour, including its lighter and darker shades, in the slots with the given names, such as "Head".
    /// </summary>
    public void RecolorSlots(Color oldColor, Color newColor, params ReadOnlySpan<string> slotNames)
    {
        foreach (var slotName in slotNames)
            if (bones.IndexOf(slotName) is >= 0 and var i)
                bones.Slots[i] = bones.Slots[i].WithColor(newColor, oldColor);
            else
                Log.ErrorOnce($"Cannot recolour the slot '{slotName}', because {DrawingKey} doesn't have it");
    }

    /// <summary>
    /// Puts a weapon into the hand of a hero and returns the point from which it shoots. If the weapon can't be shown,
    /// logs an error and returns the previous point.
    /// </summary>
    /// <param name="weaponDrawingKey">The key of the weapon's drawing, such as "weapons/15-frost-ray".</param>
    public SlotPoint? EquipWeapon(string weaponDrawingKey)
    {
        if (cutout.FindHeldWeapon(weaponDrawingKey) is { } heldWeapon && bones.IndexOf("Gun") is >= 0 and var i)
        {
            bones.Slots[i] = heldWeapon.Gun;
            return muzzle = heldWeapon.Muzzle;
        }
        Log.ErrorOnce($"Cannot put {weaponDrawingKey} into the hand of {DrawingKey}");
        return muzzle;
    }

    void SetSlots(Slot[] slots)
    {
        bones = new(slots, rig, profile);
        fadeProgress = 1;
        isPoseCurrent = false;
    }
}
