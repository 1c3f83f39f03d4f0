using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Tolvane.QV.Frame;

namespace Tolvane.QV.Desktop;

/// <summary>The exception that ends the game if it can't be loaded.</summary>
sealed class LoadingException(Exception cause) : Exception("Cannot load the game", cause);

/// <summary>
/// The error message that the player sees if the game can't start or has crashed. Most players don't see the console.
/// </summary>
static partial class FatalError
{
    /// <summary>
    /// The message for missing files, by language. It isn't in the text files, because they may be missing, too.
    /// </summary>
    static readonly Dictionary<string, string> missingFilesTexts = new()
    {
        ["zh"] = "游戏的文件不完整。请先把压缩包全部解压，再从解压后的文件夹启动 Ringwall。",
        ["en"] =
            "Files of the game are missing. Unpack the whole archive first, then start Ringwall from the new folder.",
        ["ja"] =
            "ゲームのファイルが足りません。先に圧縮ファイルをすべて展開し、展開先のフォルダーから Ringwall を起動してください。",
        ["ko"] = "게임 파일이 부족해요. 먼저 압축 파일을 모두 푼 다음, 새 폴더에서 Ringwall을 실행해 주세요.",
        ["vi"] = "Thiếu tệp của trò chơi. Hãy giải nén toàn bộ trước, rồi mở Ringwall từ thư mục mới.",
        ["th"] = "ไฟล์เกมไม่ครบ โปรดแตกไฟล์ทั้งหมดก่อน แล้วเปิด Ringwall จากโฟลเดอร์ใหม่",
        ["id"] = "Ada file game yang hilang. Ekstrak dulu seluruh arsipnya, lalu buka Ringwall dari folder baru.",
        ["de"] =
            "Dateien des Spiels fehlen. Entpacke erst das ganze Archiv und starte Ringwall dann aus dem neuen Ordner.",
        ["fr"] =
            "Il manque des fichiers du jeu. Décompresse d'abord toute l'archive, puis lance Ringwall depuis le nouveau dossier.",
        ["es"] =
            "Faltan archivos del juego. Descomprime primero todo el archivo y abre Ringwall desde la carpeta nueva.",
        ["pt"] = "Faltam arquivos do jogo. Descompacte primeiro o arquivo inteiro e abra o Ringwall pela pasta nova.",
        ["ru"] = "Не хватает файлов игры. Сначала распакуй весь архив, а потом запусти Ringwall из новой папки.",
    };

    /// <summary>The names of the native libraries, without SDL, which has another name on each system.</summary>
    static readonly string[] libraries = ["libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"];

    /// <summary>
    /// Loads the native libraries. If one is missing, this throws an exception at the start. Otherwise the game would
    /// start and then freeze.
    /// </summary>
    public static void LoadLibraries()
    {
        foreach (var library in libraries)
            NativeLibrary.Load(library, typeof(FatalError).Assembly, null);
    }

    /// <summary>Logs an exception, saves the game and shows a message to the player.</summary>
    public static void Report(Exception exception)
    {
        Log.GameEnd(exception.ToString());
        SaveFolder.SaveNow();
        // Release the save, so that the player can start the game again while the message is open. If the drive doesn't
        // respond, this game may still be writing to it.
        if (SaveFolder.WriteError is not TimeoutException)
            Singletons.Find<SaveFolder>()?.Dispose();
        Log.File?.Flush();
        if (Device.Language == "")
            Device.Language = GetLanguage();
        var message = GetMessage(exception);
        Log.Info(message);
        ShowMessage(message);
    }

    /// <summary>
    /// Whether the files of all native libraries exist. If one of them still can't be loaded, the operating system is
    /// too old for it.
    /// </summary>
    static bool HasAllLibraries =>
        Array.TrueForAll(
            [.. libraries, "SDL2"],
            static name => Directory.EnumerateFiles(AppContext.BaseDirectory, $"*{name}*").Any()
        );

    /// <summary>Returns the message for the player.</summary>
    internal static string GetMessage(Exception exception)
    {
        var language = GameLanguage.FromComputer().Code;
        var missingFiles = missingFilesTexts.GetValueOrDefault(language, missingFilesTexts["en"]);
        var isLibraryError = exception.GetBaseException() is DllNotFoundException;
        if (isLibraryError && !HasAllLibraries)
            return missingFiles;
        try
        {
            Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return missingFiles;
        }
        Texts.SetLanguage(language);
        return exception switch
        {
            _ when isLibraryError => Texts.Localize("start_old_system"),
            PlatformNotSupportedException => Texts.Localize("start_no_screen"),
            NoSuitableGraphicsDeviceException => Texts.Localize("start_no_opengl"),
            _ => Texts.Localize(
                exception is LoadingException ? "start_failed" : "game_ended",
                Path.Combine(Device.DataFolder, ErrorFile.Name)
            ),
        };
    }

    const uint ErrorIcon = 0x10;

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    /// <summary>Shows the message in a dialog of the operating system.</summary>
    static void ShowMessage(string text)
    {
        // Don't use SDL on Windows, because it may be the missing library.
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, text, "Ringwall", ErrorIcon);
        // On Linux, SDL's own dialog remains empty if the old fonts that it uses lack the letters of the language.
        else if (!OperatingSystem.IsLinux() || !TryShowWithDesktop(text))
            ShowWithSdl(text);
    }

    static void ShowWithSdl(string text)
    {
        try
        {
            Sdl.ShowError("Ringwall", text);
        }
        catch (DllNotFoundException) { }
    }

    /// <summary>The programs that show dialogs on Linux desktops, with their arguments before the text.</summary>
    static readonly string[][] desktopDialogs =
    [
        ["zenity", "--error", "--no-markup", "--width=400", "--title", "Ringwall", "--text"],
        ["kdialog", "--title", "Ringwall", "--error"],
    ];

    /// <summary>
    /// The highest exit code of <see cref="desktopDialogs"/> after the player has closed the dialog. Higher ones mean
    /// that it could not be shown.
    /// </summary>
    const int MaxClosedExitCode = 1;

    /// <summary>
    /// Shows the message with the first program of <see cref="desktopDialogs"/> that works. Returns false if there is
    /// none.
    /// </summary>
    internal static bool TryShowWithDesktop(string text)
    {
        foreach (var dialog in desktopDialogs)
            try
            {
                using var program = Process.Start(dialog[0], [.. dialog[1..], text]);
                program.WaitForExit();
                if (program.ExitCode <= MaxClosedExitCode)
                    return true;
            }
            // The program isn't installed.
            catch (Win32Exception) { }
        return false;
    }

    const int MaxLocaleLength = 85;

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);

    /// <summary>Returns the language of Windows, such as "en-US".</summary>
    static unsafe string GetWindowsLanguage()
    {
        var name = stackalloc char[MaxLocaleLength];
        return GetUserDefaultLocaleName(name, MaxLocaleLength) > 0 ? new(name) : "en";
    }

    /// <summary>Returns the language of the operating system, even if SDL is missing.</summary>
    static string GetLanguage()
    {
        try
        {
            return Sdl.Language;
        }
        catch (DllNotFoundException)
        {
            return OperatingSystem.IsWindows()
                ? GetWindowsLanguage()
                // For example "de_DE.UTF-8".
                : (Environment.GetEnvironmentVariable("LANG") ?? "en").Split('.')[0].Replace('_', '-');
        }
    }
}
