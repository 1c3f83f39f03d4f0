using SQLitePCL;

namespace Tolvane.QV.Trial;

/// <summary>
/// A simulated player that taps at random until the process is killed or the player starts over. Prints each state of
/// the save before it is written, and the number of the latest state whose rewards the player has seen.
/// <see cref="KilledGame"/> reads this output.
/// </summary>
static class RandomPlayer
{
    /// <summary>Precedes the fingerprint of a new state of the save.</summary>
    public const char State = '=';

    /// <summary>Precedes the number of the latest state that the player has seen.</summary>
    public const char Seen = '!';

    /// <summary>Precedes a description of a lost or damaged save.</summary>
    public const char SaveError = '?';

    /// <summary>Precedes an error message of the game that doesn't affect the save.</summary>
    public const char Error = 'e';

    /// <summary>
    /// The number of frames between two taps: normally, in battle and for a new player. Battles need more time, so that
    /// some of them end.
    /// </summary>
    const int TapFrames = 12,
        BattleTapFrames = 2400,
        NewPlayerTapFrames = 90;

    /// <summary>
    /// The number of the save's state in which each popup opened. A popup shows nothing newer, even if the player
    /// returns to it later.
    /// </summary>
    static readonly Dictionary<BasePopup, int> openedAt = [];
    static int states;
    static int change;

    /// <summary>Plays with an existing save.</summary>
    public static void Play(int seed)
    {
        BackgroundWork.IsEnabled = true;
        GameRandom.Seed(seed);
        var store = PlayerManager.GetInstance();
        if (SaveFolder.IsUsedByOtherInstance)
            Print(SaveError, "the save folder was still locked by the last game");
        if (store.ds.IsRepaired)
            Print(SaveError, "the save was reported as damaged");
        // The player had started over, and the game was killed before the title screen opened. There is
        // nothing to play.
        if (store.GetSavePlayerDataModel().Tutorial == 0)
            return;
        // Ignore the changes that were made while the save was loaded.
        change = raw.sqlite3_total_changes(store.ds.connection.Handle);
        Engine.FrameEnded += PrintChangedState;
        store.GetPlayerData();
        DevuriSaveGameManager.instance.InitAllData();
        Scenes.Register(Game.SplashScene, static () => new Node("end"));
        Scenes.LoadNow(GameDataManager.HomeScene);
        // If the player starts over, the game opens the title screen, where a new save begins.
        for (var errors = 0; Scenes.CurrentName != Game.SplashScene; Engine.Step(1 / 60f))
        {
            if (Time.FrameCount % (IsFighting ? BattleTapFrames : TapFrames) == 0)
                TapRandomButton();
            PrintSeenState();
            for (; errors < Log.Errors.Count; errors++)
                if (SaveFolder.WriteError is null)
                    Print(Error, Log.Errors[errors].Split('\n')[0]);
        }
    }

    /// <summary>
    /// Plays as a new player, starting at the title screen. Also presses the back key and switches to other windows.
    /// </summary>
    public static void PlayAsNewPlayer(int seed)
    {
        BackgroundWork.IsEnabled = true;
        GameRandom.Seed(seed);
        if (PlayerManager.GetInstance().ds.IsRepaired)
            Print(SaveError, "a new player's save was reported as damaged");
        for (Scenes.LoadNow(SplashController.Scene); !Device.IsExitRequested; Engine.Step(1 / 60f))
        {
            if (Scenes.CurrentName == GameDataManager.HomeScene && Owned.listMainCharacter.listCharacters.Count == 0)
            {
                Print(SaveError, "the home screen opened without a hero for a new player");
                return;
            }
            if (Time.FrameCount % NewPlayerTapFrames != 0)
                continue;
            if (GameRandom.Range(0, 4) == 0)
            {
                Engine.NotifyPause(true);
                Engine.NotifyPause(false);
            }
            TapRandomButton();
        }
    }

    static bool IsFighting =>
        PopupManager.Top is null && GamePlayController.instance is { gameStatus: GameStatus.Play };

    static void TapRandomButton()
    {
        if (GameRandom.Range(0, 10) == 0)
            Input.PressKey(Key.Back);
        var buttons = Engine.FindAll<Pressable>().Where(static button => button.IsInteractable).ToList();
        if (buttons.Count > 0)
            Input.Tap(GameRandom.Pick(buttons));
    }

    static void PrintChangedState()
    {
        var save = PlayerManager.GetInstance().ds.connection.Handle;
        if (raw.sqlite3_total_changes(save) == change)
            return;
        change = raw.sqlite3_total_changes(save);
        states++;
        Print(State, Fingerprint.Calculate(save));
    }

    static void PrintSeenState()
    {
        var top = PopupManager.Top;
        if (top is not null)
            openedAt.TryAdd(top, states);
        // While the disk can't be written, the game warns the player that progress may be lost. So the rewards in this
        // popup may be lost, even if writing works again later.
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
            Print(Seen, openedAt[top]);
        if (top is PopupWinController { curPopupStatus: > PopupWinController.PopupWinStatus.showStar })
            Print(Seen, openedAt[top]);
        if (Time.FrameCount % 60 != 0)
            return;
        var now = states;
        SaveFolder.RunAfterSave(() =>
        {
            if (SaveFolder.WriteError is null)
                Print(Seen, now);
        });
    }

    static void Print(char what, object value) => Console.WriteLine($"{what}{value}.");
}
