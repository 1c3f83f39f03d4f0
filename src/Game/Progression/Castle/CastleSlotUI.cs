namespace Tolvane.QV.Progression;

/// <summary>The main hero and the allies in front of the castle. A click on a slot opens a list to fill it.</summary>
public sealed class CastleSlotUI : Widget
{
    readonly HeroInCastleUI mainHero = new(new(540, 1012), 1.19f);

    /// <summary>The slots of the allies. Slot 1 has index 0.</summary>
    readonly HeroInCastleUI[] allies =
    [
        new(new(330, 970), 0.92f) { HasLevelOnLeft = true },
        new(new(750, 970), 0.92f, looksLeft: true),
        new(new(124, 1000), 0.85f) { HasLevelOnLeft = true },
        new(new(956, 1000), 0.85f, looksLeft: true),
    ];

    public CastleSlotUI()
    {
        mainHero.Clicked = ChooseHero;
        for (var i = 0; i < allies.Length; i++)
        {
            var slot = i + 1;
            allies[i].Clicked = () => ChooseAlly(slot);
        }
        // Add the outer slots first. Each ally shows its level on the outer side, where the next one would cover it.
        foreach (var slot in (HeroInCastleUI[])[.. allies.Reverse(), mainHero])
            Add(slot);
    }

    public void LoadHeroSlotOnCastle()
    {
        mainHero.SetHeroData(Owned.GetMainHeroWithId(Player.mainHero));
        for (var slot = 1; slot <= allies.Length; slot++)
            allies[slot - 1]
                .SetHeroData(
                    AllyLineUp.FindAlly(slot),
                    AllyLineUp.IsUnlocked(slot) ? 0 : AllyLineUp.GetUnlockLevel(slot)
                );
        // The tutorial about allies points to the first free slot.
        for (var i = 0; i < allies.Length; i++)
        {
            var isNext = i == AllyLineUp.FirstEmptySlot - 1;
            allies[i].Pedestal.Name = isNext ? TutorialTargets.AllySlot : "";
            allies[i].BadgeText = isNext && AllyLineUp.CanAddAlly ? "!" : "";
        }
    }

    /// <summary>
    /// Opens a list to choose the main hero, which is shown in front of the castle. This doesn't change the squad for
    /// battles.
    /// </summary>
    void ChooseHero() =>
        PopupManager
            .Open<ChooseFighterUI>()
            .Show(
                "castle_choose_hero",
                [.. Squad.OwnedHeroes],
                mainHero.curHero,
                hero =>
                {
                    Player.mainHero = hero.charID;
                    PlayerEvents.Instance.RaiseAlliesChanged();
                }
            )
            .Hint = Texts.Localize(
            "castle_choose_hero_hint",
            string.Join(Texts.Localize("item_and"), Squad.Members.Select(static hero => Texts.Localize(hero.name)))
        );

    void ChooseAlly(int slotNumber)
    {
        if (!AllyLineUp.IsUnlocked(slotNumber))
        {
            MainController
                .GetInstance()
                .ShowAlertAutoHide("", Texts.Localize("ally_place_opens", AllyLineUp.GetUnlockLevel(slotNumber)));
            return;
        }
        var currentAlly = AllyLineUp.FindAlly(slotNumber);
        var popup = PopupManager.Open<ChooseFighterUI>();
        popup.Show(
            "castle_choose_ally",
            AllyLineUp.OwnedAllies,
            currentAlly,
            ally =>
            {
                AllyLineUp.SetAlly(slotNumber, ally);
                SoundManager.PlaySound(SoundManager.Equip_Ally_sfx);
            },
            "ally_none"
        );
        popup.FirstCell?.Name = TutorialTargets.EquipAlly;
        if (currentAlly is not null)
            popup.ShowActions(
                () => AllyLineUp.SetAlly(slotNumber, null),
                () => MainController.GetInstance().ShowPopupAlliesDetail(currentAlly)
            );
    }
}
