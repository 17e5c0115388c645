using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Says how many cells a list has and what they show.</summary>
public interface ICellSource
{
    int CountCells(CellList list);

    /// <summary>Along the list.</summary>
    float SizeOfCell(CellList list, int index);

    /// <summary>A cell from <see cref="CellList.TakeCell"/>, filled for this index.</summary>
    Cell FillCell(CellList list, int index);
}

/// <summary>A row of a <see cref="CellList"/>; it can bring itself up to date.</summary>
public class Cell : Component
{
    public int Index { get; internal set; }

    internal string TemplateName { get; set; } = "";

    public virtual void RefreshCell() { }
}

/// <summary>A long list that makes only the cells that are seen and uses them again. It stands beside a <see cref="ScrollView"/>.</summary>
public class CellList : Component
{
    private readonly List<Cell> shown = [];
    private readonly List<Cell> free = [];
    private float[] starts = [0];
    private ICellSource? source;
    private ScrollView scroll = null!;
    private bool isDraggedBefore;
    private bool isDirty;

    public float Spacing { get; set; }

    /// <summary>Comes to rest with a cell at the start of the view.</summary>
    public bool Snaps { get; set; }

    /// <summary>Told with the first cell in view when a snapping list comes to rest.</summary>
    public UiEvent<int> Snapped { get; set; } = new();

    public ICellSource? Source
    {
        get => source;
        set
        {
            source = value;
            Reload();
        }
    }

    public int FirstVisible => FindAt(Offset);

    public int LastVisible => FindAt(Offset + ViewLength - 0.01f);

    private int Count => starts.Length - 1;

    private bool IsHorizontal => scroll.Horizontal;

    private float ViewLength => IsHorizontal ? Owner.Ui.Width : Owner.Ui.Height;

    private float Offset
    {
        get => IsHorizontal ? -scroll.ContentPlace.X : scroll.ContentPlace.Y;
        set => scroll.ContentPlace = IsHorizontal ? new Vector2(-value, scroll.ContentPlace.Y) : new Vector2(scroll.ContentPlace.X, value);
    }

    private float Length => starts[^1];

    /// <summary>Asks the source for everything anew.</summary>
    public void Reload(bool keepsPosition = false)
    {
        if (source is null || scroll is null)
            return;
        var position = scroll.NormalizedPosition;
        starts = new float[source.CountCells(this) + 1];
        for (var i = 0; i < Count; i++)
            starts[i + 1] = starts[i] + source.SizeOfCell(this, i) + (i < Count - 1 ? Spacing : 0);
        FitContent();
        if (keepsPosition)
            scroll.NormalizedPosition = position;
        else
            Offset = 0;
        FreeAll();
        Show();
    }

    /// <summary>Lets the cells that are seen bring themselves up to date.</summary>
    public void RefreshCells()
    {
        foreach (var cell in shown)
            cell.RefreshCell();
    }

    /// <summary>Puts a cell at the start of the view at once.</summary>
    public void JumpTo(int index)
    {
        scroll.Velocity = Vector2.Zero;
        Offset = Math.Min(starts[Math.Clamp(index, 0, Count)], Math.Max(0, Length - ViewLength));
        Show();
    }

    /// <summary>A cell that is free, else a new one from the template.</summary>
    public Cell TakeCell(string template)
    {
        var place = free.FindIndex(cell => cell.TemplateName == template);
        if (place >= 0)
        {
            var cell = free[place];
            free.RemoveAt(place);
            cell.Owner.SetActive(true);
            return cell;
        }
        var made = Templates.Make(template, scroll.Content!.Owner);
        var taken = made?.Get<Cell>() ?? throw new InvalidOperationException($"{template} is no cell");
        taken.TemplateName = template;
        return taken;
    }

    protected override void OnCreated()
    {
        scroll = Owner.Get<ScrollView>() ?? Owner.Add<ScrollView>();
        scroll.Content ??= SceneObject.ForCanvas("content", Owner).Ui;
        scroll.Change.Add(_ => isDirty = true);
        Reload();
    }

    protected override void OnSizeChanged() => isDirty = true;

    protected override void OnLateFrame()
    {
        if (Snaps)
            Snap();
        if (!isDirty)
            return;
        isDirty = false;
        Show();
    }

    private void FitContent()
    {
        var content = scroll.Content!;
        content.SetAnchors(new Vector2(0, IsHorizontal ? 0 : 1), new Vector2(IsHorizontal ? 0 : 1, 1));
        content.Pivot = new Vector2(0, 1);
        content.SizeOffset = IsHorizontal ? new Vector2(Length, 0) : new Vector2(0, Length);
    }

    private int FindAt(float offset)
    {
        var place = Array.BinarySearch(starts, offset);
        return Math.Clamp(place >= 0 ? place : ~place - 1, 0, Math.Max(0, Count - 1));
    }

    private void Show()
    {
        if (source is null || Count == 0)
        {
            FreeAll();
            return;
        }
        var (first, last) = (FirstVisible, LastVisible);
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Index < first || shown[i].Index > last)
                Free(i);
        }
        for (var index = first; index <= last; index++)
        {
            if (shown.Exists(cell => cell.Index == index))
                continue;
            var cell = source.FillCell(this, index);
            cell.Index = index;
            Place(cell);
            shown.Add(cell);
        }
    }

    private void Place(Cell cell)
    {
        var (place, start) = (cell.Owner.Ui, starts[cell.Index]);
        var length = source!.SizeOfCell(this, cell.Index);
        place.Pivot = new Vector2(0, 1);
        place.SetAnchors(new Vector2(0, IsHorizontal ? 0 : 1), new Vector2(IsHorizontal ? 0 : 1, 1));
        place.SizeOffset = IsHorizontal ? new Vector2(length, 0) : new Vector2(0, length);
        place.AnchoredPosition = IsHorizontal ? new Vector2(start, 0) : new Vector2(0, -start);
    }

    /// <summary>After a drag it goes on to the cell that it would have stopped in.</summary>
    private void Snap()
    {
        const float seconds = 0.25f, coasting = 0.3f;
        var isDragged = scroll.IsDragged;
        if (isDraggedBefore && !isDragged)
        {
            var speed = IsHorizontal ? -scroll.Velocity.X : scroll.Velocity.Y;
            scroll.Velocity = Vector2.Zero;
            var target = FindNearest(Offset + speed * coasting);
            this.Animate(() => Offset, value => Offset = value, starts[target], seconds).OnDone(() => Snapped.Invoke(target));
        }
        isDraggedBefore = isDragged;
    }

    private int FindNearest(float offset)
    {
        var before = FindAt(offset);
        return before + 1 < Count && starts[before + 1] - offset < offset - starts[before] ? before + 1 : before;
    }

    private void Free(int place)
    {
        var cell = shown[place];
        shown.RemoveAt(place);
        cell.Owner.SetActive(false);
        free.Add(cell);
    }

    private void FreeAll()
    {
        for (var i = shown.Count - 1; i >= 0; i--)
            Free(i);
    }
}
