namespace Quellmoor.Game;

/// <summary>Tells in the player's language what belongs into a field.</summary>
public sealed class LocalizeInputField : LocalizeTranslator
{
    /// <summary>The text that is seen while nothing is written.</summary>
    public int LocalizeKey { get; set; }

    protected override void OnApply() => Owner.Get<InputField>()?.Placeholder = LocalizeUtil.GetText(LocalizeKey);

    /// <summary>What the template says is not written yet.</summary>
    protected override void OnCreated() => SetDirty();
}
