using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Knows the language of the game and tells everything on the screen when it changes.</summary>
public sealed class LocalizeManager : MonoSingleton<LocalizeManager>
{
    private readonly Dictionary<int, LocalizeTranslator> _idMappingTranslator = new(1024);
    private bool _isLoadedBundle;

    static LocalizeManager()
    {
        Templates.BindText = static (label, id) => label.SetLocalizeText(id);
        Templates.HasText = static id => Instance.FindRow(id) is not null;
    }

    public bool IsInitialized { get; private set; }

    public LANGUAGE_TYPE CurrentLanguage { get; private set; }

    /// <summary>None until a language was set.</summary>
    public CultureInfo? CurrentCultureInfo { get; private set; }

    /// <summary>Takes the language that the player chose last.</summary>
    public void Initialize()
    {
        if (IsInitialized)
            return;
        IsInitialized = true;
        SetLanguage(GameOptionUtil.Language);
        Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    public void SetLanguage(LANGUAGE_TYPE type)
    {
        if (CurrentCultureInfo is not null && type == CurrentLanguage)
            return;
        CurrentCultureInfo = Cultures.Find(LocalizeUtil.GetCultureCode(type));
        CurrentLanguage = type;
        GameOptionUtil.Language = type;
        LanguageFonts.Use(type);
        SetAllDirty();
        ApplyLocalize();
    }

    /// <summary>From now on the downloaded texts are there too.</summary>
    public void SetLoadedBundle()
    {
        if (_isLoadedBundle)
            return;
        _isLoadedBundle = true;
        Initialize();
        SetAllDirty();
        ApplyLocalize();
    }

    public void SetAllDirty()
    {
        foreach (var translator in _idMappingTranslator.Values)
            translator.SetDirty();
    }

    /// <summary>Shows what is dirty anew; those that call other code come last, because it may open windows.</summary>
    public void ApplyLocalize()
    {
        if (!IsInitialized)
            return;
        var dirty = _idMappingTranslator.Values.Where(static translator => translator.IsAlive() && translator.IsDirty).ToList();
        foreach (var translator in dirty.Where(static translator => translator is not LocalizeCallback))
            translator.TryApply(CurrentLanguage);
        foreach (var translator in dirty.Where(static translator => translator is LocalizeCallback))
            translator.TryApply(CurrentLanguage);
    }

    public void AddLocalizeTranslator(LocalizeTranslator target)
    {
        _idMappingTranslator[target.InstanceId] = target;
        target.Apply(CurrentLanguage);
    }

    public void RemoveLocalizeTranslator(LocalizeTranslator target) => _idMappingTranslator.Remove(target.InstanceId);

    public void ClearLocalizeTranslator()
    {
        var translators = _idMappingTranslator.Values.ToList();
        _idMappingTranslator.Clear();
        foreach (var translator in translators)
            translator.UnRegistTranslator();
    }

    public string FindTranslateText(int idx)
    {
        Initialize();   // the very first text decides the language
        return FindTranslateText(idx, CurrentLanguage);
    }

    /// <summary>What is built into the program goes before what was downloaded.</summary>
    public string FindTranslateText(int idx, LANGUAGE_TYPE type)
    {
        Initialize();
        return FindRow(idx)?.ToText(type) ?? LocalizeUtil.Missing(idx);
    }

    protected override void OnDestroyed()
    {
        ClearLocalizeTranslator();
        Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        base.OnDestroyed();
    }

    private TextRow? FindRow(int idx)
    {
        var tables = TableManager.Instance;
        if (tables.BuiltInStringTableData?.FindData(idx) is { } builtIn)
            return builtIn;
        return _isLoadedBundle ? tables.StringTableData?.FindData(idx) : null;
    }

    /// <summary>The things of the new scene register when they start.</summary>
    private void OnActiveSceneChanged() => ClearLocalizeTranslator();
}
