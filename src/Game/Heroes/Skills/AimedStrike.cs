namespace Tolvane.QV.Heroes;

/// <summary>The single blow of a skill on a place that was chosen for it. Who has met a crowd with it sees how many they were.</summary>
static class AimedStrike
{
    public const int Crowd = 5;
    const float AboveBlast = 0.6f;

    public static void Hit(Vector2 at, float radius, HeroDataModel? hit, Condition ailment = Condition.None)
    {
        var met = Targets.HitAround(at, radius, hit, ailment);
        // Heroes who choose by themselves earn no praise.
        if (met < Crowd || BattleMode.Current.AutoSkill) return;
        var above = at + new Vector2(0, radius * AboveBlast);
        Effects.Show(Effects.Triumph, above, 1.5f);
        SoundManager.PlaySoundAtPoint("star-small", at);
        GamePlayController.instance?.ShowTextDamage(Written(met), true, above - Vector2.UnitY);
    }
    public static string Written(int met) => "×" + Numbers.Of(met);
}
