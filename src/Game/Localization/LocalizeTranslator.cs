namespace Quellmoor.Game;

/// <summary>Makes what an object shows follow the language, as long as it is on the screen.</summary>
public abstract class LocalizeTranslator : Component
{
    private bool _isRegisted;

    public bool IsDirty { get; private set; }

    /// <summary>In which language it was shown last.</summary>
    protected LANGUAGE_TYPE LanguageType { get; private set; }

    /// <summary>Shows the content again, because something other than the language has changed.</summary>
    public void Apply()
    {
        SetDirty();
        Apply(LanguageType);
    }

    public void SetDirty() => IsDirty = true;

    /// <summary>What is hidden waits until it is shown.</summary>
    public void Apply(LANGUAGE_TYPE languageType)
    {
        if (!IsDirty || !Owner.ActiveInHierarchy)
            return;
        LanguageType = languageType;
        OnApply();
        IsDirty = false;
    }

    /// <summary>One that fails does not keep the others from changing.</summary>
    public void TryApply(LANGUAGE_TYPE languageType)
    {
        try
        {
            Apply(languageType);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public void RegistTranslater()
    {
        if (_isRegisted)
            return;
        var manager = LocalizeManager.Instance;
        manager.AddLocalizeTranslator(this);
        _isRegisted = true;
        IsDirty |= LanguageType != manager.CurrentLanguage;
        Apply(manager.CurrentLanguage);
    }

    public void UnRegistTranslator()
    {
        if (!_isRegisted)
            return;
        _isRegisted = false;
        if (!LocalizeManager.IsNull())
            LocalizeManager.Instance.RemoveLocalizeTranslator(this);
    }

    protected abstract void OnApply();

    protected override void OnEnabled() => RegistTranslater();

    /// <summary>A new scene empties the register after its objects were made.</summary>
    protected override void OnStarted() => RegistTranslater();

    protected override void OnDisabled() => UnRegistTranslator();

    protected override void OnDestroyed() => UnRegistTranslator();
}
