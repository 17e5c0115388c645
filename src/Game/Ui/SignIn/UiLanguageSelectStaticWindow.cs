/*
 * Offers one toggle for each language, where the place in _toggles is the LANGUAGE_TYPE value. A
 * choice is applied at once in OnValueChanged, and Quit saves the options.
 */
namespace Quellmoor.Game;

/// <summary>Chooses the language; the whole screen follows at once.</summary>
public sealed class UiLanguageSelectStaticWindow : UiStaticPopupWindow<UiLanguageSelectStaticWindow>, IAddToEscape
{
    // By language.
    private Toggle[] _toggles = new Toggle[(int)LANGUAGE_TYPE.MAX];

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public override void RefreshWindow()
    {
        // Marks the current language without an event, so OnValueChanged does not apply it again.
        if (_toggles.IsValid((int)GameOptionUtil.Language))
            _toggles[(int)GameOptionUtil.Language].SetWithoutEvent(true);
    }

    public override void Quit()
    {
        GameOptionManager.Instance.Save();
        base.Quit();
    }

    /// <summary>The switch that goes off says so too.</summary>
    public void OnValueChanged(bool value)
    {
        // Hidden toggles are passed over, so a language switched off in the layout cannot be
        // chosen; -1 means none is on.
        var chosen = Array.FindIndex(_toggles, static toggle => toggle.Owner.ActiveSelf && toggle.IsOn);
        if (!value || chosen < 0)
            return;
        LocalizeManager.Instance.SetLanguage((LANGUAGE_TYPE)chosen);
        UIManager.Instance.ForgetClosedWindows();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.OPTION);
    }
}
