namespace Quellmoor.Engine;

/// <summary>All templates by the names of their files, in whatever folder they lie. Each is read and planned when it is first asked for.</summary>
public static class Templates
{
    private const string Folder = "ui/";
    private const string Ending = ".xml";

    private static readonly Dictionary<string, Template?> plans = [];
    private static readonly Dictionary<string, Markup?> files = [];
    private static readonly Dictionary<string, string> paths = new(StringComparer.OrdinalIgnoreCase);
    private static readonly List<string> twins = [];
    private static StyleSheet? styles;
    private static int version = -1;

    /// <summary>Puts a numbered text on a label, so that it follows the language; the game's localization takes its place here.</summary>
    public static Action<RichText, int> BindText { get; set; } = static (label, id) => label.Text = $"[{id}]";

    /// <summary>Whether there is a text of this number.</summary>
    public static Func<int, bool> HasText { get; set; } = static _ => true;

    /// <summary>The names of all template files, in alphabetical order.</summary>
    public static IReadOnlyList<string> Names
    {
        get
        {
            Refresh();
            return [.. paths.Keys.Where(static name => name != StyleSheet.File).Order(StringComparer.OrdinalIgnoreCase)];
        }
    }

    /// <summary>Complaints about files with the name of another one: nobody could say which is meant.</summary>
    internal static IReadOnlyList<string> Twins
    {
        get
        {
            Refresh();
            return twins;
        }
    }

    /// <summary>Finds a template by its name; none, with a line in the log, when there is no such file or it is no proper markup.</summary>
    public static Template? Find(string name)
    {
        Refresh();
        if (plans.TryGetValue(name, out var plan))
            return plan;
        var errors = new List<string>();
        plan = plans[name] = Plan(name, errors);
        errors.AddRange(plan?.Errors ?? []);
        errors.ForEach(Log.Error);
        return plan;
    }

    public static bool Exists(string name)
    {
        Refresh();
        return Read(name, []) is not null;
    }

    /// <summary>Opens a template's file as it was written; none when there is no such template.</summary>
    public static Stream? Open(string name)
    {
        Refresh();
        return Assets.Open(PathOf(name));
    }

    /// <summary>Makes what a template says; none when there is no such template.</summary>
    public static SceneObject? Make(string name, SceneObject? parent = null) => Find(name)?.Make(parent);

    /// <summary>Reads everything again when it is next asked for.</summary>
    public static void Forget() => version = -1;

    /// <summary>Plans a template anew; what the file itself has to complain about is added to <paramref name="errors"/>.</summary>
    internal static Template? Plan(string name, List<string> errors)
    {
        Refresh();
        styles ??= new StyleSheet(Read(StyleSheet.File, errors));
        if (Read(name, errors) is { } file)
            return new TemplatePlanner(used => Read(used, errors), styles).Plan(name, file);
        if (errors.Count == 0)
            errors.Add($"There is no template {name}");
        return null;
    }

    private static void Refresh()
    {
        if (version == Assets.Version)
            return;
        version = Assets.Version;
        plans.Clear();
        files.Clear();
        styles = null;
        FindFiles();
    }

    private static void FindFiles()
    {
        paths.Clear();
        twins.Clear();
        foreach (var place in Assets.ListPlaces(Folder))
        {
            var names = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            // Who laid a new version over an old one has both: templates lay in no folders once.
            foreach (var path in place.Where(static path => path.EndsWith(Ending, StringComparison.OrdinalIgnoreCase))
                .OrderByDescending(static path => path.Count('/')).ThenBy(static path => path, StringComparer.Ordinal))
            {
                if (!names.TryAdd(Path.GetFileNameWithoutExtension(path), path))
                    twins.Add($"{path}(1): error: {names[Path.GetFileNameWithoutExtension(path)]} has the same name");
            }
            // What was mounted later stands in for what has the same name.
            foreach (var (name, path) in names)
                paths.TryAdd(name, path);
        }
    }

    private static string PathOf(string name) => paths.GetValueOrDefault(name, $"{Folder}{name}{Ending}");

    private static Markup? Read(string name, List<string> errors)
    {
        if (files.TryGetValue(name, out var file))
            return file;
        var path = PathOf(name);
        if (Assets.Open(path) is not { } stream)
            return files[name] = null;
        file = Markup.Read(stream, path, out var error);
        if (error is not null)
            errors.Add(error);
        return files[name] = file;
    }
}
