namespace Quellmoor.Game;

/// <summary>What the player chose on this computer.</summary>
public static class GameOptionUtil
{
    private static readonly Option effectOnOff = new("Effect_On_Off", 1);
    private static readonly Option autoSkill = new("Auto_Skill", 1);
    private static readonly Option language = new("Language", (int)LANGUAGE_TYPE.MAX);

    /// <summary>For a while no effects and damage texts at all.</summary>
    public static bool ForceEffectAndDamageOff { get; set; }

    public static bool EffectOnOff
    {
        get => effectOnOff.Value == 1 && !ForceEffectAndDamageOff;
        set => effectOnOff.Value = value ? 1 : 0;
    }

    /// <summary>The skill behind the button is used by itself too.</summary>
    public static bool AutoSkill
    {
        get => autoSkill.Value == 1;
        set => autoSkill.Value = value ? 1 : 0;
    }

    /// <summary>That of the computer until the player chooses one.</summary>
    public static LANGUAGE_TYPE Language
    {
        get => (LANGUAGE_TYPE)language.Value is < LANGUAGE_TYPE.MAX and var chosen ? chosen : OwnLanguage;
        set => language.Value = (int)value;
    }

    private static LANGUAGE_TYPE OwnLanguage => Device.Language switch
    {
        SystemLanguage.Korean => LANGUAGE_TYPE.KR,
        SystemLanguage.SimplifiedChinese => LANGUAGE_TYPE.CNS,
        SystemLanguage.TraditionalChinese => LANGUAGE_TYPE.CNT,
        SystemLanguage.Japanese => LANGUAGE_TYPE.JP,
        SystemLanguage.Indonesian => LANGUAGE_TYPE.ID,
        SystemLanguage.Vietnamese => LANGUAGE_TYPE.VN,
        _ => LANGUAGE_TYPE.EN,
    };

    /// <summary>Battles ask many times a tick: it is read once.</summary>
    private sealed class Option(string key, int fallback)
    {
        private int? _value;

        public int Value
        {
            get => _value ??= Preferences.Get(key, fallback);
            set => Preferences.Set(key, (_value = value).Value);
        }
    }
}
