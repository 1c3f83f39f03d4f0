namespace Tolvane.QV.Progression;

/// <summary>The widget to choose the heroes for a battle. It is part of the popups that start one.</summary>
public sealed class SquadUI : Component
{
    const float EditDelay = 1.2f;
    const float FadeSeconds = 0.25f;
    const float MaxListHeight = 790;
    const float RowHeight = 236;
    const int Columns = 4;

    readonly HeroSquadUI[] listHeroUI =
    [
        .. Enumerable.Range(0, Squad.SlotCount).Select(static slot => new HeroSquadUI(Squad.GetStarsToUnlock(slot))),
    ];
    readonly Grid listMainHero = new()
    {
        Columns = Columns,
        Gap = 40,
        RowGap = 22,
    };
    readonly ScrollView scroll;
    readonly Column listHero;

    SquadUI()
    {
        for (var i = 0; i < listHeroUI.Length; i++)
        {
            var slot = i;
            listHeroUI[i].Clicked = () => RemoveHero(slot);
        }
        scroll = new()
        {
            Content = listMainHero,
            Width = 840,
            Padding = new(24, 16, 24, 0),
        };
        listHero = new()
        {
            Gap = 28,
            Active = false,
            Children = [scroll, new PrimaryButton("squad_done") { Width = 384, Clicked = FinishAction }],
        };
    }

    /// <summary>
    /// Creates the widget to choose the heroes for a battle. Its height grows when the player opens the list of heroes.
    /// </summary>
    public static Widget Create()
    {
        var squad = new SquadUI();
        return new Column
        {
            Gap = 20,
            Width = 792,
            Components = [squad],
            Children =
            [
                new SquadWall
                {
                    Width = 792,
                    Children =
                    [
                        new Row
                        {
                            CrossAlign = null,
                            Margin = new(14, 0),
                            Children = [.. squad.listHeroUI],
                        },
                    ],
                },
                squad.listHero,
            ],
        };
    }

    /// <summary>
    /// The battle for which the player chooses heroes. It determines how many heroes are needed and which hero levels
    /// are shown. If it is null, one hero is enough.
    /// </summary>
    public ChosenBattle? Battle
    {
        get;
        set
        {
            field = value;
            foreach (var slot in listHeroUI)
                slot.Battle = value;
            LoadListHero();
        }
    }

    /// <summary>The other widgets of the popup that are hidden while the list of heroes is open.</summary>
    public Widget[] WidgetsHiddenWhileOpen { get; set; } = [];

    /// <summary>The close button of the popup. It is hidden while the list of heroes is open.</summary>
    public Widget? btnClose { get; set; }

    /// <summary>The start button of the popup. It is disabled while the list of heroes is open.</summary>
    public Button? _btnPlay { get; set; }

    /// <summary>Called when the list of heroes opens or closes. The argument is whether it is open.</summary>
    public Action<bool>? OpenChanged { get; set; }

    /// <summary>The number of heroes in the squad.</summary>
    public int numbSlotHero => listHeroUI.Count(static slot => slot.isSelect);
    public bool IsOpen => listHero.Active;
    IEnumerable<HeroUICell> HeroCells => listMainHero.ChildNodes.OfType<HeroUICell>();

    protected override void OnEnable() => LoadListHero();

    protected override void OnDisable() => Close();

    /// <summary>Shows the saved squad.</summary>
    public void LoadListHero()
    {
        for (var i = 0; i < listHeroUI.Length; i++)
        {
            listHeroUI[i].SetHeroData(Squad.FindHero(i));
            listHeroUI[i].UpdateLock();
        }
    }

    /// <summary>Shows the saved squad and updates the popup after the game has changed the squad.</summary>
    public void Reload()
    {
        LoadListHero();
        ReloadListHero();
        OpenChanged?.Invoke(IsOpen);
    }

    /// <summary>Opens the list of heroes.</summary>
    public void ShowListHero()
    {
        if (!IsOpen)
            Run(ShowSquad());
    }

    IEnumerator<Wait> ShowSquad()
    {
        ReloadListHero();
        SetOpen(true);
        listHero.Alpha = 0;
        listHero.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.Seconds(EditDelay);
        if (!IsOpen)
            yield break;
        foreach (var slot in listHeroUI)
            slot.SetEdit(true);
    }

    void SetOpen(bool isOpen)
    {
        listHero.Active = isOpen;
        foreach (var widget in WidgetsHiddenWhileOpen)
            widget.Active = !isOpen;
        btnClose?.Active = !isOpen;
        _btnPlay?.IsInteractable = !isOpen;
        OpenChanged?.Invoke(isOpen);
    }

    void Close()
    {
        if (!IsOpen)
            return;
        SetOpen(false);
        foreach (var slot in listHeroUI)
            slot.SetEdit(false);
    }

    /// <summary>Rebuilds the list of heroes.</summary>
    public void ReloadListHero()
    {
        listMainHero.DestroyChildrenNow();
        foreach (var hero in Squad.OwnedHeroes)
        {
            var cell = listMainHero.Add(new HeroUICell(168));
            cell.SetHeroData(hero);
            if (Battle is { } battle)
                cell.Level = battle.GetHeroLevel(hero);
            cell.Clicked = () => SelectHero(cell);
            CheckHeroSelect(cell);
        }
        scroll.Height = Math.Min(
            MaxListHeight,
            (listMainHero.ChildNodes.Count + Columns - 1) / Columns * RowHeight + scroll.Padding.Vertical
        );
    }

    /// <summary>Sets the check mark on the cell of a hero that is in the squad.</summary>
    public void CheckHeroSelect(HeroUICell cell) =>
        cell.HasCheckMark = listHeroUI.Any(slot => slot.curHero?.charID == cell.curHero?.charID);

    /// <summary>Adds a hero to the first free slot. If that slot is locked, shows what unlocks it instead.</summary>
    public void SelectHero(HeroUICell cell)
    {
        if (cell.HasCheckMark || cell.curHero is not { } hero)
            return;
        var freeIndex = Array.FindIndex(listHeroUI, static slot => !slot.isSelect);
        if (freeIndex < 0)
            return;
        var slot = listHeroUI[freeIndex];
        if (slot.isLock)
        {
            slot.ShowAlertLock();
            return;
        }
        slot.SetHeroData(hero);
        slot.SetEdit(true);
        cell.HasCheckMark = true;
        Squad.SetHero(freeIndex, hero.charID);
    }

    void RemoveHero(int slotIndex)
    {
        var place = listHeroUI[slotIndex];
        if (!place.IsEditing && IsOpen && place.isLock)
            place.ShowAlertLock();
        else if (!place.IsEditing)
            ShowListHero();
        else
            ReMoveHeroSlot(slotIndex);
    }

    public void ReMoveHeroSlot(int slotIndex)
    {
        if (!listHeroUI[slotIndex].isSelect)
            return;
        listHeroUI[slotIndex].SetHeroData(null);
        Squad.SetHero(slotIndex, 0);
        foreach (var cell in HeroCells)
            CheckHeroSelect(cell);
    }

    /// <summary>Closes the list of heroes if there are enough heroes in the squad.</summary>
    public void FinishAction()
    {
        if (!CheckHeroSlot())
            return;
        Close();
        // The buttons that start or sweep the stage may now be under the pointer, and must not react to a double-click.
        foreach (var widget in WidgetsHiddenWhileOpen)
        foreach (var button in widget.FindAll<Pressable>().Append(widget as Pressable))
            button?.ReplacesOtherButton = true;
    }

    /// <summary>
    /// Closes the list of heroes and returns whether it was open. When the back key is pressed, close the popup only if
    /// this returns false.
    /// </summary>
    public bool TryCloseList()
    {
        var wasOpen = IsOpen;
        Close();
        return wasOpen;
    }

    /// <summary>Returns whether the squad has enough heroes for the battle. If not, shows a message.</summary>
    public bool CheckHeroSlot() => Squad.CheckHeroCount(Battle);
}
