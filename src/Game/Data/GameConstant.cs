namespace Tolvane.QV.Data;

/// <summary>Fixed names, prices and factors that several subsystems share.</summary>
public static partial class GameConstant
{
    public const string dateTimeFormat = "MM/dd/yyyy HH:mm:ss";
    public const string dateTimeFormat2 = "MM/dd/yyyy HH:mm:ss tt";
    public const string bossEventTimeFormat = "yyyyMMddHHmm";

    public const string X2SPEED_SAVE_KEY = "x2Speed.timeRemain";
    public const string X2_TOKEN_SAVE_KEY = "x2token.timeRemain";
    public const string X2_DMG_SAVE_KEY = "x2dmg.timeRemain";
    public const string X100_CRIT_SAVE_KEY = "x100crit.timeRemain";
    public const string TOUCH_SKILL = "touch.skill";
    public const string AUTO_TAB = "auto.tab";

    /// <summary>Which main hero may come out of a treasure from which zone: id#zone, joined by ";".</summary>
    public const string heroUnlockZone = "1#1;2#2;3#3;4#3;5#5;6#6;7#9;8#12;9#12;10#20;11#20";

    /// <summary>The same for weapons.</summary>
    public const string weaponUnlockZone = "12#7;13#7;14#7;15#7;16#7;17#7;18#7;19#7;20#7;21#7;22#7;23#7;24#7;25#7";
}
