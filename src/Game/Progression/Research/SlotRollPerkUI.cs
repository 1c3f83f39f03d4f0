namespace Tolvane.QV.Progression;

/// <summary>A card with a perk, which may first turn over many others.</summary>
public sealed class SlotRollPerkUI : Pressable
{
    const float Flash = 0.07f;

    readonly Image imgPerk = new(null, 140) { Solid = false };
    readonly Label lblName = new("", Style.Body with { Size = 36 }) { Fits = true, InTwo = true };
    readonly Label lblBonus = new("", Style.Body with { Size = 40, Color = Palette.Good }) { Fits = true };
    readonly Tick checkClaimObj = new(34)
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

    /// <summary>The perk that lies open here.</summary>
    public ReSearchSkillModel? Perk { get; private set; }
    public bool Chosen { get; set; }

    /// <summary>Nothing lies here yet, or there is nothing left to draw.</summary>
    public void LockPerk()
    {
        Perk = null;
        Chosen = false;
        checkClaimObj.Active = false;
        Interactable = false;
        isFaceDown = true;
        imgPerk.Sign = Sign.Round("game:open-book", Palette.Violet);
        lblName.Active = false;
        lblBonus.Active = false;
    }

    public void Show(ReSearchSkillModel perk, int level = 1)
    {
        Perk = perk;
        Interactable = true;
        isFaceDown = false;
        lblName.Active = true;
        lblBonus.Active = true;
        imgPerk.Sign = perk.Picture;
        lblName.Text = perk.name;
        lblBonus.Text = "+" + perk.Written(perk.BonusAt(level));
    }

    public void ClaimPerk(bool claimed) => checkClaimObj.Active = claimed;

    /// <summary>Turns over all kinds of perks for some seconds, and stops at this one.</summary>
    public IEnumerator<Wait> RollNerPerk(ReSearchSkillModel perk, double after, double seconds)
    {
        LockPerk();
        yield return Wait.Real(after);
        var all = GameAssetDataManager.GetInstance().reSearchSkillAssetData.listReSearchSkill;
        for (var (end, next) = (Time.Real + seconds, perk.skillID); Time.Real < end; next++)
        {
            isFaceDown = false;
            imgPerk.Sign = all[next % all.Count].Picture;
            SoundManager.PlaySound("card-deal");
            yield return Wait.Real(Flash);
        }
        Show(perk);
        this.Punch(0.12f, 0.25f).RealTime();
        SoundManager.PlaySound("pop");
    }

    protected override void Paint(Painter painter)
    {
        if (Chosen)
            painter.Ring(Area, 39);
        painter.Frame(Art.Get(isFaceDown ? "ui/cell-epic" : "ui/panel"), Area, Color.White);
    }
}
