using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>A node of the scene tree: a name, a place, an on/off switch, components and children.</summary>
public sealed class SceneObject : ILiving
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private static int treesUnderWay;

    // What made it, and its number there.
    private TemplateInstance? template;
    private int templateNode;

    private SceneObject(string name, Transform transform, SceneObject? parent)
    {
        Name = name;
        Transform = transform;
        transform.Owner = this;
        Parent = parent;
        (parent?.children ?? Scenes.Roots).Add(this);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        transform.OnParentChanged();
        parent?.NotifyChildrenChanged();
    }

    public SceneObject(string name, SceneObject? parent = null) : this(name, new Transform(), parent) { }

    public string Name { get; set; }

    public Transform Transform { get; }

    /// <summary>The rectangle of an object made for a canvas; asking another object is a mistake.</summary>
    public UiTransform Ui => (UiTransform)Transform;

    public SceneObject? Parent { get; private set; }

    /// <summary>The children in layout and drawing order: later ones lie on top.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The same for those who walk through whole trees in every frame and change none.</summary>
    internal ReadOnlySpan<SceneObject> ChildrenNow => CollectionsMarshal.AsSpan(children);

    public IReadOnlyList<Component> Components => components;

    /// <summary>Its own switch; <see cref="ActiveInHierarchy"/> also asks the parents.</summary>
    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Whether it stays when another scene is loaded; only for objects without parent.</summary>
    public bool SurvivesSceneLoads { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Whether a tree is being put together: what is written now is where things begin, not a change to tell.</summary>
    internal static bool IsBuilding => treesUnderWay > 0;

    /// <summary>What a canvas asks every object for in every frame; none on most.</summary>
    internal CanvasParts? Parts { get; private set; }

    internal bool IsBeingDestroyed { get; private set; }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.NotifyChildrenChanged();
        }
    }

    /// <summary>Where it comes from: the line of a template, or the name of what code made.</summary>
    internal string WrittenAt => template is null ? Name : $"{template.PlaceOf(templateNode)}";

    private List<SceneObject> Siblings => Parent?.children ?? Scenes.Roots;

    /// <summary>Makes an object with a rectangle, for canvases.</summary>
    public static SceneObject ForCanvas(string name, SceneObject? parent = null) => new(name, new UiTransform(), parent);

    /// <summary>
    /// Runs the creation hooks of everything made in <paramref name="make"/> only after the whole tree stands, parents first.
    /// </summary>
    public static SceneObject Build(Func<SceneObject> make)
    {
        treesUnderWay++;
        SceneObject root;
        try
        {
            root = make();
        }
        finally
        {
            treesUnderWay--;
        }
        if (treesUnderWay == 0)
            root.Create();
        return root;
    }

    /// <summary>Makes something that belongs to no tree, whoever asked for it while one is being put together: its hooks run at once.</summary>
    public static T BuildApart<T>(Func<T> make)
    {
        var trees = treesUnderWay;
        treesUnderWay = 0;
        try
        {
            return make();
        }
        finally
        {
            treesUnderWay = trees;
        }
    }

    /// <summary>Makes something for checks: the components stay as they were made.</summary>
    internal static void BuildWithoutHooks(Action make)
    {
        treesUnderWay++;
        try
        {
            make();
        }
        finally
        {
            treesUnderWay--;
        }
    }

    internal void RememberTemplate(TemplateInstance instance, int node) => (template, templateNode) = (instance, node);

    /// <summary>
    /// Makes another one like it with all that is below, as the template has them; none, with a line in the log, when code made it. What
    /// points at something inside points at the copy's own; listeners that code added stay behind.
    /// </summary>
    public SceneObject? Copy(SceneObject? parent = null)
    {
        if (template is not null)
            return template.Copy(templateNode, parent);
        Log.Error($"{this} comes from no template, so there is nothing to copy it from");
        return null;
    }

    /// <summary>Finds the part of a copy that the template made like this one; none when it lies elsewhere.</summary>
    public SceneObject? TwinIn(SceneObject copy)
    {
        if (template is not null && copy.template is not null && copy.templateNode == templateNode)
            return copy;
        foreach (var child in copy.children)
        {
            if (TwinIn(child) is { } twin)
                return twin;
        }
        return null;
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>
    /// Moves it below another parent. Without <paramref name="keepWorldPlace"/> the local placement stays, and the object moves with its
    /// new parent.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent)
            return;
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
                throw new ArgumentException($"{Name} cannot become a child of its own descendant {parent!.Name}");
        }
        foreach (var component in new Snapshot<Component>(components))
            component.RunParentChanging();
        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        Siblings.Remove(this);
        Parent?.NotifyChildrenChanged();
        Parent = parent;
        Siblings.Add(this);
        Transform.OnParentChanged();
        if (keepWorldPlace)
            Transform.Place(position, rotation, scale);
        parent?.NotifyChildrenChanged();
        ApplyActivity();
    }

    public void SetActive(bool active)
    {
        if (active == ActiveSelf)
            return;
        ActiveSelf = active;
        Parent?.NotifyChildrenChanged();
        ApplyActivity();
    }

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        Add(component);
        return component;
    }

    /// <summary>Finds the first component of this class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    /// <summary>Finds one here or on the first child that has one, inactive children included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetBelow<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Finds all here and on all children in the order of the tree, inactive ones included.</summary>
    public List<T> GetAllBelow<T>() where T : class
    {
        var found = new List<T>();
        GetAllBelow(found);
        return found;
    }

    public void GetAllBelow<T>(List<T> found) where T : class
    {
        GetAll(found);
        foreach (var child in children)
            child.GetAllBelow(found);
    }

    public void GetAll<T>(List<T> found) where T : class
    {
        foreach (var component in components)
        {
            if (component is T match)
                found.Add(match);
        }
    }

    /// <summary>Finds one here or on the nearest parent that has one.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Finds the object so many levels up, or none.</summary>
    public SceneObject? Above(int levels)
    {
        var at = this;
        for (; levels > 0 && at is not null; levels--)
            at = at.Parent;
        return at;
    }

    /// <summary>Finds the child of this name; a path with slashes goes deeper.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>Takes a component off at once.</summary>
    public void Remove(Component component)
    {
        component.Destroy();
        components.Remove(component);
        Parts = CanvasParts.Of(components);
    }

    /// <summary>Destroys it at the end of this frame; until then it still counts as alive.</summary>
    public void Destroy()
    {
        if (IsBeingDestroyed)
            return;
        IsBeingDestroyed = true;
        Scenes.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        IsBeingDestroyed = true;
        if (ActiveSelf && ActiveInHierarchy)
        {
            ActiveSelf = false;
            ApplyActivity();
        }
        DestroyTree();
        Siblings.Remove(this);
        Parent?.NotifyChildrenChanged();
        Parent = null;
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    /// <summary>Tells layouts that children were added, removed, reordered or switched.</summary>
    internal void NotifyChildrenChanged() => Layout.OnChildrenChanged(this);

    internal void RunSizeChanged()
    {
        foreach (var component in new Snapshot<Component>(components))
            component.RunSizeChanged();
    }

    private void Add(Component component)
    {
        component.Owner = this;
        components.Add(component);
        if (component is Graphic or CanvasGroup or Mask or Canvas)
            Parts = CanvasParts.Of(components);
        if (treesUnderWay > 0)
            return;
        component.Create();
        component.Refresh();
    }

    private void Create()
    {
        CreateComponents();
        RefreshComponents();
    }

    private void CreateComponents()
    {
        foreach (var component in new Snapshot<Component>(components))
            component.Create();
        foreach (var child in new Snapshot<SceneObject>(children))
            child.CreateComponents();
    }

    private void ApplyActivity()
    {
        if (MarkActivity())
            RefreshComponents();
    }

    /// <summary>Works out what is active in the whole tree, before any hook runs.</summary>
    private bool MarkActivity()
    {
        var active = ActiveSelf && (Parent?.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy)
            return false;
        ActiveInHierarchy = active;
        foreach (var child in children)
            child.MarkActivity();
        return true;
    }

    private void RefreshComponents()
    {
        foreach (var component in new Snapshot<Component>(components))
        {
            if (!ActiveInHierarchy)
                component.StopRoutines();
            component.Refresh();
        }
        foreach (var child in new Snapshot<SceneObject>(children))
            child.RefreshComponents();
    }

    private void DestroyTree()
    {
        foreach (var component in new Snapshot<Component>(components))
            component.Destroy();
        foreach (var child in new Snapshot<SceneObject>(children))
            child.DestroyTree();
        IsBeingDestroyed = true;
        IsDestroyed = true;
    }
}
