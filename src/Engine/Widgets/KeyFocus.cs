namespace Quellmoor.Engine;

/// <summary>
/// Hands keys to the field that is written in. Else Tab walks over what can be pressed, and Enter or the space bar presses. Where the whole
/// screen is a button, as in "Click to start", they press it without any walk.
/// </summary>
internal static class KeyFocus
{
    private static readonly List<Selectable> all = [];

    private static Selectable? chosen;
    private static SceneObject? ring;

    public static void Take(in InputEvent happening)
    {
        var field = InputField.Focused;
        if (happening is { Kind: InputKind.KeyDown, Key: Key.Tab })
        {
            field?.Unfocus();
            Step(field ?? chosen, happening.Shift ? -1 : 1);
            return;
        }
        if (field is not null)
        {
            field.Take(happening);
            // Nobody else hears what is written: Escape ends the writing, not the window.
            Input.Hide(happening.Key);
        }
        else if (happening is { Kind: InputKind.KeyDown, Key: Key.Enter or Key.Space, IsRepeated: false }
            && (chosen.IsAlive() && IsReachable(chosen) ? chosen : FindWholeScreen()) is { } pressed)
        {
            PointerEvents.Click(pressed.Owner);
        }
    }

    /// <summary>Whoever takes the pointer needs no ring.</summary>
    public static void Leave() => Choose(null);

    private static Selectable? FindWholeScreen()
    {
        FindReachable();
        return all.Find(static one => one is Button && one.Owner.GetAbove<Canvas>()?.Owner.Ui is { } screen
            && one.Owner.Ui.Width >= screen.Width && one.Owner.Ui.Height >= screen.Height);
    }

    private static void FindReachable()
    {
        all.Clear();
        foreach (var root in Scenes.Roots)
            root.GetAllBelow(all);
        all.RemoveAll(static one => !IsReachable(one));
    }

    private static void Step(Selectable? from, int direction)
    {
        FindReachable();
        var place = from is null ? -1 : all.IndexOf(from);
        if (place < 0 && direction < 0)
            place = 0;
        Choose(all.Count == 0 ? null : all[(place + direction + all.Count) % all.Count]);
    }

    private static void Choose(Selectable? next)
    {
        if (ring.IsAlive())
            ring.Destroy();
        chosen = next;
        ring = null;
        if (next is InputField field)
            field.Focus();
        else if (next is not null)
            ring = WidgetParts.AddPicture(next.Owner, "focus", "focus").Owner;
    }

    /// <summary>Nothing lies over it, and it is not scrolled away.</summary>
    private static bool IsReachable(Selectable one) =>
        one is IPointerClick or InputField && one.CanBeUsed && PointerEvents.IsOnTop(one.Owner);
}
