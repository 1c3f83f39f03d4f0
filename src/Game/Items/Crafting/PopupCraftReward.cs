namespace Tolvane.QV.Items;

/// <summary>Makes an item before the player's eyes: what it takes flies onto the anvil, the hammer falls, and it lies in the light. He has it already.</summary>
public sealed class PopupCraftReward : BasePopup
{
    const float Flight = 0.5f;
    const float Blow = 0.5f;
    const float Strike = 0.12f;
    const float Finish = 0.4f;
    const float Raised = 15;
    const float Fallen = -72;
    const int Blows = 5;
    static readonly Color raw = "#3A3358";

    readonly ClaimStage stage;
    readonly Widget workshop = new();
    readonly Row materials = new()
    {
        Gap = 20,
        Anchor = new(0.5f, 0.5f),
        Position = ClaimStage.Middle + new Vector2(0, 560),
    };
    readonly Image work = new(null, 340)
    {
        Height = 300,
        Anchor = new(0.5f, 0.5f),
        Position = ClaimStage.Middle - new Vector2(0, 40),
        Solid = false,
        Tint = raw,
        LeavesBorders = true,
    };
    readonly Image hammer = new("workshop/hammer", 300)
    {
        Anchor = new(0.5f, 0.5f),
        Position = ClaimStage.Middle + new Vector2(240, -170),
        Pivot = new(0.5f, 0.95f),
        Rotation = Raised,
        Solid = false,
    };

    /// <summary>From where the hammer falls.</summary>
    readonly Burst sparks = new()
    {
        Width = 330,
        Height = 330,
        Grain = 0.14f,
        Anchor = new(0.5f, 0.5f),
        Position = ClaimStage.Middle + new Vector2(15, -140),
    };
    readonly Label worth = new("", Style.Value)
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 290),
        Width = 960,
        Active = false,
    };
    bool hurried;

    public PopupCraftReward() => stage = new(Close) { Active = false };

    protected override Color Veil => ClaimStage.Night;

    /// <summary>Whoever wants to leave sees first what he has got.</summary>
    public override void OnBack()
    {
        hurried = true;
        if (!stage.Hurry())
            Close();
    }

    protected override Widget Build()
    {
        var anvil = new Image("workshop/anvil", 620)
        {
            Anchor = new(0.5f, 0.5f),
            Position = ClaimStage.Middle + new Vector2(0, 240),
            Solid = false,
        };
        foreach (var part in (Widget[])[ClaimStage.Light(), anvil, work, sparks, hammer, materials])
            workshop.Add(part);
        workshop.Add(new Tap(() => hurried = true));
        return new() { Children = [workshop, stage, worth] };
    }

    public void Show(CraftModel recipe)
    {
        var made = Game.GetItemWithId(recipe.itemID)!;
        work.Sign = made.sprItem;
        work.Rotation = made.itemType == ItemType.Weapon ? -32 : 0;
        foreach (
            var item in recipe.listCraftItems.Select(static line => Game.GetItemWithId(line.itemId)).OfType<ItemModel>()
        )
            materials.Add(new ItemCell(item.sprItem, 140) { Rarity = (Rarity)item.gameItemType });
        worth.Text = made.itemType == ItemType.Material ? "" : HeroItems.Summary(made);
        SaveFolder.WhenWritten(() => Run(Make(RewardView.Of(made))));
    }

    IEnumerator<Wait> Make(RewardView made)
    {
        SoundManager.PlaySound(SoundManager.Craft_sfx);
        foreach (var material in materials.All.Cast<Widget>())
        {
            material.MoveTo(material.Position + Middle(work) - Middle(material), Flight).Eased(Ease.InQuad).RealTime();
            material.ScaleTo(0.3f, Flight).Eased(Ease.InQuad).RealTime();
            material.FadeTo(0, Flight).Eased(Ease.InQuad).RealTime();
        }
        yield return For(Flight);
        for (var i = 1; i <= Blows && !hurried; i++)
        {
            hammer.RotateTo(Fallen, Strike).Eased(Ease.InQuad).RealTime();
            yield return For(Strike);
            Hit((float)i / Blows);
            yield return For(Blow - Strike);
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        yield return For(Finish);
        workshop.Active = false;
        stage.Active = true;
        worth.Active = true;
        yield return Wait.All(stage.Play([made], 0, cue: null));
    }

    /// <summary>With each blow it looks more like what it will be.</summary>
    void Hit(float done)
    {
        SoundManager.PlaySound(SoundManager.Craft_Hit_sfx);
        sparks.Begin();
        work.Tint = Color.Mix(raw, Color.White, done);
        work.Punch(0.14f, Blow / 2).RealTime();
        hammer.RotateTo(Raised, Blow / 2).Eased(Ease.OutQuad).RealTime();
    }

    static Vector2 Middle(Widget widget) => Vector2.Transform(widget.Area.Centre, widget.World);

    Wait For(double seconds)
    {
        var end = Time.Real + seconds;
        return Wait.Until(() => hurried || Time.Real >= end);
    }
}
