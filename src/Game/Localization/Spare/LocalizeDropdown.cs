namespace Quellmoor.Game;

/// <summary>Fills a dropdown with choices in the player's language.</summary>
public sealed class LocalizeDropdown : LocalizeTranslator
{
    /// <summary>The number of each choice's text.</summary>
    public int[] LocalizeKeys { get; set; } = [];

    protected override void OnApply() =>
        Owner.Get<Dropdown>()?.SetOptions(LocalizeKeys.Select(static key => new DropdownOption(LocalizeUtil.GetText(key))), keepsChoice: true);

    /// <summary>What the template says is not written yet.</summary>
    protected override void OnCreated() => SetDirty();
}
