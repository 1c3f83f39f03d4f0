namespace Tolvane.QV.Data;

/// <summary>The formats, keys, prices and factors that several subsystems share.</summary>
public static partial class GameConstant
{
    /// <summary>The format of dates and times in the save.</summary>
    public const string dateTimeFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>The format of dates and times in early saves. It is still read, but no longer written.</summary>
    public const string dateTimeFormat2 = "MM/dd/yyyy HH:mm:ss tt";

    /// <summary>The format of dates and times in the boss event.</summary>
    public const string bossEventTimeFormat = "yyyyMMddHHmm";

    /// <summary>The key under which the remaining seconds at double speed are stored.</summary>
    public const string X2SPEED_SAVE_KEY = "x2Speed.timeRemain";

    /// <summary>The key under which the remaining seconds with double endless tokens are stored.</summary>
    public const string X2_TOKEN_SAVE_KEY = "x2token.timeRemain";

    /// <summary>The key under which the remaining seconds with double damage in the endless mode are stored.</summary>
    public const string X2_DMG_SAVE_KEY = "x2dmg.timeRemain";

    /// <summary>The key under which the remaining seconds with critical hits in the endless mode are stored.</summary>
    public const string X100_CRIT_SAVE_KEY = "x100crit.timeRemain";

    /// <summary>The key under which the level of the touch skill is stored.</summary>
    public const string TOUCH_SKILL = "touch.skill";

    /// <summary>The key under which the remaining seconds with automatic taps are stored.</summary>
    public const string AUTO_TAB = "auto.tab";

    /// <summary>
    /// The first zone in which treasure boxes can contain each main hero, as <c>hero#zone</c> pairs separated by
    /// semicolons.
    /// </summary>
    public const string heroUnlockZone = "1#1;2#2;3#3;4#3;5#5;6#6;7#9;8#12;9#12;10#20;11#20";

    /// <summary>
    /// The first zone in which treasure boxes can contain each weapon, as <c>item#zone</c> pairs separated by
    /// semicolons.
    /// </summary>
    public const string weaponUnlockZone = "12#7;13#7;14#7;15#7;16#7;17#7;18#7;19#7;20#7;21#7;22#7;23#7;24#7;25#7";
}
