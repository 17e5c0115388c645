namespace Quellmoor.Game;

/// <summary>Lets a window decorate the choices of a dropdown whenever its list opens.</summary>
public sealed class TMPDropdownController : Component
{
    /// <summary>Told the row of each choice and its number.</summary>
    public Action<Toggle, int>? OnDropdownItemInitialize { get; set; }

    public Dropdown? Dropdown { get; private set; }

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
