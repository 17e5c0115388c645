namespace Quellmoor.Game;

/// <summary>Keeps characters out of a field that do not belong into it.</summary>
public sealed partial class InputFilter : Component
{
    private bool _isAllowNextLine;
    private StringFilter.STRING_FILTER_TYPE _filterType;

    protected override void OnCreated()
    {
        if (Owner.Get<InputField>() is { } field)
            field.Validate += (_, _, added) => StringFilter.TMPInputFilter(field, added, _isAllowNextLine, _filterType);
    }
}
