using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Game;

/// <summary>Lets a window decorate the choices of a dropdown whenever its list opens.</summary>
public sealed class TMPDropdownController : Component
{
    /// <summary>Told the row of each choice and its number.</summary>
    public Action<Toggle, int>? OnDropdownItemInitialize { get; set; }

    public Dropdown? Dropdown { get; private set; }

    /// <summary>A choice and, while the list is open, its row; false without a row.</summary>
    public bool TryGetDropdownItemByIndex(int index, [NotNullWhen(true)] out Toggle? row, out DropdownOption? option)
    {
        row = null;
        option = null;
        if (Dropdown is not { } dropdown || !dropdown.Options.IsValid(index))
            return false;
        option = dropdown.Options[index];
        // The first one is the unseen template.
        row = dropdown.OpenList?.GetAllBelow<Toggle>().ElementAtOrDefault(index + 1);
        return row is not null;
    }

    protected override void OnCreated()
    {
        Dropdown = Owner.Get<Dropdown>();
        Dropdown?.OptionMade += (number, row) =>
        {
            if (row.GetBelow<Toggle>() is { } toggle)
                OnDropdownItemInitialize?.Invoke(toggle, number);
        };
    }
}
