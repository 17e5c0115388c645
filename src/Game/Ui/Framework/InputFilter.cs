namespace Quellmoor.Game;

/// <summary>Keeps characters out of a field that do not belong into it.</summary>
public sealed class InputFilter : Component
{
    private bool _isAllowNextLine;
    private StringFilter.STRING_FILTER_TYPE _filterType;

    /// <summary>Whether something stands there that nobody could have typed.</summary>
    public bool IsFiltering() => Owner.Get<InputField>() is { } field && StringFilter.IsFiltering(field.Text, _filterType);

    protected override void OnCreated()
    {
        if (Owner.Get<InputField>() is { } field)
            field.Validate += (_, _, added) => StringFilter.TMPInputFilter(field, added, _isAllowNextLine, _filterType);
    }
}
