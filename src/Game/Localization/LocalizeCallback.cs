namespace Quellmoor.Game;

/// <summary>Tells others that the language has changed.</summary>
public sealed class LocalizeCallback : LocalizeTranslator
{
    public UiEvent<LANGUAGE_TYPE> OnLocalizeCallback { get; set; } = new();

    protected override void OnApply() => OnLocalizeCallback.Invoke(LanguageType);
}
