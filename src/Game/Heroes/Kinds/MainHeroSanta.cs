using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>Throws five snowballs, always to the same places, where deep snow remains.</summary>
public sealed class MainHeroSanta : MainHeroIngameController
{
    const float ThrowSpeed = 2.5f, ThrowTime = 0.4f, ReleaseTime = 0.18f;
    static readonly Vector2[] listSkill1Pos = [new(2.76f, 4.42f), new(-3.75f, -0.12f), new(-2.09f, 4.77f), new(2.19f, 0.14f), new(0, 6.87f)];

    protected override string SkillClip(int index) => index == 1 ? "throw" : base.SkillClip(index);

    protected override bool Cast(SkillModel skill, Vector2 _at)
    {
        if (skill.skillID != 1) return false;
        PlaySkill(1, ThrowTime * listSkill1Pos.Length);
        Run(Throw(skill));
        return true;
    }

    IEnumerator<Wait> Throw(SkillModel skill)
    {
        foreach (var place in listSkill1Pos)
        {
            Body?.Speed = ThrowSpeed;
            Body?.Replay(SkillClip(1), false);
            Body?.AimAt(place);
            yield return Wait.Seconds(ReleaseTime);
            Throw(skill, place);
            yield return Wait.Seconds(ThrowTime - ReleaseTime);
        }
    }
    void Throw(SkillModel skill, Vector2 place)
    {
        SoundManager.PlaySound("Cannon_ice");
        var ball = Camera.Main!.Add(new Sprite(Art.Get("shots/snowball"), 0.8f) { Position = Body?.Point("L_Hand") ?? bulletStartPos });
        ball.FlyTo(place, Chance.Range(0.15f, 0.2f)).Eased(Ease.Linear).Then(() =>
        {
            ball.Destroy();
            Effects.Show(Effects.IceBurst, place);
            SantaSnowSkill.Area.Make(Camera.Main!, place).Need<SantaSnowSkill>().SetSkillData(skill);
        });
    }
}
