using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where a fight fills a wide window, its party stands here in one row: each as large as this is high, or as all have room.</summary>
public sealed class UiPartyRow : Component
{
    private GridGroup _party;
    private Vector2 _uprightCell;

    protected override void OnCreated() => _uprightCell = _party.CellSize;

    protected override void OnFrame()
    {
        if (Display.IsWorldAlone)
        {
            var (number, gap, place) = (_party.ColumnCount, _party.Spacing.X, Owner.Ui);
            _party.Rows = 1;
            _party.CellSize = new Vector2(Math.Min(place.Height, (place.Width + gap) / Math.Max(1, number) - gap));
            Owner.Get<LayoutElement>()!.PreferredWidth = number * (place.Height + gap) - gap;
        }
        else
        {
            _party.Rows = 0;
            _party.CellSize = _uprightCell;
        }
    }
}
