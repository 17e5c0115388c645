namespace Quellmoor.Game;

/// <summary>Stands where other games have a store. Nothing is paid here; it answers in every case, also when it is closed.</summary>
public sealed class UiStorePopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private RichText _textName;
    private SpawnPool _spawnPool;
    private RichText _textPrice;
    private PurchaseData? _package;
    private Action<string?>? _report;

    /// <param name="report">Gets the receipt, or nothing when the player would rather not.</param>
    public void Show(PurchaseData package, Action<string?> report)
    {
        Report(null);
        Open();
        _package = package;
        _report = report;
        _textName.Text = LocalizeUtil.GetText(package.PurchaseTable.name_idx);
        _textPrice.Text = package.PurchaseTable.GetPrice().ToCurrency();
        _spawnPool.ShowRewards(package.Rewards);
    }

    public void OnClickTake()
    {
        Report(PurchaseReceipt.Write(_package!.PurchaseTable.product_id));
        Quit();
    }

    public override void Quit()
    {
        Report(null);
        base.Quit();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Report(null);
    }

    private void Report(string? receipt)
    {
        var report = _report;
        _report = null;
        report?.Invoke(receipt);
    }
}
