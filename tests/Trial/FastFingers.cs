using SQLitePCL;

namespace Tolvane.QV.Trial;

/// <summary>
/// Plays until it is killed or starts over. Each state of the save is told before it can be written, and from which one on the player has seen
/// what he got.
/// </summary>
static class FastFingers
{
    public const char State = '=';
    public const char Seen = '!';
    public const char Fault = '?';
    public const char Error = 'e';

    /// <summary>Frames between two taps. Battles must also come to their end.</summary>
    const int Tap = 12,
        Fight = 2400,
        Newcomer = 90;

    /// <summary>The state in which each popup came. Whoever comes back to it later sees nothing newer.</summary>
    static readonly Dictionary<BasePopup, int> openedAt = [];
    static int states;
    static int change;

    public static void Play(int seed)
    {
        BackgroundWork.IsEnabled = true;
        GameRandom.Seed(seed);
        var store = PlayerManager.GetInstance();
        if (SaveFolder.IsUsedByOtherGame)
            Tell(Fault, "the folder was still taken");
        if (store.ds.IsRepaired)
            Tell(Fault, "the save was damaged");
        // Killed on the way to the title, where a new player begins.
        if (store.GetSavePlayerDataModel().Tutorial == 0)
            return;
        // Loading is no change.
        change = raw.sqlite3_total_changes(store.ds.connection.Handle);
        Engine.FrameEnded += TellState;
        store.GetPlayerData();
        DevuriSaveGameManager.instance.InitAllData();
        Scenes.Register(Game.SplashScene, static () => new Node("end"));
        Scenes.LoadNow(GameDataManager.HomeScene);
        // Whoever starts over comes to the title, where another save begins.
        for (var errors = 0; Scenes.CurrentName != Game.SplashScene; Engine.Step(1 / 60f))
        {
            if (Time.Frame % (IsFighting ? Fight : Tap) == 0)
                Touch();
            Watch();
            for (; errors < Log.Errors.Count; errors++)
                if (SaveFolder.WriteError is null)
                    Tell(Error, Log.Errors[errors].Split('\n')[0]);
        }
    }

    /// <summary>A new player begins at the title. He presses all there is, also the back key, and looks at other windows.</summary>
    public static void Begin(int seed)
    {
        BackgroundWork.IsEnabled = true;
        GameRandom.Seed(seed);
        if (PlayerManager.GetInstance().ds.IsRepaired)
            Tell(Fault, "a new player's save was called damaged");
        for (Scenes.LoadNow(SplashController.Scene); !Device.IsExitRequested; Engine.Step(1 / 60f))
        {
            if (Scenes.CurrentName == GameDataManager.HomeScene && Owned.listMainCharacter.listCharacters.Count == 0)
            {
                Tell(Fault, "a new player came home without a hero");
                return;
            }
            if (Time.Frame % Newcomer != 0)
                continue;
            if (GameRandom.Range(0, 4) == 0)
                Engine.NotifyPause(true);
            Touch();
        }
    }

    static bool IsFighting =>
        PopupManager.Top is null && GamePlayController.instance is { gameStatus: GameStatus.Play };

    static void Touch()
    {
        if (GameRandom.Range(0, 10) == 0)
            Input.PressKey(Key.Back);
        var buttons = Engine.FindAll<Pressable>().Where(static button => button.Interactable).ToList();
        if (buttons.Count > 0)
            Input.Tap(GameRandom.Pick(buttons));
    }

    static void TellState()
    {
        var save = PlayerManager.GetInstance().ds.connection.Handle;
        if (raw.sqlite3_total_changes(save) == change)
            return;
        change = raw.sqlite3_total_changes(save);
        states++;
        Tell(State, Fingerprint.Of(save));
    }

    static void Watch()
    {
        var top = PopupManager.Top;
        if (top is not null)
            openedAt.TryAdd(top, states);
        // Whoever knows that the disk takes nothing has been told that this may be lost, also when it takes something again.
        if (SaveFolder.WriteError is not null)
        {
            if (top is not null)
                openedAt[top] = 0;
            return;
        }
        if (
            top is ClaimBonusItemUI
            && top.Node.FindAll<BonusItemUI>().Any(static cell => cell.Active && cell.Icon is not null)
        )
            Tell(Seen, openedAt[top]);
        if (top is PopupWinController { curPopupStatus: > PopupWinController.PopupWinStatus.showStar })
            Tell(Seen, openedAt[top]);
        if (Time.Frame % 60 != 0)
            return;
        var now = states;
        SaveFolder.RunAfterSave(() =>
        {
            if (SaveFolder.WriteError is null)
                Tell(Seen, now);
        });
    }

    static void Tell(char what, object value) => Console.WriteLine($"{what}{value}.");
}
