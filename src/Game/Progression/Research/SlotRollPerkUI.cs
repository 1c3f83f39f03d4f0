namespace Tolvane.QV.Progression;

/// <summary>
/// A card that shows a perk. It can first flip through random perks, like a slot machine. It reacts to clicks only if
/// <see cref="Pressable.Clicked"/> is set.
/// </summary>
public sealed class SlotRollPerkUI : Pressable
{
    const float FlipSeconds = 0.07f;

    readonly Image imgPerk = new(null, 140) { BlocksTouches = false };
    readonly Label lblName = new("", Style.Body with { Size = 36 }) { ShrinksToFit = true, PrefersTwoLines = true };
    readonly Label lblBonus = new("", Style.Body with { Size = 40, Color = Palette.Good }) { ShrinksToFit = true };
    readonly CheckMark checkClaimObj = new(34)
    {
        Anchor = new(1, 0),
        Margin = new(0, -10, -10, 0),
        Active = false,
    };

    public SlotRollPerkUI()
    {
        Width = 248;
        Height = 348;
        Add(
            new Column
            {
                Gap = 6,
                Padding = new(24, 24, 24, 24),
                Children = [imgPerk, lblName, lblBonus],
            }
        );
        Add(checkClaimObj);
        LockPerk();
    }

    bool isFaceDown;

    /// <summary>The perk that the card shows, or null if the card is face down.</summary>
    public ReSearchSkillModel? Perk { get; private set; }
    public bool IsSelected { get; set; }
    protected override bool HandlesTouches => Clicked is not null;

    /// <summary>Turns the card face down and disables it.</summary>
    public void LockPerk()
    {
        Perk = null;
        IsSelected = false;
        checkClaimObj.Active = false;
        IsInteractable = false;
        isFaceDown = true;
        imgPerk.Icon = Icon.OnPlate("game:open-book", Palette.Violet);
        lblName.Active = false;
        lblBonus.Active = false;
    }

    public void Show(ReSearchSkillModel perk, int level = 1)
    {
        Perk = perk;
        IsInteractable = true;
        isFaceDown = false;
        lblName.Active = true;
        lblBonus.Active = true;
        imgPerk.Icon = perk.Picture;
        lblName.Text = perk.name;
        lblBonus.Text = "+" + perk.FormatBonus(perk.GetBonus(level));
    }

    /// <summary>Shows or hides the check mark of a learned perk.</summary>
    public void ClaimPerk(bool isLearned) => checkClaimObj.Active = isLearned;

    /// <summary>Flips through all perks for some time and stops at the given one.</summary>
    /// <param name="delay">The delay before the start, in seconds.</param>
    /// <param name="seconds">The duration.</param>
    public IEnumerator<Wait> RollNerPerk(ReSearchSkillModel perk, double delay, double seconds)
    {
        LockPerk();
        yield return Wait.RealSeconds(delay);
        var all = GameAssetDataManager.GetInstance().reSearchSkillAssetData.listReSearchSkill;
        for (var (end, next) = (Time.RealSeconds + seconds, perk.skillID); Time.RealSeconds < end; next++)
        {
            isFaceDown = false;
            imgPerk.Icon = all[next % all.Count].Picture;
            SoundManager.PlaySound("card-deal");
            yield return Wait.RealSeconds(FlipSeconds);
        }
        Show(perk);
        this.Punch(0.12f, 0.25f).InRealTime();
        SoundManager.PlaySound("pop");
    }

    protected override void Paint(Painter painter)
    {
        if (IsSelected)
            painter.DrawSelectionRing(Area, 39);
        painter.DrawFrame(Art.Get(isFaceDown ? "ui/cell-epic" : "ui/panel"), Area, Color.White);
    }
}
