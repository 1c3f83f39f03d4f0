using System.Numerics;

namespace Tolvane.QV.Battle;

/// <summary>Controls a battle scene: its state, its pace and the way out.</summary>
public sealed partial class GamePlayController : Component
{
    public static GamePlayController? instance { get => field.Alive(); private set; }
    public static GamePlayController? GetInstance() => instance;

    public GameStatus gameStatus = GameStatus.Idle;
    public readonly GameColorSetting _colorSettings = new();
    public bool isTutorial, isTrial;
    public float timePlay;
    public float lastTimeScale = 1;
    public int numbTextDmg;

    protected override void OnCreate() => (instance, gameStatus) = (this, GameStatus.Play);

    public void PauseGame() { }
    public void ContinueGame() { }
    public void SetTimeScale(float timeScale) { }
    public void DoSlowMotion(Action action) => action();
    public void SkipTutotorialScene() { }
    public void HomeScene() { }
    public void ReplayGame() { }
    public void DestroyAllPool(bool hideAllScene) { }
    public void OnVideoAdsCallBack() { }
    public void MainHeroTakeBuff(Node target, SkillModel skill, CharacterModel hero) { }
    public Node SpawnParticle(Template obj, Node parent) => Pools.Get("VFXPool").Take(obj, parent.WorldPosition, 0, parent);
    public void ShowTextDamage(double damage, bool isCrit, Vector2 pos) { }
    public void ShowTextDamage(string content, bool isCrit, Vector2 pos) { }
    public float GetTimePlay() => timePlay;
    public void ResetTimePlay() => timePlay = 0;
}
