namespace Tolvane.QV.Battle;

/// <summary>The buffs that the heroes have now, one icon a skill.</summary>
public sealed class BuffDebuffUIController : Widget
{
    const float Side = 68;

    readonly Dictionary<SkillModel, BuffInfoUI> _dicBuffDebuff = [];
    readonly Row _gridGroup = new() { Gap = 10 };

    public BuffDebuffUIController() => Add(_gridGroup);

    public void AddBuff(SkillModel skill, CharacterModel? hero)
    {
        if (_dicBuffDebuff.ContainsKey(skill)) return;
        var info = _dicBuffDebuff[skill] = new(skill) { Ended = () => _dicBuffDebuff.Remove(skill) };
        _gridGroup.Add(new Image(Icon(skill, hero), Side) { Solid = false, Children = [info.ring, info.lblTime], Components = [info] });
    }

    static Sign Icon(SkillModel skill, CharacterModel? hero) => hero is null
        ? GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(skill.skillID)?.Image ?? ""
        : Sign.Round(GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID) ?? "", Palette.Blue);
}

/// <summary>Counts down the time of one buff. Those of passive skills stay.</summary>
public sealed class BuffInfoUI(SkillModel skill) : Component
{
    const float BlinkSeconds = 2, BlinksPerSecond = 1.25f;

    internal readonly CoolDown ring = new();
    internal readonly Label lblTime = new("", Style.Tiny) { Anchor = new(0.5f, 1) };
    readonly float length = Math.Max(skill.duaration, BlinkSeconds);
    float passed;

    public required Action Ended { get; init; }

    protected override void OnFrame()
    {
        if (skill.Kind == SkillKind.Passive) return;
        passed += Time.Delta;
        var left = length - passed;
        ring.Left = Math.Clamp(passed / length, 0, 1);
        lblTime.Text = Numbers.Of((int)Math.Max(0, left));
        if (left < BlinkSeconds) Node.Alpha = 0.55f + 0.45f * MathF.Cos(left * BlinksPerSecond * MathF.Tau);
        if (left > 0) return;
        Node.Destroy();
        Ended();
        Enabled = false;
    }
}
