/*
 * Hides itself when PurchaseChanceDatas is empty; otherwise it shows the count and a clock running
 * to the earliest expire_date, and a click opens the popup window.
 */
namespace Quellmoor.Game;

/// <summary>Over the battle: how many packages are offered for a while, and when the first of them goes.</summary>
public sealed class UiPurchaseChanceWidget : Component
{
    private UiTimer _textTime;
    private RichText _textCount;
    private SceneObject _objectCount;

    public void Refresh()
    {
        var chances = UserManager.Instance.PurchaseChanceDatas;
        Owner.SetActive(chances.Count > 0);
        // Min below has no earliest date to find in an empty list.
        if (chances.Count == 0)
            return;
        _objectCount.SetActive(chances.Count > 1);
        _textCount.Text = chances.Count.ToCount();
        // The clock counts whole hours across days, so two days and five minutes read 48:05:00.
        _textTime.SetTimeText(static end => ToClock(end - TimeManager.Instance.UTCNow));
        _textTime.Set(chances.Min(static chance => chance.expire_date));
    }

    public void OnClick() => UIManager.Instance.OpenWindow<UiPurchaseChancePopupWindow>()?.SetChanceByLast();

    /// <summary>23:59:59</summary>
    private static string ToClock(TimeSpan left) => $"{(int)Math.Max(0, left.TotalHours):00}:{Math.Max(0, left.Minutes):00}:{Math.Max(0, left.Seconds):00}";
}
