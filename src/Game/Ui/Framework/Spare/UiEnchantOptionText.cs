namespace Quellmoor.Game;

/// <summary>One line that lists what an enchantment or a blessing gives.</summary>
public sealed class UiEnchantOptionText : Component
{
    private RichText _textEnchantOption;

    public void SetBlessOptionText(IEnumerable<Stat> options) => SetEnchantOptionText(string.Join(", ", options.Select(static option => option.ToText())));

    public void SetEnchantOptionText(string text) => _textEnchantOption.Text = text;
}
