using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Says how many cells a list has and what they show.</summary>
public interface ICellSource
{
    int CountCells(CellList list);

    /// <summary>Along the list.</summary>
    float SizeOfCell(CellList list, int index);

    /// <summary>A cell from <see cref="CellList.TakeCell"/>, filled for this index; none leaves its place empty.</summary>
    Cell? FillCell(CellList list, int index);
}

/// <summary>A row of a <see cref="CellList"/>; it can bring itself up to date.</summary>
public class Cell : Component
{
    public int Index { get; internal set; }

    internal string TemplateName { get; set; } = "";

    public virtual void RefreshCell() { }
}

/// <summary>A long list that makes only the cells that are seen and uses them again. It stands beside a <see cref="ScrollView"/>.</summary>
public class CellList : Component, IBeginDrag, IEndDrag, IScroll
{
    private const float SnapSeconds = 0.25f;
    private const float CoastSeconds = 0.3f;    // a snapping list rests where it would have been after this time
    private const float Tolerance = 0.5f;       // sums of sizes are never exact

    private readonly List<Cell> shown = [];
    private readonly List<Cell> free = [];
    private float[] starts = [0];
    private ScrollView scroll = null!;
    private Tween snapping;
    private bool isOutdated;

    public float Spacing { get; set; }

    /// <summary>Comes to rest with a cell at the start of the view.</summary>
    public bool Snaps { get; set; }

    /// <summary>Told with the first cell in view when a snapping list has come to rest.</summary>
    public UiEvent<int> Snapped { get; set; } = new();

    public ICellSource? Source
    {
        get;
        set
        {
            field = value;
            Reload();
        }
    }

    public int FirstVisible => FindAt(Offset);

    public int LastVisible => FindAt(Offset + ViewLength - 2 * Tolerance);

    private int Count => starts.Length - 1;

    private bool IsHorizontal => scroll.Horizontal;

    private float ViewLength => IsHorizontal ? Owner.Ui.Width : Owner.Ui.Height;

    private float FurthestOffset => Math.Max(0, starts[^1] - ViewLength);

    private float Offset
    {
        get => IsHorizontal ? -scroll.ContentPlace.X : scroll.ContentPlace.Y;
        set => scroll.ContentPlace = IsHorizontal ? scroll.ContentPlace with { X = -value } : scroll.ContentPlace with { Y = value };
    }

    /// <summary>Asks the source for everything anew.</summary>
    public void Reload(bool keepsPosition = false)
    {
        if (Source is null || scroll is null)
            return;
        var position = scroll.NormalizedPosition;
        starts = new float[Source.CountCells(this) + 1];
        for (var i = 0; i < Count; i++)
            starts[i + 1] = starts[i] + Source.SizeOfCell(this, i) + (i < Count - 1 ? Spacing : 0);
        FitContent();
        StopMoving();
        if (keepsPosition)
            scroll.NormalizedPosition = position;
        else
            Offset = 0;
        while (shown.Count > 0)
            Free(shown.Count - 1);
        Show();
    }

    /// <summary>Lets the cells that are seen bring themselves up to date.</summary>
    public void RefreshCells()
    {
        for (var i = 0; i < shown.Count; i++)
            shown[i].RefreshCell();
    }

    /// <summary>Puts a cell at the start of the view at once, or as near to it as the end of the list allows.</summary>
    public void JumpTo(int index)
    {
        StopMoving();
        Offset = Math.Min(starts[Math.Clamp(index, 0, Count)], FurthestOffset);
        Show();
    }

    /// <summary>A free cell of a template, else a new one. None, with a line in the log, when there is no such cell.</summary>
    public T? TakeCell<T>(string template) where T : Cell
    {
        for (var i = free.Count - 1; i >= 0; i--)
        {
            if (free[i].TemplateName != template || free[i] is not T known)
                continue;
            free.RemoveAt(i);
            known.Owner.SetActive(true);
            return known;
        }
        if (Templates.Make(template, scroll.Content!.Owner) is not { } made)
            return null;
        if (made.Get<T>() is { } cell)
        {
            cell.TemplateName = template;
            return cell;
        }
        Log.Error($"{template} is no {typeof(T).Name}");
        made.DestroyNow();
        return null;
    }

    public void OnBeginDrag(PointerEvent pointer) => snapping.Kill();

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!Snaps)
            return;
        var speed = IsHorizontal ? -scroll.Velocity.X : scroll.Velocity.Y;
        var rest = Offset + speed * CoastSeconds;
        var before = FindAt(rest);
        Snap(rest - starts[before] < starts[before + 1] - rest ? before : before + 1);
    }

    /// <summary>Each step of the wheel goes on by a cell.</summary>
    public void OnScroll(Vector2 turn)
    {
        var way = scroll.BackAlong(turn);
        if (!Snaps || way == 0)
            return;
        var before = FindAt(Offset);
        Snap(way > 0 || Offset - starts[before] < Tolerance ? before : before + 1);
    }

    protected override void OnCreated()
    {
        scroll = Owner.Get<ScrollView>() ?? Owner.Add<ScrollView>();
        scroll.Content ??= SceneObject.ForCanvas("content", Owner).Ui;
        scroll.Change.Add(_ => Show());
        Reload();
    }

    protected override void OnSizeChanged() => isOutdated = true;

    protected override void OnLateFrame()
    {
        if (!isOutdated)
            return;
        isOutdated = false;
        Show();
    }

    private void StopMoving()
    {
        snapping.Kill();
        scroll.Velocity = Vector2.Zero;
    }

    private void Snap(int index)
    {
        StopMoving();
        var end = Math.Min(starts[Math.Min(index, Count)], FurthestOffset);
        snapping = this.Animate(() => Offset, MoveTo, end, SnapSeconds).OnDone(() => Snapped.Invoke(FirstVisible));
    }

    /// <summary>What the view itself would do with the content ends here.</summary>
    private void MoveTo(float offset)
    {
        scroll.Velocity = Vector2.Zero;
        Offset = offset;
    }

    private void FitContent()
    {
        var content = scroll.Content!;
        var length = starts[^1];
        content.SetAnchors(new Vector2(0, IsHorizontal ? 0 : 1), new Vector2(IsHorizontal ? 0 : 1, 1));
        content.Pivot = new Vector2(0, 1);
        content.SizeOffset = IsHorizontal ? new Vector2(length, 0) : new Vector2(0, length);
    }

    /// <summary>The cell at a distance from the start.</summary>
    private int FindAt(float offset)
    {
        var place = Array.BinarySearch(starts, offset + Tolerance);
        return Math.Clamp(place >= 0 ? place : ~place - 1, 0, Math.Max(0, Count - 1));
    }

    private void Show()
    {
        if (Source is null)
            return;
        var (first, last) = Count > 0 ? (FirstVisible, LastVisible) : (0, -1);
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Index < first || shown[i].Index > last)
                Free(i);
        }
        for (var index = first; index <= last; index++)
        {
            if (IsShown(index) || Source.FillCell(this, index) is not { } cell)
                continue;
            cell.Index = index;
            Place(cell);
            shown.Add(cell);
        }
    }

    private bool IsShown(int index)
    {
        foreach (var cell in shown)
        {
            if (cell.Index == index)
                return true;
        }
        return false;
    }

    private void Place(Cell cell)
    {
        var place = cell.Owner.Ui;
        var start = starts[cell.Index];
        var length = Source!.SizeOfCell(this, cell.Index);
        place.Pivot = new Vector2(0, 1);
        place.SetAnchors(new Vector2(0, IsHorizontal ? 0 : 1), new Vector2(IsHorizontal ? 0 : 1, 1));
        place.SizeOffset = IsHorizontal ? new Vector2(length, 0) : new Vector2(0, length);
        place.AnchoredPosition = IsHorizontal ? new Vector2(start, 0) : new Vector2(0, -start);
    }

    private void Free(int place)
    {
        var cell = shown[place];
        shown.RemoveAt(place);
        cell.Owner.SetActive(false);
        free.Add(cell);
    }
}
