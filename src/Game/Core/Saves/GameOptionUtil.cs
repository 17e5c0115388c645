/*
 * Gives typed access to the choices kept in Preferences. Each property stands before a static
 * GameOption, which keeps the value in memory and reads it again only when Preferences.Version has
 * moved on. A change goes to memory, then to Preferences, and marks GameOptionManager, which later
 * flushes it to the disk. Some properties do more than pass the value on: the volumes also go to
 * SoundManager, the effect switches heed a temporary override, and language and server are worked
 * out from the device while nothing is chosen.
 */
namespace Quellmoor.Game;

/// <summary>What the player has chosen on this device. Each choice is read once and written at every change.</summary>
public static partial class GameOptionUtil
{
    /// <summary>One choice under its key in the preferences.</summary>
    public class GameOption<T>(string key, T fallback)
    {
        private readonly string _playerPrefsKey = key;
        /// <summary>
        /// The Preferences.Version for which the kept value holds; -1 stands for not read yet,
        /// which works as long as no real version is -1.
        /// </summary>
        private int _version = -1;

        public T Value
        {
            get
            {
                // Comparing versions spares a lookup at every read, yet a change of version makes
                // all options read themselves anew, each at its next use.
                if (_version != Preferences.Version)
                {
                    // The fallback is kept in memory but not written, so a new default in the code
                    // also reaches players who never chose.
                    field = Preferences.Get(_playerPrefsKey, fallback);
                    _version = Preferences.Version;
                }
                return field;
            }
            set
            {
                field = value;
                // Marks the new value as current, so that the next read does not fetch it. Should
                // the version change after this, that read simply gets the value from Preferences
                // again.
                _version = Preferences.Version;
                Preferences.Set(_playerPrefsKey, value);
                // Only raises a flag. The flush comes when the manager's ten-second countdown runs
                // out, when Save is called, or when the manager is destroyed.
                GameOptionManager.Instance.SetSave();
            }
        } = default!;
    }

    /// <summary>A whole number; those that are switches are on at exactly 1.</summary>
    public sealed class GameOptionInt(string key, int value) : GameOption<int>(key, value)
    {
        /// <summary>
        /// Any stored number other than 1 reads as off, so 2 is off as well; setting writes only 1
        /// or 0.
        /// </summary>
        public bool IsOn { get => Value == 1; set => Value = value ? 1 : 0; }
    }

    public sealed class GameOptionFloat(string key, float value) : GameOption<float>(key, value);

    /// <summary>
    /// The strings are the names under which the choices are stored, so they must stay exactly as
    /// spelled: under a changed key the old choice is not found and the fallback applies. For
    /// switches, a fallback of 1 means on until the player decides, 0 means off.
    /// </summary>
    private static readonly GameOptionFloat _bgm_volume = new("BGM_Volume", 0.5f);
    private static readonly GameOptionFloat _effectSound_volume = new("EffectSound_Volume", 1);
    private static readonly GameOptionInt _sleep_timer_minute_option = new("Sleep_Timmer_Minute", 30);
    private static readonly GameOptionInt _sleep_image_on_off = new("Sleep_Image_On_Off", 1);
    private static readonly GameOptionInt _effcet_on_off = new("Effect_On_Off", 1);
    private static readonly GameOptionInt _damage_font_on_off = new("Damage_Font_On_Off", 1);
    private static readonly GameOptionInt _auto_dungeon_next = new("Auto_Dungeon_Next", 0);
    private static readonly GameOptionInt _auto_challenge_boss = new("Auto_Challenge_Boss", 0);
    private static readonly GameOptionInt _auto_skill = new("Auto_Skill", 1);
    private static readonly GameOptionInt _todayNotice_notShow = new("Notice_Today_NotShow", 0);
    private static readonly GameOptionInt _pushAlram = new("PushAlram", 1);
    private static readonly GameOptionInt _pushAlram_evening = new("PushAlram_Evening", 1);
    private static readonly GameOptionInt _stageBg_zoom_in = new("StageBg_ZoomIn", 0);
    private static readonly GameOptionInt _stageBg_particle_effect = new("StageBg_ParticleEffect", 1);
    private static readonly GameOptionInt _skill_cutscene = new("Skill_CutScene", 1);
    /// <summary>
    /// MAX is no language but the mark for "nothing chosen", which the Language getter looks for;
    /// NONE does the same for the server below.
    /// </summary>
    private static readonly GameOptionInt _language = new("Language", (int)LANGUAGE_TYPE.MAX);
    private static readonly GameOptionInt _serverType = new("ServerType", (int)SERVER_TYPE.NONE);
    private static readonly GameOptionInt _todayClickEventButton = new("Today_Event_Check", 0);
    private static readonly GameOptionInt _hide_equip_ui = new("HideEquipUI", 0);
    private static readonly GameOptionInt _hide_main_profile = new("HideMainProfile", 0);
    private static readonly GameOptionInt _gacha_skip_open = new("GachaSkipOpen", 0);
    private static readonly GameOptionInt _dispatch_auto_formation = new("DispatchAutoFormation", 0);

    /// <summary>Music, from 0 to 1.</summary>
    public static float BGMVolume
    {
        get => _bgm_volume.Value;
        set
        {
            _bgm_volume.Value = value;
            // The sound follows at once when the volume is set. Reading the stored volume does not
            // pass it to SoundManager, and the value is not limited to its range here.
            SoundManager.Instance.BGVolume = value;
        }
    }

    public static float EffectSoundVolume
    {
        get => _effectSound_volume.Value;
        set
        {
            _effectSound_volume.Value = value;
            SoundManager.Instance.EffectVolume = value;
        }
    }

    /// <summary>Minutes without input after which the game goes to sleep.</summary>
    public static int SleepTimerMinuteOption { get => _sleep_timer_minute_option.Value; set => _sleep_timer_minute_option.Value = value; }

    public static bool SleepImageOnOff { get => _sleep_image_on_off.IsOn; set => _sleep_image_on_off.IsOn = value; }

    /// <summary>Whether effects and damage texts are off for a while, whatever the player chose.</summary>
    public static bool ForceEffectAndDamageOff { get; set; }

    /// <summary>
    /// The override touches only reading. With the option on and the override set this gives false,
    /// and true again once the override is lifted; a value set meanwhile is stored but shows only
    /// then.
    /// </summary>
    public static bool EffectOnOff { get => _effcet_on_off.IsOn && !ForceEffectAndDamageOff; set => _effcet_on_off.IsOn = value; }

    /// <summary>
    /// Obeys the same override as the effects, but has its own stored choice.
    /// </summary>
    public static bool DamageFontOnOff { get => _damage_font_on_off.IsOn && !ForceEffectAndDamageOff; set => _damage_font_on_off.IsOn = value; }

    public static bool AutoDungeonNext { get => _auto_dungeon_next.IsOn; set => _auto_dungeon_next.IsOn = value; }

    public static bool AutoChallengeBoss { get => _auto_challenge_boss.IsOn; set => _auto_challenge_boss.IsOn = value; }

    public static bool AutoSkill { get => _auto_skill.IsOn; set => _auto_skill.IsOn = value; }

    public static bool NoticeTodayNotShow { get => _todayNotice_notShow.IsOn; set => _todayNotice_notShow.IsOn = value; }

    /// <summary>News while the game is minimised.</summary>
    public static bool PushAlarmOnOff { get => _pushAlram.IsOn; set => _pushAlram.IsOn = value; }

    /// <summary>News while the game is minimised, at night. Hangs on the choice for the whole day.</summary>
    public static bool EveningPushAlarmOnOff
    {
        // Switching off the whole day leaves the stored evening choice alone, so it returns when
        // the day is switched on again.
        get => _pushAlram.Value != 0 && _pushAlram_evening.IsOn;
        set
        {
            // While the day is off a new value is dropped without notice. To turn on both, set
            // PushAlarmOnOff first.
            if (PushAlarmOnOff)
                _pushAlram_evening.IsOn = value;
        }
    }

    public static bool StageBgZoomIn { get => _stageBg_zoom_in.IsOn; set => _stageBg_zoom_in.IsOn = value; }

    public static bool StageBgParticleEffect { get => _stageBg_particle_effect.IsOn; set => _stageBg_particle_effect.IsOn = value; }

    public static bool SkillCutScene { get => _skill_cutscene.IsOn; set => _skill_cutscene.IsOn = value; }

    /// <summary>The device's language until the player chooses one.</summary>
    public static LANGUAGE_TYPE Language
    {
        // Only MAX leads to the device's language, which is not stored but worked out at each
        // read. Setting MAX therefore undoes the player's choice.
        get => (LANGUAGE_TYPE)_language.Value is var chosen and not LANGUAGE_TYPE.MAX ? chosen : LanguageOf(Device.Language);
        set => _language.Value = (int)value;
    }

    public static SERVER_TYPE ServerType
    {
        // With nothing chosen, a device in Korean gets KR and any other GLOBAL. This guess is not
        // stored either, so it follows the device's language until a server is set.
        get => (SERVER_TYPE)_serverType.Value is var chosen and not SERVER_TYPE.NONE ? chosen
            : Device.Language == SystemLanguage.Korean ? SERVER_TYPE.KR : SERVER_TYPE.GLOBAL;
        set => _serverType.Value = (int)value;
    }

    public static bool TodayClickEventButton { get => _todayClickEventButton.IsOn; set => _todayClickEventButton.IsOn = value; }

    public static bool HideEquipUI { get => _hide_equip_ui.IsOn; set => _hide_equip_ui.IsOn = value; }

    public static bool HideMainProfile { get => _hide_main_profile.IsOn; set => _hide_main_profile.IsOn = value; }

    public static bool GachaSkipOpen { get => _gacha_skip_open.IsOn; set => _gacha_skip_open.IsOn = value; }

    public static bool DispatchAutoFormation { get => _dispatch_auto_formation.IsOn; set => _dispatch_auto_formation.IsOn = value; }

    /// <summary>
    /// Languages without an entry become English, French for example, so the result is never MAX
    /// and can be used as it is.
    /// </summary>
    public static LANGUAGE_TYPE LanguageOf(SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => LANGUAGE_TYPE.KR,
        SystemLanguage.SimplifiedChinese => LANGUAGE_TYPE.CNS,
        SystemLanguage.TraditionalChinese => LANGUAGE_TYPE.CNT,
        SystemLanguage.Japanese => LANGUAGE_TYPE.JP,
        SystemLanguage.Indonesian => LANGUAGE_TYPE.ID,
        SystemLanguage.Vietnamese => LANGUAGE_TYPE.VN,
        _ => LANGUAGE_TYPE.EN,
    };
}
